/*
 * Draws visuals in the form of a monitor, a feed, a table and a winding road. Each labels its
 * container through visualLabel and wraps its items in ItemElement, which gets the motion. The
 * road places items out of their order in the document, so it also passes on a step worked out
 * from `firstStep`.
 */
import { LayoutDashboard, Monitor } from '../../foundation/widgets/icons';
import { CardLine, CardTexts, CardTitle, itemNumber, VisualTitle } from './cardParts';
import type { DesignProps } from './coreDesigns';
import { ItemElement } from './ItemElement';
import { ItemIcon } from './ItemIcon';
import { planItems } from './planSlide';
import { revealItemClass } from './revealItemClass';
import { ItemContentText, ItemTitleText, RichText } from './RichText';
import { visualLabel } from './slideHeadings';
import { withText } from './slideItems';
import { slideLabels } from './slideLabels';

/**
 * The top bar is the trigger of the frame: once it is visible, updateRevealProgress marks the
 * frame around it, so the two class names belong together. The side panel shows the number of
 * items and the subtitle or, without one, the visual title.
 */
export const DashboardPanel = ({ slide, items }: DesignProps) => (
  <div className="velmio-monitor-visual velmio-reveal-frame" aria-label={visualLabel(slide)}>
    <div className={`velmio-monitor-top velmio-frame-trigger ${revealItemClass('rise')}`}>
      <Monitor />
      <VisualTitle slide={slide} />
      <span>{slideLabels(slide).live}</span>
    </div>
    <div className="velmio-monitor-grid">
      <div className="velmio-monitor-list">
        {items.map((item, position) => (
          <ItemElement key={position} item={item} motion="left">
            <span>{itemNumber(position)}</span>
            <p>{item.label}</p>
          </ItemElement>
        ))}
      </div>
      <div className={`velmio-monitor-side ${revealItemClass('zoom')}`}>
        <LayoutDashboard />
        <strong>{items.length}</strong>
        <p>
          {slide.subtitle ? (
            <RichText html={slide.subtitle_html} text={slide.subtitle} />
          ) : (
            <RichText html={slide.visual_title_html} text={visualLabel(slide)} />
          )}
        </p>
      </div>
    </div>
  </div>
);

/**
 * An item without a detail shows its label in that place, so a row keeps its second line.
 */
export const ActivityFeed = ({ slide, items }: DesignProps) => (
  <div className="velmio-activity-feed" aria-label={visualLabel(slide)}>
    <div className="velmio-activity-header">
      <Monitor />
      <VisualTitle slide={slide} />
    </div>
    {items.map((item, position) => (
      <ItemElement key={position} item={item} className="velmio-activity-row" motion="left">
        <span>
          <ItemIcon slide={slide} item={item} fallbackKey="staff_monitor" />
        </span>
        <div>
          <CardTitle item={item} />
          <CardLine item={item} text={item.detail || item.label} />
        </div>
      </ItemElement>
    ))}
  </div>
);

export function ComparisonTable({ slide, items }: DesignProps) {
  // Bullets are paired with items by position in what withText gives back, not in `slide.bullets`.
  const bullets = planItems(slide, withText(slide.bullets));
  return (
    <div className="velmio-comparison-table" aria-label={visualLabel(slide)}>
      <div className="velmio-table-head">
        {slideLabels(slide).table.map((heading) => (
          <span key={heading}>{heading}</span>
        ))}
      </div>
      {items.map((item, position) => {
        // Undefined when there are fewer bullets than items. The last column then repeats the
        // item's own text: with three items and one bullet, in the second and third rows.
        const bullet = bullets[position];
        const text = item.ownDetail || item.label;
        // A row without a title is named by its place, so position 1 reads "Item 2".
        return (
          <ItemElement key={position} item={item} className="velmio-table-row" motion="left">
            <strong>
              <ItemIcon slide={slide} item={item} fallbackKey="issue" />
              <ItemTitleText item={item} text={item.title || `Item ${position + 1}`} />
            </strong>
            <p>
              <ItemContentText item={item} text={text} />
            </p>
            <span>
              <ItemContentText item={bullet ?? item} text={bullet?.label ?? text} />
            </span>
          </ItemElement>
        );
      })}
    </div>
  );
}

/** Rows of three that are read there and back, as the road runs. */
const alongTheRoad = (count: number): number[] =>
  Array.from({ length: count }, (_, position) => position).sort((a, b) => {
    // Positions 3 to 5 give row 1, which is odd and therefore sorted downwards. Seven items come
    // out as 0, 1, 2, 5, 4, 3, 6.
    const row = Math.floor(a / 3);
    if (row !== Math.floor(b / 3)) return a - b;
    return row % 2 === 0 ? a - b : b - a;
  });

export const SnakePath = ({ slide, items, firstStep }: DesignProps) => (
  <div className="velmio-roadmap-snake" aria-label={visualLabel(slide)}>
    {alongTheRoad(items.length).map((position) => {
      // alongTheRoad gives only positions below the number of items, so the item exists.
      const item = items[position]!;
      // Number and step follow the position, not the place in the document. With a `firstStep` of
      // 2, the fourth element of a full second row has position 5: it shows 06 and takes step 7.
      return (
        <ItemElement
          key={position}
          item={item}
          className="velmio-roadmap-snake-step"
          motion="zoom"
          step={firstStep + position}
        >
          <span>{itemNumber(position)}</span>
          <CardTexts item={item} />
        </ItemElement>
      );
    })}
  </div>
);
