import type { ActiveMeetingSummary } from '../../foundation/meeting/activeMeeting';
import type { Recording } from '../../foundation/records/recording';

/** What a meeting's screen asks of the page or host that shows it. */
export type MeetingDeskHandlers = {
  /** Called when the user wants to go back to where the meeting is listed. */
  onLeave?: (listHref: string) => void;
  /** Called when the user has read that the meeting was deleted. */
  onDeleted?: (listHref: string) => void;
  onStateChange?: (summary: ActiveMeetingSummary) => void;
  /** Called when the live meeting has ended. */
  onComplete?: (recordingId: string) => void;
  /** Called when a finished meeting in a page is resumed: the host takes over this record. */
  onResume?: (recording: Recording) => void;
};
