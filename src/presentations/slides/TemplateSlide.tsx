/*
 * Puts a whole slide together. planSlide works out layout, variant, list and visual, and the
 * composition for that layout arranges the opening texts, the list and, for ordinary content, the
 * visual. SlideSection wraps the result and gets layout and variant from the same plan, so its
 * classes match what is drawn inside.
 */
import { memo } from 'react';
import type { Slide, SlideDesign } from '../../foundation/records/presentation';
import { classNames } from '../../foundation/widgets/classNames';
import { Sparkles } from '../../foundation/widgets/icons';
import { combinedMediaRows } from './mediaRows';
import { planSlide } from './planSlide';
import { SlideCopy } from './SlideCopy';
import { SlideList } from './SlideList';
import type { SlidePlan } from './slidePlan';
import { SlideSection } from './SlideSection';
import { SlideVisual } from './SlideVisual';

type ComposedProps = { slide: Slide; plan: SlidePlan };

function Cover({ slide, plan: { layout, list } }: ComposedProps) {
  // Also without pictures: a cover with many bullets keeps its title small.
  const isCrowded = (list?.items.length ?? 0) > 3 || combinedMediaRows(slide).length > 3;
  // More than three on either count is enough: four bullets without a picture, or four media rows.
  // A missing list counts as 0.
  return (
    <div
      className={classNames(
        'velmio-cover-content',
        list !== null && 'velmio-cover-with-highlights',
        isCrowded && 'velmio-cover-many-highlights',
      )}
    >
      <SlideCopy slide={slide} layout={layout} />
      <div className="velmio-cover-line" />
      <SlideList slide={slide} list={list} />
    </div>
  );
}

/**
 * Draws no visual, even if the plan has one. The list stands beside the hero, not in it.
 */
const Closing = ({ slide, plan: { layout, list } }: ComposedProps) => (
  <div className="velmio-closing-layout">
    <div className="velmio-closing-hero">
      <div className="velmio-closing-mark">
        <Sparkles />
      </div>
      <SlideCopy slide={slide} layout={layout} />
      <div className="velmio-closing-line" />
    </div>
    <SlideList slide={slide} list={list} />
  </div>
);

/**
 * Only 'split' gets the copy without the compact class.
 */
const Content = ({ slide, plan }: ComposedProps) => (
  <>
    <div
      className={classNames(
        'velmio-slide-copy',
        plan.layout !== 'split' && 'velmio-slide-copy-compact',
      )}
    >
      <SlideCopy slide={slide} layout={plan.layout} />
      <SlideList slide={slide} list={plan.list} />
    </div>
    <SlideVisual slide={slide} plan={plan} />
  </>
);

/**
 * A layout without an entry here is drawn by Content.
 */
const compositions: Partial<Record<SlidePlan['layout'], typeof Content>> = {
  cover: Cover,
  closing: Closing,
};

type TemplateSlideProps = {
  slide: Slide;
  /** How many slides the deck has. */
  total: number;
  /** The deck's title: it decides which designs are chosen automatically. */
  variantSalt: string;
  /**
   * Compared by identity: a new object with equal contents draws the slide again, so callers
   * should keep the same one while nothing changes.
   */
  slideDesign: SlideDesign;
};

/** One slide of a deck, for the slide engine. Drawn again only when the slide itself changes. */
export const TemplateSlide = memo(function TemplateSlide({
  slide,
  total,
  variantSalt,
  slideDesign,
}: TemplateSlideProps) {
  // Title and slide together decide the plan, which is made anew on each drawing.
  const plan = planSlide(slide, variantSalt);
  const Composition = compositions[plan.layout] ?? Content;
  return (
    <SlideSection
      slide={slide}
      total={total}
      layout={plan.layout}
      variant={plan.variant}
      slideDesign={slideDesign}
    >
      <div className="velmio-slide-shell">
        <Composition slide={slide} plan={plan} />
      </div>
    </SlideSection>
  );
});
