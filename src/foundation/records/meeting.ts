/** A note taken during a meeting, or written when it was over. */
export type MeetingNote = {
  id: string;
  content: string;
  /** Seconds from the start; null for one that belongs to no moment. */
  elapsed_seconds?: number | null;
  author_name?: string | null;
  created_by: string;
  created_at: string;
  can_edit?: boolean;
  can_delete?: boolean;
};

export type ParticipantStatus = 'pending' | 'accepted' | 'rejected';

/** Somebody in the room of a live meeting. */
export type MeetingParticipant = {
  id: string;
  display_name: string;
  avatar_url?: string | null;
  join_type: 'share_guest' | 'member';
  status: ParticipantStatus;
  user_id?: string | null;
  accepted_by?: string | null;
  /** The meeting's host. */
  is_creator?: boolean;
  connected?: boolean;
  /** Null means that they never connected. */
  last_seen_at?: string | null;
  created_at: string;
  updated_at?: string | null;
};

/** A document that a meeting draws on. */
export type MeetingDocument = {
  id: string;
  name: string;
  /** "project_document", or another word for a file attached to the meeting. */
  source_type: string;
  ai_summarized?: boolean;
};
