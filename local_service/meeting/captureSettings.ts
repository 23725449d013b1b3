import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { breach, jsonBody } from '../contract.ts';
import type { Meeting } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import { language, sttContext } from '../speech/clientMessages.ts';
import { hostOnly, type MeetingEnv } from './access.ts';
import { isHost } from './host.ts';
import { meetingRecord } from './meetingRecord.ts';

const filled = z.string().min(1);

/** How a meeting is heard and translated, as every request that sets it says so. */
export const settings = {
  audio_source_mode: z.enum(['input_only', 'input_plus_shared']),
  speech_languages: z.array(language).min(1),
  enable_translation: z.boolean(),
  translation_mode: z.enum(['one_way', 'two_way']),
  translation_language: language.nullable(),
  translation_language_a: language.nullable(),
  translation_language_b: language.nullable(),
  summary_language: language,
  soniox_max_endpoint_delay_ms: z.int().min(500).max(3000).nullable(),
  soniox_endpoint_sensitivity: z.number().min(-1).max(1).nullable(),
  soniox_endpoint_latency_adjustment_level: z.int().min(0).max(3).nullable(),
  audio_input_device_label: filled.optional(),
};

const change = z.union([
  z.strictObject({ auto_summary_enabled: z.boolean() }),
  z.strictObject({
    ...settings,
    /** Sent when the user has changed it. */
    stt_context: sttContext.optional(),
    audio_input_device_id: z.string().optional(),
  }),
]);

const microphoneFailure = z.strictObject({ error_code: z.int().min(530).max(533) });

/** How a meeting is heard, and what kept it from being heard. */
export const captureSettings = new Hono<MeetingEnv>()
  .patch('/audio-settings', jsonBody(change), (context) => {
    const { meeting, me } = context.var;
    const fields = context.req.valid('json');
    const isOver = meeting.status === 'done' || meeting.status === 'error';
    const isSwitch = 'auto_summary_enabled' in fields;
    if (meeting.audio_source_mode === 'file_upload')
      return breach(context, 'A meeting made from a file has no microphone');
    // Whoever takes up a finished meeting becomes its host.
    if (!isHost(meeting, me) && (isSwitch || !isOver))
      return context.json(
        { detail: 'Only the host of this meeting may change its settings.' },
        403,
      );
    const fault = !isSwitch && deviceFault(meeting, fields);
    if (fault) return breach(context, fault);
    return answerChanged(context, fields);
  })

  .patch('/client-error', hostOnly, jsonBody(microphoneFailure), (context) =>
    answerChanged(context, {
      ...context.req.valid('json'),
      status: 'error',
      ended_at: serverTime(),
    }),
  );

type SentSettings = { audio_input_device_id?: string | undefined; stt_context?: unknown };

/** The default device is an empty id while the meeting runs, and none when it starts or is resumed. */
function deviceFault(
  { status, live_owner_connected: isConnected }: Meeting,
  { audio_input_device_id: id, ...others }: SentSettings,
) {
  if (id === '' && status !== 'uploading') return 'Expected no "audio_input_device_id"';
  // A start on another device says nothing of the context.
  const isLive = isConnected && 'stt_context' in others;
  return id === undefined && isLive ? 'Expected an "audio_input_device_id"' : null;
}

function answerChanged(context: Context<MeetingEnv>, fields: Partial<Meeting>) {
  Object.assign(context.var.meeting, fields, { updated_at: serverTime() });
  return context.json(meetingRecord(context.var));
}
