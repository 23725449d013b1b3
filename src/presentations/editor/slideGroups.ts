import { isRecord } from '../../foundation/isRecord';
import type { Slide, SlideEntry, SlideItem } from '../../foundation/records/presentation';
import { createSlideItem, itemsPerGroup, type SlideItemGroup } from '../editing/slideItems';
import { parseSlideItem } from '../slides/slideItemText';
import { stableHash } from '../slides/stableHash';

/** An entry of a group as a record that can be edited. */
export type GroupItem = {
  /** Its place in the group as the server counts, empty entries included. */
  place: number;
  item: SlideItem;
};

const isText = (value: unknown): value is string => typeof value === 'string';

const isSlideItem = (entry: SlideEntry): entry is SlideItem =>
  isRecord(entry) && isText(entry.id) && isText(entry.title) && isText(entry.content);

/** The generator also writes plain text, or fields of other names. */
function readItem(entry: SlideEntry, group: SlideItemGroup, newId: string): SlideItem {
  const { title, detail } = parseSlideItem(entry);
  const blank = createSlideItem(group, () => newId);
  const known = Object.entries(isRecord(entry) ? entry : {}).filter(([key]) => key in blank);
  return { ...blank, ...Object.fromEntries(known), title, content: detail };
}

/**
 * The items of a group. Only an edit makes records of the others in the deck, too; until then each has the id
 * that the edit will leave as it is, or the field would lose its focus at the first letter. It follows from
 * what the entry says: others may move it meanwhile.
 */
export function groupItems(slide: Slide, group: SlideItemGroup): GroupItem[] {
  const entries = slide[group] ?? [];
  const usedIds = new Set(entries.filter(isSlideItem).map(({ id }) => id));
  const newIdOf = (entry: SlideEntry, again = ''): string => {
    const newId = `text_${stableHash(JSON.stringify(entry))}${again}`;
    const { id } = createSlideItem(group, () => newId);
    if (usedIds.has(id)) return newIdOf(entry, `${again}_`);
    usedIds.add(id);
    return newId;
  };
  return entries.flatMap((entry, place) => {
    if (entry === null || entry === '') return [];
    return [{ place, item: isSlideItem(entry) ? entry : readItem(entry, group, newIdOf(entry)) }];
  });
}

/** A change of a group, for the slide as it is by then: others may have come before. */
type GroupChange = (slide: Slide) => Partial<Slide>;

const changeEntry =
  (
    group: SlideItemGroup,
    itemId: string,
    change: (entries: SlideEntry[], at: number, items: GroupItem[]) => SlideEntry[],
  ): GroupChange =>
  (slide) => {
    const items = groupItems(slide, group);
    const at = items.findIndex(({ item }) => item.id === itemId);
    return at < 0 ? {} : { [group]: change(slide[group] ?? [], at, items) };
  };

export const patchItem = (
  group: SlideItemGroup,
  itemId: string,
  patch: Partial<SlideItem> | ((item: SlideItem) => Partial<SlideItem>),
): GroupChange =>
  changeEntry(group, itemId, (entries, at, items) => {
    const { place, item } = items[at]!;
    return entries.with(place, { ...item, ...(typeof patch === 'function' ? patch(item) : patch) });
  });

export const removeItem = (group: SlideItemGroup, itemId: string): GroupChange =>
  changeEntry(group, itemId, (entries, at, items) => entries.toSpliced(items[at]!.place, 1));

/** Swaps it with its neighbour above or below. */
export const moveItem = (group: SlideItemGroup, itemId: string, step: -1 | 1): GroupChange =>
  changeEntry(group, itemId, (entries, at, items) => {
    const { place } = items[at]!;
    const other = items[at + step]?.place ?? place;
    return entries.with(place, entries[other]!).with(other, entries[place]!);
  });

export const addItem =
  (group: SlideItemGroup): GroupChange =>
  (slide) =>
    groupItems(slide, group).length < itemsPerGroup
      ? { [group]: [...(slide[group] ?? []), createSlideItem(group)] }
      : {};
