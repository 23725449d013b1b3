import type { MeetingNote } from '../../foundation/records/meeting';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { transcriptRowKey } from './segmentKeys';

type RowNotes = { before: readonly MeetingNote[]; after: readonly MeetingNote[] };

export type NotePlacement = {
  /** The notes by row key; rows without notes are missing. */
  rows: ReadonlyMap<string, RowNotes>;
  /** Notes of a meeting in which nothing has been said yet. */
  standalone: readonly MeetingNote[];
};

/** Times closer than this are the same moment. */
const momentSeconds = 0.001;

/** Notes by their time in the meeting. Those that belong to no moment come last. */
export function sortNotesByElapsed(notes: readonly MeetingNote[]): readonly MeetingNote[] {
  return notes.toSorted((one, other) => {
    const [first, second] = [one, other].map((note) => note.elapsed_seconds ?? Infinity);
    const isSameMoment = first === second || Math.abs(first! - second!) < momentSeconds;
    if (!isSameMoment) return first! - second!;
    return one.created_at < other.created_at ? -1 : Number(one.created_at > other.created_at);
  });
}

/** The part of the meeting in which nothing is missing between the rows, in seconds. */
export type KnownSpan = { from: number; until: number };

const wholeMeeting: KnownSpan = { from: 0, until: Infinity };

type TimedNote = {
  note: MeetingNote;
  seconds: number;
  /** The first row during which the note was taken, and the first that began later. */
  during?: TranscriptSegment;
  next?: TranscriptSegment;
};

/** Walks along the rows once for all notes, as a long meeting has thousands of rows. */
function findRows(notes: readonly TimedNote[], rows: readonly TranscriptSegment[]): void {
  for (const row of rows) {
    const { start, end } = row;
    for (const timed of notes) {
      if (start > timed.seconds) timed.next ??= row;
      else if (timed.seconds <= end) timed.during ??= row;
    }
  }
}

/**
 * Puts the notes of a meeting between its rows, as far as these are known: a note must not stand
 * beside a sentence only because the one it belongs to is still being said or loaded.
 */
export function placeNotesOnTimeline(
  rows: readonly TranscriptSegment[],
  notes: readonly MeetingNote[],
  known = wholeMeeting,
): NotePlacement {
  const timed: TimedNote[] = sortNotesByElapsed(notes).flatMap((note) =>
    typeof note.elapsed_seconds === 'number'
      ? { note, seconds: Math.max(0, note.elapsed_seconds) }
      : [],
  );
  findRows(timed, rows);

  const placed = new Map<string, { before: MeetingNote[]; after: MeetingNote[] }>();
  const standalone: MeetingNote[] = [];
  for (const { note, seconds, during, next } of timed) {
    if (!during && (seconds < known.from || seconds >= known.until)) continue;
    const row = during ?? next ?? rows.at(-1);
    if (!row) {
      standalone.push(note);
      continue;
    }
    const key = transcriptRowKey(row);
    const held = placed.get(key) ?? { before: [], after: [] };
    held[during || !next ? 'after' : 'before'].push(note);
    placed.set(key, held);
  }
  return { rows: placed, standalone };
}

const isSameList = (one: readonly MeetingNote[], other: readonly MeetingNote[]) =>
  one.length === other.length && one.every((note, index) => note === other[index]);

/** Compares two placements: a row with notes is drawn again only when its notes have changed. */
export const isSamePlacement = (one: NotePlacement, other: NotePlacement): boolean =>
  one.rows.size === other.rows.size &&
  isSameList(one.standalone, other.standalone) &&
  [...one.rows].every(([key, { before, after }]) => {
    const notes = other.rows.get(key);
    return notes && isSameList(before, notes.before) && isSameList(after, notes.after);
  });
