import { expect, it, vi } from 'vitest';
import { AudioUplink } from './AudioUplink';
import { toInt16 } from './pcm';

function uplink(sampleRate: number) {
  const sent: Int16Array[] = [];
  const onStalled = vi.fn<() => void>();
  const send = (samples: Int16Array) => sent.push(samples) > 0;
  return { sent, onStalled, audio: new AudioUplink({ sampleRate, frameMs: 60, send, onStalled }) };
}

const rising = (from: number, length: number) =>
  Float32Array.from({ length }, (_sample, index) => (from + index) / 1e6);

it.each([16_000, 44_100, 48_000])(
  'sends every moment of sound at %i Hz, in order',
  (sampleRate) => {
    const { sent, audio } = uplink(sampleRate);
    const blocks = 200;
    for (let block = 0; block < blocks; block += 1) {
      audio.push(rising(block * 4096, 4096), { isHeld: false });
    }
    audio.flush();
    expect(new Set(sent.slice(0, -1).map(({ length }) => length))).toEqual(new Set([960]));
    const samples = sent.flatMap((frame) => [...frame]);
    const seconds = (blocks * 4096) / sampleRate;
    expect(Math.abs(samples.length - seconds * 16_000)).toBeLessThan(2);
    expect(samples.every((sample, index) => index === 0 || sample >= samples[index - 1]!)).toBe(
      true,
    );
  },
);

it('holds the last minute for a provider that is away', () => {
  const { sent, audio } = uplink(16_000);
  for (let second = 0; second < 90; second += 1) {
    audio.push(new Float32Array(16_000).fill(second / 100), { isHeld: true });
  }
  expect(sent).toEqual([]);
  audio.flush();
  expect(sent.map(({ length }) => length)).toEqual([960_000]);
  expect(sent[0]?.[0]).toBe(toInt16(Float32Array.of(0.3))[0]);
});

it('takes a repeated sound for a stuck input, but silence for silence', () => {
  const { audio, onStalled } = uplink(16_000);
  const isStalled = (loudness: number) => audio.isStalled(new Float32Array(4096).fill(loudness));
  const verdicts = Array.from({ length: 10 }, () => isStalled(0.5));
  expect(verdicts).toEqual([...Array<boolean>(8).fill(false), true, true]);
  expect(onStalled).toHaveBeenCalledOnce();
  expect(Array.from({ length: 10 }, () => isStalled(0.001))).not.toContain(true);
});

it('keeps samples within 16 bits', () => {
  expect([...toInt16(Float32Array.of(1.5, -1.5, 0.5))]).toEqual([32_767, -32_768, 16_383]);
});
