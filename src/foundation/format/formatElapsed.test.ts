import { expect, it } from 'vitest';
import { formatElapsed } from './formatElapsed';

it.each([
  [NaN, '00:00'],
  [-5, '00:00'],
  [59.9, '00:59'],
  [3600, '01:00:00'],
  [360_000, '100:00:00'],
])('%s s is %s', (seconds, text) => expect(formatElapsed(seconds)).toBe(text));
