/*
 * Makes stored notes and shapes them for a reader. The rights depend on who asks, so noteFor works
 * them out for each answer and they aren't part of the stored note.
 */
import { randomUUID } from 'node:crypto';
import type { MeetingNote } from '../../src/foundation/records/meeting.ts';
import type { Meeting, Person, StoredNote } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import { isHost } from './host.ts';

type Writer = Pick<Person, 'id' | 'name'>;

export const newNote = (
  { id, name }: Writer,
  text: Pick<StoredNote, 'content' | 'elapsed_seconds'>,
): StoredNote => ({
  ...text,
  id: randomUUID(),
  author_name: name,
  created_by: id,
  created_at: serverTime(),
});

/** A note with what this reader may do with it. */
export function noteFor(reader: Person, note: StoredNote, meeting: Meeting): MeetingNote {
  // Changing a note is for its author alone, while deleting it is also open to the meeting's host.
  const isOwn = note.created_by === reader.id;
  return { ...note, can_edit: isOwn, can_delete: isOwn || isHost(meeting, reader) };
}
