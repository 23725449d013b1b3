import { derive } from '../../foundation/stores/Store';
import { isRecordingErrorText } from '../../meeting_capture/serverMessage';
import type { LiveSession } from '../../meeting_capture/useLiveRecording';
import type { LiveSource } from '../desk/LiveSource';

/** The user's own session as the place where a meeting's words come in. */
export const ownLiveSource = (session: LiveSession): LiveSource =>
  Object.assign(
    derive([session], (heard) => ({
      ...heard,
      // What is wrong with a microphone has a code. A sentence is the server's, or about the line.
      isConnectionError: heard.error !== null && !isRecordingErrorText(heard.error),
    })),
    { levels: session.levels, sendRoomCommand: session.sendRoomCommand },
  );
