import { apiClient } from '../api/apiClient';
import { mayHaveArrived } from '../api/mayHaveArrived';
import type { RequestOptions } from '../api/transport';
import { turnLimits } from '../api/turnLimits';
import { onUserChange } from '../session/userScopedState';
import { queryClient } from './queryClient';
import { listKey } from './serverLists';

type PostOnceOptions<Row> = {
  /** Where the new row can be found, if not where it is posted. */
  list?: { path: string; params?: RequestOptions['params'] };
  /** Whether a row is what the post makes, unless it was so before. */
  isSame: (row: Row) => boolean;
  /** Of the post itself. */
  limits?: RequestOptions;
};

/** Which rows were the same before a post whose answer was lost, by what was posted. */
const lost = new Map<string, ReadonlySet<string>>();
onUserChange(() => lost.clear());

/**
 * Adds a row to a list on the server, or changes one, and does so only once when the answer gets lost
 * and the user tries again: the server can't tell one thing sent twice from two alike, so we look
 * whether it has arrived.
 */
export async function postOnce<Row extends { id: string }>(
  path: string,
  body: object,
  { list = { path }, isSame, limits = turnLimits }: PostOnceOptions<Row>,
): Promise<Row> {
  const readIds = (rows: readonly Row[]) => new Set(rows.filter(isSame).map(({ id }) => id));
  const readRows = async () => {
    const options = { ...turnLimits, params: list.params, fresh: true };
    return (await apiClient.get<readonly Row[]>(list.path, options)).data;
  };
  const findNew = async (known: ReadonlySet<string>) =>
    (await readRows()).find((row) => !known.has(row.id) && isSame(row));

  const key = JSON.stringify([path, body]);
  const knownThen = lost.get(key);
  const arrivedThen = knownThen && (await findNew(knownThen));
  lost.delete(key);
  if (arrivedThen) return arrivedThen;

  const held = queryClient.getQueryData<readonly Row[]>(listKey(list.path, list.params ?? {}));
  const known = knownThen ?? readIds(held ?? (await readRows()));
  try {
    return (await apiClient.post<Row>(path, body, limits)).data;
  } catch (failure) {
    if (!mayHaveArrived(failure)) throw failure;
    lost.set(key, known);
    const arrived = await findNew(known).catch(() => undefined);
    if (!arrived) throw failure;
    lost.delete(key);
    return arrived;
  }
}
