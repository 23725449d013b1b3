const barCount = 5;
const restingScale = 0.22;

/** How high each bar of the transcript's tab stands, from 0.22 at rest to 1. */
export function liveWaveScales(levels: readonly number[]): number[] {
  const groupSize = Math.ceil(levels.length / barCount);
  return Array.from({ length: barCount }, (_bar, index) => {
    const group = levels.slice(index * groupSize, (index + 1) * groupSize);
    const mean = group.reduce((sum, level) => sum + level, 0) / Math.max(1, group.length);
    const loudness = Math.min(1, Math.max(0, (mean - 0.02) * 4.5));
    return restingScale + (1 - restingScale) * loudness;
  });
}

export const shownPanelCount = (count: number | undefined): number | null =>
  count !== undefined && Number.isFinite(count) ? Math.max(0, Math.floor(count)) : null;
