/*
 * Checks the day headings and the relative times against a fixed present, including times that are
 * unreadable or lie ahead of it.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { formatRelativeTime, groupNotificationsByDay } from './notificationTimes';

afterEach(() => vi.unstubAllEnvs());

it('groups by day in the order of the server', () => {
  // Months count from 0, so `at(2024, 2, 1, 0)` is midnight on 1 March, local time.
  const at = (...parts: [number, number, number, number]) => new Date(...parts).toISOString();
  // Half past midnight: 23:00 on 29 February is only 90 minutes back and still belongs to
  // yesterday.
  const now = new Date(2024, 2, 1, 0, 30);
  const items = [
    undefined,
    at(2024, 2, 1, 0),
    'soon',
    at(2024, 1, 29, 23),
    at(2024, 1, 28, 23),
    at(2024, 2, 1, 0),
  ].map((created_at, index) => ({ id: String(index), read: true, created_at }));
  const texts = { today: 'Today', yesterday: 'Yesterday' };
  const days = groupNotificationsByDay(items, 'en', texts, now);
  // Without a time an item joins the group before it, as "2" does, or gets an empty label when it
  // comes first.
  expect(
    days.map(({ label, items: [...grouped] }) => [label, grouped.map(({ id }) => id)]),
  ).toEqual([
    ['', ['0']],
    ['Today', ['1', '2']],
    ['Yesterday', ['3']],
    ['Feb 28, 2024', ['4']],
    ['Today', ['5']],
  ]);
});

// 11:58:30 is 1.5 minutes back, and `Math.round(-1.5)` gives -1, hence "1 minute ago". 19:00 at
// +0900 is 10:00 UTC, two hours back.
it.each([
  ['2024-03-05T12:00:00', 'en', 'now'],
  ['2024-03-05T11:59:01Z', 'en', '59 seconds ago'],
  ['2024-03-05T11:58:30', 'en', '1 minute ago'],
  ['2024-03-05T19:00:00+0900', 'ja', '2 時間前'],
  ['2024-03-04T11:00:00', 'vi', 'Hôm qua'],
  // As under the heading "Yesterday", though it is nearly two days.
  ['2024-03-04T00:30:00', 'en', 'yesterday'],
  ['2024-03-03T23:30:00', 'en', '2 days ago'],
  // By a device whose clock is slow.
  ['2024-03-05T12:10:00', 'en', 'now'],
  ['soon', 'en', ''],
] as const)('says of %s in %s: %s', (createdAt, language, expected) => {
  // Fixes the zone, since the day counts depend on local midnight.
  vi.stubEnv('TZ', 'UTC');
  expect(formatRelativeTime(createdAt, language, new Date('2024-03-05T12:00Z'))).toBe(expected);
});
