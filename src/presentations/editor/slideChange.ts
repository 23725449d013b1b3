import type { PresentationBundle, SlideDesign } from '../../foundation/records/presentation';
import type { OpenDeck } from './OpenDeck';

/** A slide that comes behind the one at `place`, or the one there that goes. Places count from 0. */
export type SlideChange = { kind: 'add' | 'delete'; place: number };

/** Where a slide stands after the change, whatever the numbers of the slides are then. */
export const placeAfter = ({ kind, place }: SlideChange, former: number): number => {
  if (former <= place) return former;
  return kind === 'add' ? former + 1 : former - 1;
};

/** The slide to show after the change: the new one, or the one that took the place of the old. */
export const changedSlide = ({ kind, place }: SlideChange, { slides }: PresentationBundle) =>
  slides[kind === 'add' ? place + 1 : place] ?? slides.at(-1);

/**
 * The deck as the server has it, with all that is on screen laid over: slides and designs get their new
 * numbers. Null when the server's deck does not know the change.
 */
export function renumberDeck(
  { bundle, design }: OpenDeck,
  change: SlideChange,
  stored: PresentationBundle,
): OpenDeck | null {
  const isAdded = change.kind === 'add';
  if (stored.slides.length !== bundle.slides.length + (isAdded ? 1 : -1)) return null;
  const slides = [...stored.slides];
  const designs: Record<string, SlideDesign> = { ...stored.design_config?.slides };
  bundle.slides.forEach((slide, former) => {
    if (!isAdded && former === change.place) return;
    const place = placeAfter(change, former);
    const { index } = slides[place]!;
    slides[place] = { ...slide, index };
    const entry = design.slides?.[slide.index];
    if (entry) designs[index] = entry;
    else delete designs[index];
  });
  return { status: 'open', bundle: { ...stored, slides }, design: { ...design, slides: designs } };
}
