import { type Clock, systemClock } from '../../foundation/clock';
import type { Recording } from '../../foundation/records/recording';
import { Store } from '../../foundation/stores/Store';
import { whoRuns } from '../HostWatch';
import { readWish, storeWish } from '../meetingSetupStore';

const askAgainMs = 5000;
/** So many times in a row the server may know of no meeting; then nobody asks any more. */
const mostEmptyAnswers = 6;

type ReconnectWatchOptions = {
  /** The user's unfinished meeting, if there is one. */
  findUnfinished: () => Promise<Recording | null>;
  clock?: Clock;
};

/** Looks on the server for a meeting of the user's that was interrupted. */
export class ReconnectWatch {
  /** The meeting that waits for the user to come back. */
  readonly candidate = new Store<Recording | null>(null);
  readonly #findUnfinished: ReconnectWatchOptions['findUnfinished'];
  readonly #clock: Clock;
  #endRun = () => {};

  constructor({ findUnfinished, clock = systemClock }: ReconnectWatchOptions) {
    this.#findUnfinished = findUnfinished;
    this.#clock = clock;
  }

  readonly start = (): void => {
    this.stop();
    let isOver = false;
    let cancelTimer = () => {};
    this.#endRun = () => {
      isOver = true;
      cancelTimer();
    };

    const ask = async (emptyAnswers: number) => {
      let next: number | null = emptyAnswers;
      try {
        const found = await this.#findUnfinished();
        if (isOver) return;
        next = this.#hear(found, emptyAnswers);
      } catch {
        // Nobody asked for this: it is tried until the server answers.
      }
      if (isOver || next === null) return;
      const count = next;
      cancelTimer = this.#clock.after(askAgainMs, () => void ask(count));
    };
    void ask(0);
  };

  /** Asks no more; what was found stays. */
  readonly stop = (): void => this.#endRun();

  /** How many empty answers there have been in a row; null when there is nothing more to ask. */
  #hear(found: Recording | null, emptyAnswers: number): number | null {
    if (!found) {
      this.candidate.set(null);
      const count = emptyAnswers + 1;
      return count < mostEmptyAnswers ? count : null;
    }
    const runner = whoRuns({ record: found });
    const wish = readWish(found.id);
    if (runner === 'over' || wish === 'end') {
      this.candidate.set(null);
      return null;
    }
    // Going on with a meeting that runs elsewhere would end it there.
    const isWaiting = runner === 'mine';
    const isNew = this.candidate.getSnapshot()?.id !== found.id;
    // Its end may have been asked for, and nobody has confirmed that in time.
    if (isWaiting && isNew) storeWish(found.id, wish);
    this.candidate.set(isWaiting ? found : null);
    return 0;
  }
}
