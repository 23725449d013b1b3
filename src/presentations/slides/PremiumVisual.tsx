/*
 * Renders a slide's items as a list of cards and adds a decorative core for some variants. An item
 * with a picture becomes an embedded MediaCard, so that the ItemElement around it alone carries
 * the reveal step and the item's style. The others show a number, an icon and their text, where
 * the metric_spread variant puts a figure in place of the title. Variant and item count reach the
 * style sheet as a class and a data attribute.
 */
import type { Slide } from '../../foundation/records/presentation';
import { classNames } from '../../foundation/widgets/classNames';
import { Layers, Sparkles } from '../../foundation/widgets/icons';
import { CardDetail, CardTitle, itemNumber } from './cardParts';
import { ItemElement } from './ItemElement';
import { ItemIcon } from './ItemIcon';
import type { SlideLayout, SlideVariant } from './layouts';
import { MediaCard } from './MediaCard';
import { isPhrase, itemFigure } from './parseMetric';
import { visualLabel, valueHeading } from './slideHeadings';
import type { PlannedItem } from './slidePlan';

function PremiumCore({ slide, variant }: { slide: Slide; variant: SlideVariant }) {
  if (variant === 'annotated_blueprint') {
    return (
      <div className="velmio-premium-blueprint-core">
        <div className="velmio-premium-blueprint-core-content">
          <Layers />
          <span>{valueHeading(slide)}</span>
        </div>
      </div>
    );
  }
  // Three variants have a core: the blueprint above and these two. For the rest nothing is
  // rendered.
  if (variant !== 'instrument_board' && variant !== 'stat_constellation') return null;
  return (
    <div className="velmio-premium-orbit-core" aria-hidden="true">
      <Sparkles />
    </div>
  );
}

type ItemCopyProps = { item: PlannedItem; isFigure?: boolean };

/**
 * Undefined leaves the attribute out, while React would write false as the text "false", and a
 * selector for the bare attribute would still match.
 */
const ItemCopy = ({ item, isFigure }: ItemCopyProps) => (
  <div className="velmio-premium-item-copy" data-velmio-figure={isFigure || undefined}>
    {item.title && <CardTitle item={item} />}
    <CardDetail item={item} />
  </div>
);

/** With its figure in place of the title, unless the sentence needs it. */
function FigureCopy({ item }: { item: PlannedItem }) {
  const { value, label } = itemFigure(item, '');
  // Without a value, or when the label is still the item's whole label, the item is shown
  // unchanged.
  if (!value || label === item.label) return <ItemCopy item={item} />;
  // A copy, since the item belongs to the caller. An empty label falls back to the item's detail.
  const shown = { ...item, title: value, detail: label || item.detail };
  return <ItemCopy item={shown} isFigure={!isPhrase(value)} />;
}

type PremiumVisualProps = {
  slide: Slide;
  layout: SlideLayout;
  variant: SlideVariant;
  items: PlannedItem[];
};

/** The same cards for twenty designs: the style sheet arranges them. */
export const PremiumVisual = ({ slide, layout, variant, items }: PremiumVisualProps) => (
  <div
    className={`velmio-premium-visual velmio-premium-${variant}`}
    aria-label={visualLabel(slide)}
    data-item-count={items.length}
  >
    {items.map((item, position) => (
      <ItemElement
        key={position}
        as="article"
        item={item}
        className={classNames(
          'velmio-premium-item',
          item.imageUrl !== '' && 'velmio-premium-item-media',
        )}
        motion={position % 2 === 0 ? 'rise' : 'right'}
      >
        {item.imageUrl ? (
          <MediaCard slide={slide} item={item} embedded />
        ) : (
          <>
            <div className="velmio-premium-item-meta">
              <span>{itemNumber(position)}</span>
              <ItemIcon
                slide={slide}
                item={item}
                fallbackKey={layout === 'kpi_grid' ? 'analytics' : 'idea'}
              />
            </div>
            {variant === 'metric_spread' ? <FigureCopy item={item} /> : <ItemCopy item={item} />}
          </>
        )}
      </ItemElement>
    ))}
    <PremiumCore slide={slide} variant={variant} />
  </div>
);
