/** Characters as people count them in a limit: an emoji or a rare character is one. */
export const countChars = (text: string): number => Array.from(text).length;

/**
 * The text to accept when an input under a limit changes. Text that was too long already may still
 * be shortened step by step; only what makes it longer is cut.
 */
export function truncateToLength(next: string, previous: string, max: number): string {
  if (countChars(next) <= countChars(previous)) return next;
  return Array.from(next).slice(0, max).join('');
}
