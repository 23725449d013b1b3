import { expect, it } from 'vitest';
import { defaultFontFamily } from '../../foundation/text/fontFamilies';
import { formatSegmentNumber } from './formatSegmentNumber';
import { speakerTone } from './speakerTones';
import {
  defaultTranscriptStyle,
  defaultTranslationStyle,
  mergeTextStyle,
  shownTextStyle,
} from './textStyles';

it('numbers rows from "01", by their place in the list while they are not stored', () => {
  const rows = [
    [0, 3],
    [-1, 4],
    [99, 0],
    [2.5, 7],
    [undefined, -3],
  ] as const;
  expect(rows.map(([sequence, position]) => formatSegmentNumber(sequence, position))).toEqual([
    '01',
    '05',
    '100',
    '08',
    '01',
  ]);
});

it.each([
  ['Speaker 1', 'blue'],
  ['Speaker 12', 'orange'],
  ['3B7', 'violet'],
  ['Room 0', 'fuchsia'],
  ['Speaker 1234567890123456789012345', 'blue'],
  [' Bob ', 'cyan'],
  [undefined, 'emerald'],
  ['  ', 'blue'],
])('gives %j the tone %s', (name, tone) => expect(speakerTone(name)).toBe(tone));

it.each([
  ['nothing', null, { fontWeight: 400, fontStyle: 'italic' }],
  [
    'a style without box',
    { bold: true, background: false, background_color: '#eff2f8' },
    {
      fontWeight: 700,
      fontStyle: 'italic',
      background: 'transparent',
      border: 'none',
      borderRadius: '0',
      padding: '0',
    },
  ],
  [
    'every property',
    {
      italic: false,
      background_color: '#eff2f8',
      font_size: 0,
      color: '',
      line_height: 1.35,
      font_family: defaultFontFamily,
    },
    {
      fontWeight: 400,
      fontStyle: 'normal',
      fontSize: '0px',
      lineHeight: 1.35,
      backgroundColor: '#eff2f8',
      fontFamily: expect.stringContaining('var(--font-inter-self-hosted)') as string,
    },
  ],
  [
    'values of a wrong kind',
    { bold: 'yes', font_size: '15', font_family: 4, surprise: true },
    { fontWeight: 400, fontStyle: 'italic' },
  ],
])('draws a translation by %s', (_name, stored, expected) => {
  const style = mergeTextStyle(defaultTranslationStyle, stored);
  expect(Object.keys(style)).toEqual(Object.keys(defaultTranscriptStyle));
  expect(shownTextStyle(style)).toEqual(expected);
});
