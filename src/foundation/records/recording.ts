export type RecordingStatus =
  | 'pending'
  | 'uploading'
  | 'processing_audio'
  | 'diarizing'
  | 'transcribing'
  | 'merging'
  | 'optimizing'
  | 'generating'
  | 'done'
  | 'error';

/** A meeting, live or made from an uploaded file. Lists send some of the fields only. */
export type Recording = {
  id: string;
  project_id: string;
  name: string;
  /** A live meeting is running while "pending" or "uploading". */
  status: RecordingStatus;
  created_by: string;
  created_at: string;
  updated_at?: string | null;
  ended_at?: string | null;
  duration_seconds?: number | null;
  live_provider?: string | null;
  model_name?: string | null;
};
