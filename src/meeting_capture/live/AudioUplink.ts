import { toInt16, WireResampler, wireSampleRate } from './pcm';
import { SampleQueue } from './SampleQueue';
import { StallDetector } from './StallDetector';

const holdAtMostSamples = 60 * wireSampleRate;

type AudioUplinkOptions = {
  /** The sample rate of the blocks that come in. */
  sampleRate: number;
  frameMs: number;
  /** Sends one binary message; false when the line is not open. */
  send: (samples: Int16Array<ArrayBuffer>) => boolean;
  onStalled: () => void;
};

/** Turns blocks of sound into the frames that the server takes, and holds them while it can't. */
export class AudioUplink {
  readonly #options: AudioUplinkOptions;
  readonly #frameSize: number;
  readonly #held = new SampleQueue(holdAtMostSamples);
  readonly #stall = new StallDetector();
  readonly #resampler: WireResampler;
  #wasStalled = false;

  constructor(options: AudioUplinkOptions) {
    this.#options = options;
    this.#resampler = new WireResampler(options.sampleRate);
    this.#frameSize = Math.max(160, Math.round((wireSampleRate * options.frameMs) / 1000));
  }

  /**
   * Takes a block and sends it or, with `isHeld`, keeps it while the server's speech provider is
   * away.
   */
  push(block: Float32Array, { isHeld }: { isHeld: boolean }): void {
    this.#held.append(toInt16(this.#resampler.resample(block)));
    if (!isHeld) this.sendFrames();
  }

  /** Sends what is held in frames of the usual length; a shorter rest waits for the next block. */
  sendFrames(): void {
    while (this.#held.length >= this.#frameSize) {
      this.#options.send(this.#held.take(this.#frameSize));
    }
  }

  /** Whether the input is stuck. Every block must pass here, also one that will not be sent. */
  isStalled(block: Float32Array): boolean {
    const isStalled = this.#stall.inspect(block);
    if (isStalled && !this.#wasStalled) this.#options.onStalled();
    this.#wasStalled = isStalled;
    return isStalled;
  }

  /** Sends all that is held in one message, whatever its length. */
  flush(): void {
    if (this.#held.length > 0) this.#options.send(this.#held.take(this.#held.length));
  }

  /** To be called before the sound of another microphone, which must not count as a repeat. */
  forgetInput(): void {
    this.#stall.reset();
    this.#wasStalled = false;
  }
}
