/**
 * The unit of a limit. An emoji or a rare character is one code point, as people count, but two units of
 * UTF-16, as `maxLength` and some limits of the server count.
 */
type LengthUnit = 'code-points' | 'utf-16';

export const countChars = (text: string, unit: LengthUnit = 'code-points'): number =>
  unit === 'utf-16' ? text.length : Array.from(text).length;

function cut(text: string, max: number, unit: LengthUnit): string {
  if (unit === 'code-points') return Array.from(text).slice(0, max).join('');
  // An emoji that is cut in half would arrive as a broken character, so its first half goes as well.
  return text.slice(0, max).replace(/[\uD800-\uDBFF]$/, '');
}

/**
 * The text to accept when an input with a limit changes. A text that is too long already can be shortened
 * step by step: only a change that makes the text longer is cut.
 */
export function truncateToLength(
  next: string,
  previous: string,
  max: number,
  unit?: LengthUnit,
): string {
  if (countChars(next, unit) <= countChars(previous, unit)) return next;
  return cut(next, max, unit ?? 'code-points');
}
