import type { MeetingNote } from '../../foundation/records/meeting';

export type RowNotes = { before: readonly MeetingNote[]; after: readonly MeetingNote[] };

export type NotePlacement = {
  /** By row key; rows without notes are missing. */
  rows: ReadonlyMap<string, RowNotes>;
  /** Notes of a meeting in which nothing has been said yet. */
  standalone: readonly MeetingNote[];
};
