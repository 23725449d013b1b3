import type { Clock } from '../../foundation/clock';
import { newestOffset } from './followRules';

/** How long a former end of a growing list counts: the reader may still be on the way to it. */
const memoryMs = 500;

/**
 * The lower ends that a growing list had lately. The browser scrolls to the end that it has
 * painted; if a row has grown since, the reader would seem to have stopped short.
 */
export class PaintedEnds {
  readonly #clock: Pick<Clock, 'monotonicMs'>;
  #end: number | null = null;
  #formerEnds: { offset: number; leftMs: number }[] = [];

  constructor(clock: Pick<Clock, 'monotonicMs'>) {
    this.#clock = clock;
  }

  /** To be called whenever the list may have another height. */
  note(scroller: HTMLElement): void {
    const end = newestOffset(scroller, 'newest_last');
    const nowMs = this.#clock.monotonicMs();
    this.#formerEnds = this.#formerEnds.filter(({ leftMs }) => nowMs - leftMs <= memoryMs);
    if (this.#end !== null && this.#end !== end) {
      this.#formerEnds.push({ offset: this.#end, leftMs: nowMs });
    }
    this.#end = end;
  }

  /** Whether the reader has moved down to an end that the list has, or had a moment ago. */
  isReached(scroller: HTMLElement, movedPx: number): boolean {
    this.note(scroller);
    const ends = [...this.#formerEnds.map(({ offset }) => offset), this.#end ?? Infinity];
    return movedPx > 0 && scroller.scrollTop >= Math.min(...ends) - 1;
  }

  /** Call it when the scroller shows something else, with other ends. */
  forget(): void {
    this.#end = null;
    this.#formerEnds = [];
  }
}
