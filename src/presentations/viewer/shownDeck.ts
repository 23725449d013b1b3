import type { DesignConfig, Slide } from '../../foundation/records/presentation';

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

/**
 * Whether the engine must begin anew, since the slides are others than those it has counted. All else is an
 * edit: a start covers the deck, and takes the arrows from under a finger that is about to press them.
 */
export const isOtherShow = (
  before: Omit<ShownDeck, 'activeSlideIndex' | 'onSlideChange'>,
  now: typeof before,
): boolean =>
  before.displayMode !== now.displayMode ||
  before.revealConfig !== now.revealConfig ||
  before.slides.length !== now.slides.length ||
  now.slides.some(({ index, layout }, place) => {
    const old = before.slides[place];
    return old?.index !== index || old.layout !== layout;
  });
