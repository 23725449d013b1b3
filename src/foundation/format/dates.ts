import { resolveLanguage, type UiLanguage } from '../ui_language/uiLanguage';
import { twoDigits } from './twoDigits';

/**
 * The server's timestamps as short texts in the device's time zone. Written by hand: these patterns
 * are fixed, and neither a date library nor the browser's locale data gives all of them.
 */

type Timestamp = string | null | undefined;

const unreadable = '--';

const isoPattern =
  /^(\d{4}-\d{2}-\d{2})(?:[T ](\d{2}:\d{2}(?::\d{2}(?:[.,]\d+)?)?))?\s*(?:(Z)|([+-]\d{2}):?(\d{2}))?$/i;

/** Reads an ISO timestamp; without a zone it is UTC. */
export function parseServerTime(timestamp: Timestamp): Date | null {
  const parts = isoPattern.exec(String(timestamp ?? '').trim());
  if (!parts) return null;
  const [, day, time = '00:00', , offsetHours, offsetMinutes] = parts;
  const zone = offsetHours ? `${offsetHours}:${offsetMinutes}` : 'Z';
  const date = new Date(`${day}T${time.replace(',', '.')}${zone}`);
  return Number.isNaN(date.getTime()) ? null : date;
}

const monthNames = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

/** The local parts of a moment, written as the patterns need them. */
function readParts(date: Date) {
  const month = date.getMonth() + 1;
  const hour = date.getHours();
  const minutes = twoDigits(date.getMinutes());
  return {
    day: date.getDate(),
    dd: twoDigits(date.getDate()),
    month,
    mm: twoDigits(month),
    monthName: monthNames[date.getMonth()],
    year: String(date.getFullYear()).padStart(4, '0'),
    clock: `${twoDigits(hour)}:${minutes}`,
    clock12: `${hour % 12 || 12}:${minutes} ${hour < 12 ? 'AM' : 'PM'}`,
    seconds: twoDigits(date.getSeconds()),
  };
}

type Pattern = (parts: ReturnType<typeof readParts>) => string;

function format(timestamp: Timestamp, pattern: Pattern): string {
  const date = parseServerTime(timestamp);
  return date ? pattern(readParts(date)) : unreadable;
}

/** `language` may be a locale such as "ja-JP"; an unknown one is taken for English. */
const byLanguage =
  (patterns: Record<UiLanguage, Pattern>) => (timestamp: Timestamp, language: string) =>
    format(timestamp, patterns[resolveLanguage(language)]);

const dayAndMonth: Record<UiLanguage, Pattern> = {
  en: ({ monthName, day }) => `${monthName} ${day}`,
  ja: ({ month, day }) => `${month}月${day}日`,
  vi: ({ day, month }) => `${day} thg ${month}`,
};

export const formatShortDate = byLanguage(dayAndMonth);

/** The same of a day on this device; it must be a valid one. */
export const formatShortDay = (day: Date, language: string): string =>
  dayAndMonth[resolveLanguage(language)](readParts(day));

export const formatShortDateTime = byLanguage({
  en: ({ monthName, day, clock12 }) => `${monthName} ${day}, ${clock12}`,
  ja: ({ month, day, clock }) => `${month}月${day}日 ${clock}`,
  vi: ({ day, month, clock }) => `${day} thg ${month}, ${clock}`,
});

export const formatDateTime = byLanguage({
  en: ({ mm, dd, year, clock12 }) => `${mm}/${dd}/${year} ${clock12}`,
  ja: ({ year, mm, dd, clock }) => `${year}/${mm}/${dd} ${clock}`,
  vi: ({ dd, mm, year, clock }) => `${dd}/${mm}/${year} ${clock}`,
});

const dayMonthAndYear: Record<UiLanguage, Pattern> = {
  en: ({ monthName, day, year }) => `${monthName} ${day}, ${year}`,
  ja: ({ year, month, day }) => `${year}年${month}月${day}日`,
  vi: ({ day, month, year }) => `${day} thg ${month}, ${year}`,
};

export const formatLongDate = byLanguage(dayMonthAndYear);

/** The same of a calendar day, "yyyy-mm-dd", which is no moment and has no time zone. */
export function formatLongDay(day: string, language: string): string {
  const date = new Date(`${day}T00:00`);
  if (Number.isNaN(date.getTime())) return unreadable;
  return dayMonthAndYear[resolveLanguage(language)](readParts(date));
}

export const formatDayMonth = (timestamp: Timestamp): string =>
  format(timestamp, ({ dd, mm }) => `${dd}/${mm}`);

export const formatHourMinute = (timestamp: Timestamp): string =>
  format(timestamp, ({ clock }) => clock);

/** Reads alike in every language; the language is taken like in the other formatters. */
export const formatTime = (timestamp: Timestamp, _language: string, withSeconds = true): string =>
  format(timestamp, ({ clock, seconds }) => (withSeconds ? `${clock}:${seconds}` : clock));

/** The moment `seconds` later, as ISO text in UTC; null when the timestamp is unreadable. */
export function addSecondsIso(timestamp: Timestamp, seconds?: number | null): string | null {
  const date = parseServerTime(timestamp);
  if (!date) return null;
  const addedMs = Math.round(Math.max(0, seconds || 0) * 1000);
  return new Date(date.getTime() + addedMs).toISOString();
}
