import type { MeetingParticipant } from '../../foundation/records/meeting';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { GuestSettings } from './guestSettings';
import type { SharedRecording } from './SharedRecording';

/** What went wrong, until it is put right. A `text` is shown as it stands. */
export type GuestProblem =
  | { type: 'load' | 'join'; text: string }
  | { type: 'name_missing' | 'waiting_room' };

/** Which of the guest's screens is shown. */
export type GuestStage =
  | 'loading'
  | 'unavailable'
  | 'not_joined'
  | 'waiting'
  | 'rejected'
  | 'accepted';

/** All that the guest's screens draw, except the clock and the translations. */
export type GuestSnapshot = {
  stage: GuestStage;
  /** Null only while "loading" or "unavailable". */
  recording: SharedRecording | null;
  problem: GuestProblem | null;
  isJoining: boolean;

  isEnded: boolean;
  /** The guest was let in, and the meeting goes on. */
  isFollowing: boolean;
  /** Whether the header shows the meeting as live. */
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
  /** The summary as Markdown, in the guest's language when there is one; empty for none. */
  summary: string;
  settings: GuestSettings;
};
