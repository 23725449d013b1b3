import type { Slide } from '../../foundation/records/presentation';
import { MediaCard } from './MediaCard';
import type { PlannedItem } from './slidePlan';

/** Items with their pictures. */
export const MediaGrid = ({ slide, items }: { slide: Slide; items: PlannedItem[] }) => (
  <div className="velmio-media-grid" data-item-count={items.length}>
    {items.map((item, position) => (
      <MediaCard key={position} slide={slide} item={item} />
    ))}
  </div>
);
