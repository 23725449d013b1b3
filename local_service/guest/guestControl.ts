/*
 * Plays the host and bad luck for guests: it shares a meeting, decides on those who wait, picks
 * the translation provider and arranges faults. Sharing and deciding work on the meeting in the
 * world's projects, the rest on the world's guest desk. Faults for the next opening or translation
 * are queued there, while /now strikes the lines already open.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, type ServiceEnv } from '../contract.ts';
import { contentsOf } from '../meeting/contents.ts';
import { decide } from '../meeting/participant.ts';
import { lineFault } from '../speech/faults.ts';
import { newSecret } from '../tokens.ts';
import type { World } from '../world.ts';
import { guestFault, translationFault } from './faults.ts';

/**
 * Looks through the meetings of all projects, whoever they belong to; undefined when no id
 * matches.
 */
const findMeeting = (world: World, meetingId: string) =>
  world.projects.flatMap(({ meetings }) => meetings).find(({ id }) => id === meetingId);

/** What tests ask for guests: a colleague's link and decision, and everything that can go wrong. */
export const guestControl = new Hono<ServiceEnv>()
  .post('/meetings/:id/share', (context) => {
    const meeting = findMeeting(context.var.world, context.req.param('id'));
    if (!meeting) return context.json({ detail: 'meeting_not_found' }, 404);
    meeting.share_enabled = true;
    // A token that exists is kept, so sharing twice gives the same link.
    meeting.share_token ??= newSecret();
    return context.json({ token: meeting.share_token });
  })
  .post(
    '/meetings/:id/decide',
    jsonBody(z.strictObject({ action: z.enum(['accept', 'reject']) })),
    (context) => {
      const { world } = context.var;
      const meeting = findMeeting(world, context.req.param('id'));
      const host = world.people.find(({ id }) => id === meeting?.created_by);
      if (!meeting || !host) return context.json({ detail: 'meeting_not_found' }, 404);
      for (const participant of contentsOf(world, meeting).participants) {
        // Decides for all who are waiting at once; those already accepted or rejected keep their
        // status.
        if (participant.status !== 'pending') continue;
        decide(participant, context.req.valid('json').action, host);
        // A meeting without an entry here has no room to tell; the decision stands all the same.
        world.speech.meetings
          .get(meeting.id)
          ?.room.tell({ type: 'participant_updated', participant });
      }
      return context.json({});
    },
  )
  .post(
    '/provider',
    jsonBody(z.strictObject({ provider: z.enum(['GOOGLE', 'DRAVIK']) })),
    (context) => {
      // GuestEar reads the provider anew for each sentence, so lines already open change over too.
      context.var.world.guests.provider = context.req.valid('json').provider;
      return context.json({});
    },
  )
  .post('/next-opening', jsonBody(guestFault), (context) => {
    context.var.world.guests.openingFaults.push(context.req.valid('json'));
    return context.json({});
  })
  .post('/now', jsonBody(lineFault), (context) => {
    const { lines } = context.var.world.guests;
    // With no line open the fault would strike nobody, so the test gets a 409 instead of a silent
    // success.
    if (lines.size === 0) return context.json({ detail: 'no_open_line' }, 409);
    for (const line of lines) line.strike(context.req.valid('json'));
    return context.json({});
  })
  .post('/next-translation', jsonBody(translationFault), (context) => {
    context.var.world.guests.translationFaults.push(context.req.valid('json'));
    return context.json({});
  })
  .get('/translated', (context) => context.json(context.var.world.guests.translated));
