import type { ActivityDetails, ActivityKey } from '../../../src/foundation/records/activity.ts';
import type { ContributionStatus } from '../../../src/foundation/records/contribution.ts';
import type { ProjectPartner } from '../../../src/foundation/records/project.ts';
import type { MeetingSeed } from '../meetings/MeetingSeed.ts';

export type DocumentSeed = {
  name: string;
  description?: string;
  by: string;
  /** Days since it was uploaded. */
  day: number;
  text: string;
  /** Where the assistant stands with it, unless it is ready. */
  state?: 'unreadable' | 'basic_search' | 'not_indexed' | 'queued' | 'reading';
};

export type ContributionSeed = {
  title: string;
  body: string;
  by: string;
  day: number;
  status: ContributionStatus;
  comments?: [by: string, day: number, body: string][];
  /** Without a text, it is the project's document of that name, or a picture. */
  files?: [name: string, text?: string][];
};

export type SummarySeed = { title: string; by: string; day: number; text: string };

export type EventSeed = {
  day: number;
  by: string | null;
  data?: ActivityDetails;
} & ({ key: ActivityKey } | { key: string; title: string; body: string });

/** What one project holds besides its meetings. All lists begin with the latest. */
export type HoldingsSeed = {
  documents: DocumentSeed[];
  contributions: ContributionSeed[];
  summaries: SummarySeed[];
  partners: Omit<ProjectPartner, 'id' | 'updated_at'>[];
  /** Those with a story of their own, besides the usual ones. */
  meetings?: MeetingSeed[];
  /** What the latest usual meetings decided, one by one. */
  decisions: string[];
  /** What happened besides uploads, contributions and summaries. */
  events: EventSeed[];
};
