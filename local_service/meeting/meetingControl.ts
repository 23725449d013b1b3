/*
 * Lets a test change meetings from outside: add a finished one of a chosen length, have a summary
 * skipped, or set fields of a stored meeting. The two fixed paths are registered before '/:id', as
 * they would otherwise be taken for ids. Changes go straight to the shared world that the
 * visitors' routes read.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, type ServiceEnv } from '../contract.ts';
import { sampleEmail } from '../seed/people.ts';
import { plantMeetings, writeDown } from '../seed/meetings/plantMeeting.ts';
import { yardWalk } from '../seed/meetings/yardWalk.ts';
import { findPersonByEmail } from '../world.ts';
import { contentsOf, emptyContents } from './contents.ts';
import { finishFile, isFileInWork } from './fileWork.ts';

/**
 * Each field may be left out, but an unknown one is refused, so what passes can be assigned to the
 * meeting as it is.
 */
const meetingChange = z
  .strictObject({
    status: z.enum([
      'pending',
      'uploading',
      'processing_audio',
      'diarizing',
      'transcribing',
      'merging',
      'optimizing',
      'generating',
      'done',
      'error',
    ]),
    name: z.string(),
    created_by: z.string(),
    ended_at: z.string().nullable(),
    duration_seconds: z.number().nullable(),
    error_code: z.int().nullable(),
    auto_finalized_reason: z.string(),
    live_provider: z.string().nullable(),
    live_operator_id: z.string().nullable(),
    live_owner_connected: z.boolean().nullable(),
    audio_source_mode: z.enum(['input_only', 'input_plus_shared', 'file_upload']),
    meeting_summary: z.string().nullable(),
    speaker_labels: z.record(z.string(), z.string()),
  })
  .partial();

export type MeetingChange = z.infer<typeof meetingChange>;

/** What happens to meetings while the user under test looks on. */
export const meetingControl = new Hono<ServiceEnv>()
  .post(
    '/finished',
    jsonBody(z.strictObject({ segments: z.int().nonnegative().max(50_000) })),
    (context) => {
      const { world } = context.var;
      const project = world.projects.find(({ id }) => id === 'harbour-logistics');
      const owner = findPersonByEmail(world, sampleEmail);
      if (!project || !owner) return context.json({ detail: 'project_not_found' }, 404);
      const { segments: count } = context.req.valid('json');
      const lines = yardWalk(count);
      const name = `Walk of ${count} sentences`;
      const seed = { id: randomUUID(), name, by: owner.id, day: 1, lines };
      const [meeting] = plantMeetings([seed], project.id);
      project.meetings.unshift(meeting!); // one for each seed
      const segments = writeDown(meeting!, lines);
      // Stored now so that contentsOf finds these segments and doesn't plant its own on first use.
      world.meetingContents.set(seed.id, { ...emptyContents(), segments });
      return context.json(meeting);
    },
  )

  .post('/skip-summary', (context) => {
    context.var.world.summariesToSkip += 1;
    return context.json({});
  })

  .post('/:id', jsonBody(meetingChange), (context) => {
    const { world } = context.var;
    const meeting = world.projects
      .flatMap(({ meetings }) => meetings)
      .find(({ id }) => id === context.req.param('id'));
    if (!meeting) return context.json({ detail: 'meeting_not_found' }, 404);
    const change = context.req.valid('json');
    // Has to come before the assignment below, after which isFileInWork would be false. contentsOf
    // makes sure there are contents for finishFile to write into; waits of readFile that are still
    // running later find the meeting done and do nothing.
    if (change.status === 'done' && isFileInWork(meeting)) {
      contentsOf(world, meeting);
      finishFile(world, meeting);
    }
    const isEnding = change.status === 'done' || change.status === 'error';
    if (isEnding) world.speech.meetings.get(meeting.id)?.end(change);
    // Assigned last, so sent values win over those of finishFile: with duration_seconds 5 the
    // meeting lasts 5, whatever its lines say.
    Object.assign(meeting, change);
    return context.json({});
  });
