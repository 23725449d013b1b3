import { parseServerTime } from '../../foundation/format/dates';
import { twoDigits } from '../../foundation/format/twoDigits';
import { parseLocalDate, toLocalDateKey } from './planDates';

/** Dates as people type and read them, in the order of their language. */

type DateParts<Part> = { year: Part; month: Part; day: Part };

const inOrder = <Part>({ year, month, day }: DateParts<Part>, language: string): Part[] => {
  if (language === 'ja') return [year, month, day];
  return language === 'en' ? [month, day, year] : [day, month, year];
};

/** What an empty date field shows. */
export const dateInputPattern = (language: string): string =>
  inOrder({ year: 'yyyy', month: 'mm', day: 'dd' }, language).join('/');

/** Empty when there is no date. */
export function formatProjectDate(value: string | null | undefined, language: string): string {
  if (!value) return '';
  const date = value.length <= 10 ? parseLocalDate(value) : parseServerTime(value);
  if (!date) return '';
  const parts = {
    year: String(date.getFullYear()),
    month: twoDigits(date.getMonth() + 1),
    day: twoDigits(date.getDate()),
  };
  return inOrder(parts, language).join('/');
}

function readParts(text: string, language: string): DateParts<string> | null {
  const [first, second, third, ...more] = text.split(/[/.\-\s]+/).filter(Boolean);
  if (!first || !second || !third || more.length > 0) return null;
  if (language === 'ja' || first.length === 4) return { year: first, month: second, day: third };
  return language === 'en'
    ? { year: third, month: first, day: second }
    : { year: third, month: second, day: first };
}

/** A typed date as "yyyy-mm-dd"; empty when it is none. */
export function parseProjectDateInput(text: string, language: string): string {
  const typed = text.trim();
  if (/^\d{4}-\d{2}-\d{2}$/.test(typed)) return typed;
  const parts = readParts(typed, language);
  if (!parts) return '';
  const year = parts.year.length === 2 ? `20${parts.year}` : parts.year;
  const isoDate = [
    year.padStart(4, '0'),
    parts.month.padStart(2, '0'),
    parts.day.padStart(2, '0'),
  ].join('-');
  const date = new Date(`${isoDate}T00:00:00`);
  // A 31st of February would roll over into March.
  const isReal =
    !Number.isNaN(date.getTime()) && toLocalDateKey(date).padStart(10, '0') === isoDate;
  return isReal ? isoDate : '';
}
