import type { MeetingNote } from '../../foundation/records/meeting';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { transcriptRowKey } from './segmentKeys';

export type RowNotes = { before: readonly MeetingNote[]; after: readonly MeetingNote[] };

export type NotePlacement = {
  /** By row key; rows without notes are missing. */
  rows: ReadonlyMap<string, RowNotes>;
  /** Notes of a meeting in which nothing has been said yet. */
  standalone: readonly MeetingNote[];
};

/** Times closer than this are the same moment. */
const momentSeconds = 0.001;

/** By their time in the meeting; those that belong to no moment come last. */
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

/** Where a note taken at `seconds` stands; null while what was said around it is not here. */
function placeOf(
  seconds: number,
  rows: readonly TranscriptSegment[],
  known: KnownSpan,
): { row: TranscriptSegment; side: keyof RowNotes } | null {
  const during = rows.find(({ start, end }) => start <= seconds && seconds <= end);
  if (during) return { row: during, side: 'after' };
  if (seconds < known.from || seconds >= known.until) return null;
  const next = rows.find(({ start }) => start > seconds);
  if (next) return { row: next, side: 'before' };
  const last = rows.at(-1);
  return last ? { row: last, side: 'after' } : null;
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
  const placed = new Map<string, { before: MeetingNote[]; after: MeetingNote[] }>();
  const standalone: MeetingNote[] = [];
  for (const note of sortNotesByElapsed(notes)) {
    if (typeof note.elapsed_seconds !== 'number') continue;
    const seconds = Math.max(0, note.elapsed_seconds);
    const place = placeOf(seconds, rows, known);
    if (place) {
      const key = transcriptRowKey(place.row);
      const held = placed.get(key) ?? { before: [], after: [] };
      held[place.side].push(note);
      placed.set(key, held);
    } else if (rows.length === 0 && seconds >= known.from && seconds < known.until) {
      standalone.push(note);
    }
  }
  return { rows: placed, standalone };
}

const isSameList = (one: readonly MeetingNote[], other: readonly MeetingNote[]) =>
  one.length === other.length && one.every((note, index) => note === other[index]);

/** Rows with notes are drawn again only when their notes have changed. */
export const isSamePlacement = (one: NotePlacement, other: NotePlacement): boolean =>
  one.rows.size === other.rows.size &&
  isSameList(one.standalone, other.standalone) &&
  [...one.rows].every(([key, { before, after }]) => {
    const notes = other.rows.get(key);
    return notes && isSameList(before, notes.before) && isSameList(after, notes.after);
  });
