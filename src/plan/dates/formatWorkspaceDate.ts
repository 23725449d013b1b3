import { resolveLanguage, uiLocale } from '../../foundation/ui_language/uiLanguage';

const dayOnly = { year: 'numeric', month: 'short', day: 'numeric' } as const;
const dayAndTime = { dateStyle: 'medium', timeStyle: 'short' } as const;

/**
 * A moment in the device's time zone. With `isDateOnly` the value's own calendar day, which a server
 * writes as midnight in UTC, whatever the zone.
 */
export function formatWorkspaceDate(
  value: string | null | undefined,
  language?: string,
  isDateOnly = false,
): string {
  const date = new Date(value && isDateOnly ? `${value.slice(0, 10)}T00:00:00` : (value ?? ''));
  if (Number.isNaN(date.getTime())) return '—';
  const locale = uiLocale(resolveLanguage(language));
  return date.toLocaleString(locale, isDateOnly ? dayOnly : dayAndTime);
}
