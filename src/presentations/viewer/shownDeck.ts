import type { DesignConfig, Slide } from '../../foundation/records/presentation';
import { planSlide } from '../slides/planSlide';

/** What somebody wants to see. The slides themselves are drawn on the stage by whoever owns it. */
export type ShownDeck = {
  /** Chooses the templates of slides that name none. */
  title: string;
  slides: readonly Slide[];
  design: DesignConfig;
  /** The deck's own options of the engine. */
  revealConfig: Record<string, unknown>;
  displayMode: 'preview' | 'slideshow';
  /** Number of the slide to be shown, not its place. */
  activeSlideIndex: number | undefined;
  onSlideChange: ((slideIndex: number) => void) | undefined;
};

/** Whether the engine must begin anew, since the slides are others than those it has counted. */
export function isOtherShow(before: ShownDeck, now: ShownDeck): boolean {
  const isOtherSlide = (slide: Slide, place: number) => {
    const old = before.slides[place];
    if (!old || old.index !== slide.index) return true;
    if (old.type !== slide.type || old.layout !== slide.layout) return true;
    // A template that is only spelled out is the one on screen already.
    return (
      (old.variant ?? null) !== (slide.variant ?? null) &&
      planSlide(old, before.title).variant !== planSlide(slide, now.title).variant
    );
  };
  return (
    before.displayMode !== now.displayMode ||
    before.revealConfig !== now.revealConfig ||
    before.slides.length !== now.slides.length ||
    now.slides.some(isOtherSlide)
  );
}
