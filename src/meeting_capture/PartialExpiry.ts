import type { Clock } from '../foundation/clock';

const partialLivesMs = 30_000;

/**
 * Drops a sentence that the server forgot to finish: it would otherwise stay on screen for ever.
 */
export class PartialExpiry {
  readonly #clock: Clock;
  readonly #dropPartials: () => void;
  #partials: readonly unknown[] = [];
  #stopWaiting = () => {};

  constructor(clock: Clock, dropPartials: () => void) {
    this.#clock = clock;
    this.#dropPartials = dropPartials;
  }

  /** To be called after each change of the transcript. Only another list restarts the wait. */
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
