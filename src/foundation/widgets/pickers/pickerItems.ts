import { foldSearchText } from '../../text/foldSearchText';

export type PickerItem = {
  /** Names the item in what the picker reports. */
  code: string;
  label: string;
  /** Shown at the row's end in place of the code. */
  codeLabel?: string;
  disabled?: boolean;
  /** Why a disabled item cannot be chosen. */
  hint?: string;
  /** Further words by which the search finds the item, such as its names in other languages. */
  searchText?: string;
};

/** The items whose label, code or search words hold the typed text, whatever its case and accents. */
export function filterPickerItems<Item extends PickerItem>(
  items: readonly Item[],
  query: string,
): readonly Item[] {
  const wanted = foldSearchText(query).trim();
  if (!wanted) return items;
  return items.filter(({ label, code, searchText }) =>
    [label, code, searchText].some((text) => foldSearchText(text).includes(wanted)),
  );
}

/** Whether other codes are chosen than before, in whatever order. */
export function isSelectionChanged(initial: readonly string[], current: readonly string[]) {
  const before = new Set(initial);
  const now = new Set(current);
  return before.size !== now.size || [...now].some((code) => !before.has(code));
}

/** Adds the code at the end, or takes it out. The last code stays: something must be chosen. */
export function toggleSelection(codes: readonly string[], code: string): string[] {
  if (!codes.includes(code)) return [...codes, code];
  const left = codes.filter((chosen) => chosen !== code);
  return left.length > 0 ? left : [...codes];
}
