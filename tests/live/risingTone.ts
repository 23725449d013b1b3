import { samplesOf, wavFile } from '../../local_service/speech/wavFile.ts';

const lowestPitch = 300;
const pitchPerSecond = 50;

/** A microphone's file: a tone that rises all the time, so that its pitch tells the place in it. */
export function risingTone(seconds: number): Buffer {
  const sampleRate = 48_000;
  const samples = new Int16Array(seconds * sampleRate);
  for (let index = 0; index < samples.length; index += 1) {
    const time = index / sampleRate;
    const turns = lowestPitch * time + (pitchPerSecond * time ** 2) / 2;
    samples[index] = 13_000 * Math.sin(2 * Math.PI * turns);
  }
  return wavFile([Buffer.from(samples.buffer)], sampleRate);
}

const receivedRate = 16_000;
const pieceMs = 50;

/** Which place of the tone each 50 ms of the received sound are, in milliseconds. */
export function placesInTone(wav: Buffer): number[] {
  const samples = samplesOf(wav);
  const length = (pieceMs / 1000) * receivedRate;
  return Array.from({ length: Math.floor(samples.length / length) }, (_, piece) => {
    const pitch = pitchOf(samples.subarray(piece * length, (piece + 1) * length));
    return ((pitch - lowestPitch) / pitchPerSecond) * 1000;
  });
}

/** From the lengths of the single waves, without those that a noise or a gap has spoilt. */
function pitchOf(samples: Int16Array) {
  const beginnings: number[] = [];
  for (let index = 1; index < samples.length; index += 1) {
    const [before, now] = [samples[index - 1]!, samples[index]!];
    if (before <= 0 && now > 0) beginnings.push(index - now / (now - before));
  }
  const waves = beginnings.slice(1).map((beginning, index) => beginning - beginnings[index]!);
  const usual = waves.toSorted((one, other) => one - other)[Math.floor(waves.length / 2)] ?? 0;
  const whole = waves.filter((wave) => Math.abs(wave - usual) < usual / 10);
  const sum = whole.reduce((total, wave) => total + wave, 0);
  return (whole.length * receivedRate) / sum;
}

const middleOf = (three: number[]) => three.toSorted((one, other) => one - other)[1]!;

/**
 * Where the received sound does not go on as it was played: how many milliseconds are missing, or,
 * below zero, were put in. A click or a short gap that moves nothing does not count.
 */
export function jumpsInTone(wav: Buffer, noticedMs = 50): number[] {
  const offsets = placesInTone(wav).map((place, piece) => place - piece * pieceMs);
  const jumps: number[] = [];
  for (let piece = 3; piece + 3 <= offsets.length; piece += 1) {
    const before = middleOf(offsets.slice(piece - 3, piece));
    const jump = middleOf(offsets.slice(piece, piece + 3)) - before;
    if (Math.abs(jump) < noticedMs) continue;
    jumps.push(Math.round(jump));
    piece += 2;
  }
  return jumps;
}
