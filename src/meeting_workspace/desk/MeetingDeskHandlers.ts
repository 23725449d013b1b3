import type { ActiveMeetingSummary } from '../../foundation/meeting/activeMeeting';
import type { Recording } from '../../foundation/records/recording';

/** What the meeting asks of whatever shows it. */
export type MeetingDeskHandlers = {
  /** The user wants to go back to where the meeting is listed. */
  onLeave?: (listHref: string) => void;
  /** The user has read that the meeting was deleted. */
  onDeleted?: (listHref: string) => void;
  onStateChange?: (summary: ActiveMeetingSummary) => void;
  /** The live meeting has ended. */
  onComplete?: (recordingId: string) => void;
  /** From a page, which can be left: the meeting is to go on elsewhere, with this record. */
  onResume?: (recording: Recording) => void;
};
