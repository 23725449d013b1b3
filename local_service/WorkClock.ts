export type WorkPace = 'usual' | 'held' | 'hurried';

type Waiting = { dueAt: number; go: () => void };

/** The time that the server's own work takes. Tests hold it or hurry it, and never have to sleep. */
export class WorkClock {
  readonly #waiting = new Set<Waiting>();
  #pace: WorkPace = 'usual';
  #heldAt = 0;
  #aheadMs = 0;
  #timer: NodeJS.Timeout | undefined;

  now() {
    // Whoever looks at a hurried clock finds that another minute has gone by.
    if (this.#pace === 'hurried') this.#aheadMs += 60_000;
    return (this.#pace === 'held' ? this.#heldAt : Date.now()) + this.#aheadMs;
  }

  setPace(pace: WorkPace) {
    if (pace === 'held' && this.#pace !== 'held') this.#heldAt = Date.now();
    this.#pace = pace;
    this.#goOn();
  }

  advance(ms: number) {
    this.#aheadMs += ms;
    this.#goOn();
  }

  wait(ms: number): Promise<void> {
    return new Promise((go) => {
      this.#waiting.add({ dueAt: this.now() + ms, go });
      this.#goOn();
    });
  }

  #goOn() {
    clearTimeout(this.#timer);
    const now = this.now();
    for (const waiting of this.#waiting) {
      if (waiting.dueAt > now) continue;
      this.#waiting.delete(waiting);
      waiting.go();
    }
    if (this.#waiting.size === 0 || this.#pace === 'held') return;
    const nextAt = Math.min(...[...this.#waiting].map(({ dueAt }) => dueAt));
    this.#timer = setTimeout(() => this.#goOn(), nextAt - now);
  }
}
