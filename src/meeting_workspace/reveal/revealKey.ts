/**
 * The key under which it is remembered how much of a row's text was shown in one place. Live rows
 * are numbered anew in every meeting, so `meeting` (for guests, the token) keeps them apart.
 */
export const revealKey = (place: string, meeting: string, row: string): string =>
  `${place}${meeting}|${row}`;
