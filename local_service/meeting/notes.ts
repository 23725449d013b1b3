/*
 * Lists, adds, changes and deletes the notes in a meeting's contents. The routes take the rights
 * from noteFor, so what a reader is told they may do and what the routes accept can't drift apart.
 * A note that isn't found gives 404 before its rights are looked at.
 */
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, noQuery, trimmedText } from '../contract.ts';
import type { MeetingEnv } from './access.ts';
import { newNote, noteFor } from './noteFor.ts';

const gone = { detail: 'This note was deleted in the meantime.' };

/**
 * The seconds must be sent, though they may be null; transcriptText puts notes without a time at
 * the end.
 */
const noteText = z.strictObject({
  content: trimmedText,
  elapsed_seconds: z.int().nonnegative().nullable(),
});

export const notes = new Hono<MeetingEnv>()
  .get('/', noQuery, ({ json, var: { contents, meeting, me } }) =>
    json(contents.notes.map((note) => noteFor(me, note, meeting))),
  )

  .post('/', jsonBody(noteText), (context) => {
    const { world, contents, meeting, me } = context.var;
    const note = newNote(me, context.req.valid('json'));
    contents.notes.push(note);
    // The room gets the stored note without can_edit and can_delete, since these differ from
    // reader to reader. Without an entry for this meeting nobody is told, and the note is kept all
    // the same.
    world.speech.meetings.get(meeting.id)?.room.tellNote(note);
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
    // findNote returns the element itself and not a copy, so indexOf finds it by identity.
    contents.notes.splice(contents.notes.indexOf(note), 1);
    return context.body(null, 204);
  });

const findNote = ({ req, var: { contents } }: Context<MeetingEnv>) =>
  contents.notes.find(({ id }) => id === req.param('noteId'));
