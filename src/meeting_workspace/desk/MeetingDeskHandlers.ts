import type { ActiveMeetingSummary } from '../../foundation/meeting/activeMeeting';
import type { Recording } from '../../foundation/records/recording';

/** What a meeting's screen asks of the page or host that shows it. */
export type MeetingDeskHandlers = {
  /** The user wants to go back to where the meeting is listed. */
  onLeave?: (listHref: string) => void;
  /** The user has read that the meeting was deleted. */
  onDeleted?: (listHref: string) => void;
  onStateChange?: (summary: ActiveMeetingSummary) => void;
  /** The live meeting has ended. */
  onComplete?: (recordingId: string) => void;
  /**
   * The user resumes a finished meeting shown in a page: the host takes it over with this record.
   */
  onResume?: (recording: Recording) => void;
};
