export const levelCount = 48;

/** Voices live in the lowest part of the spectrum; the bars show nothing else. */
const shownSpectrumHz = 8000;

export const clamp01 = (value: number | undefined) => Math.min(1, Math.max(0, value || 0));

/**
 * The analyser's spectrum as levels of 0 to 1, lowest tones first. `rate` is the sample rate of the
 * sound that it shows; 0 takes the whole spectrum.
 */
export function spectrumToLevels(
  spectrum: ArrayLike<number>,
  count = levelCount,
  rate = 0,
): number[] {
  const kept =
    rate > 0
      ? Math.min(spectrum.length, Math.ceil((shownSpectrumHz * spectrum.length) / rate))
      : spectrum.length;
  const bars = Math.max(1, Math.floor(count));
  return Array.from({ length: bars }, (_bar, index) => {
    const start = Math.floor((index * kept) / bars);
    const end = Math.min(kept, Math.max(start + 1, Math.floor(((index + 1) * kept) / bars)));
    let sum = 0;
    for (let position = start; position < end; position += 1) sum += spectrum[position] || 0;
    return clamp01(sum / Math.max(1, end - start) / 255);
  });
}
