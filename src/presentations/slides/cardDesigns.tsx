/*
 * Describes, as plain data, the designs that repeat one kind of card for each item. An entry joins
 * the class names of the container and the card with a reveal motion and a `content` function that
 * draws the inside of one card. No wrapping element is made here: `content` returns fragments, so
 * the class names and the motion must be applied by the code that loops over the items. Several
 * entries share `numbered`, `layered` or `metric` and then differ only in their classes and
 * motion.
 */
import type { ReactNode } from 'react';
import type { Slide } from '../../foundation/records/presentation';
import { ArrowRight } from '../../foundation/widgets/icons';
import { CardDetail, CardTexts, CardTitle, CaseTag, itemNumber, ScreenChrome } from './cardParts';
import { ItemIcon } from './ItemIcon';
import type { VisualVariant } from './layouts';
import { isPhrase, itemFigure } from './parseMetric';
import type { RevealMotion } from './revealItemClass';
import { ItemTitleText } from './RichText';
import { slideLabels } from './slideLabels';
import type { PlannedItem } from './slidePlan';

/**
 * `position` counts from zero, and `itemNumber` adds the one, so position 0 is shown as the first
 * card.
 */
type Card = { slide: Slide; item: PlannedItem; position: number; isLast: boolean };

/** A design that is a row or grid of like cards. */
export type CardDesign = {
  container: string;
  card: string;
  motion: RevealMotion;
  /**
   * Returns only the children of the card. An element with the `card` class inside it would nest
   * one card in another.
   */
  content: (card: Card) => ReactNode;
};

/**
 * Without a detail, `CardDetail` draws no paragraph, so a card may hold just its number and title.
 * A change here shows in all designs that name this function.
 */
const numbered = (card: Card) => (
  <>
    <span>{itemNumber(card.position)}</span>
    <CardTexts item={card.item} />
  </>
);

/**
 * Beyond the end of the label list the number takes over: with three labels, position 3 finds none
 * and shows the number 4. A label that is an empty string would stay, as `??` replaces only null
 * and undefined.
 */
const layered = (card: Card) => (
  <>
    <span>{slideLabels(card.slide).layerLabels[card.position] ?? itemNumber(card.position)}</span>
    <CardTexts item={card.item} />
  </>
);

function metric({ item, position }: Card) {
  // An item labelled "30% faster checkout", without formatted text or a detail of its own, gives
  // the value "30%" and the label "faster checkout". When the text has no figure, the card's
  // number stands in the large place and the whole text below it.
  const { value, label } = itemFigure(item, itemNumber(position));
  // `|| undefined` drops the attribute for short values, because React would write a false one as
  // the text "false", which a selector for the mere attribute also matches. An empty label draws
  // no paragraph: it is not undefined, so `CardDetail` doesn't fall back to the item's detail.
  return (
    <>
      <span data-velmio-phrase={isPhrase(value) || undefined}>
        <ItemTitleText item={item} text={value} />
      </span>
      <CardDetail item={item} text={label} />
    </>
  );
}

/**
 * `satisfies` checks each entry but keeps the exact keys in the type, so a lookup by a listed name
 * is known to succeed. `Partial` allows designs that aren't made of like cards to be missing here.
 */
export const cardDesigns = {
  horizontal_cards: {
    container: 'velmio-workflow-visual',
    card: 'velmio-workflow-node',
    motion: 'rise',
    // The arrow belongs to the card before the gap, so the last card has none, and neither has a
    // single one.
    content: (card) => (
      <>
        <div className="velmio-workflow-icon">
          <ItemIcon slide={card.slide} item={card.item} fallbackKey="workflow" />
        </div>
        <CardTexts item={card.item} />
        {!card.isLast && <ArrowRight className="velmio-workflow-arrow" />}
      </>
    ),
  },
  process_lanes: {
    container: 'velmio-process-lanes',
    card: 'velmio-process-lane',
    motion: 'left',
    // `CardTexts` is a fragment, so the `div` is what makes title and detail one child beside the
    // number.
    content: (card) => (
      <>
        <span>{itemNumber(card.position)}</span>
        <div>
          <CardTexts item={card.item} />
        </div>
      </>
    ),
  },
  numbered_path: {
    container: 'velmio-numbered-path',
    card: 'velmio-numbered-path-step',
    motion: 'zoom',
    content: numbered,
  },
  screen_grid: {
    container: 'velmio-screen-grid-visual',
    card: 'velmio-screen-grid-panel',
    motion: 'zoom',
    content: (card) => (
      <>
        <ScreenChrome />
        <ItemIcon slide={card.slide} item={card.item} fallbackKey="keyboard_input" />
        <CardTexts item={card.item} />
      </>
    ),
  },
  journey_strip: {
    container: 'velmio-screen-journey',
    card: 'velmio-screen-journey-step',
    motion: 'rise',
    content: numbered,
  },
  case_cards: {
    container: 'velmio-branch-visual',
    card: 'velmio-branch-card',
    motion: 'rise',
    content: (card) => (
      <>
        <div>
          <CaseTag slide={card.slide} position={card.position} />
        </div>
        <CardTexts item={card.item} />
      </>
    ),
  },
  stacked_cases: {
    container: 'velmio-stacked-cases',
    card: 'velmio-stacked-case',
    motion: 'right',
    content: numbered,
  },
  status_board: {
    container: 'velmio-status-board',
    card: 'velmio-status-tile',
    motion: 'zoom',
    // `CardTexts` would leave out the second line of an item without detail. Here `||` puts the
    // `live` label in its place, for an empty detail as well as a missing one.
    content: ({ slide, item, position }) => (
      <>
        <span>{itemNumber(position)}</span>
        <CardTitle item={item} />
        <CardDetail item={item} text={item.detail || slideLabels(slide).live} />
      </>
    ),
  },
  layered_stack: {
    container: 'velmio-layered-stack',
    card: 'velmio-layer-stack-item',
    motion: 'right',
    content: layered,
  },
  pipeline: {
    container: 'velmio-architecture-pipeline',
    card: 'velmio-pipeline-node',
    motion: 'rise',
    content: layered,
  },
  grid_cards: {
    container: 'velmio-idea-grid',
    card: 'velmio-idea-card',
    motion: 'zoom',
    content: (card) => (
      <>
        <ItemIcon slide={card.slide} item={card.item} fallbackKey="idea" />
        <CardTexts item={card.item} />
      </>
    ),
  },
  feature_strip: {
    container: 'velmio-feature-strip',
    card: 'velmio-feature-strip-item',
    motion: 'rise',
    content: numbered,
  },
  metric_cards: {
    container: 'velmio-kpi-grid',
    card: 'velmio-kpi-card',
    motion: 'zoom',
    content: metric,
  },
  score_strip: {
    container: 'velmio-score-strip',
    card: 'velmio-score-item',
    motion: 'rise',
    content: metric,
  },
  issue_cards: {
    container: 'velmio-issue-cards',
    card: 'velmio-issue-card',
    motion: 'rise',
    content: numbered,
  },
  quadrant: {
    container: 'velmio-quadrant',
    card: 'velmio-quadrant-cell',
    motion: 'zoom',
    content: (card) => (
      <>
        <ItemIcon slide={card.slide} item={card.item} fallbackKey="issue" />
        <CardTexts item={card.item} />
      </>
    ),
  },
  horizontal_milestones: {
    container: 'velmio-milestone-timeline',
    card: 'velmio-milestone-step',
    motion: 'zoom',
    content: numbered,
  },
  alternating_timeline: {
    container: 'velmio-alternating-timeline',
    card: 'velmio-alternating-step',
    motion: 'rise',
    // The texts come before the number in the markup, the reverse of `numbered`, so that function
    // can't serve here.
    content: (card) => (
      <>
        <div className="velmio-alternating-copy">
          <CardTexts item={card.item} />
        </div>
        <span>{itemNumber(card.position)}</span>
      </>
    ),
  },
} satisfies Partial<Record<VisualVariant, CardDesign>>;
