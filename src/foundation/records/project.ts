import type { MeetingContext } from './meetingSettings';

export type ProjectRole = 'owner' | 'admin' | 'member';

export type ProjectMember = {
  user_id: string;
  role: ProjectRole;
  name?: string;
  avatar_url?: string | null;
  skill_tags?: string[];
  /** Set by the server; never sent. */
  added_at?: string;
};

/** Somebody of the customer's who works on the project. */
export type ProjectPartner = {
  id: string;
  name: string;
  email?: string | null;
  title?: string | null;
  phone?: string | null;
  note?: string | null;
  updated_at?: string | null;
};

/** The project's chat: offered unless `enabled` is false; an empty text means the chat's own. */
export type ChatbotSetting = {
  enabled?: boolean | null;
  title?: string | null;
  /** The line under the title. */
  dect?: string | null;
  /** The greeting. */
  default_msg?: string | null;
};

/** Whether one kind of activity is told to the members; on unless `value` is false. */
export type NotifyEntry = { key: string; value?: boolean | null };

/** A project. Lists send some of the fields only; what a list adds stands at the end. */
export type Project = {
  id: string;
  name: string;
  description?: string | null;
  /** A `ProjectStatus`; older records may hold other words or nothing. */
  status?: string | null;
  /** A `ProjectCategory`; older records may hold other words or nothing. */
  workspace_category?: string | null;
  /** Its first ten characters are the day. */
  deadline_at?: string | null;
  created_at: string;
  updated_at?: string | null;
  owner_id: string;
  avatar_url?: string | null;
  /** Set for a subproject. */
  parent_project_id?: string | null;
  members?: ProjectMember[];
  client_contacts?: ProjectPartner[];
  notify_config?: NotifyEntry[] | null;
  chatbot_setting?: ChatbotSetting | null;
  meeting_context?: MeetingContext | null;
  current_user_role?: ProjectRole | null;
  current_user_can_manage_members?: boolean;

  has_active_meeting?: boolean;
  subproject_count?: number;
  last_meeting_time?: string | null;
  meeting_count?: number;
};

/** What a member has muted for themselves in one project. Sent back whole, unknown fields too. */
export type MobileNotificationPreferences = {
  meetings_muted?: boolean;
  schedule_muted?: boolean;
};
