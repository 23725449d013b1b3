import { expect, it } from 'vitest';
import { type CaptureTraceBatch, createCaptureTrace } from './captureTrace';

const settled = () => new Promise((resolve) => setTimeout(resolve));

it('sends lines in batches of 20, in their order, without tokens', async () => {
  const batches: CaptureTraceBatch[] = [];
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  const persist = (batch: CaptureTraceBatch) => {
    batches.push(batch);
    return answered;
  };
  const trace = createCaptureTrace({ persist, now: () => Date.UTC(2024, 4, 1, 12, 34, 56, 789) });
  trace.step('connecting to /live?token=s3cret&name=x');
  await settled();
  for (let step = 1; step <= 25; step += 1) trace.step(`step ${step}`);
  trace.step('failed', new Error('refused: Bearer s3cret'), Date.UTC(2024, 4, 1));
  answer();
  await settled();

  expect(batches.map(({ steps }) => steps.length)).toEqual([1, 20, 6]);
  expect(batches[0]).toEqual({
    steps: ['2024_05_01 12:34:56 - connecting to /live?token=[redacted]&name=x'],
  });
  expect(batches[2]?.steps.at(-1)).toBe('2024_05_01 00:00:00 - failed: refused: Bearer [redacted]');
  expect(batches[1]?.error_stack).toMatch(/^Error: refused: Bearer \[redacted\]\n/);
  expect(batches[2]).not.toHaveProperty('error_stack');
});

it('keeps lines that could not be sent for the next step', async () => {
  const sent: string[][] = [];
  let isOnline = false;
  const trace = createCaptureTrace({
    persist: async ({ steps }) => {
      if (!isOnline) throw new Error('offline');
      sent.push(steps.map((line) => line.split(' - ')[1] ?? ''));
    },
  });
  trace.step('one');
  trace.step('two');
  await settled();
  isOnline = true;
  trace.step('three');
  await settled();
  expect(sent).toEqual([['one', 'two', 'three']]);
});
