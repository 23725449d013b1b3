const pingEveryMs = 15_000;
const pingToleranceMs = 5000;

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
