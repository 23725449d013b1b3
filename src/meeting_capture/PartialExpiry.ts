import type { Clock } from '../foundation/clock';

const partialLivesMs = 30_000;

/** A sentence that the server forgot to finish does not stay for ever. */
export class PartialExpiry {
  readonly #clock: Clock;
  readonly #dropPartials: () => void;
  #partials: readonly unknown[] = [];
  #stopWaiting = () => {};

  constructor(clock: Clock, dropPartials: () => void) {
    this.#clock = clock;
    this.#dropPartials = dropPartials;
  }

  /** Call it with each state of the transcript; only another list counts as a sign of life. */
  follow(partials: readonly unknown[]): void {
    if (partials === this.#partials) return;
    this.#partials = partials;
    this.#stopWaiting();
    if (partials.length > 0) {
      this.#stopWaiting = this.#clock.after(partialLivesMs, this.#dropPartials);
    }
  }

  dispose(): void {
    this.#stopWaiting();
  }
}
