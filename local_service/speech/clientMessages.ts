/*
 * Defines the JSON messages that a client may send on a live socket, and the helpers that read
 * them. Incoming text goes through parseJson and then a schema, and reasonOf turns a failure into
 * one line for the journal. The owner's union includes the options of the follower's, so a message
 * added for followers is open to the owner too. The schemas check shape alone; who may do what is
 * decided later.
 */
import { z } from 'zod';

export const language = z.string().min(2);
const tuning = z.number().nullable().optional();
/**
 * The outer null is a legal value in "reconfigure"; connectionQuery unwraps it, so the opening
 * query doesn't accept null.
 */
export const sttContext = z
  .strictObject({
    general: z
      .array(z.strictObject({ key: z.enum(['topic', 'domain']), value: z.string() }))
      .min(1)
      .optional(),
    text: z.string().min(1).optional(),
  })
  .nullable();

/** What anybody in the room may say; some of it only the host. */
export const followerMessage = z.discriminatedUnion('type', [
  z.strictObject({ type: z.literal('ping') }),
  z.strictObject({ type: z.literal('auth_refresh'), token: z.string() }),
  z.strictObject({
    type: z.literal('note_create'),
    content: z.string().regex(/^\S([^]*\S)?$/, 'Expected a trimmed text'),
    elapsed_seconds: z.int().nonnegative(),
  }),
  z.strictObject({
    type: z.literal('participant_moderate'),
    participant_id: z.string(),
    action: z.enum(['accept', 'reject']),
  }),
  z.strictObject({
    type: z.literal('summary_updated'),
    text: z.string(),
    updated_at: z.string().nullable(),
    language: z.string(),
  }),
]);

/** Everything that the owner's client may say besides sound. */
export const clientMessage = z.discriminatedUnion('type', [
  z.strictObject({ type: z.literal('audio_stats'), frames: z.int(), bytes: z.int() }),
  z.strictObject({ type: z.literal('pause') }),
  z.strictObject({ type: z.literal('resume') }),
  z.strictObject({ type: z.literal('stop') }),
  z.strictObject({ type: z.literal('audio_source_changed'), generation: z.string().min(1) }),
  z.strictObject({
    type: z.literal('reconfigure'),
    translation_mode: z.enum(['one_way', 'two_way']),
    translation_language: language.nullable(),
    translation_language_a: language.nullable(),
    translation_language_b: language.nullable(),
    speech_languages: z.array(language),
    stt_context: sttContext.optional(),
    soniox_max_endpoint_delay_ms: tuning,
    soniox_endpoint_sensitivity: tuning,
    soniox_endpoint_latency_adjustment_level: tuning,
  }),
  z.strictObject({
    type: z.literal('tts_overlap'),
    segment_id: z.string().min(1),
    tts_context_state: z.string().nullable(),
    audio_session_type: z.string().nullable(),
  }),
  ...followerMessage.options,
]);

export type ClientMessage = z.infer<typeof clientMessage>;

/**
 * What remains of a follower's messages once "ping" and "auth_refresh" are answered;
 * receiveFollower hands these to the room.
 */
export type RoomCommand = Extract<
  ClientMessage,
  { type: 'note_create' | 'participant_moderate' | 'summary_updated' }
>;

/**
 * A wrong "type" reads "type: Invalid input". An issue with an empty path gives just its message,
 * and several issues are joined by semicolons.
 */
export const reasonOf = ({ issues }: z.ZodError) =>
  issues.map(({ path, message }) => [...path, message].join(': ')).join('; ');

/**
 * Never throws on bad text. Broken JSON and the text "null" both give null, which no message
 * schema accepts, so the caller has a single failure to handle.
 */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
