/*
 * Checks the grouping by day with a fixed time zone and a fixed present moment. Each case goes
 * through `daysIn`, which sets the zone, groups bare entries and returns key, label and times for
 * each day, so order and membership are compared together.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { groupHistoryByDay } from './groupHistoryByDay';

// Gives the process its own time zone back, so that no case passes its zone on to the next.
afterEach(() => vi.unstubAllEnvs());

const daysIn = (zone: string, now: string, times: (string | null)[]) => {
  // Has to come before the grouping, which reads local dates in the zone of the process.
  vi.stubEnv('TZ', zone);
  const entries = times.map((created_at) => ({ created_at }));
  return groupHistoryByDay(entries, 'en', new Date(now)).map(({ key, label, entries: ofDay }) => [
    key,
    label,
    ofDay.map(({ created_at }) => created_at),
  ]);
};

it('puts each activity under its day on this device, wherever that is', () => {
  // Without a zone the time counts as UTC: 23:30 is 06:30 on December 19 in Ho Chi Minh City,
  // seven hours ahead.
  const utc = '2026-12-18T23:30:00';
  // The same digits with an offset are already local time there, so this one stays on December 18.
  const withZone = '2026-12-18T23:30:00+07:00';
  // The present is 00:01 on December 19 there. The last entry joins the first group although two
  // other days came between.
  expect(daysIn('Asia/Ho_Chi_Minh', '2026-12-18T17:01:00Z', [utc, withZone, null, utc])).toEqual([
    ['2026-12-19', 'Today', [utc, utc]],
    ['2026-12-18', 'Yesterday', [withZone]],
    ['unknown', 'Unknown date', [null]],
  ]);
});

it('counts days of the calendar, also when the clocks change and for what lies ahead', () => {
  // In New York, March 8 has 23 hours.
  const times = ['2026-03-10T12:00:00Z', '2026-03-08T04:30:00Z', '2026-03-07T12:00:00Z'];
  // The present is 00:30 on March 9. `times[1]` is 23:30 on March 7, since the clocks had not
  // changed yet: just 24 hours earlier, but two calendar days, so it reads as a date and not as
  // "Yesterday". `times[0]` lies one day ahead and gets its date too.
  expect(daysIn('America/New_York', '2026-03-09T04:30:00Z', times)).toEqual([
    ['2026-03-10', 'March 10, 2026', [times[0]]],
    ['2026-03-07', 'March 7, 2026', [times[1], times[2]]],
  ]);
});
