import type { MeetingParticipant } from '../../foundation/records/meeting';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { GuestSettings } from './guestSettings';
import type { SharedRecording } from './SharedRecording';

/** What went wrong, until it is put right. Where there is a text, it is shown as it stands. */
export type GuestProblem =
  | { type: 'load' | 'join'; text: string }
  | { type: 'name_missing' | 'waiting_room' };

/** What the guest sees. Without a record there is nothing to join. */
export type GuestStage =
  | 'loading'
  | 'unavailable'
  | 'not_joined'
  | 'waiting'
  | 'rejected'
  | 'accepted';

/** All that the guest's screens draw, but for clock, settings' effects on a row, and translations. */
export type GuestSnapshot = {
  stage: GuestStage;
  /** Null only while "loading" or "unavailable". */
  recording: SharedRecording | null;
  problem: GuestProblem | null;
  isJoining: boolean;

  isEnded: boolean;
  /** Let in, and the meeting goes on. */
  isFollowing: boolean;
  /** The header shows it as live. */
  showsLive: boolean;
  isWaitingForOwner: boolean;
  /** The line to the meeting stands. */
  isConnected: boolean;
  hostNotice: 'paused' | 'resumed' | null;

  /** What was said, oldest first. A row that did not change stays the same object. */
  rows: readonly TranscriptSegment[];
  /** What is being said now; it stands after all rows. */
  partial: TranscriptSegment | null;
  participants: readonly MeetingParticipant[];
  /** Markdown, in the guest's language when there is one; empty for none. */
  summary: string;
  settings: GuestSettings;
};
