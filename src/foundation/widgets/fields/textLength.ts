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
 * The text to accept when an input with a limit changes: of what was added, as much as there is room for.
 * What was there stays, even if it is too long already.
 */
export function truncateToLength(
  next: string,
  previous: string,
  max: number,
  unit?: LengthUnit,
): string {
  const room = Math.max(max, countChars(previous, unit));
  if (countChars(next, unit) <= room) return next;
  const [before, after] = [Array.from(previous), Array.from(next)];
  const end = before.findLastIndex((char, at) => char !== after.at(at - before.length)) + 1;
  const rest = before.slice(end).join('');
  return cut(next, room - countChars(rest, unit), unit ?? 'code-points') + rest;
}
