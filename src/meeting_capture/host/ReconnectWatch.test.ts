import { beforeEach, expect, it, vi } from 'vitest';
import type { Recording } from '../../foundation/records/recording';
import { requestStop } from '../setup/meetingSetupStore';
import { ReconnectWatch } from './ReconnectWatch';

const waiting = { id: 'm', name: 'Weekly', status: 'uploading' } as Recording;

beforeEach(() => {
  const stored = new Map<string, string>();
  vi.useFakeTimers();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  });
  return () => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  };
});

const secondsAgo = (seconds: number) => requestStop('m', Date.now() - seconds * 1000);

it.each<[string, () => Recording | null, found: string | undefined, questions: number]>([
  ['gives up when there is nothing', () => null, undefined, 6],
  [
    'asks for as long as the server is down',
    () => {
      throw new Error('offline');
    },
    undefined,
    13,
  ],
  ['offers what waits', () => waiting, 'm', 13],
  ['offers nothing that is over', () => ({ ...waiting, status: 'done' }), undefined, 1],
  [
    'offers nothing that runs in another window',
    () => ({ ...waiting, live_owner_connected: true }),
    undefined,
    13,
  ],
])('%s', async (_name, answer, found, questions) => {
  const findUnfinished = vi.fn<() => Promise<Recording | null>>(async () => answer());
  const watch = new ReconnectWatch({ findUnfinished });
  watch.start();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(watch.candidate.getSnapshot()?.id).toBe(found);
  expect(findUnfinished).toHaveBeenCalledTimes(questions);
});

it.each([
  [119, undefined],
  [121, 'm'],
])('leaves a meeting alone that was stopped %i s ago', async (seconds, found) => {
  secondsAgo(seconds);
  const watch = new ReconnectWatch({ findUnfinished: async () => waiting });
  watch.start();
  await vi.advanceTimersByTimeAsync(0);
  expect(watch.candidate.getSnapshot()?.id).toBe(found);
});

it('hears no answer to a question from before it stopped', async () => {
  let answer = (_meeting: Recording) => {};
  const watch = new ReconnectWatch({
    findUnfinished: () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  });
  watch.start();
  watch.stop();
  answer(waiting);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(watch.candidate.getSnapshot()).toBeNull();
});
