const stalledAfterRepeats = 8;
const silenceBelow = 0.01;

const isSameBlock = (one: Float32Array, other: Float32Array): boolean =>
  one.length === other.length && one.every((sample, index) => sample === other[index]);

/** Notices an input that is stuck: the same sound, block after block. Silence may repeat. */
export class StallDetector {
  #previous: Float32Array | null = null;
  #repeats = 0;

  /** Whether the input counts as stuck with this block. */
  inspect(block: Float32Array): boolean {
    const isRepeat =
      this.#previous !== null &&
      isSameBlock(block, this.#previous) &&
      block.some((sample) => Math.abs(sample) >= silenceBelow);
    this.#repeats = isRepeat ? this.#repeats + 1 : 0;
    // Blocks come in buffers of their own, so the last one can be kept without a copy.
    this.#previous = block;
    return this.#repeats >= stalledAfterRepeats;
  }

  reset(): void {
    this.#previous = null;
    this.#repeats = 0;
  }
}
