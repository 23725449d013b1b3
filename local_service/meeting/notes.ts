import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import type { MeetingNote } from '../../src/foundation/records/meeting.ts';
import { jsonBody, noQuery, trimmedText } from '../contract.ts';
import type { Meeting, Person, StoredNote } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import type { MeetingEnv } from './access.ts';
import { isHost } from './host.ts';

const gone = { detail: 'This note was deleted in the meantime.' };

const newNote = z.strictObject({
  content: trimmedText,
  elapsed_seconds: z.int().nonnegative().nullable(),
});

export const notes = new Hono<MeetingEnv>()
  .get('/', noQuery, ({ json, var: { contents, meeting, me } }) =>
    json(contents.notes.map((note) => noteFor(me, note, meeting))),
  )

  .post('/', jsonBody(newNote), (context) => {
    const { contents, meeting, me } = context.var;
    const note = { ...context.req.valid('json'), ...signedBy(me) };
    contents.notes.push(note);
    return context.json(noteFor(me, note, meeting), 201);
  })

  .patch('/:noteId', jsonBody(z.strictObject({ content: trimmedText })), (context) => {
    const { meeting, me } = context.var;
    const note = findNote(context);
    if (!note) return context.json(gone, 404);
    if (!noteFor(me, note, meeting).can_edit)
      return context.json({ detail: 'Only its author may change this note.' }, 403);
    note.content = context.req.valid('json').content;
    return context.json(noteFor(me, note, meeting));
  })

  .delete('/:noteId', (context) => {
    const { contents, meeting, me } = context.var;
    const note = findNote(context);
    if (!note) return context.json(gone, 404);
    if (!noteFor(me, note, meeting).can_delete)
      return context.json({ detail: 'Only its author and the host may delete this note.' }, 403);
    contents.notes.splice(contents.notes.indexOf(note), 1);
    return context.body(null, 204);
  });

const findNote = ({ req, var: { contents } }: Context<MeetingEnv>) =>
  contents.notes.find(({ id }) => id === req.param('noteId'));

export const signedBy = ({ id, name }: Person) => ({
  id: randomUUID(),
  author_name: name,
  created_by: id,
  created_at: serverTime(),
});

/** A note with what this reader may do with it. */
export function noteFor(reader: Person, note: StoredNote, meeting: Meeting): MeetingNote {
  const isOwn = note.created_by === reader.id;
  return { ...note, can_edit: isOwn, can_delete: isOwn || isHost(meeting, reader) };
}
