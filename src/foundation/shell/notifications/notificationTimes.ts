import { parseServerTime } from '../../format/dates';
import { type UiLanguage, uiLocale } from '../../ui_language/uiLanguage';
import type { NotificationItem } from '../../records/activity';

type NotificationDay = { label: string; items: NotificationItem[] };

type DayTexts = { today: string; yesterday: string };

/**
 * Notifications under the day they came on, in the order of the server: when that mixes days, a
 * label heads two groups.
 */
export function groupNotificationsByDay(
  items: readonly NotificationItem[],
  language: UiLanguage,
  texts: DayTexts,
  now = new Date(),
): NotificationDay[] {
  const yesterday = new Date(now);
  yesterday.setDate(now.getDate() - 1);
  const dates = new Intl.DateTimeFormat(uiLocale(language), {
    year: 'numeric',
    month: 'short',
    day: 'numeric',
  });

  const days: NotificationDay[] = [];
  for (const item of items) {
    const time = parseServerTime(item.created_at);
    const last = days.at(-1);
    let label = last?.label ?? '';
    if (time?.toDateString() === now.toDateString()) label = texts.today;
    else if (time?.toDateString() === yesterday.toDateString()) label = texts.yesterday;
    else if (time) label = dates.format(time);

    if (last?.label === label) last.items.push(item);
    else days.push({ label, items: [item] });
  }
  return days;
}

const minuteMs = 60_000;
const hourMs = 60 * minuteMs;
const dayMs = 24 * hourMs;

/** How long ago, such as "5 minutes ago"; empty when the time is unreadable. */
export function formatRelativeTime(
  createdAt: string | null | undefined,
  language: UiLanguage,
  now = Date.now(),
): string {
  const time = parseServerTime(createdAt);
  if (!time) return '';
  const differenceMs = time.getTime() - now;
  const distanceMs = Math.abs(differenceMs);
  const format = new Intl.RelativeTimeFormat(uiLocale(language), { numeric: 'auto' });
  const inUnits = (unitMs: number, unit: Intl.RelativeTimeFormatUnit) =>
    format.format(Math.round(differenceMs / unitMs), unit);
  if (distanceMs < minuteMs) return inUnits(1000, 'second');
  if (distanceMs < hourMs) return inUnits(minuteMs, 'minute');
  if (distanceMs < dayMs) return inUnits(hourMs, 'hour');
  return inUnits(dayMs, 'day');
}
