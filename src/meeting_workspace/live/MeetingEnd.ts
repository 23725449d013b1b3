import type { Store } from '../../foundation/stores/Store';

/** How a meeting ends: on purpose, with a note, or by silence. */
export type MeetingEnd = {
  /** Of the dialog in which the end is confirmed. */
  state: Store<'closed' | 'open' | 'ending'>;
  note: Store<string>;
  openEndMeetingDialog: () => void;
  closeEndMeetingDialog: () => void;
  confirmEndMeeting: () => Promise<void>;

  /** "Meeting paused": the server has ended the meeting because nothing was said. */
  pausedDialog: Store<'closed' | 'open' | 'resuming'>;
  continuePausedMeeting: () => Promise<void>;
  endPausedMeeting: () => void;
};
