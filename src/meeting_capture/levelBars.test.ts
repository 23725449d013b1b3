import { expect, it } from 'vitest';
import { spectrumToLevels } from './audio/levels';
import { compactLevelBars, levelBarHeights } from './levelBars';

const filled = (length: number, value: number) => Array.from({ length }, () => value);

it.each([
  ['no spectrum', [], 48, 0, filled(48, 0)],
  ['at least one bar', [], 0, 0, [0]],
  ['all of it without a rate', [255, 0, 51, 51], 2, 0, [0.5, 0.2]],
  ['voices only', [255, 255, 0, 0, 0, 0], 1, 24_000, [1]],
  ['more bars than values', [255, 0], 4, 0, [1, 1, 0, 0]],
])('levels: %s', (_name, spectrum, count, rate, expected) => {
  expect(spectrumToLevels(spectrum, count, rate)).toEqual(expected);
});

it.each([
  ['silence', [], filled(48, 6), filled(7, 4)],
  ['noise of a room', filled(48, 0.25), filled(48, 6), filled(7, 4)],
  ['full', filled(48, 1), filled(48, 100), filled(7, 16)],
])('heights: %s', (_name, levels, heights, compact) => {
  expect(levelBarHeights(levels)).toEqual(heights);
  expect(compactLevelBars(levels)).toEqual(compact);
});
