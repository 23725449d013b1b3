import { formatShortDay } from '../../foundation/format/dates';
import { twoDigits } from '../../foundation/format/twoDigits';

/** The days of a plan. They are calendar days: a time or zone behind a date means nothing. */

type DateValue = string | Date | null | undefined;

export type PlanSpan = { start_at?: string | null; end_at?: string | null };

/** The "yyyy-mm-dd" of a date or date-time. */
export const dateOnly = (value: string | null | undefined): string => (value ?? '').slice(0, 10);

/** Midnight of that day on this device; null when there is no date. */
export function parseLocalDate(value: DateValue): Date | null {
  if (!value) return null;
  const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})/.exec(String(value)) ?? [];
  if (year) return new Date(Number(year), Number(month) - 1, Number(day));
  const date = new Date(value);
  if (Number.isNaN(date.getTime())) return null;
  return new Date(date.getFullYear(), date.getMonth(), date.getDate());
}

export const toLocalDateKey = (date: Date): string =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;

/** Day and month; `locale` is a tag such as "ja-JP". */
export function formatPlanDayLabel(value: DateValue, locale: string): string {
  const date = value instanceof Date ? value : parseLocalDate(value);
  return date && !Number.isNaN(date.getTime()) ? formatShortDay(date, locale) : '--';
}

const dayMs = 24 * 60 * 60 * 1000;

/** Whole days; an hour won or lost when the clocks change does not count. */
export const daysBetween = (from: Date, to: Date): number =>
  Math.round((to.getTime() - from.getTime()) / dayMs);

/** Each is a column of the timeline. */
const mostDays = 120;

/** Every day of the plan, as many as the timeline can show. */
export function scheduleDays(schedule: PlanSpan): Date[] {
  const start = parseLocalDate(schedule.start_at);
  const end = parseLocalDate(schedule.end_at);
  if (!start || !end || end < start) return [];
  const count = Math.min(daysBetween(start, end) + 1, mostDays);
  return Array.from(
    { length: count },
    (_, day) => new Date(start.getFullYear(), start.getMonth(), start.getDate() + day),
  );
}

export function clampDate(date: Date, lower: Date, upper: Date): Date {
  if (date < lower) return new Date(lower);
  return date > upper ? new Date(upper) : date;
}
