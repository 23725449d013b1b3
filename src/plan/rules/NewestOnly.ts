/**
 * Tells late answers from current ones: an answer counts only while no newer read or write of the
 * same thing has begun.
 */
export class NewestOnly {
  #latest = 0;

  /** Call it when a request leaves; what it gives tells, on the answer, whether that still counts. */
  readonly begin = (): (() => boolean) => {
    this.#latest += 1;
    const turn = this.#latest;
    return () => turn === this.#latest;
  };
}
