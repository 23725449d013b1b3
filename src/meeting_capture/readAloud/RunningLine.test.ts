/*
 * Checks that a pass takes a fifth of a second per letter, held between 8 and 22 s.
 */
import { expect, it } from 'vitest';
import { passSeconds } from './RunningLine';

it.each([
  [20, 8],
  [75, 15],
  [200, 22],
])('passes a text of %i letters in %i s', (length, seconds) => {
  expect(passSeconds('a'.repeat(length))).toBe(seconds);
});
