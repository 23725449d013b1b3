import { isRecord } from '../isRecord';

const isEmpty = (value: unknown): boolean => {
  if (typeof value === 'string') return value.trim() === '';
  if (Array.isArray(value)) return value.length === 0;
  return isRecord(value) ? Object.values(value).every(isEmpty) : value == null;
};

/**
 * Whether both say the same. Servers leave out what is empty, or send null for it, and take away the
 * blanks at the ends of a text.
 */
export function isAlike(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (isEmpty(one) || isEmpty(other)) return isEmpty(one) && isEmpty(other);
  if (typeof one === 'string' && typeof other === 'string') return one.trim() === other.trim();
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((entry, at) => isAlike(entry, other[at]));
  if (!isRecord(one) || !isRecord(other)) return false;
  return Object.keys({ ...one, ...other }).every((key) => isAlike(one[key], other[key]));
}

type Versions<Value> = {
  /** As it was before: several while nobody knows whether a save has arrived. */
  bases: readonly Value[];
  mine: Value;
  /** What others have made of it meanwhile. */
  theirs: Value;
  /** Called when both have changed the same to something else. */
  onClash?: (() => void) | undefined;
};

/**
 * What was changed here, laid over what others have changed: field by field, and in lists entry by entry.
 * Where both have changed the same, `mine` stays; but nobody removes what the other has changed. What
 * is as it was in `mine` stays the same object.
 */
export const mergeChanges = <Data>(versions: Versions<Data>): Data => merge(versions) as Data; // made of their parts

/** The same, or null when both have changed the same to something else. */
export function mergeUnlessClash<Data>(versions: Versions<Data>): Data | null {
  let hasClash = false;
  const merged = mergeChanges({ ...versions, onClash: () => void (hasClash = true) });
  return hasClash ? null : merged;
}

/** The same part of each version. */
const partOf = <Whole, Part>(
  { bases, mine, theirs, onClash }: Versions<Whole>,
  read: (whole: Whole) => Part,
): Versions<Part> => ({ bases: bases.map(read), mine: read(mine), theirs: read(theirs), onClash });

function merge(versions: Versions<unknown>): unknown {
  const { mine, theirs } = versions;
  if (Array.isArray(mine) && Array.isArray(theirs))
    return mergeLists(partOf(versions, (list): unknown[] => (Array.isArray(list) ? list : [])));
  if (isRecord(mine) && isRecord(theirs))
    return mergeFields(partOf(versions, (record) => (isRecord(record) ? record : {})));
  return chooseOne(versions);
}

function chooseOne<Value>({ bases, mine, theirs, onClash }: Versions<Value>): Value {
  if ([mine, ...bases].some((value) => isAlike(value, theirs))) return mine;
  if (bases.some((value) => isAlike(value, mine))) return theirs;
  onClash?.();
  return mine ?? theirs;
}

function mergeFields(records: Versions<Record<string, unknown>>): Record<string, unknown> {
  const { mine, theirs } = records;
  const all = { ...mine, ...theirs };
  const merged = Object.keys(all).map((key): [string, unknown] => {
    const text = key.replace(/_html$/, '');
    const twin = `${text}_html`;
    if (!(twin in all)) return [key, merge(partOf(records, (record) => record[key]))];
    // A text and its formatted twin say the same only together.
    const both = partOf(records, (record) => ({ [text]: record[text], [twin]: record[twin] }));
    return [key, chooseOne(both)[key]];
  });
  if (merged.every(([key, value]) => Object.is(value, mine[key]))) return mine;
  return Object.fromEntries(merged.filter(([, value]) => value !== undefined));
}

function mergeLists(sent: Versions<unknown[]>): unknown[] {
  const lists = { ...sent, theirs: withKnownIds(sent.bases, sent.theirs) };
  const { bases, mine, theirs } = lists;
  let merged: unknown[];
  if ([mine, theirs, ...bases].every(haveIds)) {
    const entries = partOf(lists, (list) => new Map(list.map((entry) => [idOf(entry), entry])));
    merged = orderOf(entries)
      .map((id) => merge(partOf(entries, (known) => known.get(id))))
      .filter((entry) => entry !== undefined);
  } else if ([theirs, ...bases].every(({ length }) => length === mine.length)) {
    merged = mine.map((_entry, place) => merge(partOf(lists, (list) => list[place])));
  } else merged = chooseOne(lists);
  const isMine = merged.length === mine.length && merged.every((entry, at) => entry === mine[at]);
  return isMine ? mine : merged;
}

/** A plain text is known by itself. */
const idOf = (entry: unknown): unknown =>
  isRecord(entry) ? entry.id : typeof entry === 'string' ? entry.trim() : undefined;

const haveIds = (list: readonly unknown[]): boolean =>
  list.every((entry) => idOf(entry) != null) && new Set(list.map(idOf)).size === list.length;

/** The ids of all entries, in the order of whoever has moved some. */
function orderOf({ bases, mine, theirs }: Versions<ReadonlyMap<unknown, unknown>>): unknown[] {
  const isKept = (id: unknown) => mine.has(id) && theirs.has(id);
  const orders = partOf({ bases, mine, theirs }, (entries) => [...entries.keys()].filter(isKept));
  const isTheirs = isAlike(chooseOne(orders), orders.theirs);
  const [leading, other] = isTheirs ? [theirs, mine] : [mine, theirs];
  const order = [...leading.keys()];
  let place = 0;
  for (const id of other.keys()) {
    if (leading.has(id)) place = order.indexOf(id);
    else {
      // Behind what has been added there before.
      while (place < order.length && !other.has(order[place])) place++;
      order.splice(place, 0, id);
    }
    place++;
  }
  return order;
}

/** A server may have given new ids to entries that it stored as they were. */
function withKnownIds(bases: readonly unknown[][], theirs: unknown[]): unknown[] {
  const known = bases.find(({ length }) => length === theirs.length) ?? [];
  const [knownIds, ids] = [known, theirs].map((list) => new Set(list.map(idOf)));
  return theirs.map((entry, place) => {
    const former = known[place];
    if (!isRecord(entry) || !isRecord(former)) return entry;
    if (knownIds!.has(entry.id) || ids!.has(former.id)) return entry;
    const renamed = { ...entry, id: former.id };
    return isAlike(renamed, former) ? renamed : entry;
  });
}
