import { parseServerTime } from '../../foundation/format/dates';
import { resolveLanguage, uiLocale } from '../../foundation/ui_language/uiLanguage';
import { parseLocalDate } from './planDates';

const dayOnly = { year: 'numeric', month: 'short', day: 'numeric' } as const;
const dayAndTime = { dateStyle: 'medium', timeStyle: 'short' } as const;

/**
 * A moment in the device's time zone. With `isDateOnly`, as for a value that holds no time, its own
 * calendar day, which a server writes as midnight in UTC, whatever the zone.
 */
export function formatWorkspaceDate(
  value: string | null | undefined,
  language: string,
  isDateOnly = value?.length === 10,
): string {
  const date = isDateOnly ? parseLocalDate(value) : parseServerTime(value);
  const locale = uiLocale(resolveLanguage(language));
  return date?.toLocaleString(locale, isDateOnly ? dayOnly : dayAndTime) ?? '—';
}
