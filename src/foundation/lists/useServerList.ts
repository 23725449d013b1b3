import { useQuery } from '@tanstack/react-query';
import { useCallback } from 'react';
import { queryClient } from './queryClient';
import { fetchList, listKey, type ListParams, reloadServerList } from './serverLists';

export type ServerList<Row> = {
  /** Null until the first answer. They stay while the list reloads, and when that fails. */
  items: readonly Row[] | null;
  isLoading: boolean;
  /** Why the latest load failed. */
  error: Error | null;
  /** When they came. */
  fetchedAt: number;
  reload: () => Promise<void>;
};

type ServerListOptions<Row> = {
  params?: ListParams;
  /** Without it nothing is asked; what is held is shown all the same. */
  enabled?: boolean;
  /** How long an answer is shown again without asking; by default each showing asks. */
  freshForMs?: number;
  /** What the caller has kept of an earlier answer. A list that comes with it isn't kept here, too. */
  held?: { rows: readonly Row[] | undefined; fetchedAt: number };
  /** Asks again every 3 s as long as it says yes. */
  pollWhile?: (rows: readonly Row[]) => boolean;
};

const pollMs = 3000;
const noParams: ListParams = {};

/** A whole list of the server's, shared by every screen that shows it. */
export function useServerList<Row>(
  path: string,
  {
    params = noParams,
    enabled = true,
    freshForMs = 0,
    held,
    pollWhile,
  }: ServerListOptions<Row> = {},
): ServerList<Row> {
  const { data, dataUpdatedAt, isFetching, error } = useQuery<readonly Row[]>(
    {
      queryKey: listKey(path, params),
      queryFn: ({ signal }) => fetchList(path, { params, signal, isAnswer: Array.isArray }),
      enabled,
      staleTime: freshForMs,
      ...(held && { initialData: held.rows, initialDataUpdatedAt: held.fetchedAt, gcTime: 0 }),
      refetchInterval: ({ state }) => (state.data && pollWhile?.(state.data) ? pollMs : false),
    },
    queryClient,
  );
  const reload = useCallback(() => reloadServerList(path), [path]);
  return { items: data ?? null, isLoading: isFetching, error, fetchedAt: dataUpdatedAt, reload };
}
