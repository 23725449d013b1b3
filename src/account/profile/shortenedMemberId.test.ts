import { expect, it } from 'vitest';
import { shortenedMemberId } from './shortenedMemberId';

it.each([
  ['1234567890123456', '1234567890123456'],
  ['0f8fad5b-d9cb-469f-a165-70867728950e', '0f8fad5b...28950e'],
])('shows %s as %s', (id, shown) => expect(shortenedMemberId(id)).toBe(shown));
