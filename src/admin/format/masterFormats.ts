import { formatDateTime } from '../../foundation/format/dates';
import { formatElapsed } from '../../foundation/format/formatElapsed';
import { twoDigits } from '../../foundation/format/twoDigits';
import { type UiLanguage, uiLocale } from '../../foundation/ui_language/uiLanguage';

/** In US dollars for an hour of meetings. */
export const hourPriceUsd = 0.5;

type Seconds = number | null | undefined;

const countable = (seconds: Seconds) => Math.max(0, Number(seconds) || 0);

export const formatMasterDateTime = (
  timestamp: string | null | undefined,
  language: UiLanguage,
): string => (timestamp ? formatDateTime(timestamp, language) : '-');

/** Minutes and seconds, with hours in front from the first hour on. */
export const formatDurationClock = (seconds: Seconds): string => formatElapsed(countable(seconds));

const twoDecimals = { minimumFractionDigits: 2, maximumFractionDigits: 2 };

export const formatUsageHours = (seconds: Seconds, language: UiLanguage, unit: string): string =>
  `${new Intl.NumberFormat(uiLocale(language), twoDecimals).format(countable(seconds) / 3600)} ${unit}`;

export const invoiceAmountUsd = (seconds: Seconds): number =>
  (countable(seconds) / 3600) * hourPriceUsd;

const dollars = new Intl.NumberFormat('en-US', { style: 'currency', currency: 'USD' });

export const formatUsd = (amount: number): string => dollars.format(amount);

const entities: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#039;',
};

export const escapeHtml = (value: string | number | null | undefined): string =>
  String(value ?? '').replace(/[&<>"']/g, (sign) => entities[sign] ?? sign);

/** The month by this device's clock, as "2026-03". */
export const currentMonthKey = (now = new Date()): string =>
  `${now.getFullYear()}-${twoDigits(now.getMonth() + 1)}`;

/** Year and month of a key, the month without a leading zero; either is empty when it is missing. */
export function monthParts(monthKey: string): { year: string; month: string } {
  const [year = '', month = ''] = monthKey.split('-');
  return { year, month: month && String(Number(month)) };
}

export function formatMonthLabel(
  monthKey: string,
  template: (month: string, year: string) => string,
): string {
  const { year, month } = monthParts(monthKey);
  return year && month ? template(month, year) : monthKey;
}
