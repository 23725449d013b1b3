import { expect, it } from 'vitest';
import { liveWaveScales, shownPanelCount } from './tabLabels';

it.each([
  ['rest in silence', Array.from({ length: 48 }, () => 0), [0.22, 0.22, 0.22, 0.22, 0.22]],
  ['take a level each while there are few', [0.5, 0.5, 0.5], [1, 1, 1, 0.22, 0.22]],
  [
    'take the mean of ten, and the last one of eight',
    [...Array.from({ length: 40 }, () => 0), ...Array.from({ length: 8 }, () => 0.12)],
    [0.22, 0.22, 0.22, 0.22, 0.571],
  ],
])('lets the bars %s', (_name, levels, scales) => {
  expect(liveWaveScales(levels).map((scale) => Number(scale.toFixed(3)))).toEqual(scales);
});

it('shows whole counts, and none that is no number', () => {
  expect([3.7, -2, 0, NaN, undefined].map(shownPanelCount)).toEqual([3, 0, 0, null, null]);
});
