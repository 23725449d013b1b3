import { parseServerTime } from '../../foundation/format/dates';
import { twoDigits } from '../../foundation/format/twoDigits';
import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { parseLocalDate, toLocalDateKey } from './planDates';

/** Dates as people type and read them. */
const patterns: Texts<string> = { en: 'mm/dd/yyyy', ja: 'yyyy/mm/dd', vi: 'dd/mm/yyyy' };

/** What an empty date field shows. */
export const dateInputPattern = (language: UiLanguage): string => patterns[language];

/** Empty when there is no date. */
export function formatProjectDate(value: string | null | undefined, language: UiLanguage): string {
  if (!value) return '';
  const date = value.length <= 10 ? parseLocalDate(value) : parseServerTime(value);
  if (!date) return '';
  return patterns[language]
    .replace('yyyy', String(date.getFullYear()))
    .replace('mm', twoDigits(date.getMonth() + 1))
    .replace('dd', twoDigits(date.getDate()));
}

/** A typed date as "yyyy-mm-dd"; empty when it is none. */
export function parseProjectDateInput(text: string, language: UiLanguage): string {
  const typed = text.trim();
  if (/^\d{4}-\d{2}-\d{2}$/.test(typed)) return typed;
  const parts = typed.split(/[/.\-\s]+/).filter(Boolean);
  if (parts.length !== 3) return '';
  const order = parts[0]!.length === 4 ? ['yyyy', 'mm', 'dd'] : patterns[language].split(/\W+/);
  const part = (name: string) => parts[order.indexOf(name)] ?? '';
  const year = part('yyyy').length === 2 ? `20${part('yyyy')}` : part('yyyy');
  const isoDate = [
    year.padStart(4, '0'),
    part('mm').padStart(2, '0'),
    part('dd').padStart(2, '0'),
  ].join('-');
  const date = new Date(`${isoDate}T00:00:00`);
  // A 31st of February would roll over into March.
  const isReal =
    !Number.isNaN(date.getTime()) && toLocalDateKey(date).padStart(10, '0') === isoDate;
  return isReal ? isoDate : '';
}
