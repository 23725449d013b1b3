import type { UserAccount } from '../src/foundation/records/account.ts';
import type { ActivityDetails, ActivityEvent } from '../src/foundation/records/activity.ts';
import type { Contribution, ContributionComment } from '../src/foundation/records/contribution.ts';
import type {
  MobileNotificationPreferences,
  Project,
  ProjectMember,
  ProjectPartner,
} from '../src/foundation/records/project.ts';
import type {
  MeetingDocument,
  MeetingNote,
  MeetingParticipant,
} from '../src/foundation/records/meeting.ts';
import type { ProjectDocument } from '../src/foundation/records/projectDocument.ts';
import type { ProjectSummary } from '../src/foundation/records/projectSummary.ts';
import type { Recording } from '../src/foundation/records/recording.ts';
import type { TranscriptSegment } from '../src/foundation/records/transcript.ts';
import type { StoredDesign } from './presentations/designs/StoredDesign.ts';
import type { StoredDeck } from './presentations/StoredDeck.ts';

export type Person = UserAccount & {
  /** A "pending" account waits for an administrator; a "deleted" one can be restored by one. */
  standing: 'active' | 'pending' | 'deleted';
  mustChangePassword: boolean;
};

/** A meeting as its project lists it. */
export type Meeting = Recording & { ended_at: string | null; duration_seconds: number | null };

/** What a note's reader may do with it is worked out for each of them. */
export type StoredNote = Omit<MeetingNote, 'can_edit' | 'can_delete'>;

/** What is kept with a meeting, apart from its record. */
export type MeetingContents = {
  /** By rising sequence. */
  segments: (TranscriptSegment & { id: string })[];
  notes: StoredNote[];
  documents: MeetingDocument[];
  participants: MeetingParticipant[];
};

export type HistoryEntry = ActivityEvent & {
  id: string;
  created_at: string;
  data: ActivityDetails;
};

/** Bytes with what the assistant can read in them. */
export type StoredFile = {
  name: string;
  mime: string;
  bytes: Uint8Array<ArrayBuffer>;
  text: string;
};

/** A document as it will be once its work is done. */
export type StoredDocument = Omit<ProjectDocument, 'size' | 'mime' | 'ext' | 'chunk_count'> & {
  file: StoredFile;
  /** When the server took it up, by the work clock; null once its state is final. */
  work: { since: number; isRead: boolean } | null;
};

export type StoredAttachment = {
  id: string;
  file: StoredFile;
  added_to_project_document_id: string | null;
};

export type StoredContribution = Omit<Contribution, 'comment_count' | 'attachment_count'> & {
  /** The oldest first. */
  comments: ContributionComment[];
  attachments: StoredAttachment[];
};

/** A project's own record, and what is kept with it but never sent along. */
export type StoredProject = Project & {
  members: ProjectMember[];
  client_contacts: ProjectPartner[];
} & ProjectHoldings;

/** All lists begin with the latest. */
export type ProjectHoldings = {
  meetings: Meeting[];
  /** By meeting id: what was decided there. */
  decisions: Record<string, string>;
  documents: StoredDocument[];
  contributions: StoredContribution[];
  summaries: ProjectSummary[];
  decks: StoredDeck[];
  designs: StoredDesign[];
  history: HistoryEntry[];
  /** By person id: what their phone keeps quiet about. */
  mutes: Record<string, MobileNotificationPreferences>;
};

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
  /** In ms, as `Date.now` counts. */
  expiresAt: number;
  /** Of the device that scanned the code; empty until then. */
  device: string;
  ipAddress: string;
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
