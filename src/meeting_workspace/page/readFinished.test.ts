import { expect, it } from 'vitest';
import { systemClock } from '../../foundation/clock';
import type { Recording } from '../../foundation/records/recording';
import { readFinished } from './readFinished';

const running = { status: 'uploading' } as Recording;
const finished = { status: 'error' } as Recording;

it.each([
  ['at once', [finished], finished, []],
  ['in the end, in spite of a failure', [running, null, running, finished], finished, [1, 2, 3]],
  ['not in time', [null, running, running, running], 'pending', [1, 2, 3]],
  ['not that it could be read', [running, running, running, null], 'failed', [1, 2, 3]],
])('the meeting is over: %s', async (_name, answers, expected, pauses) => {
  const waits: number[] = [];
  const found = await readFinished(
    async () => answers.shift() ?? Promise.reject(new Error('offline')),
    {
      ...systemClock,
      after: (delayMs, run) => {
        waits.push(delayMs / 250);
        run();
        return () => {};
      },
    },
  );
  expect([found, waits]).toEqual([expected, pauses]);
});
