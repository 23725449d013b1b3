import type { Clock } from '../foundation/clock';

/** Sound may need long on a slow line, and what the server says comes after it. */
const silentForMs = 45_000;
/** What came while the page slept is heard first. */
const heardWithinMs = 1000;

/** Finds out that a line has died without a word: the server owes an answer, and nothing comes. */
export class SilenceWatch {
  readonly #clock: Clock;
  readonly #onSilent: () => void;
  #heardAtMs: number;
  /** Some servers never answer a "ping". */
  #isAnswering = false;
  #stopWaiting: (() => void) | null = null;

  constructor(clock: Clock, onSilent: () => void) {
    this.#clock = clock;
    this.#onSilent = onSilent;
    this.#heardAtMs = clock.monotonicMs();
  }

  /** Anything at all has come. */
  hear({ isAnswer }: { isAnswer: boolean }): void {
    this.#heardAtMs = this.#clock.monotonicMs();
    this.#isAnswering ||= isAnswer;
    this.end();
  }

  /** The server was asked if it is there, or for the end, which may take it a while. */
  expectAnswer({ isEnd }: { isEnd: boolean }): void {
    if (!this.#isAnswering) return;
    const nowMs = this.#clock.monotonicMs();
    const leftMs = silentForMs - (isEnd ? 0 : nowMs - this.#heardAtMs);
    this.#stopWaiting ??= this.#clock.after(Math.max(0, leftMs), () => {
      this.#stopWaiting = this.#clock.after(heardWithinMs, this.#onSilent);
    });
  }

  end(): void {
    this.#stopWaiting?.();
    this.#stopWaiting = null;
  }
}
