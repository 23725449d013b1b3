import type { UserAccount } from '../src/foundation/records/account.ts';
import type { Project, ProjectMember } from '../src/foundation/records/project.ts';

export type Person = UserAccount & {
  /** A "pending" account waits for an administrator; a "deleted" one can be restored by one. */
  standing: 'active' | 'pending' | 'deleted';
  mustChangePassword: boolean;
};

/** A meeting, as far as lists show it. */
export type Meeting = {
  id: string;
  project_id: string;
  name: string;
  /** A live meeting waits for its first words, and is "uploading" while it runs. */
  status: 'pending' | 'uploading' | 'done';
  created_by: string;
  created_at: string;
  ended_at: string | null;
  duration_seconds: number | null;
};

export type StoredProject = Project & { members: ProjectMember[]; meetings: Meeting[] };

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
