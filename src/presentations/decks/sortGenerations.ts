import { parseServerTime } from '../../foundation/format/dates';
import { type UiLanguage, uiLocale } from '../../foundation/ui_language/uiLanguage';

export const generationSorts = ['latest', 'oldest', 'name'] as const;

export type GenerationSort = (typeof generationSorts)[number];

/** What is equal keeps the server's order. */
export function sortGenerations<Item extends { title: string }>(
  items: readonly Item[],
  sort: GenerationSort,
  { language, timeOf }: { language: UiLanguage; timeOf: (item: Item) => string | null | undefined },
): Item[] {
  if (sort === 'name') {
    const { compare } = new Intl.Collator(uiLocale(language));
    return items.toSorted((one, other) => compare(one.title, other.title));
  }
  const direction = sort === 'latest' ? -1 : 1;
  const millisecondsOf = (item: Item) => parseServerTime(timeOf(item))?.getTime() ?? 0;
  return items.toSorted((one, other) => direction * (millisecondsOf(one) - millisecondsOf(other)));
}
