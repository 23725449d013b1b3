export type ActivityKey =
  | 'project_created'
  | 'project_deleted'
  | 'project_member_added_self'
  | 'project_member_added_team'
  | 'project_member_added'
  | 'project_member_removed'
  | 'project_member_updated'
  | 'project_settings_updated'
  | 'project_notification_settings_updated'
  | 'project_document_uploaded'
  | 'project_document_description_updated'
  | 'project_document_deleted'
  | 'project_meeting_started'
  | 'recording_deleted'
  | 'recording_restored'
  | 'project_summary_created'
  | 'project_design_created'
  | 'project_schedule_created'
  | 'project_issue_assigned'
  | 'project_issue_mention'
  | 'project_issue_commented'
  | 'project_schedule_assigned'
  | 'project_schedule_handoff'
  | 'project_schedule_mention'
  | 'project_contribution_created'
  | 'project_contribution_commented'
  | 'project_contribution_approved'
  | 'project_contribution_rejected'
  | 'project_contribution_closed'
  | 'project_contribution_open';

/** A member as an activity names them; the old and new values tell of a change. */
export type ActivityMember = {
  name?: string | null;
  role?: string | null;
  old_role?: string | null;
  new_role?: string | null;
  old_skill_tags?: string[] | null;
  new_skill_tags?: string[] | null;
};

/** The details of an activity; each key has its own. */
export type ActivityDetails = {
  project_id?: string | null;
  project_name?: string | null;
  actor_name?: string | null;
  members?: ActivityMember[] | null;
  document_name?: string | null;
  old_description?: string | null;
  new_description?: string | null;
  recording_name?: string | null;
  recording_id?: string | null;
  summary_title?: string | null;
  design_title?: string | null;
  schedule_title?: string | null;
  issue_number?: number | string | null;
  issue_title?: string | null;
  issue_id?: string | null;
  task_title?: string | null;
  task_id?: string | null;
  contribution_title?: string | null;
  comment_body?: string | null;
  entity_id?: string | null;
};

/** Something that happened in a project. Servers newer than this client send keys it does not know. */
export type ActivityEvent = {
  id?: string;
  /** An `ActivityKey`; history entries carry it here, notifications under `type`. */
  key?: string | null;
  type?: string | null;
  entity_type?: string | null;
  entity_id?: string | null;
  project_id?: string | null;
  project_name?: string | null;
  actor_id?: string | null;
  actor_name?: string | null;
  /** The server's own texts, for keys that the client does not know. */
  title?: string | null;
  body?: string | null;
  created_at?: string | null;
  data?: ActivityDetails | null;
};

export type NotificationItem = ActivityEvent & {
  id: string;
  read: boolean;
  actor_avatar_url?: string | null;
};
