import type { ChatTurn } from '../../foundation/records/chat';
import type { Recording } from '../../foundation/records/recording';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { Readable, Store } from '../../foundation/stores/Store';
import type { MeetingDeletion } from '../actions/MeetingDeletion';
import type { MeetingExports } from '../actions/MeetingExports';
import type { MeetingShare } from '../actions/MeetingShare';
import type { MeetingTitle } from '../actions/MeetingTitle';
import type { MeetingDocuments } from '../room/MeetingDocuments';
import type { MeetingNotes } from '../room/MeetingNotes';
import type { MeetingPeople } from '../room/MeetingPeople';
import type { MeetingSpeakers } from '../room/MeetingSpeakers';
import type { ImportantMarks } from '../transcript/ImportantMarks';
import type { NotePlacement } from '../transcript/notePlacement';
import type { Transcript } from '../transcript/Transcript';
import type { LiveSource } from './LiveSource';
import type { MeetingFacts } from './meetingFacts';
import type { MeetingProblems } from './problems';

/** The sections of a meeting on a phone; the desktop shows them as panels, and documents besides. */
export type MeetingTab =
  | 'transcript'
  | 'summary'
  | 'chat'
  | 'notes'
  | 'info'
  | 'important'
  | 'participants'
  | 'speakers';

/**
 * One shown meeting, without React: everything that its screen holds and does. Each panel subscribes
 * to the store that it shows, with `useStore(desk.…)`. Nothing here knows whether the screen is a
 * phone's or a desktop's, so all of it survives a change between them.
 */
export type MeetingDesk = {
  recordingId: string;
  /** Null until it has come. */
  recording: Readable<Recording | null>;
  /** Until the first load has settled. */
  isLoading: Readable<boolean>;
  facts: Readable<MeetingFacts>;
  problems: Readable<MeetingProblems>;
  /** Seconds of meeting, as every clock on the screen shows them. */
  elapsedSeconds: Readable<number>;
  live: LiveSource;
  /** The phone's open section. */
  tab: Store<MeetingTab>;

  transcript: Transcript;
  /** Stored and live rows, oldest first. `is_important` counts the stars that are not stored yet. */
  timeline: Readable<readonly TranscriptSegment[]>;
  /** What search and speaker filter leave of it. */
  visibleRows: Readable<readonly TranscriptSegment[]>;
  /** Changes whenever the newest visible row does. */
  lastRowSignature: Readable<string>;
  notePlacement: Readable<NotePlacement>;
  marks: ImportantMarks;
  importantRows: Readable<readonly TranscriptSegment[]>;

  speakers: MeetingSpeakers;
  notes: MeetingNotes;
  people: MeetingPeople;
  documents: MeetingDocuments;

  title: MeetingTitle;
  deletion: MeetingDeletion;
  share: MeetingShare;
  exports: MeetingExports;

  reloadMeetingDetail: () => Promise<void>;
  /** The body of the server's answer, for the chat to check. */
  sendMeetingChat: (message: string, history: readonly ChatTurn[]) => Promise<unknown>;
  /** Back to where the meeting is listed, or out of sight when it goes on elsewhere. */
  leaveWorkspace: () => void;
  dispose: () => void;
};
