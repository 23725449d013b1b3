/*
 * Describes the two reports that a client sends about its sound capture, and the log that keeps
 * them for one meeting. The schemas check the request bodies in captureReports.ts, and CaptureLog
 * takes its session type from the same schema, so the two can't drift apart. The objects are
 * strict: a field that isn't listed here makes the whole report fail.
 */
import { z } from 'zod';

/**
 * An empty string fails even where the field is optional, so a client has to leave out a value
 * that it doesn't know.
 */
const filled = z.string().min(1);
const flag = z.boolean().optional();

const clientMetadata = z.strictObject({
  type: z.enum(['web', 'android_app', 'ios_app']),
  platform: filled.optional(),
  user_agent: filled.optional(),
  model: filled.optional(),
  manufacturer: filled.optional(),
  os_name: filled.optional(),
  os_version: filled.optional(),
  webview_version: filled.optional(),
  app_version: filled.optional(),
  app_build: filled.optional(),
  frontend_version: filled,
  is_virtual: flag,
});

const audioInput = z.strictObject({
  device_id: filled.optional(),
  device_label: filled.optional(),
  device_type_hint: z.enum(['bluetooth', 'usb', 'virtual', 'builtin', 'unknown']),
  sample_rate: z.number().optional(),
  sample_size: z.number().optional(),
  channel_count: z.number().optional(),
  latency: z.number().optional(),
  echo_cancellation: flag,
  noise_suppression: flag,
  auto_gain_control: flag,
  track_state: z.enum(['live', 'ended']).optional(),
  muted: flag,
  enabled: flag,
  audio_context_state: filled.optional(),
  audio_context_sample_rate: z.number().optional(),
  audio_frames_processed: z.int().optional(),
  tts_context_state: filled.optional(),
  audio_session_type: filled.optional(),
});

/**
 * live_session_id may be null but may not be missing, while result, error_code and disconnect may
 * be left out.
 */
export const sessionReport = z.strictObject({
  attempt_id: filled,
  resumed: z.boolean(),
  client: clientMetadata,
  audio: audioInput.optional(),
  live_session_id: z
    .string()
    .regex(/^[0-9a-f]{32}$/)
    .nullable(),
  result: z.enum(['started', 'disconnected', 'error']).optional(),
  error_code: z.int().optional(),
  disconnect: z
    .strictObject({
      close_code: z.int(),
      was_clean: z.boolean(),
      visibility: z.enum(['visible', 'hidden']),
      online: z.boolean(),
      buffered_bytes: z.int().nonnegative(),
    })
    .optional(),
});

/**
 * A step such as "2031_04_09 08:15:00 - x" passes; without a character after the dash it fails.
 * The pattern has no end anchor, so the text after that is free up to the length limit. An empty
 * batch fails, and so does one of 21 steps.
 */
export const traceBatch = z.strictObject({
  steps: z
    .array(
      z
        .string()
        .max(4096)
        .regex(/^\d{4}_\d\d_\d\d \d\d:\d\d:\d\d - ./),
    )
    .min(1)
    .max(20),
  error_stack: z.string().max(16_384).optional(),
});

/** What the server knows of one meeting's attempts to capture. */
export type CaptureLog = {
  sessions: z.infer<typeof sessionReport>[];
  steps: string[];
  errorStacks: string[];
};
