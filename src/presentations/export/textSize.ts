/** How high a line is, in parts of its letters. */
const lineHeight = 1.15;
const pointsPerInch = 72;
const smallestSize = 6;
/** What a line loses at its end, where the next word has no room. */
const usedLine = 0.94;

const fullWidth = /[\u1100-\u11ff\u2e80-\ua4cf\uac00-\ud7af\uf900-\ufaff\uff00-\uff60]/;
const narrow = /[\s.,:;'|!()[\]iljtfrI]/;
const wide = /[A-Zmw%@&\u2014]/;

/** Width of a letter, in parts of its size. */
function letterWidth(letter: string): number {
  if (fullWidth.test(letter)) return 1;
  if (narrow.test(letter)) return 0.3;
  return wide.test(letter) ? 0.72 : 0.56;
}

/** About how long a text is in one line, in inches. Fonts differ from one computer to another. */
export const textWidth = (text: string, size: number): number =>
  (Array.from(text, letterWidth).reduce((sum, width) => sum + width, 0) * size) / pointsPerInch;

/** A size in points for a text of this length. */
export function lengthFittedFontSize(
  text: string | null | undefined,
  base: number,
  minimum: number,
): number {
  const length = text?.length ?? 0;
  const less = [
    { over: 70, by: 10 },
    { over: 46, by: 7 },
    { over: 30, by: 4 },
  ].find(({ over }) => length > over);
  return less ? Math.max(minimum, base - less.by) : base;
}

type Room = { w: number; h: number; lineSpacing?: number };

/** PowerPoint shrinks a text that has no room only when somebody edits it, so it comes shrunk. */
export function sizeWithin(text: string, size: number, { w, h, lineSpacing = 1 }: Room): number {
  const height = lineHeight * Math.max(1, lineSpacing);
  const highest = (pointsPerInch * h) / height;
  let fitting = Math.min(size, Math.max(smallestSize, highest));
  const lineCount = () => Math.ceil(textWidth(text, fitting) / (w * usedLine));
  while (fitting > smallestSize && lineCount() > 1 && lineCount() * fitting > highest) {
    fitting = Math.max(smallestSize, fitting - 0.5);
  }
  return fitting;
}

/** One size for texts that stand below each other. */
export const evenSize = (texts: string[], size: number, room: Room): number =>
  Math.min(size, ...texts.map((text) => sizeWithin(text, size, room)));
