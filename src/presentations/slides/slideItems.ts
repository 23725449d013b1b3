import type { Slide, SlideEntry, SlideItem } from '../../foundation/records/presentation';
import { parseSlideItem, sameSlideText, slideItemLabel, type SlideItemText } from './slideItemText';

/** Stands in for the items of a slide that has none. */
export const fallbackItem = ({ index, title }: Slide): SlideItem => ({
  id: `slide_${index}_fallback`,
  title,
  content: '',
});

export const withText = (entries: SlideEntry[] | null | undefined): SlideEntry[] =>
  (entries ?? []).filter((entry) => slideItemLabel(entry) !== '');

/** The items that a slide's visual shows: its own, else the bullets, else the slide's title. */
export function slideDisplayItems(slide: Slide, limit = 6): SlideEntry[] {
  const items = [slide.visual_items, slide.bullets].map(withText).find((list) => list.length > 0);
  return (items ?? [fallbackItem(slide)]).slice(0, limit);
}

/** A line for a card that has none of its own: the bullet at its place, unless that says the same. */
export function itemDetailText(
  slide: Slide,
  item: unknown,
  position: number,
  parsed: SlideItemText = parseSlideItem(item),
): string {
  const ownLabel = slideItemLabel(item);
  const isNews = (text: string) =>
    text !== '' && !sameSlideText(text, parsed.title) && !sameSlideText(text, ownLabel);
  if (isNews(parsed.detail)) return parsed.detail;
  const others = [slide.bullets, slide.visual_items].map((list) =>
    slideItemLabel(withText(list)[position]),
  );
  return others.find(isNews) ?? '';
}
