import { newId } from '../../foundation/ids';

/** A write and the id it was sent with. */
export type RequestId = { key: string; id: string };

/**
 * The id for a write: the same one while the write stays the same, so that the server does it once
 * however often it is sent. Forget the pair on reloading what the write changes.
 */
export function stableRequestId(
  previous: RequestId | null | undefined,
  payload: unknown,
  makeId: () => string = newId,
): RequestId {
  const key = JSON.stringify(payload);
  return previous?.key === key ? previous : { key, id: makeId() };
}
