import { wavFile } from './wavFile.ts';

const sampleRate = 16_000;
export const bytesPerSecond = 2 * sampleRate;

/** A meeting that somebody forgot to stop must not fill the memory. */
const keptBytes = 30 * 60 * bytesPerSecond;

/** All sound that arrived for one meeting, over all its connections; after half an hour, the latest. */
export class ReceivedSound {
  #pieces: { sound: Buffer; atMs: number }[] = [];
  #length = 0;

  append(sound: Buffer) {
    this.#pieces.push({ sound, atMs: Date.now() });
    this.#length += sound.length;
    while (this.#length > keptBytes) this.#length -= this.#pieces.shift()!.sound.length;
  }

  /** When each message came, and how many bytes of sound it held. */
  get arrivals() {
    return this.#pieces.map(({ sound, atMs }): [atMs: number, bytes: number] => [
      atMs,
      sound.length,
    ]);
  }

  toWav() {
    return wavFile(
      this.#pieces.map(({ sound }) => sound),
      sampleRate,
    );
  }
}
