/*
 * Turns the planned list of a slide into markup, with one branch for each kind of list. Media and
 * insights go to components of their own. Bullets, highlights and actions are drawn here, with
 * each point inside an ItemElement that gets the item and its motion; the last two also share
 * NumberedPoint.
 */
import type { Slide } from '../../foundation/records/presentation';
import { CardDetail, CardTitle, itemNumber } from './cardParts';
import { InsightCards } from './InsightCards';
import { ItemElement } from './ItemElement';
import { MediaGrid } from './MediaGrid';
import type { RevealMotion } from './revealItemClass';
import type { PlannedItem, PlannedList } from './slidePlan';

/** Title and detail of a point; each stands only where there is something to say. */
const PointTexts = ({ item }: { item: PlannedItem }) => (
  <>
    {item.title && <CardTitle item={item} />}
    <CardDetail item={item} text={item.ownDetail} />
  </>
);

type PointProps = {
  item: PlannedItem;
  position: number;
  className: string;
  motion: RevealMotion;
};

/**
 * The number is hidden from screen readers, which would otherwise read it out before each point.
 */
const NumberedPoint = ({ item, position, className, motion }: PointProps) => (
  <ItemElement item={item} className={className} motion={motion}>
    <span aria-hidden="true">{itemNumber(position)}</span>
    <PointTexts item={item} />
  </ItemElement>
);

/** What stands under the title of a slide. */
export function SlideList({ slide, list }: { slide: Slide; list: PlannedList | null }) {
  // A plan may have no list, so callers can pass `plan.list` on without a check.
  if (!list) return null;
  const { kind, items } = list;
  // There is no default: a new kind of list needs its own branch, or nothing is returned for it.
  switch (kind) {
    case 'media':
      return <MediaGrid slide={slide} items={items} />;
    case 'insights':
      return <InsightCards slide={slide} items={items} />;
    case 'bullets':
      return (
        <ul className="velmio-slide-bullets">
          {items.map((item, position) => (
            <ItemElement key={position} as="li" item={item} motion="left">
              <PointTexts item={item} />
            </ItemElement>
          ))}
        </ul>
      );
    case 'highlights':
      // The motion alternates: positions 0 and 2 rise, 1 and 3 come from the right.
      return (
        <div className="velmio-cover-highlights" data-item-count={items.length}>
          {items.map((item, position) => (
            <NumberedPoint
              key={position}
              item={item}
              position={position}
              className="velmio-cover-highlight"
              motion={position % 2 === 0 ? 'rise' : 'right'}
            />
          ))}
        </div>
      );
    case 'actions':
      return (
        <div className="velmio-closing-actions">
          {items.map((item, position) => (
            <NumberedPoint
              key={position}
              item={item}
              position={position}
              className="velmio-closing-action"
              motion="right"
            />
          ))}
        </div>
      );
  }
}
