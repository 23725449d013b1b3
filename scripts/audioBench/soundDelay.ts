import { wavFile } from '../../local_service/speech/wavFile.ts';
import { placesInTone } from '../../tests/live/risingTone.ts';

const samplesPerMs = 16;
const frameMs = 60;
const blockSamples = 4096;
const pieceMs = 50;

const sorted = (values: readonly number[]) => values.toSorted((one, other) => one - other);
const quantile = (values: readonly number[], share: number) =>
  Math.round(sorted(values)[Math.floor(values.length * share)] ?? NaN);

const summary = (delaysMs: readonly number[]) => ({
  median: quantile(delaysMs, 0.5),
  late: quantile(delaysMs, 0.95),
});

/** Which moment of the tone a recording begins with, in milliseconds, by its first half second. */
function toneAtStart(wav: Buffer) {
  const places = placesInTone(wav).slice(0, 10);
  const beginnings = places.map((place, piece) => place - (piece + 0.5) * pieceMs);
  return quantile(beginnings, 0.5);
}

type Recording = {
  /** What the server received, and when each message came. */
  received: Buffer;
  arrivals: readonly [atMs: number, bytes: number][];
  /** What came out of the device, and when it began to. */
  device: Buffer;
  deviceBeganAtMs: number;
  contextRate: number;
  /** When each block reached the page. */
  blockTimes: readonly number[];
};

/** How long each moment of sound took to the server, beside the least that blocks and frames allow. */
export function soundDelay({ received, arrivals, ...tapped }: Recording) {
  const device = wavFile([tapped.device], samplesPerMs * 1000);
  const beganAtMs = tapped.deviceBeganAtMs + toneAtStart(received) - toneAtStart(device);
  const blockMs = (blockSamples / tapped.contextRate) * 1000;
  const clock = soundClock(tapped.blockTimes, blockMs);
  const saidAtMs = (momentMs: number) =>
    beganAtMs + momentMs + clock(momentMs / blockMs) - clock(0);

  const measured: number[] = [];
  const least: number[] = [];
  let heardMs = 0;
  for (const [atMs, bytes] of arrivals) {
    const endMs = heardMs + bytes / 2 / samplesPerMs;
    for (let momentMs = heardMs; momentMs < endMs; momentMs += 5) {
      const frameEndsMs = (Math.floor(momentMs / frameMs) + 1) * frameMs;
      measured.push(atMs - saidAtMs(momentMs));
      least.push(Math.ceil(frameEndsMs / blockMs) * blockMs - momentMs);
    }
    heardMs = endMs;
  }
  return { measured: summary(measured), least: summary(least) };
}

/**
 * By how much the sound's own clock is behind the wall's at a block. A browser's false devices lose
 * some milliseconds a second, which nobody has to wait for. The promptest blocks around tell it.
 */
function soundClock(blockTimes: readonly number[], blockMs: number) {
  const behind = blockTimes.map((atMs, block) => atMs - block * blockMs);
  return (block: number) => {
    const around = Math.floor(block);
    return Math.min(...behind.slice(Math.max(0, around - 20), around + 20));
  };
}
