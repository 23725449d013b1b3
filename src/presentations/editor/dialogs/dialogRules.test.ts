/*
 * Runs the dialogs' small rules on colours, picture files and picture addresses through tables,
 * one test a row, with rows at the edges where an answer turns.
 */
import { expect, it } from 'vitest';
import { checkImageFile, isWebAddress } from './imageFile';
import { toHexColor } from './toHexColor';

// Channels above 255 are cut to it, so 300 gives ff, while 1.5 fails the pattern for whole digits
// and falls back to white.
it.each([
  ['#abc', '#aabbcc'],
  [' #A1b2C3 ', '#A1b2C3'],
  ['RGBA(37, 99, 235, 0.5)', '#2563eb'],
  ['rgb(300,0,0)', '#ff0000'],
  ['rgb(1.5, 0, 0)', '#ffffff'],
  ['red', '#ffffff'],
  [undefined, '#ffffff'],
])('shows the colour %j as %s', (value, expected) => {
  expect(toHexColor(value)).toBe(expected);
});

/**
 * Ten times 1024 times 1024, the last size that still passes.
 */
const largest = 10_485_760;

it.each([
  ['a.png', 'image/png', largest, true],
  ['a.png', 'image/png', largest + 1, false],
  // What the system says counts for more than the name.
  ['a.png', 'image/svg+xml', 1, false],
  ['photo.JPG', '', 1, true],
  ['png', 'image/webp', 1, true],
  ['notes.txt', '', 1, false],
])('judges the picture %s of type "%s" with %i bytes', (name, type, size, expected) => {
  expect(checkImageFile({ name, type, size })).toBe(expected);
});

it.each([
  ['https://example.com/a.png', true],
  ['HTTP://example.com', true],
  ['ftp://example.com/a.png', false],
  ['/uploads/a.png', false],
  ['javascript:alert(1)', false],
  ['', false],
])('tells whether a picture can be fetched from "%s"', (address, expected) => {
  expect(isWebAddress(address)).toBe(expected);
});
