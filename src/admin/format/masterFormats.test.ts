/*
 * Pins down the text that the console's formatters, status labels and error lookup produce, many
 * of them at edge values. Each expression runs while the table is being built, so a throw there
 * stops the whole file rather than one case.
 */
import { expect, it } from 'vitest';
import { masterErrorKeys, masterErrorText } from '../texts/masterErrors';
import { masterStatusLabel } from '../texts/masterStatusLabel';
import { masterTexts } from '../texts/masterTexts';
import {
  currentMonthKey,
  escapeHtml,
  formatDurationClock,
  formatMasterDateTime,
  formatMonthLabel,
  formatUsageHours,
  formatUsd,
  invoiceAmountUsd,
} from './masterFormats';

const { en, ja, vi } = masterTexts;

// 45,000 seconds are 12.5 hours, which at 0.5 dollars make $6.25. An entity in the input is
// escaped once more, since the input counts as plain text. Date counts months from zero, so 2 is
// March. The state constructor must not find the property that plain objects inherit.
it.each([
  ['no time', formatMasterDateTime('', 'en'), '-'],
  ['an unreadable time', formatMasterDateTime('soon', 'en'), '--'],
  ['100 hours', formatDurationClock(360_000), '100:00:00'],
  ['less than nothing', formatDurationClock(-5), '00:00'],
  ['hours in English', formatUsageHours(4_500_000, 'en', 'hour'), '1,250.00 hour'],
  ['hours in Vietnamese', formatUsageHours(5400, 'vi', 'giờ'), '1,50 giờ'],
  ['no hours', formatUsageHours(null, 'ja', '時間'), '0.00 時間'],
  ['an amount', formatUsd(invoiceAmountUsd(45_000)), '$6.25'],
  ['a large amount', formatUsd(1234.5), '$1,234.50'],
  ['markup', escapeHtml(`<a b="c">&amp;'`), '&lt;a b=&quot;c&quot;&gt;&amp;amp;&#039;'],
  ['this month', currentMonthKey(new Date(2026, 2, 31, 23)), '2026-03'],
  ['a month', formatMonthLabel('2026-03', ja.invoice.monthLabel), '2026年3月'],
  ['a month without a year', formatMonthLabel('march', en.invoice.monthLabel), 'march'],
  ['a state of its own', masterStatusLabel('on_hold', en.statuses), 'on hold'],
  [
    'a state like a word of the language',
    masterStatusLabel('constructor', en.statuses),
    'constructor',
  ],
  ['no state', masterStatusLabel('', vi.statuses), 'Không rõ'],
  ['an error', masterErrorText(masterErrorKeys.usersLoad, ja), ja.users.loadError],
  ["the server's words", masterErrorText('Still in use.', ja), 'Still in use.'],
])('writes %s', (_case, written, expected) => expect(written).toBe(expected));
