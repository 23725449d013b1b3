/*
 * Checks which stream `acquireMicrophone` hands back and that the streams it passes over end up
 * stopped. The first table scripts the answers of `requestMedia` and compares the outcome by
 * identity, with failures turned into a number by `microphoneErrorCode`. The second lets the
 * request outlive its limit or its signal, then delivers a microphone nobody waits for any longer.
 * Fake timers let the limit pass at once and make leftover timers countable.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { microphoneErrorCode } from '../microphoneErrorCode';
import { acquireMicrophone } from './acquireMicrophone';
import { fakeMicrophone, isReleased } from './media.fixture';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const desk = { deviceId: 'desk' };
const headset = { deviceId: 'headset' };
const ended = { ...desk, state: 'ended' };

it.each([
  {
    name: 'an open microphone that fits',
    wanted: 'desk',
    initial: desk,
    answers: [],
    gives: 'initial',
  },
  { name: 'another one open', wanted: 'desk', initial: headset, answers: [desk], gives: 0 },
  { name: 'an open one that ended', wanted: '', initial: ended, answers: [headset], gives: 0 },
  { name: 'the right one at the second try', wanted: 'desk', answers: [headset, desk], gives: 1 },
  { name: 'never the right one', wanted: 'desk', answers: [headset, headset], gives: 533 },
  { name: 'no live default', wanted: '', answers: [ended], gives: 533 },
])('$name', async ({ wanted, initial, answers, gives }) => {
  const initialStream = initial && fakeMicrophone(initial);
  const streams = answers.map((answer) => fakeMicrophone(answer));
  // Requests use up this copy, while `streams` keeps the full list for the comparisons below.
  const unasked = [...streams];
  const result = await acquireMicrophone({
    deviceId: wanted,
    initialStream,
    requestMedia: async () => unasked.shift() ?? Promise.reject(new Error('asked too often')),
  }).catch(microphoneErrorCode);

  // Proves the number of tries: wanted 'desk' with two wrong answers takes both, while an empty id
  // gets a single try, so 'no live default' has one answer.
  expect(unasked).toEqual([]);
  expect(result).toBe(
    gives === 'initial' ? initialStream : gives === 533 ? 533 : streams[Number(gives)],
  );
  // With 533 as the result no stream is left out here, so a failure must have stopped them all.
  const others = [initialStream, ...streams].filter((stream) => stream && stream !== result);
  expect(others.every((stream) => stream && isReleased(stream))).toBe(true);
});

it.each([
  {
    name: 'an unanswered question',
    end: () => vi.advanceTimersByTime(2500),
    failure: 'Audio permission request timed out after 2.5 seconds.',
    code: 530,
  },
  {
    name: 'a cancellation',
    end: (start: AbortController) => start.abort(),
    failure: 'Audio capture was cancelled.',
    code: 532,
  },
])('stops a microphone that comes after $name', async ({ end, failure, code }) => {
  const start = new AbortController();
  // Replaced before `end` runs: `acquireMicrophone` calls `requestMedia` before its first await,
  // and a promise runs its executor at once.
  let allow = (_stream: MediaStream) => {};
  const result = acquireMicrophone({
    timeoutMs: 2500,
    signal: start.signal,
    requestMedia: () => new Promise((resolve) => (allow = resolve)),
  }).catch((error: unknown) => error);
  end(start);
  const error = await result;
  expect(error).toMatchObject({ message: failure });
  expect(microphoneErrorCode(error)).toBe(code);

  const late = fakeMicrophone();
  allow(late);
  await Promise.resolve();
  expect(isReleased(late)).toBe(true);
  // A cancellation must also clear the timer of the limit that was never reached.
  expect(vi.getTimerCount()).toBe(0);
});
