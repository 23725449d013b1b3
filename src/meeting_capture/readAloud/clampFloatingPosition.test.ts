/*
 * Checks boxes beyond either edge, one wider than the window, and a coordinate or padding that is
 * not a number.
 */
import { expect, it } from 'vitest';
import { clampFloatingPosition } from './clampFloatingPosition';

const viewport = { viewportWidth: 1000, viewportHeight: 600 };

// With the usual padding of 8, the greatest y is 600 - 80 - 8 = 512.
it.each([
  [
    { x: -50, y: 9999, width: 300 },
    { x: 8, y: 512 },
  ],
  [
    { x: 400, y: Number.NaN, width: 1200 },
    { x: 8, y: 8 },
  ],
  [
    { x: 900, y: 20, width: 300, padding: 0 },
    { x: 700, y: 20 },
  ],
  [
    { x: -1, y: 20, width: 300, padding: Number.NaN },
    { x: 0, y: 20 },
  ],
])('keeps a box in the window: %o', (box, expected) => {
  expect(clampFloatingPosition({ ...viewport, height: 80, ...box })).toEqual(expected);
});
