/**
 * The name under which a row's text in one place is remembered. Live rows are counted anew in every
 * meeting: without the meeting, or the guest's token, one would start with another's words.
 */
export const revealKey = (place: string, meeting: string, row: string): string =>
  `${place}${meeting}|${row}`;
