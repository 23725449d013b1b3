import { type Clock, systemClock } from '../../foundation/clock';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { Store } from '../../foundation/stores/Store';
import type { TranscriptOrder } from '../look/transcriptOrder';
import { transcriptRowKey } from '../transcript/segmentKeys';
import { isAtNewestEdge, isReadingOlder, newestOffset } from './followRules';
import {
  browserKeepsPlace,
  findRow,
  layOutAround,
  type ReadingPlace,
  readingPlace,
  returnToPlace,
  topIn,
} from './readingPlace';
import { type Movement, watchMovements } from './watchMovements';

/** A long transcript that was just opened takes so long, at most, to have all its rows on a slow phone. */
const drawingMs = 10_000;

export type FollowFacts = {
  /** Words are still coming. A connection that is being restored counts as live. */
  isLive: boolean;
  order: TranscriptOrder;
  /** What the scroller shows: phones have one for all tabs. Only "transcript" follows. */
  tab: string;
};

/**
 * Keeps the newest row of a running meeting in view until the reader turns to older ones, and every
 * tab where it was left. Owns the offset of one element at a time; knows nothing of React.
 */
export class FollowScroll {
  /** Whether the "Auto-scroll" control is on. */
  readonly tracking = new Store(true);
  readonly #clock: Pick<Clock, 'monotonicMs'>;
  readonly #places = new Map<string, ReadingPlace>();
  #facts: FollowFacts = { isLive: false, order: 'newest_last', tab: 'transcript' };
  #scroller: HTMLElement | null = null;
  #isEnabled = true;
  #isReadingOlder = false;

  constructor(clock: Pick<Clock, 'monotonicMs'> = systemClock) {
    this.#clock = clock;
  }

  /** Whether a transcript that is opened now begins at its newest row: nobody has read elsewhere. */
  readonly opensAtNewest = ({ isLive, order }: Omit<FollowFacts, 'tab'>): boolean =>
    !this.#places.has('transcript') && (isLive || order === 'newest_first');

  /** To be called before the browser paints what has changed. */
  readonly update = (facts: FollowFacts): void => {
    const before = this.#facts;
    this.#facts = facts;
    const hasEnded = before.isLive && !facts.isLive;
    if (hasEnded || before.order !== facts.order) {
      // The list begins anew.
      this.#places.delete('transcript');
      this.#readOlder(false);
    } else if (before.isLive === facts.isLive && before.tab === facts.tab) return;
    this.#open();
  };

  /** The "Auto-scroll" control; pressed while the reader is elsewhere, it brings them back. */
  readonly toggle = (): void => {
    this.#isEnabled = !this.tracking.getSnapshot();
    this.#readOlder(false);
    this.#notePlace();
    this.#settle();
  };

  /** The `ref` of the element that scrolls. */
  readonly scroller = (element: HTMLElement | null) => {
    if (!element) return;
    this.#scroller = element;
    this.#open();
    const stopWatching = watchMovements(element, this.#heedMovement, this.#clock);
    const stopMeasuring = this.content(element);
    return () => {
      stopWatching();
      stopMeasuring?.();
      this.#scroller = null;
    };
  };

  /** The `ref` of what grows inside it. */
  readonly content = (element: HTMLElement | null) => {
    if (!element) return;
    const sizes = new ResizeObserver(this.#settle);
    sizes.observe(element);
    return () => sizes.disconnect();
  };

  /** Brings a row of the transcript to the middle, if it is in the list. Newer ones then wait. */
  readonly scrollToSegment = (
    segment: TranscriptSegment,
    untilMs = this.#clock.monotonicMs() + drawingMs,
  ): void => {
    const scroller = this.#scroller;
    const row = scroller && findRow(scroller, transcriptRowKey(segment));
    if (!row) {
      if (this.#clock.monotonicMs() > untilMs) return;
      requestAnimationFrame(() => this.scrollToSegment(segment, untilMs));
      return;
    }
    layOutAround(row);
    const { clientHeight, scrollHeight } = scroller;
    const toMiddle = () =>
      topIn(scroller, row) - (clientHeight - row.getBoundingClientRect().height) / 2;

    if (this.#isFollowing) {
      const box = { clientHeight, scrollHeight, scrollTop: scroller.scrollTop + toMiddle() };
      this.#readOlder(!isAtNewestEdge(box, this.#facts.order));
    }
    // The last half screen shows the reader which way they went.
    const distance = toMiddle();
    const skipped = Math.max(0, Math.abs(distance) - clientHeight / 2);
    scroller.scrollTop += Math.sign(distance) * skipped;
    const behavior = matchMedia('(prefers-reduced-motion: reduce)').matches ? 'instant' : 'smooth';
    scroller.scrollBy({ top: toMiddle(), behavior });
  };

  get #isFollowing(): boolean {
    const { isLive, tab } = this.#facts;
    return isLive && tab === 'transcript' && this.tracking.getSnapshot();
  }

  /** Something has another size. This runs before the next paint: nobody sees the list out of place. */
  readonly #settle = () => {
    if (this.#isFollowing || !browserKeepsPlace()) this.#open();
  };

  #open() {
    const scroller = this.#scroller;
    if (!scroller) return;
    const { order, tab } = this.#facts;
    if (this.#isFollowing) scroller.scrollTop = newestOffset(scroller, order);
    else returnToPlace(scroller, this.#places.get(tab) ?? { offset: 0, rowTop: 0 });
  }

  readonly #heedMovement = ({ movedPx, byReader }: Movement) => {
    const scroller = this.#scroller;
    const { isLive, order, tab } = this.#facts;
    if (scroller && byReader && isLive && this.#isEnabled && tab === 'transcript') {
      this.#readOlder(isReadingOlder(this.#isReadingOlder, { movedPx, box: scroller, order }));
    }
    this.#notePlace();
  };

  #notePlace() {
    const { tab } = this.#facts;
    if (this.#isFollowing) this.#places.delete(tab);
    else if (this.#scroller) this.#places.set(tab, readingPlace(this.#scroller));
  }

  #readOlder(isReadingOlder: boolean) {
    this.#isReadingOlder = isReadingOlder;
    this.tracking.set(this.#isEnabled && !isReadingOlder);
  }
}
