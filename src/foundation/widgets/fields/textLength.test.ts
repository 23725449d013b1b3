import { expect, it } from 'vitest';
import { countChars, truncateToLength } from './textLength';

it('counts an emoji and a rare character as one, a combining accent for itself', () => {
  expect(['', '😀😀😀', '𠮷野家', 'e\u0301'].map((text) => countChars(text))).toEqual([0, 3, 3, 2]);
});

it.each([
  ['cuts what is pasted', '😀'.repeat(7), '', '😀'.repeat(5)],
  ['takes what fits', 'abcde', 'abcd', 'abcde'],
  ['lets a text that is too long shrink', 'abcdefg', 'abcdefgh', 'abcdefg'],
  ['lets it be replaced in part', 'abcdXfgh', 'abcdefgh', 'abcdXfgh'],
  ['lets it grow no more', 'abcdefghi', 'abcdefgh', 'abcdefgh'],
  ['keeps the end when the middle is full', 'abXYcde', 'abcde', 'abcde'],
  ['cuts what is pasted over a part', 'aXYZWe', 'abce', 'aXYZe'],
])('%s', (_name, next, previous, accepted) => {
  expect(truncateToLength(next, previous, 5)).toBe(accepted);
});

it.each([
  ['counts an emoji as two', '😀😀', 4, '😀😀'],
  ['leaves no half of one', '😀😀', 3, '😀'],
])('%s where the limit is in UTF-16', (_name, next, max, accepted) => {
  expect(truncateToLength(next, '', max, 'utf-16')).toBe(accepted);
});
