/** The sound that the speech server takes: 16 kHz, mono, 16 bits a sample. */
export const wireSampleRate = 16_000;

/**
 * Brings sound to the wire's rate; each new sample is the mean of those it stands for. What is left
 * over of one block counts into the next: dropping it would shift the transcript by a second an hour.
 */
export class WireResampler {
  readonly #ratio: number;
  #rest = new Float32Array(0);
  /** Place of the rest's first sample, and of the next new sample, since the beginning. */
  #restAt = 0;
  #next = 0;

  constructor(sampleRate: number) {
    this.#ratio = sampleRate / wireSampleRate;
  }

  resample(block: Float32Array): Float32Array {
    if (this.#ratio === 1) return block;
    const input = new Float32Array(this.#rest.length + block.length);
    input.set(this.#rest);
    input.set(block, this.#rest.length);

    const end = this.#restAt + input.length;
    const resampled = new Float32Array(Math.ceil(input.length / this.#ratio) + 1);
    let count = 0;
    for (;;) {
      const from = Math.floor(this.#next * this.#ratio);
      const to = Math.max(from + 1, Math.floor((this.#next + 1) * this.#ratio));
      if (to > end) break;
      let sum = 0;
      for (let place = from; place < to; place += 1) sum += input[place - this.#restAt]!;
      resampled[count] = sum / (to - from);
      count += 1;
      this.#next += 1;
    }
    const used = Math.min(end, Math.floor(this.#next * this.#ratio));
    this.#rest = input.slice(used - this.#restAt);
    this.#restAt = used;
    return resampled.subarray(0, count);
  }
}

export function toInt16(samples: Float32Array): Int16Array<ArrayBuffer> {
  const converted = new Int16Array(samples.length);
  for (let index = 0; index < samples.length; index += 1) {
    const sample = Math.max(-1, Math.min(1, samples[index]!));
    converted[index] = sample < 0 ? sample * 32_768 : sample * 32_767;
  }
  return converted;
}
