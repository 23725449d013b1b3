import { parseServerTime } from '../../foundation/format/dates';
import { daysAgo } from '../../foundation/format/daysAgo';
import { twoDigits } from '../../foundation/format/twoDigits';
import { type UiLanguage, uiLocale } from '../../foundation/ui_language/uiLanguage';
import type { ActivityEvent } from '../../foundation/records/activity';
import { historyTexts } from './history.texts';

export type HistoryEntry = ActivityEvent;

/** What happened on one day of the device's calendar. */
export type HistoryDay = { key: string; label: string; entries: HistoryEntry[] };

const dayKey = (date: Date) =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');

function dayLabel(date: Date, now: Date, language: UiLanguage): string {
  const days = daysAgo(date, now);
  if (days === 0) return historyTexts[language].today;
  if (days === 1) return historyTexts[language].yesterday;
  return date.toLocaleDateString(uiLocale(language), {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
  });
}

/**
 * The days in the order of their first entries; within a day the server's order stays. `today` is any
 * moment of the present day on this device.
 */
export function groupHistoryByDay(
  entries: readonly HistoryEntry[],
  language: UiLanguage,
  today: Date,
): HistoryDay[] {
  const days = new Map<string, HistoryDay>();
  for (const entry of entries) {
    const date = parseServerTime(entry.created_at);
    const key = date ? dayKey(date) : 'unknown';
    const day = days.get(key);
    if (day) day.entries.push(entry);
    else {
      const label = date ? dayLabel(date, today, language) : historyTexts[language].unknown;
      days.set(key, { key, label, entries: [entry] });
    }
  }
  return [...days.values()];
}
