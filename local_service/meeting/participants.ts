/*
 * Lists a meeting's participants and lets the host accept or reject a guest.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, noQuery } from '../contract.ts';
import { hostOnly, type MeetingEnv } from './access.ts';
import { decide } from './participant.ts';

const decision = z.strictObject({ action: z.enum(['accept', 'reject']) });

export const participants = new Hono<MeetingEnv>()
  .get('/', noQuery, (context) => context.json(context.var.contents.participants))

  .patch('/:participantId', hostOnly, jsonBody(decision), (context) => {
    const { world, contents, meeting, me } = context.var;
    const participant = contents.participants.find(
      ({ id }) => id === context.req.param('participantId'),
    );
    // Members have nothing to be decided, so their entries get the same 404 as an id that isn't in
    // the list.
    if (participant?.join_type !== 'share_guest')
      return context.json({ detail: 'This guest has gone.' }, 404);
    decide(participant, context.req.valid('json').action, me);
    // Told after decide has run, so the room gets the new status.
    world.speech.meetings.get(meeting.id)?.room.tell({ type: 'participant_updated', participant });
    return context.json(participant);
  });
