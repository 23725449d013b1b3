import type { Clock } from '../../foundation/clock';
import { newestOffset } from './followRules';

/** So long after a list has grown its reader may still be on the way to where it ended before. */
const memoryMs = 500;

/**
 * The lower ends that a growing list had lately. The browser scrolls to the end that it has painted; by
 * the time the list hears of it, a row may have grown, and the reader would seem to have stopped short.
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

  /** Whether a movement downwards has come to an end that the list has, or had a moment ago. */
  isReached(scroller: HTMLElement, movedPx: number): boolean {
    this.note(scroller);
    const ends = [...this.#formerEnds.map(({ offset }) => offset), this.#end ?? Infinity];
    return movedPx > 0 && scroller.scrollTop >= Math.min(...ends) - 1;
  }

  /** The scroller shows something else. */
  forget(): void {
    this.#end = null;
    this.#formerEnds = [];
  }
}
