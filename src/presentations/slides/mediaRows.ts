import { isRecord } from '../../foundation/isRecord';
import type { Slide, SlideEntry } from '../../foundation/records/presentation';
import { plainText, slideItemLabel } from './slideItemText';

/** An item that can stand in a grid of pictures. */
export type MediaRow = {
  field: 'bullets' | 'visual_items';
  /** Its place in that field, every entry counted. */
  index: number;
  item: SlideEntry;
  /** Empty without a picture. */
  imageUrl: string;
};

/** The address of an item's picture as it is stored. */
export const itemImageUrl = (item: unknown): string =>
  isRecord(item) && isRecord(item.image) ? plainText(item.image.url) : '';

export const slideMediaRows = (slide: Slide, field: MediaRow['field']): MediaRow[] =>
  (slide[field] ?? [])
    .map((item, index) => ({ field, index, item, imageUrl: itemImageUrl(item) }))
    .filter(({ item, imageUrl }) => imageUrl !== '' || slideItemLabel(item) !== '');

export const holdsPicture = (items: readonly { imageUrl: string }[]): boolean =>
  items.some(({ imageUrl }) => imageUrl !== '');

/** With pictures in both lists those alone, else the list that has pictures, else the bullets. */
export function combinedMediaRows(slide: Slide): MediaRow[] {
  const bullets = slideMediaRows(slide, 'bullets');
  const visuals = slideMediaRows(slide, 'visual_items');
  if (!holdsPicture(visuals)) return bullets;
  if (!holdsPicture(bullets)) return visuals;
  return [...bullets, ...visuals].filter(({ imageUrl }) => imageUrl !== '');
}
