import { expect, it } from 'vitest';
import { nameSide } from './nameSide';

const plan = { start_at: '2025-03-01T00:00:00Z', end_at: '2025-03-31T23:59:59Z' };

it.each([
  ['three days hold it', '10', '12', null],
  ['behind two days', '10', '11', 'before'],
  ['before the plan’s last day, which has nothing behind it', '31', '31', 'after'],
])('finds the place of a task’s name: %s', (_what, start, end, expected) => {
  const dates = { start_at: `2025-03-${start}T00:00:00Z`, end_at: `2025-03-${end}T23:59:59Z` };
  expect(nameSide(dates, plan)).toBe(expected);
});
