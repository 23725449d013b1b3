/** The part of the audio thread's own world that is used here. */
declare class AudioWorkletProcessor {
  readonly port: MessagePort;
}
declare function registerProcessor(name: string, processor: typeof AudioWorkletProcessor): void;

const blockLength = 4096;

/** Collects sound into blocks and posts them. All decisions are left to the page. */
class BlockCollector extends AudioWorkletProcessor {
  #block = new Float32Array(blockLength);
  #length = 0;
  #isClosed = false;

  constructor() {
    super();
    this.port.onmessage = () => {
      this.#isClosed = true;
    };
  }

  process([input]: Float32Array[][], [output]: Float32Array[][]): boolean {
    if (this.#isClosed) return false;
    // Without a source there is no input, yet time passes: it counts as silence.
    const frames = output?.[0]?.length ?? 128;
    const samples = input?.[0];
    if (samples) this.#block.set(samples, this.#length);
    this.#length += frames;
    if (this.#length === blockLength) {
      this.port.postMessage(this.#block, [this.#block.buffer]);
      this.#block = new Float32Array(blockLength);
      this.#length = 0;
    }
    return true;
  }
}

registerProcessor('block-collector', BlockCollector);
