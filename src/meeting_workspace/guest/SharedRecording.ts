import type { MeetingParticipant } from '../../foundation/records/meeting';
import type { Recording } from '../../foundation/records/recording';

/** A shared meeting as a guest gets it. Its duration was true when the record came. */
export type SharedRecording = Pick<
  Recording,
  | 'name'
  | 'status'
  | 'audio_source_mode'
  | 'live_provider'
  | 'live_owner_connected'
  | 'duration_seconds'
  | 'project_name'
  | 'meeting_summary'
  | 'meeting_summary_language'
  | 'last_summary_at'
  | 'error_code'
  | 'error_message'
  | 'auto_finalized_reason'
> & {
  recording_id: string;
  project_id?: string | null;
  /** The guest's own request to join; absent before there is one. */
  participant?: MeetingParticipant | null;
};
