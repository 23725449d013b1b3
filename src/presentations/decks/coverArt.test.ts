import { expect, it } from 'vitest';
import { coverArtHash, coverLookOf } from './coverArt';

it.each([
  ['7-', 1750],
  ['a', 97],
  // The one sum whose size has no place among signed 32-bit numbers.
  ['polygenelubricants', 2_147_483_648],
])('hashes %j for its cover', (text, hash) => {
  expect(coverArtHash(text)).toBe(hash);
});

it('keeps the look that a deck has had', () => {
  expect(coverLookOf({ id: '7', title: '' }).accent).toBe('#2563eb');
});
