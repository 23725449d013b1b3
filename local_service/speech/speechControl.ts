/*
 * Routes that let a test steer and inspect the speech part of the world its request belongs to.
 * Some set up meetings with a chosen owner, some read back what the speech desk has gathered, and
 * the rest bring misfortune. Routes ending in `now` strike lines that are open at that moment and
 * answer 409 when there are none. Routes with `next-` only append to a list on `world.speech` and
 * leave open lines alone.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, type ServiceEnv } from '../contract.ts';
import { sampleEmail } from '../seed/people.ts';
import { findPersonByEmail } from '../world.ts';
import { actAsHost, colleaguesAct } from './colleague.ts';
import { contentsOf } from '../meeting/contents.ts';
import {
  endingFault,
  followingFault,
  lineFault,
  liveFault,
  openingFault,
  roomFault,
} from './faults.ts';
import { addMeeting } from './receiveOwner.ts';
import { colleaguesTalk } from './talk.ts';

/** What tests ask of the speech server: its misfortunes, and what it has heard. */
export const speechControl = new Hono<ServiceEnv>()
  .post(
    '/meetings',
    jsonBody(z.strictObject({ project_id: z.string(), name: z.string() })),
    (context) => {
      const { world } = context.var;
      const { project_id: id, name } = context.req.valid('json');
      const project = world.projects.find((candidate) => candidate.id === id);
      const owner = findPersonByEmail(world, sampleEmail);
      // One answer covers both a project that isn't in this world and a missing sample person, who
      // owns each meeting made here whoever asks.
      if (!project || !owner) return context.json({ detail: 'project_not_found' }, 404);
      return context.json(addMeeting(world, project, name, owner));
    },
  )

  .post(
    '/colleagues-meetings',
    jsonBody(z.strictObject({ email: z.string(), name: z.string() })),
    (context) => {
      const { world } = context.var;
      const { email, name } = context.req.valid('json');
      const project = world.projects.find(({ id }) => id === 'harbour-logistics');
      const host = findPersonByEmail(world, email);
      if (!project || !host) return context.json({ detail: 'person_not_found' }, 404);
      const record = addMeeting(world, project, name, host);
      // The live meeting is made around the same record that is sent back, and gets its talk
      // before it is opened for the host.
      const meeting = world.speech.meetingOf(record, contentsOf(world, record), {
        talk: colleaguesTalk,
      });
      meeting.open(host, null);
      return context.json(record);
    },
  )

  .post('/meetings/:id/act', jsonBody(colleaguesAct), (context) => {
    const { world } = context.var;
    const meeting = world.speech.meetings.get(context.req.param('id'));
    // An unknown meeting gives undefined here, which matches no person, so it ends in the same 409
    // as a meeting whose operator is unset or not among the people.
    const host = world.people.find(({ id }) => id === meeting?.record.live_operator_id);
    if (!meeting || !host) return context.json({ detail: 'nobody_holds_this_meeting' }, 409);
    actAsHost(meeting, host, context.req.valid('json'));
    return context.json({});
  })

  .get('/meetings/:id/sound', (context) => {
    const meeting = context.var.world.speech.meetings.get(context.req.param('id'));
    // Depends on whether the speech desk knows the meeting, not on how much sound it holds.
    if (!meeting) return context.json({ detail: 'no_sound_received' }, 404);
    return context.body(meeting.sound.toWav(), 200, { 'content-type': 'audio/wav' });
  })

  .get('/meetings/:id/arrivals', (context) =>
    context.json(context.var.world.speech.meetings.get(context.req.param('id'))?.sound.arrivals),
  )

  .get('/meetings/:id/capture-log', (context) =>
    context.json(context.var.world.speech.captureLogOf(context.req.param('id'))),
  )

  .get('/journal', (context) => context.json(context.var.world.speech.journal))

  .post('/now', jsonBody(liveFault), (context) => {
    const { line } = context.var.world.speech;
    // A line that was never there and one whose end has closed are treated alike.
    if (!line?.end.isOpen) return context.json({ detail: 'no_open_line' }, 409);
    line.strike(context.req.valid('json'));
    return context.json({});
  })

  .post('/followers/now', jsonBody(lineFault), (context) => {
    const { followers } = context.var.world.speech;
    if (followers.size === 0) return context.json({ detail: 'no_open_line' }, 409);
    // The followers share one fault. A Set may lose members while it is looped over, so a follower
    // that leaves when struck doesn't make the loop skip another.
    for (const line of followers) line.strike(context.req.valid('json'));
    return context.json({});
  })

  .post('/followers/next-opening', jsonBody(followingFault), (context) => {
    context.var.world.speech.followingFaults.push(context.req.valid('json'));
    return context.json({});
  })

  .post('/next-opening', jsonBody(openingFault), (context) => {
    context.var.world.speech.openingFaults.push(context.req.valid('json'));
    return context.json({});
  })

  .post('/next-ending', jsonBody(endingFault), (context) => {
    context.var.world.speech.endingFaults.push(context.req.valid('json'));
    return context.json({});
  })

  .post('/next-room-answer', jsonBody(z.strictObject({ type: roomFault })), (context) => {
    // Unlike the other lists, this one holds the bare type and not the whole body.
    context.var.world.speech.roomFaults.push(context.req.valid('json').type);
    return context.json({});
  });
