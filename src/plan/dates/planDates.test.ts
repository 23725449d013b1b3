import { afterEach, describe, expect, it, vi } from 'vitest';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { formatWorkspaceDate } from './formatWorkspaceDate';
import { ganttBarGeometry } from '../timeline/ganttBarGeometry';
import {
  daysBetween,
  formatPlanDayLabel,
  parseLocalDate,
  scheduleDays,
  toLocalDateKey,
} from './planDates';
import { formatProjectDate, parseProjectDateInput } from './typedDates';

afterEach(() => vi.unstubAllEnvs());

const march = { start_at: '2024-03-01', end_at: '2024-03-10T23:59:59' };

it.each(['America/New_York', 'UTC', 'Asia/Tokyo'])('keeps calendar days in %s', (zone) => {
  vi.stubEnv('TZ', zone);
  const day = parseLocalDate('2024-03-05T23:30:00Z')!;
  expect([day.getHours(), toLocalDateKey(day)]).toEqual([0, '2024-03-05']);
  expect(formatProjectDate('2024-03-05', 'ja')).toBe('2024/03/05');
  expect(formatWorkspaceDate('2025-03-05T00:00:00Z', 'en', true)).toBe('Mar 5, 2025');
  expect(formatWorkspaceDate('2025-03-05', 'en')).toBe('Mar 5, 2025');
  // The clocks change in New York on 10 March.
  const days = scheduleDays({ start_at: '2024-03-08', end_at: '2024-03-12' });
  expect(days.map((date) => date.getDate())).toEqual([8, 9, 10, 11, 12]);
  expect(daysBetween(days[0]!, days[4]!)).toBe(4);
});

it.each([
  ['a plan', march, 10],
  ['a long plan', { start_at: '2024-01-01', end_at: '2024-07-18' }, 120],
  ['a plan that ends before it starts', { start_at: '2024-03-02', end_at: '2024-03-01' }, 0],
  ['a plan without an end', { start_at: '2024-03-02' }, 0],
])('lists the days of %s', (_name, plan, count) => {
  expect(scheduleDays(plan)).toHaveLength(count);
});

it('writes moments and days in each language', () => {
  vi.stubEnv('TZ', 'Asia/Ho_Chi_Minh');
  for (const moment of ['2025-03-05T07:07:00Z', '2025-03-05T07:07:00.123456']) {
    const written = formatWorkspaceDate(moment, 'en').replace(/\s/g, ' ');
    expect(written, 'UTC without a zone, too').toBe('Mar 5, 2025, 2:07 PM');
  }
  expect([formatWorkspaceDate('', 'en'), formatWorkspaceDate('soon', 'ja', true)]).toEqual([
    '—',
    '—',
  ]);
  const locales = ['en-US', 'ja-JP', 'vi-VN'];
  const labels = locales.map((locale) => formatPlanDayLabel('2024-02-30', locale));
  expect(labels).toEqual(['Mar 1', '3月1日', '1 thg 3']);
  expect(formatPlanDayLabel(null, 'en-US')).toBe('--');
});

it.each<[string, UiLanguage, string]>([
  ['5/3/24', 'vi', '2024-03-05'],
  ['5/3/24', 'en', '2024-05-03'],
  ['2024.3.5', 'en', '2024-03-05'],
  [' 24 3 5 ', 'ja', '2024-03-05'],
  ['31/02/2024', 'vi', ''],
  ['2024-02-31', 'vi', '2024-02-31'],
  ['1/2', 'vi', ''],
  ['1/x/2024', 'vi', ''],
])('reads "%s" typed in %s as "%s"', (typed, language, expected) => {
  expect(parseProjectDateInput(typed, language)).toBe(expected);
});

describe('the bar of a task', () => {
  it.each([
    ['three days', { start_at: '2024-03-03', end_at: '2024-03-05' }, [176, 208, 2, 4]],
    ['no dates', {}, [16, 52, 0, 0]],
    ['more than the plan', { start_at: '2024-02-01', end_at: '2024-04-30' }, [16, 768, 0, 9]],
    ['an end before its start', { start_at: '2024-03-05', end_at: '2024-03-02' }, [336, 52, 4, 4]],
  ])('with %s', (_name, task, expected) => {
    expect(Object.values(ganttBarGeometry(task, march, 80))).toEqual(expected);
  });

  it('in a plan without dates', () => {
    expect(Object.values(ganttBarGeometry({}, {}, 80))).toEqual([0, 80, 0, 0]);
  });
});
