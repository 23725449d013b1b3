import type { Slide } from '../../src/foundation/records/presentation.ts';
import { serverTime } from '../serverTime.ts';
import type { StoredDeck } from './StoredDeck.ts';

/** Gives the deck other slides, and counts them anew from 1; each keeps its design. */
export function replaceSlides(deck: StoredDeck, slides: Slide[]): void {
  const designs = deck.design_config.slides ?? {};
  deck.design_config = {
    ...deck.design_config,
    slides: Object.fromEntries(
      slides.flatMap((slide, place) => {
        const design = deck.slides.includes(slide) && designs[slide.index];
        return design ? [[place + 1, design]] : [];
      }),
    ),
  };
  deck.slides = slides.map((slide, place) => ({ ...slide, index: place + 1 }));
  deck.updated_at = serverTime();
}
