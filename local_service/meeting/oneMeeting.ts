/*
 * Answers for a single meeting: its record, deletion, name, speaker labels, plain text and
 * documents, with further topics handed to routers of their own. inMeeting stands before all of
 * these routes, and the handlers take the meeting, its project, its contents and the signed-in
 * person from the context's variables. Changes are made on those objects in place, and the record
 * in the answer is built from them afterwards.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, noQuery, query, trimmedText } from '../contract.ts';
import { deleteMeeting } from '../master/bin.ts';
import { report } from '../project/activity.ts';
import { serverTime } from '../serverTime.ts';
import { hostOnly, inMeeting, mayDelete, type MeetingEnv } from './access.ts';
import { captureSettings } from './captureSettings.ts';
import { chat } from './chat.ts';
import { meetingRecord } from './meetingRecord.ts';
import { notes } from './notes.ts';
import { participants } from './participants.ts';
import { share } from './share.ts';
import { summary } from './summary.ts';
import { transcript } from './transcript.ts';
import { transcriptText } from './transcriptText.ts';

/**
 * The keys are speakers as the segments carry them, the values are the names to show;
 * transcriptText looks them up that way.
 */
const speakerLabels = z.strictObject({ speaker_labels: z.record(trimmedText, trimmedText) });

export const oneMeeting = new Hono<MeetingEnv>()
  .use(inMeeting)
  .get('/', noQuery, (context) => context.json(meetingRecord(context.var)))

  .delete('/', (context) => {
    const { world, project, meeting, me } = context.var;
    // The right is checked before the state, so somebody who may not delete gets 403 whether or
    // not the meeting is running.
    if (!mayDelete(meeting, project, me))
      return context.json(
        { detail: 'Only the host and the project’s admins may delete this meeting.' },
        403,
      );
    // This holds for the host and the admins too. It is a 409 because the same request can succeed
    // once the meeting has ended.
    if (meeting.live_owner_connected)
      return context.json({ detail: 'This meeting is still running. End it first.' }, 409);
    // The report comes after the deletion and still reads the id and the name from the object in
    // hand.
    deleteMeeting(world, project, meeting);
    report(world, project, {
      actor: me,
      about: 'meeting',
      key: 'recording_deleted',
      entity_type: 'recording',
      entity_id: meeting.id,
      data: { recording_name: meeting.name },
    });
    return context.body(null, 204);
  })

  .patch('/name', hostOnly, jsonBody(z.strictObject({ name: trimmedText })), (context) => {
    // The body schema is strict, so the name is the one field that a request can lay over the
    // meeting here.
    Object.assign(context.var.meeting, context.req.valid('json'), { updated_at: serverTime() });
    return context.json(meetingRecord(context.var));
  })

  .patch('/speaker-labels', hostOnly, jsonBody(speakerLabels), (context) => {
    // The sent labels replace the old ones as a whole, so a label that isn't sent again is gone.
    Object.assign(context.var.meeting, context.req.valid('json'), { updated_at: serverTime() });
    return context.json(meetingRecord(context.var));
  })

  .get('/transcript-text', query(z.strictObject({ include_notes: z.literal('true') })), (context) =>
    context.json({ text: transcriptText(context.var) }),
  )

  .get('/documents', noQuery, (context) => context.json(context.var.contents.documents))

  .delete('/documents/:documentId', hostOnly, (context) => {
    const { documents } = context.var.contents;
    const place = documents.findIndex(({ id }) => id === context.req.param('documentId'));
    // Without this exit a missing document would lead to splice(-1, 1), which removes the last one
    // in the list.
    if (place < 0)
      return context.json({ detail: 'This document was deleted in the meantime.' }, 404);
    documents.splice(place, 1);
    return context.body(null, 204);
  })

  .route('/transcript-segments', transcript)
  .route('/notes', notes)
  .route('/participants', participants)
  .route('/summary', summary)
  .route('/share', share)
  .route('/chat', chat)
  .route('/', captureSettings);
