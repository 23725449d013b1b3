import { apiClient } from '../api/apiClient';
import { ApiFailure } from '../api/failures';
import { isSavedCopy, offline } from '../api/offlineGate';
import type { RequestOptions } from '../api/transport';
import { slowLimits } from '../api/timeLimits';
import { isRecord } from '../isRecord';
import { readRows } from '../records/readRows';
import { queryClient } from './queryClient';

export type ListParams = NonNullable<RequestOptions['params']>;

/** Under this key a list is held; without `params` it stands for the list with whatever params. */
export const listKey = (path: string, params?: ListParams) => (params ? [path, params] : [path]);

/** Asks for a list. A reload of rows that are held is quiet: it raises no offline notice. */
export async function fetchList<Answer>(
  path: string,
  { params, signal, isAnswer }: { params: ListParams; signal: AbortSignal; isAnswer: IsAnswer },
): Promise<Answer> {
  const held = () => queryClient.getQueryData<Answer>(listKey(path, params));
  const background = held() !== undefined;
  const options = { ...slowLimits, params, signal, background };
  const answer = await apiClient.get<Answer>(path, options);
  // What a phone has saved may lack the latest writes.
  const data = (isSavedCopy(answer) ? held() : undefined) ?? answer.data;
  // A network's own sign-in page comes as a success, too.
  if (!isAnswer(data)) throw new ApiFailure('The answer is no list.');
  return withoutGaps(data);
}

type IsAnswer = (data: unknown) => boolean;

/** For a list as for a page of one. */
function withoutGaps<Answer>(answer: Answer): Answer {
  if (Array.isArray(answer)) return readRows(answer) as Answer;
  const hasItems = isRecord(answer) && Array.isArray(answer.items);
  return hasItems ? { ...answer, items: readRows(answer.items as unknown[]) } : answer;
}

/** Reads a whole list for a screen that is still on its way. Should that come first, both share it. */
export const readListAhead = <Row>(path: string): Promise<readonly Row[]> =>
  queryClient.fetchQuery({
    queryKey: listKey(path, {}),
    queryFn: ({ signal }) =>
      fetchList<readonly Row[]>(path, { params: {}, signal, isAnswer: Array.isArray }),
    gcTime: 0,
    // On a slow machine the screen may even have its rows before this runs.
    staleTime: Infinity,
  });

/**
 * Reads a list anew wherever it is on screen, and elsewhere as soon as it is. Answers already on
 * their way are dropped: they may not know yet what the caller knows.
 */
export async function reloadServerList(path: string): Promise<void> {
  const queryKey = listKey(path);
  await queryClient.cancelQueries({ queryKey });
  await queryClient.invalidateQueries({ queryKey });
}

const allBelow = (pathStart: string) => ({
  predicate: ({ queryKey: [path] }: { queryKey: readonly unknown[] }) =>
    String(path).startsWith(pathStart),
});

/** Reads all lists below a path anew, as `reloadServerList` does one. */
export const reloadServerLists = (pathStart: string): void =>
  void queryClient.invalidateQueries(allBelow(pathStart));

/** Forgets all lists below a path; those on screen are read anew. */
export const resetServerLists = (pathStart: string): void =>
  void queryClient.resetQueries(allBelow(pathStart));

/**
 * Lays what the app knows better over a list, wherever it is held: also over what a phone has saved,
 * which may have to stand in next. Answers already on their way are dropped.
 */
export async function amendServerList<Row>(
  path: string,
  change: (rows: readonly Row[]) => readonly Row[],
  params?: ListParams,
): Promise<void> {
  const queryKey = listKey(path, params);
  // A read that began before would bring the former rows back.
  await queryClient.cancelQueries({ queryKey });
  const held = queryClient.setQueriesData<readonly Row[]>(
    { queryKey },
    (rows) => rows && change(rows),
  );
  const amendSaved = ([[, asked]]: (typeof held)[number]) =>
    offline.amend({ path, params: asked as ListParams }, change);
  await Promise.all(held.map(amendSaved));
}

/**
 * Runs a write and lays its answer over the list at once; then the list is read anew. Fails only
 * when the write does: a colleague may have been faster, so the list is read anew then, too.
 */
export async function changeServerList<Row, Answer>(
  path: string,
  write: () => Promise<Answer>,
  apply: (rows: readonly Row[], answer: Answer) => readonly Row[],
): Promise<Answer> {
  try {
    const answer = await write();
    await amendServerList<Row>(path, (rows) => apply(rows, answer));
    return answer;
  } finally {
    void reloadServerList(path);
  }
}
