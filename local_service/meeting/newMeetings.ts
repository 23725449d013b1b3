/*
 * Creates meetings from two kinds of request, plain JSON and a form that brings documents, and
 * answers with the new meeting's record. The form schema first turns its texts back into the types
 * the JSON schema works with, then splits the documents off, so both routes can end in the same
 * create function. That function checks the person's role in the project, has the meeting added,
 * lays the remaining fields over it and lists its documents in the contents.
 */
import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { formBody, jsonBody, type SignedInEnv, trimmedText } from '../contract.ts';
import { roleIn } from '../project/access.ts';
import { language, sttContext } from '../speech/clientMessages.ts';
import { json, number } from '../speech/connectionQuery.ts';
import { addMeeting } from '../speech/receiveOwner.ts';
import { settings } from './captureSettings.ts';
import { contentsOf } from './contents.ts';
import { meetingRecord } from './meetingRecord.ts';

/**
 * Further keys may come along here, whereas the strict meeting schema below turns down a key it
 * doesn't know.
 */
const metadata = z.looseObject({ type: z.enum(['web', 'android_app', 'ios_app']) });

const newMeeting = z.strictObject({
  project_id: z.string(),
  client_metadata: metadata,
  name: trimmedText,
  model_name: z.literal('Soniox'),
  live_provider: z.literal('soniox'),
  stt_context: sttContext,
  audio_input_device_id: z.string().min(1).optional(),
  ...settings,
});

/** One part of a form arrives as itself, several of a name as a list. */
const parts = <Schema extends z.ZodType>(schema: Schema) =>
  z.union([schema.transform((part) => [part]), z.array(schema)]);

/**
 * A form has no null, so a field that is left out becomes null here and a given text becomes a
 * number. The pipe then hands that value to the same setting schema that the JSON route uses, so
 * its limits are written down once.
 */
const tuning = number.transform((text) => (text === undefined ? null : Number(text)));

/** The same as a form, and never without a document. */
const newMeetingWithDocuments = newMeeting
  .extend({
    client_metadata: json(metadata),
    stt_context: json(sttContext.unwrap())
      .optional()
      .transform((given) => given ?? null),
    speech_languages: parts(language),
    enable_translation: z.enum(['true', 'false']).transform((text) => text === 'true'),
    soniox_max_endpoint_delay_ms: tuning.pipe(settings.soniox_max_endpoint_delay_ms),
    soniox_endpoint_sensitivity: tuning.pipe(settings.soniox_endpoint_sensitivity),
    soniox_endpoint_latency_adjustment_level: tuning.pipe(
      settings.soniox_endpoint_latency_adjustment_level,
    ),
    meeting_text_documents: json(
      z.array(z.strictObject({ name: trimmedText, content: trimmedText })),
    ),
    source_project_document_ids: parts(z.string().min(1)).default([]),
    document_files: parts(z.file()).default([]),
  })
  .transform(
    ({
      meeting_text_documents: texts,
      source_project_document_ids: sourceIds,
      document_files: files,
      ...meeting
    }) => ({ meeting, documents: { texts, sourceIds, files } }),
  )
  .refine(
    ({ documents }) => Object.values(documents).some((list) => list.length > 0),
    'Expected a document',
  );

/** Live meetings that wait to be recorded. */
export const newMeetings = new Hono<SignedInEnv>()
  .post('/', jsonBody(newMeeting), (context) => create(context, context.req.valid('json')))

  .post('/with-documents', formBody(newMeetingWithDocuments), (context) => {
    const { meeting, documents } = context.req.valid('form');
    return create(context, meeting, documents);
  });

type Documents = z.infer<typeof newMeetingWithDocuments>['documents'];

/**
 * The client metadata is picked out so that it doesn't end up on the meeting with the other
 * fields. The JSON route passes no documents, and the three empty lists then add nothing below.
 */
function create(
  context: Context<SignedInEnv>,
  { project_id: projectId, client_metadata: _client, name, ...fields }: z.infer<typeof newMeeting>,
  { texts, sourceIds, files }: Documents = { texts: [], sourceIds: [], files: [] },
) {
  const { world, me } = context.var;
  const project = world.projects.find(({ id }) => id === projectId);
  // An unknown project and one in which the person has no role get the same answer.
  if (!project || !roleIn(project, me))
    return context.json({ detail: 'You are not a member of this project.' }, 403);
  // Object.assign returns the object that addMeeting gave back, so the settings are set on that
  // object and not on a copy.
  const meeting = Object.assign(addMeeting(world, project, name, me), fields);
  const contents = contentsOf(world, meeting);
  // One that was deleted in the meantime is left out.
  const sources = project.documents.filter(({ id }) => sourceIds.includes(id));
  // Takes over nothing but the name and gives the entry an id of its own, which is the id that the
  // meeting's document routes work with.
  const kept = (source: string) => (document: { name: string }) => ({
    id: randomUUID(),
    name: document.name,
    source_type: source,
    ai_summarized: false,
  });
  contents.documents.push(
    ...sources.map(kept('project_document')),
    ...[...files, ...texts].map(kept('attachment')),
  );
  return context.json(meetingRecord({ project, meeting, contents }), 201);
}
