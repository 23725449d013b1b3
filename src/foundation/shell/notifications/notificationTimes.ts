import { formatLongDate, parseServerTime } from '../../format/dates';
import { daysAgo } from '../../format/daysAgo';
import { type UiLanguage, uiLocale } from '../../ui_language/uiLanguage';
import type { NotificationItem } from '../../records/activity';

type NotificationDay = { label: string; items: NotificationItem[] };

type DayTexts = { today: string; yesterday: string };

/** Nothing has come later than now: where it seems so, the device's clock is slow. */
function timeOf(createdAt: string | null | undefined, now: Date): Date | null {
  const time = parseServerTime(createdAt);
  return time && time > now ? now : time;
}

/**
 * Notifications under the day they came on, in the order of the server: when that mixes days, a
 * label heads two groups.
 */
export function groupNotificationsByDay(
  items: readonly NotificationItem[],
  language: UiLanguage,
  texts: DayTexts,
  now: Date,
): NotificationDay[] {
  const days: NotificationDay[] = [];
  for (const item of items) {
    const time = timeOf(item.created_at, now);
    const last = days.at(-1);
    const label = time
      ? ([texts.today, texts.yesterday][daysAgo(time, now)] ??
        formatLongDate(item.created_at, language))
      : (last?.label ?? '');

    if (last?.label === label) last.items.push(item);
    else days.push({ label, items: [item] });
  }
  return days;
}

const minuteMs = 60_000;
const hourMs = 60 * minuteMs;
const dayMs = 24 * hourMs;

/**
 * How long ago, such as "5 minutes ago"; empty when the time is unreadable. From 24 hours on it counts
 * days of the calendar, as the headings do.
 */
export function formatRelativeTime(
  createdAt: string | null | undefined,
  language: UiLanguage,
  now: Date,
): string {
  const time = timeOf(createdAt, now);
  if (!time) return '';
  const agoMs = now.getTime() - time.getTime();
  const format = new Intl.RelativeTimeFormat(uiLocale(language), { numeric: 'auto' });
  const inUnits = (unitMs: number, unit: Intl.RelativeTimeFormatUnit) =>
    format.format(Math.round(-agoMs / unitMs), unit);
  if (agoMs < minuteMs) return inUnits(1000, 'second');
  if (agoMs < hourMs) return inUnits(minuteMs, 'minute');
  if (agoMs < dayMs) return inUnits(hourMs, 'hour');
  return format.format(-daysAgo(time, now), 'day');
}
