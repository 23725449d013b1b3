/*
 * Builds the full record of a meeting for an answer in three layers. The defaults come first, the
 * meeting's own fields replace them, and the project's name and the segment count are set last, so
 * they hold whatever the meeting carries.
 */
import type { Recording } from '../../src/foundation/records/recording.ts';
import type { MeetingEnv } from './access.ts';

/**
 * A default counts only where the meeting lacks the key: a key present with null or undefined
 * still replaces it.
 */
const unset = {
  updated_at: null,
  model_name: 'Soniox',
  live_operator_id: null,
  audio_input_device_id: null,
  audio_input_device_label: null,
  speech_languages: ['en', 'ja', 'vi'],
  enable_translation: false,
  translation_mode: 'one_way',
  translation_language: null,
  translation_language_a: null,
  translation_language_b: null,
  summary_language: 'ui',
  soniox_max_endpoint_delay_ms: null,
  soniox_endpoint_sensitivity: null,
  soniox_endpoint_latency_adjustment_level: null,
  stt_context: null,
  auto_summary_enabled: true,
  meeting_summary: null,
  meeting_summary_language: null,
  meeting_summary_cursor_sequence: null,
  last_summary_at: null,
  auto_finalized_reason: null,
  error_code: null,
  error_message: null,
  speaker_labels: {},
  share_enabled: false,
  share_token: null,
} satisfies Partial<Recording>;

/** A meeting with all its fields; lists send only some. */
export const meetingRecord = ({
  project,
  meeting,
  contents,
}: Pick<MeetingEnv['Variables'], 'project' | 'meeting' | 'contents'>): Recording => ({
  ...unset,
  ...meeting,
  project_name: project.name,
  transcript_count: contents.segments.length,
});
