import { useQuery } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { isRecord } from '../isRecord';
import type { ListPage } from '../records/listPage';
import { KeyedStore } from '../stores/KeyedStore';
import { queryClient } from './queryClient';
import { fetchList, listKey, type ListParams, reloadServerList } from './serverLists';
import type { ServerList } from './useServerList';

export type PagedList<Row, Answer = ListPage<Row>> = ServerList<Row> & {
  /** What the rows came with. */
  answer: Answer | null;
  /** How many rows match on the server. */
  total: number;
  /** The page whose rows are shown. */
  page: number;
  /** The page asked for last; it differs while that one is missing. */
  wantedPage: number;
  pageCount: number;
  goToPage: (page: number) => void;
  /** The text in the search box. It finds nothing before `applySearch`, which begins on the first page. */
  search: string;
  setSearch: (text: string) => void;
  applySearch: (text: string) => void;
  /** The search that was applied last. */
  query: string;
};

type PagedListOptions<Row, Answer> = {
  pageSize: number;
  params?: ListParams;
  enabled?: boolean;
  /** Sends the search with the blanks around it. */
  verbatim?: boolean;
  /** Names this visit of the screen: whoever comes back to it finds the page and search that they left. */
  visit?: string;
  /** Makes a page of an answer that has another form. */
  readPage?: (answer: Answer) => ListPage<Row>;
};

const noParams: ListParams = {};

type Wanted = { query: string; page: number };

const visits = new KeyedStore<Wanted>();

const isPage = (data: unknown): boolean => isRecord(data) && Array.isArray(data.items);

const asItStands = (answer: unknown) => answer as ListPage<never>; // checked as it comes

/** A list that the server searches and hands out by pages, as `page`, `page_size` and `q`. */
export function usePagedList<Row, Answer = ListPage<Row>>(
  path: string,
  {
    pageSize,
    params = noParams,
    enabled = true,
    verbatim = false,
    visit = '',
    readPage = asItStands,
  }: PagedListOptions<Row, Answer>,
): PagedList<Row, Answer> {
  const [wanted, setWanted] = useState<Wanted>(() => visits.get(visit) ?? { query: '', page: 1 });
  const [search, setSearch] = useState(wanted.query);
  useEffect(() => {
    if (visit) visits.set(visit, wanted);
  }, [visit, wanted]);
  const { query, page } = wanted;
  const pageParams = { ...params, page, page_size: pageSize, q: query || undefined };

  const { data, dataUpdatedAt, isFetching, error } = useQuery<Answer>(
    {
      queryKey: listKey(path, pageParams),
      queryFn: ({ signal }) =>
        fetchList(path, {
          params: pageParams,
          signal,
          isAnswer: (data) => isRecord(data) && isPage(readPage(data as Answer)),
        }),
      enabled,
    },
    queryClient,
  );
  // The rows on screen stay until the next page has come, and for good when it fails to.
  const [held, hold] = useState({ answer: data, page });
  if (data && data !== held.answer) hold({ answer: data, page });
  const answer = data ?? held.answer;
  const shown = answer && readPage(answer);

  const total = shown?.total ?? 0;
  const pageCount = Math.max(1, Math.ceil(total / pageSize));
  // Its last rows were deleted, or fewer match than before.
  if (data && !isFetching && page > pageCount) setWanted({ query, page: pageCount });

  const reload = useCallback(() => reloadServerList(path), [path]);

  function goToPage(next: number) {
    const target = Math.min(Math.max(next, 1), pageCount);
    if (target !== page) setWanted((now) => ({ ...now, page: target }));
    // A page that failed to come is asked for again. One on its way would only begin anew.
    else if (!isFetching) void reload();
  }

  function applySearch(text: string) {
    const next = verbatim ? text : text.trim();
    setWanted({ query: next, page: 1 });
    // After a failure, the same search is sent again.
    if (error && next === query) goToPage(1);
  }

  return {
    items: shown?.items ?? null,
    answer: answer ?? null,
    isLoading: isFetching,
    error,
    fetchedAt: dataUpdatedAt,
    reload,
    total,
    page: error ? held.page : page,
    wantedPage: page,
    pageCount,
    goToPage,
    search,
    setSearch,
    applySearch,
    query,
  };
}
