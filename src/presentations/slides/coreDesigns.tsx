/*
 * Draws the designs in which one main element leads and the other cards follow it. In some, that
 * element is made from the slide's own title texts, and every item becomes a card around it; it
 * belongs to no item, so it takes its motion straight from `revealItemClass`. In the others the
 * first item is the main element, and the rest are its companions. Items are drawn through
 * `ItemElement` in the order given, so reordering them can change which one leads.
 */
import type { Slide } from '../../foundation/records/presentation';
import { Layers, Lightbulb, Split } from '../../foundation/widgets/icons';
import {
  CardTexts,
  CaseTag,
  itemNumber,
  ScreenChrome,
  SlideMatter,
  VisualTitle,
} from './cardParts';
import { ItemElement } from './ItemElement';
import { ItemIcon } from './ItemIcon';
import { revealItemClass } from './revealItemClass';
import { slideDisplayItems } from './slideItems';
import { visualLabel } from './slideHeadings';
import { slideLabels } from './slideLabels';
import type { PlannedItem } from './slidePlan';

/** Designs in which the other cards belong to one thing in the middle or at the side. */
export type DesignProps = {
  slide: Slide;
  items: PlannedItem[];
  /** The place of the first item among the slide's reveal steps. */
  firstStep: number;
};

/**
 * Makes the first item the large screen and the rest the steps beside it. The steps are numbered
 * among themselves: the second item of the slide shows the number 1, as the screen itself has
 * none.
 */
export function KioskMock({ slide, items }: DesignProps) {
  // With no items `hero` is undefined and `steps` is empty, so the check below leaves just the
  // frame with an empty step list.
  const [hero, ...steps] = items;
  return (
    <div className="velmio-screen-flow-visual" aria-label={visualLabel(slide)}>
      {hero && (
        <ItemElement item={hero} className="velmio-screen-hero" motion="zoom">
          <ScreenChrome />
          <ItemIcon slide={slide} item={hero} fallbackKey="keyboard_input" />
          <CardTexts item={hero} />
          <div className="velmio-screen-fields">
            <span />
            <span />
            <span />
          </div>
        </ItemElement>
      )}
      <div className="velmio-screen-steps">
        {steps.map((item, position) => (
          <ItemElement key={position} item={item} className="velmio-screen-panel" motion="right">
            <span>{itemNumber(position)}</span>
            <CardTexts item={item} />
          </ItemElement>
        ))}
      </div>
    </div>
  );
}

/**
 * The question at the root comes from the slide and the answers from the items, so no item is used
 * up by the root. The item count goes on the branch list as an attribute, where style rules can
 * fit the columns to it.
 */
export const DecisionTree = ({ slide, items }: DesignProps) => (
  <div className="velmio-decision-tree" aria-label={visualLabel(slide)}>
    <div className={`velmio-decision-root ${revealItemClass('zoom')}`}>
      <Split />
      <VisualTitle slide={slide} />
      <SlideMatter slide={slide} />
    </div>
    <div className="velmio-decision-branches" data-item-count={items.length}>
      {items.map((item, position) => (
        <ItemElement key={position} item={item} className="velmio-decision-branch" motion="rise">
          <CaseTag slide={slide} position={position} />
          <CardTexts item={item} />
        </ItemElement>
      ))}
    </div>
  </div>
);

/**
 * Labels and items are matched by place alone, so moving an item gives it another layer's label.
 * Beyond the last label the `span` is still drawn, without text.
 */
export const HubSpoke = ({ slide, items }: DesignProps) => (
  <div className="velmio-architecture-visual" aria-label={visualLabel(slide)}>
    <div className={`velmio-architecture-core ${revealItemClass('zoom')}`}>
      <Layers />
      <VisualTitle slide={slide} />
      <SlideMatter slide={slide} />
    </div>
    <div className="velmio-architecture-rail">
      {items.map((item, position) => (
        <ItemElement
          key={position}
          item={item}
          className="velmio-architecture-layer"
          motion="right"
        >
          <div>
            <span>{slideLabels(slide).layerLabels[position]}</span>
          </div>
          <CardTexts item={item} />
        </ItemElement>
      ))}
    </div>
  </div>
);

/**
 * The core and the ideas are siblings in one container, so among its children each idea stands one
 * place later than its `position`. The core shows the visual title alone, without the subtitle.
 */
export const RadialIdeas = ({ slide, items }: DesignProps) => (
  <div
    className="velmio-radial-ideas"
    aria-label={visualLabel(slide)}
    data-item-count={items.length}
  >
    <div className={`velmio-radial-core ${revealItemClass('zoom')}`}>
      <Lightbulb />
      <VisualTitle slide={slide} />
    </div>
    {items.map((item, position) => (
      <ItemElement key={position} item={item} className="velmio-radial-idea" motion="rise">
        <ItemIcon slide={slide} item={item} fallbackKey="idea" />
        <CardTexts item={item} />
      </ItemElement>
    ))}
  </div>
);

type ImpactProps = { slide: Slide; item: PlannedItem; position: number };

/**
 * Position 0 decides both the class and the motion, so the caller must pass the place in the whole
 * item list and not the place among the satellites.
 */
const Impact = ({ slide, item, position }: ImpactProps) => (
  <ItemElement
    item={item}
    className={position === 0 ? 'velmio-impact-core' : 'velmio-impact-satellite'}
    motion={position === 0 ? 'zoom' : 'rise'}
  >
    <div className="velmio-impact-card-meta">
      <span>{itemNumber(position)}</span>
      <ItemIcon slide={slide} item={item} fallbackKey="analytics" className="velmio-impact-icon" />
    </div>
    <div className="velmio-impact-copy">
      <CardTexts item={item} />
    </div>
  </ItemElement>
);

/**
 * `slice` keeps the core out when there are no items. The satellites are mapped from zero, so one
 * is added to go on with the numbering: of four items the core shows 1 and the satellites 2, 3 and
 * 4, with an inner count of 3. The outer count is read from the slide rather than from `items`.
 */
export const ImpactOrbit = ({ slide, items }: DesignProps) => (
  <div
    className="velmio-impact-orbit"
    aria-label={visualLabel(slide)}
    data-item-count={slideDisplayItems(slide).length}
  >
    {items.slice(0, 1).map((item) => (
      <Impact key={0} slide={slide} item={item} position={0} />
    ))}
    <div className="velmio-impact-list" data-item-count={items.length - 1}>
      {items.slice(1).map((item, place) => (
        <Impact key={place + 1} slide={slide} item={item} position={place + 1} />
      ))}
    </div>
  </div>
);
