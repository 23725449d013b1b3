import { clamp01, levelCount } from './audio/levels';

/** Leaves room noise flat and lets speech stand out. */
const emphasize = (level: number) => clamp01((level - 0.25) / 0.6) ** 1.5;

/** 48 heights in percent of the waveform. */
export const levelBarHeights = (levels: readonly number[]): number[] =>
  Array.from({ length: levelCount }, (_bar, index) =>
    Math.round(6 + emphasize(clamp01(levels[index])) * 94),
  );

/** 7 heights in pixels, for the small meter of a minimised meeting. */
export function compactLevelBars(levels: readonly number[]): number[] {
  const groupSize = Math.max(1, Math.ceil(levels.length / 7));
  return Array.from({ length: 7 }, (_bar, index) => {
    const group = levels.slice(index * groupSize, (index + 1) * groupSize);
    const average = group.reduce((sum, level) => sum + level, 0) / Math.max(1, group.length);
    return Math.round(4 + emphasize(average) * 12);
  });
}
