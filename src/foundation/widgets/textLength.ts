/**
 * What a limit counts. By code points an emoji or a rare character is one, as people count; in UTF-16
 * it is two, as `maxLength` and some limits of the server have it.
 */
type LengthUnit = 'code-points' | 'utf-16';

export const countChars = (text: string, unit: LengthUnit = 'code-points'): number =>
  unit === 'utf-16' ? text.length : Array.from(text).length;

function cut(text: string, max: number, unit: LengthUnit): string {
  if (unit === 'code-points') return Array.from(text).slice(0, max).join('');
  // Half a character would arrive as a broken one.
  return text.slice(0, max).replace(/[\uD800-\uDBFF]$/, '');
}

/**
 * The text to accept when an input under a limit changes. Text that was too long already may still
 * be shortened step by step; only what makes it longer is cut.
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
