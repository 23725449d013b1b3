/*
 * Draws the icon that resolveIconKey picks from the slide, the item and the caller's fallback. It
 * is hidden from screen readers, so the text beside it has to carry the meaning.
 */
import type { Slide } from '../../foundation/records/presentation';
import { resolveIconKey } from './resolveIconKey';
import { slideIconTable, type SlideIconKey } from './slideIcons';
import type { PlannedItem } from './slidePlan';

type ItemIconProps = {
  slide: Slide;
  item: PlannedItem;
  fallbackKey: SlideIconKey;
  className?: string;
};

export function ItemIcon({
  slide,
  item,
  fallbackKey,
  className = 'velmio-item-icon',
}: ItemIconProps) {
  const Glyph = slideIconTable[resolveIconKey(slide, item, fallbackKey)];
  return <Glyph className={className} aria-hidden="true" />;
}
