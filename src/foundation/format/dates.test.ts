import { afterEach, describe, expect, it } from 'vitest';
import {
  addSecondsIso,
  formatDateTime,
  formatDayMonth,
  formatHourMinute,
  formatLongDate,
  formatLongDay,
  formatShortDate,
  formatShortDateTime,
  formatTime,
} from './dates';

const machineZone = process.env.TZ;
afterEach(() => {
  if (machineZone === undefined) delete process.env.TZ;
  else process.env.TZ = machineZone;
});

it.each([
  ['vi', '5 thg 3', '5 thg 3, 21:07', '05/03/2024 21:07', '5 thg 3, 2024'],
  ['ja-JP', '3月5日', '3月5日 21:07', '2024/03/05 21:07', '2024年3月5日'],
  ['la', 'Mar 5', 'Mar 5, 9:07 PM', '03/05/2024 9:07 PM', 'Mar 5, 2024'],
])('writes dates in %s', (language, ...expected) => {
  process.env.TZ = 'Asia/Ho_Chi_Minh';
  const formatters = [formatShortDate, formatShortDateTime, formatDateTime, formatLongDate];
  expect(formatters.map((format) => format('2024-03-05T14:07:09', language))).toEqual(expected);
});

it.each(['Asia/Tokyo', 'America/New_York'])('in %s leaves a calendar day as it is', (zone) => {
  process.env.TZ = zone;
  expect(['2025-03-09', 'soon'].map((day) => formatLongDay(day, 'en'))).toEqual([
    'Mar 9, 2025',
    '--',
  ]);
});

it('writes times alike in every language', () => {
  process.env.TZ = 'Asia/Ho_Chi_Minh';
  const timestamp = '2024-03-05T14:07:09+09:00';
  expect([
    formatDayMonth(timestamp),
    formatHourMinute(timestamp),
    formatTime(timestamp, 'en'),
    formatTime(timestamp, 'en', false),
  ]).toEqual(['05/03', '12:07', '12:07:09', '12:07']);
});

// New York's clocks went from 2:00 to 3:00 on 10 March 2024 and back from 2:00 to 1:00 on 3 November.
it.each([
  ['UTC', '2024-03-10T06:59:59.123456', '03/10/2024 6:59 AM'],
  ['Asia/Tokyo', '2024-12-31 15:00:00Z', '01/01/2025 12:00 AM'],
  ['Asia/Tokyo', '2024-03-05T03:00:00z', '03/05/2024 12:00 PM'],
  ['America/New_York', '2024-03-10T06:59:59Z', '03/10/2024 1:59 AM'],
  ['America/New_York', '2024-03-10T07:00:00', '03/10/2024 3:00 AM'],
  ['America/New_York', '2024-11-03T05:30:00+0000', '11/03/2024 1:30 AM'],
  ['America/New_York', '2024-11-03T06:30:00Z', '11/03/2024 1:30 AM'],
  ['America/New_York', '2024-11-03T07:30:00Z', '11/03/2024 2:30 AM'],
])('on a machine in %s shows %s as %s', (zone, timestamp, expected) => {
  process.env.TZ = zone;
  expect(formatDateTime(timestamp, 'en')).toBe(expected);
});

describe.each([null, undefined, '', '  ', 'yesterday', '2024-13-05T00:00:00Z'])('of %j', (text) => {
  it('shows a dash and adds nothing', () => {
    expect([formatShortDate(text, 'en'), addSecondsIso(text, 5)]).toEqual(['--', null]);
  });
});

it.each([
  [90.5, '2024-03-05T14:08:39.500Z'],
  [-30, '2024-03-05T14:07:09.000Z'],
  [undefined, '2024-03-05T14:07:09.000Z'],
])('adds %s seconds', (seconds, expected) => {
  expect(addSecondsIso('2024-03-05T14:07:09', seconds)).toBe(expected);
});
