import type { PresentationBundle } from '../../foundation/records/presentation';

/** A slide that comes behind the one at `place`, or the one there that goes. Places count from 0. */
export type SlideChange = { kind: 'add' | 'delete'; place: number };

/** Where each slide of a deck stands in what has become of the deck; null when it is gone. */
export type Places = readonly (number | null)[];

/** What the change makes of a deck of `count` slides. */
export const placesAfter = ({ kind, place }: SlideChange, count: number): Places =>
  Array.from({ length: count }, (_, former) => {
    if (kind === 'add') return former > place ? former + 1 : former;
    if (former === place) return null;
    return former > place ? former - 1 : former;
  });

/** The slide to show after the change: the new one, or the one that took the place of the old. */
export const changedSlide = ({ kind, place }: SlideChange, { slides }: PresentationBundle) =>
  slides[kind === 'add' ? place + 1 : place] ?? slides.at(-1);

/** Where the slide stands by now, or else the one that took its place. */
export const placeOrNext = (places: Places, former: number, count: number): number =>
  places.slice(Math.max(former, 0)).find((place) => place !== null) ?? count - 1;

/** The place to show when the change was made, or null when it was not. */
export function findChange(
  { kind, place }: SlideChange,
  places: Places,
  count: number,
): number | null {
  const now = places[place] ?? null;
  if (kind === 'delete') return now === null ? placeOrNext(places, place, count) : null;
  return now !== null && now + 1 < count && !places.includes(now + 1) ? now + 1 : null;
}
