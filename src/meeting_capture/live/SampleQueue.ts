/** Samples in the order in which they came, in a bounded queue that gives up the oldest first. */
export class SampleQueue {
  readonly #pieces: Int16Array<ArrayBuffer>[] = [];
  #length = 0;
  readonly #limit: number;

  constructor(limit: number) {
    this.#limit = limit;
  }

  get length(): number {
    return this.#length;
  }

  append(samples: Int16Array<ArrayBuffer>): void {
    this.#pieces.push(samples);
    this.#length += samples.length;
    if (this.#length > this.#limit) this.take(this.#length - this.#limit);
  }

  /** The oldest `count` samples, in a buffer of their own. */
  take(count: number): Int16Array<ArrayBuffer> {
    const taken = new Int16Array(Math.min(count, this.#length));
    let filled = 0;
    while (filled < taken.length) {
      const piece = this.#pieces[0]!;
      const part = piece.subarray(0, taken.length - filled);
      taken.set(part, filled);
      filled += part.length;
      if (part.length === piece.length) this.#pieces.shift();
      else this.#pieces[0] = piece.subarray(part.length);
    }
    this.#length -= taken.length;
    return taken;
  }
}
