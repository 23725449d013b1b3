/*
 * Checks where the chunker cuts growing text, by sentence end, word count or character count, and
 * what `finish` still returns.
 */
import { expect, it, vi } from 'vitest';
import { createSpeechChunker } from './speechChunker';

// Each row has the language, the texts pushed in turn and the pieces expected after each push,
// with those from `finish` last. The dot in "3.5" ends no sentence because no space follows it.
it.each([
  ['en', ['one two three', ' four five'], [[], ['one two three four'], ['five']]],
  ['en', ['Hi. How are'], [['Hi.'], ['How are']]],
  ['en', ['It costs 3.5 dollars today'], [['It costs 3.5 dollars'], ['today']]],
  ['ja', ['あいうえおかきくけ', 'こさ'], [[], ['あいうえおかきくけこ'], ['さ']]],
  ['ja', ['あいうえおかきくけか\u3099さ'], [['あいうえおかきくけか\u3099'], ['さ']]],
])('cuts %s text where it can be spoken: %j', (language, texts, pieces) => {
  const chunker = createSpeechChunker(language);
  expect([...texts.map((text) => chunker.push(text)), chunker.finish()]).toEqual(pieces);
});

it('cuts by code points in browsers that know no characters', () => {
  // Without `Intl.Segmenter` the combining mark is cut from its letter: two code points are "😀か",
  // and the mark opens the next piece.
  vi.stubGlobal('Intl', {});
  expect(createSpeechChunker('ja', { compactChunkSize: 2 }).push('😀か\u3099さ')).toEqual([
    '😀か',
    '\u3099さ',
  ]);
  vi.unstubAllGlobals();
});
