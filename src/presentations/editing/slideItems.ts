import { newId } from '../../foundation/ids';
import type { Slide, SlideEntry, SlideItem } from '../../foundation/records/presentation';
import { fallbackItem } from '../slides/slideItems';

export type SlideItemGroup = 'bullets' | 'visual_items';

/** What of an item can have a look of its own. */
export type SlideItemScope = 'item' | 'title' | 'content' | 'image';

/** So many items can be added to a group; one that arrives with more keeps them. */
export const itemsPerGroup = 6;

const idPrefixes = { bullets: 'main', visual_items: 'visual' } satisfies Record<
  SlideItemGroup,
  string
>;

export const createSlideItem = (
  group: SlideItemGroup,
  createUuid?: () => string,
): Required<SlideItem> => ({
  id: `${idPrefixes[group]}_${newId(createUuid)}`,
  title: '',
  title_html: null,
  content: '',
  content_html: null,
  icon_key: null,
  image: null,
  style: {},
  title_style: {},
  content_style: {},
});

type FilledEntry = NonNullable<SlideEntry>;

const isFilled = (entry: SlideEntry): entry is FilledEntry => entry !== null && entry !== '';

/** What counts as an item of the slide: its visual ones, else its bullets, else its title alone. */
export function slideContentItems(slide: Slide, max = itemsPerGroup): FilledEntry[] {
  const filled = [slide.visual_items, slide.bullets]
    .map((entries) => (entries ?? []).filter(isFilled))
    .find((entries) => entries.length > 0);
  return (filled ?? [fallbackItem(slide)]).slice(0, max);
}
