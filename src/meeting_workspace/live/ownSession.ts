import { derive, type Readable } from '../../foundation/stores/Store';
import { isRecordingErrorText } from '../../meeting_capture/serverMessage';
import type { LiveSession } from '../../meeting_capture/useLiveRecording';
import type { LiveState } from '../desk/LiveSource';

/** What the user's own session tells of its meeting. */
export const ownLiveState = (session: LiveSession): Readable<LiveState> =>
  derive([session], (heard) => ({
    ...heard,
    // What is wrong with a microphone has a code. A sentence is the server's, or about the line.
    isConnectionError: heard.error !== null && !isRecordingErrorText(heard.error),
  }));
