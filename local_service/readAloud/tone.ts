export const toneRate = 24_000;

const shortestSeconds = 0.25;
const longestSeconds = 1.5;
const fadeSeconds = 0.02;

/** A text's own pitch: whoever hears the tone can tell its length. */
export const pitchOf = (text: string): number => 200 + 10 * Array.from(text).length;

/** What the service says in place of words: 16-bit samples of a soft tone. */
export function toneFor(text: string, speed: number): Int16Array {
  const wanted = Array.from(text).length / 20 / speed;
  const seconds = Math.min(longestSeconds, Math.max(shortestSeconds, wanted));
  const step = (2 * Math.PI * pitchOf(text)) / toneRate;
  return Int16Array.from({ length: Math.round(seconds * toneRate) }, (_, sample) => {
    const at = sample / toneRate;
    const loudness = Math.min(1, at / fadeSeconds, (seconds - at) / fadeSeconds);
    return Math.round(6000 * loudness * Math.sin(step * sample));
  });
}
