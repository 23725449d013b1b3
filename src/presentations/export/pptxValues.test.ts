/*
 * Pins down the small conversions behind the PowerPoint export with worked values: colours, theme
 * fallbacks, font sizes, text options and file names.
 */
import { expect, it } from 'vitest';
import { deckFileName } from './exportDeckToPptx';
import { cssColorToPptx } from './pptxColor';
import { pptxLineFromBorder, pptxTextOptions } from './pptxTextStyle';
import { resolvePptxTheme } from './resolvePptxTheme';
import { lengthFittedFontSize, sizeWithin } from './textSize';

// Four hex digits and channels with decimals are refused, a channel of 300 is cut to 255, and the
// alpha value is dropped.
it.each([
  [' #AbC ', 'AABBCC'],
  ['ffaa00', 'FFAA00'],
  ['#ffaa', 'none'],
  ['rgba(12, 34, 56, 0.5)', '0C2238'],
  ['rgb(300, 20, 12)', 'FF140C'],
  ['rgb(1.5, 2, 3)', 'none'],
  ['red', 'none'],
])('reads the colour %j', (value, color) => {
  expect(cssColorToPptx(value, 'none')).toBe(color);
});

// An unknown preset falls back to the first theme, and "red" is not a hex colour, so the theme's
// accent stays.
it('keeps what it can read of a design, and the theme in place of the rest', () => {
  const theme = resolvePptxTheme({ backgroundPreset: 'gone', textColor: '#abc', iconColor: 'red' });
  expect(theme).toMatchObject({
    id: 'executive_navy',
    text: 'AABBCC',
    muted: 'AABBCC',
    accent: 'FB923C',
  });
});

it('makes long titles smaller', () => {
  const sizes = [30, 31, 47, 71].map((length) => lengthFittedFontSize('x'.repeat(length), 38, 21));
  expect(sizes).toEqual([38, 34, 31, 28]);
});

it('leaves no text larger than its room', () => {
  expect(sizeWithin('01', 8, { w: 0.34, h: 0.1 })).toBeCloseTo(6.26, 2);
  expect(sizeWithin('03 / 12', 8, { w: 0.9, h: 0.18 })).toBe(8);
  const long = 'A title that needs more than one line. '.repeat(3);
  expect(sizeWithin(long, 38, { w: 6.4, h: 1.15 })).toBeLessThan(28);
});

// Unreadable or empty settings must leave no key behind, whereas a weight of 400 must give an
// explicit false.
it('leaves a text as it was where its style says nothing that can be read', () => {
  expect(pptxTextOptions({ text_color: 'tomato', text_shadow: {}, border: {} })).toEqual({});
  expect(pptxTextOptions({ font_weight: 400, font_size: 40 })).toEqual({ bold: false, size: 30 });
  expect(pptxLineFromBorder({ style: 'dashed' }, '334155').transparency).toBe(100);
});

// Half past midnight on the 20th at +09:00 is still 15:30 on the 19th in UTC, and the name carries
// the 19th.
it('names a file by the day as everybody counts it', () => {
  const earlyInOsaka = new Date('2026-03-20T00:30:00+09:00');
  expect(deckFileName('Q1: Plan / Review', earlyInOsaka)).toBe('Q1-_Plan_-_Review_20260319.pptx');
  expect(deckFileName(' ', earlyInOsaka)).toBe('project-presentation_20260319.pptx');
});
