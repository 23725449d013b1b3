/*
 * Takes an uploaded audio file with its form fields and adds a meeting for it to a project the
 * sender belongs to. The answer with the new id goes out at once, while readFile moves the meeting
 * on to 'transcribing' and 'done' later.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { formBody, signedIn, type SignedInEnv, trimmedText } from '../contract.ts';
import { roleIn } from '../project/access.ts';
import { language, sttContext } from '../speech/clientMessages.ts';
import { json } from '../speech/connectionQuery.ts';
import { addMeeting } from '../speech/receiveOwner.ts';
import { readFile } from './fileWork.ts';

const upload = z.strictObject({
  project_id: z.string(),
  name: trimmedText,
  speech_languages: json(z.array(language)),
  stt_context: json(sttContext.unwrap()).optional(),
  audio: z.file().min(1),
});

/** Where the speech server takes an audio file and makes a meeting of it. */
export const fileMeetings = new Hono<SignedInEnv>()
  .use(signedIn)
  .post('/', formBody(upload), (context) => {
    const { world, me } = context.var;
    const fields = context.req.valid('form');
    const project = world.projects.find(({ id }) => id === fields.project_id);
    if (!project || !roleIn(project, me))
      return context.json({ detail: 'You are not a member of this project.' }, 403);
    // The status and source mode make isFileInWork true, without which the later steps of readFile
    // would leave the meeting as it is.
    const meeting = Object.assign(addMeeting(world, project, fields.name, me), {
      status: 'processing_audio',
      audio_source_mode: 'file_upload',
      live_provider: null,
      speech_languages: fields.speech_languages,
      stt_context: fields.stt_context ?? null,
    });
    readFile(world, meeting);
    return context.json({ id: meeting.id }, 201);
  });
