import { spectrumToLevels } from '../audio/levels';

const barCount = 48;
const silence: readonly number[] = Array.from({ length: barCount }, () => 0);

/** How loud it is now. It changes with every frame on screen, so only what draws it should follow. */
export class LevelMeter {
  #levels = silence;
  #frame = 0;
  readonly #listeners = new Set<() => void>();

  readonly getSnapshot = (): readonly number[] => this.#levels;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  follow(analyser: AnalyserNode): void {
    cancelAnimationFrame(this.#frame);
    const spectrum = new Uint8Array(analyser.frequencyBinCount);
    const measure = () => {
      this.#frame = requestAnimationFrame(measure);
      // Nobody looks: the audio thread's data need not be fetched.
      if (this.#listeners.size === 0) return;
      analyser.getByteFrequencyData(spectrum);
      this.#set(spectrumToLevels(spectrum, barCount, analyser.context.sampleRate));
    };
    this.#frame = requestAnimationFrame(measure);
  }

  rest(): void {
    cancelAnimationFrame(this.#frame);
    this.#set(silence);
  }

  #set(levels: readonly number[]) {
    if (levels === this.#levels) return;
    this.#levels = levels;
    for (const listener of this.#listeners) listener();
  }
}
