import { isRecord } from '../isRecord';

/**
 * `now`, made of the objects of `before` wherever nothing changed, so that comparing objects tells what
 * did. For plain data, such as an answer of the server that repeats what is known.
 */
export function keepEqual<Data>(before: Data, now: Data): Data {
  if (Object.is(before, now)) return before;
  if (Array.isArray(before) && Array.isArray(now)) {
    const kept = now.map((entry, place) => keepEqual(before[place] as unknown, entry as unknown));
    const isSame = kept.length === before.length && kept.every((entry, at) => entry === before[at]);
    return isSame ? before : (kept as Data);
  }
  if (!isRecord(before) || !isRecord(now)) return now;
  const keys = Object.keys(now);
  const kept = keys.map((key) => [key, keepEqual(before[key], now[key])] as const);
  const isSame =
    keys.length === Object.keys(before).length &&
    kept.every(([key, value]) => Object.hasOwn(before, key) && Object.is(value, before[key]));
  return isSame ? before : (Object.fromEntries(kept) as Data);
}
