const pingEveryMs = 15_000;
// Wide, as a busy machine may hold one back for seconds.
const pingToleranceMs = 10_000;

/** A client shows every quarter of a minute that it is still there. */
export class PingRhythm {
  #lastAt = Date.now();

  /** The breach, or null. */
  check(): string | null {
    const sinceMs = Date.now() - this.#lastAt;
    this.#lastAt = Date.now();
    const isOnTime = Math.abs(sinceMs - pingEveryMs) <= pingToleranceMs;
    return isOnTime ? null : `A ping after ${sinceMs} ms`;
  }
}
