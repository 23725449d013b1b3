/*
 * Checks how a dragged end becomes new dates, and which dates a bar covers when the task lacks
 * some. Each drag is run in two time zones, because the result must not depend on the viewer's
 * clock.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { barDates, dayWidth, draggedDates } from './barDates';
import type { BarEnd } from './barDates';

afterEach(() => vi.unstubAllEnvs());

const plan = { start_at: '2025-03-01T00:00:00Z', end_at: '2025-03-31T23:59:59Z' };
const task = { start_at: '2025-03-10T00:00:00Z', end_at: '2025-03-14T23:59:59Z' };

// Shifts are in days, and dates are "mm-dd" for first and last day. In the last row the end moves
// from 6 to 7 April, is pulled back to the plan's 31 March, and then raised to the task's own
// start, 5 April.
it.each<[string, BarEnd, number, typeof task, string | null]>([
  ['a start by 2.4 days back', 'start', -2.4, task, '03-08 03-14'],
  ['a start past the end', 'start', 9, task, '03-14 03-14'],
  ['a start before the plan', 'start', -30, task, '03-01 03-14'],
  ['an end past the start', 'end', -9, task, '03-10 03-10'],
  // The clocks change in New York on 9 March.
  ['an end past the plan', 'end', 90, task, '03-10 03-31'],
  ['nothing by less than half a day', 'end', 0.4, task, null],
  ['nothing at the edge of the plan', 'start', -3, { ...task, start_at: plan.start_at }, null],
  [
    'the end of a task that lies behind the plan',
    'end',
    1,
    { start_at: '2025-04-05', end_at: '2025-04-06' },
    '04-05 04-05',
  ],
])('drags %s', (_name, end, days, span, expected) => {
  // One zone lies ahead of UTC and one behind, so a slip of a day in either direction shows.
  for (const zone of ['Asia/Tokyo', 'America/New_York']) {
    vi.stubEnv('TZ', zone);
    const dates = draggedDates(span, plan, { end, shift: days * dayWidth });
    const [first, last] = expected?.split(' ') ?? [];
    expect(dates).toEqual(
      expected && { start_at: `2025-${first}T00:00:00.000Z`, end_at: `2025-${last}T23:59:59.000Z` },
    );
  }
});

it('lets a task without dates cover the plan, and one without an end its first day', () => {
  expect(barDates({}, plan)).toEqual(plan);
  const { start_at } = task;
  expect(barDates({ start_at, end_at: null }, plan)).toEqual({ start_at, end_at: start_at });
});
