/*
 * Draws the visual part of a slide, choosing by the kind that the plan names. The kind 'variant'
 * leads on to VariantVisual, which looks the variant up in a table. An entry there is either a
 * component that draws everything itself, or a description with classes, a motion and a content
 * function, from which VariantVisual builds the container and its cards.
 */
import type { ReactNode } from 'react';
import { twoDigits } from '../../foundation/format/twoDigits';
import type { Slide } from '../../foundation/records/presentation';
import { ActivityFeed, ComparisonTable, DashboardPanel, SnakePath } from './boardDesigns';
import { type CardDesign, cardDesigns } from './cardDesigns';
import { VisualTitle } from './cardParts';
import {
  DecisionTree,
  HubSpoke,
  ImpactOrbit,
  KioskMock,
  RadialIdeas,
  type DesignProps,
} from './coreDesigns';
import { ItemElement } from './ItemElement';
import type { VisualVariant } from './layouts';
import { MediaGrid } from './MediaGrid';
import { PremiumVisual } from './PremiumVisual';
import { ItemContentText, ItemTitleText } from './RichText';
import { visualLabel } from './slideHeadings';
import type { PlannedItem, SlidePlan } from './slidePlan';
import { ValueVisualCard } from './ValueVisualCard';

/**
 * The Record type demands an entry for each VisualVariant, so a new variant fails to compile until
 * it has a design. Entries below the spread win over those of the same key in `cardDesigns`.
 */
const designs: Record<VisualVariant, CardDesign | ((props: DesignProps) => ReactNode)> = {
  ...cardDesigns,
  kiosk_mock: KioskMock,
  decision_tree: DecisionTree,
  dashboard_panel: DashboardPanel,
  activity_feed: ActivityFeed,
  hub_spoke: HubSpoke,
  radial_ideas: RadialIdeas,
  impact_orbit: ImpactOrbit,
  comparison_table: ComparisonTable,
  snake_path: SnakePath,
};

/**
 * `variant` only selects the design. The remaining props, `firstStep` among them, reach a
 * component design unchanged.
 */
function VariantVisual({ variant, ...props }: DesignProps & { variant: VisualVariant }) {
  const { slide, items } = props;
  const design = designs[variant];
  if (typeof design === 'function') {
    // JSX takes a lower-case name for an HTML tag, so the component needs a capitalised one.
    const Design = design;
    return <Design {...props} />;
  }
  // `position` counts from 0, so with four items `isLast` is true at position 3.
  return (
    <div
      className={design.container}
      aria-label={visualLabel(slide)}
      data-item-count={items.length}
    >
      {items.map((item, position) => (
        <ItemElement key={position} item={item} className={design.card} motion={design.motion}>
          {design.content({ slide, item, position, isLast: position === items.length - 1 })}
        </ItemElement>
      ))}
    </div>
  );
}

/** For a slide that has nothing to show beside its text: its number and its first points. */
const FallbackCard = ({ slide, items }: { slide: Slide; items: PlannedItem[] }) => (
  <div className="velmio-slide-visual-card" aria-label={visualLabel(slide)}>
    <div className="velmio-slide-visual-number">{twoDigits(slide.index || 1)}</div>
    <VisualTitle slide={slide} />
    <div>
      {items.map((item, position) => (
        <ItemElement key={position} as="span" item={item} motion="rise">
          {item.title && <ItemTitleText item={item} text={item.title} />}
          {item.title && item.ownDetail && ': '}
          {item.ownDetail && <ItemContentText item={item} text={item.ownDetail} />}
        </ItemElement>
      ))}
    </div>
  </div>
);

/** What a slide shows beside or below its text. */
export function SlideVisual({ slide, plan }: { slide: Slide; plan: SlidePlan }) {
  const { layout, variant, visual, steps } = plan;
  if (!visual) return null;
  const { items } = visual;
  switch (visual.kind) {
    case 'premium':
      return <PremiumVisual slide={slide} layout={layout} variant={variant} items={items} />;
    case 'media':
      return <MediaGrid slide={slide} items={items} />;
    case 'value':
      return <ValueVisualCard slide={slide} items={items} />;
    case 'fallback':
      // The card shows an index of 0 as 1, and puts a colon only between a title and a detail that
      // are both there.
      return <FallbackCard slide={slide} items={items} />;
    case 'variant':
      // `firstStep` relies on the items of the visual being the last entries of `steps`. With 9
      // steps and 7 items it is 2, the turn of the first item.
      return (
        <VariantVisual
          slide={slide}
          variant={visual.variant}
          items={items}
          firstStep={steps.length - items.length}
        />
      );
  }
}
