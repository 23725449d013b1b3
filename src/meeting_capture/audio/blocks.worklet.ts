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
    this.port.onmessage = ({ data }) => {
      if (data === 'close') this.#isClosed = true;
      else this.#handOver();
    };
  }

  /** Posts what there is of the current block, and then that there is no more. */
  #handOver() {
    this.port.postMessage(this.#block.slice(0, this.#length));
    this.port.postMessage('caught-up');
    this.#length = 0;
  }

  process([input]: Float32Array[][], [output]: Float32Array[][]): boolean {
    if (this.#isClosed) return false;
    // Without a source there is no input, yet time passes: it counts as silence.
    const frames = output?.[0]?.length ?? 128;
    const samples = input?.[0];
    if (samples) this.#block.set(samples, this.#length);
    else this.#block.fill(0, this.#length, this.#length + frames);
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
