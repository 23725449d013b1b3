import type { UserAccount } from '../src/foundation/records/account.ts';
import type { ActivityDetails, ActivityEvent } from '../src/foundation/records/activity.ts';
import type { Project, ProjectMember } from '../src/foundation/records/project.ts';
import type { Recording } from '../src/foundation/records/recording.ts';

export type Person = UserAccount & {
  /** A "pending" account waits for an administrator; a "deleted" one can be restored by one. */
  standing: 'active' | 'pending' | 'deleted';
  mustChangePassword: boolean;
};

/** A meeting as its project lists it. A live one waits for its first words, and is "uploading" while it runs. */
export type Meeting = Recording & {
  ended_at: string | null;
  duration_seconds: number | null;
  audio_source_mode: 'input_only' | 'input_plus_shared' | 'file_upload';
  /** Null unless somebody has to be there for the meeting to go on. */
  live_owner_connected: boolean | null;
};

export type Partner = {
  id: string;
  name: string;
  email?: string;
  title?: string;
  phone?: string;
  note?: string;
  updated_at: string;
};

/** What a project's notifications can be about; each can be switched off. */
export const notifyKeys = [
  'member',
  'document',
  'meeting',
  'summary',
  'design',
  'schedule',
  'settings',
  'contribution',
  'project_delete',
] as const;

export type NotifyKey = (typeof notifyKeys)[number];

export type HistoryEntry = ActivityEvent & {
  id: string;
  created_at: string;
  data: ActivityDetails;
};

/** A project's own record, and what is kept with it but never sent along. */
export type StoredProject = Project & {
  members: ProjectMember[];
  client_contacts: Partner[];
  notify_config?: { key: string; value: boolean | null }[];
  chatbot_setting?: { enabled: boolean; title: string; dect: string; default_msg: string };
  meeting_context?: { topic: string | null; domain: string | null; note: string | null };
} & ProjectHoldings;

export type ProjectHoldings = {
  /** The latest first, as are the other lists. */
  meetings: Meeting[];
  history: HistoryEntry[];
  /** By person id: what their phone keeps quiet about. */
  mutes: Record<string, Mutes>;
};

export type Mutes = { meetings_muted: boolean; schedule_muted: boolean; [field: string]: unknown };

export type StoredNotification = {
  id: string;
  recipientId: string;
  /** The activity key; the client writes the text from it and `data`. */
  type: string;
  entity_type: string;
  entity_id: string;
  project_id: string;
  actor_id: string;
  created_at: string;
  data: Record<string, unknown>;
  read: boolean;
};

/** A phone that receives push messages for its person. */
export type PushDevice = { id: string; personId: string; token: string };

/** One sign-in code that a signed-in person shows, and the request of the device that scanned it. */
export type QrLogin = {
  token: string;
  person: Person;
  requestId: string;
  pollSecret: string;
  status: 'shown' | 'pending' | 'approved' | 'rejected' | 'expired';
};

/** One request as it arrived. Bodies and headers stay out: they hold passwords and tokens. */
export type JournalEntry = {
  method: string;
  path: string;
  query: Record<string, string>;
  status: number;
  email: string | null;
  breach: string | null;
};
