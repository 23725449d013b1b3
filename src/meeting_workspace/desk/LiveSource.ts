import { isSessionLive, type RecordingSessionState } from '../../foundation/meeting/activeMeeting';
import { derive, type Readable } from '../../foundation/stores/Store';
import type { HostNotice } from '../../meeting_capture/HostRecording';
import type { LiveSegment } from '../../meeting_capture/liveSegment';
import type { LiveViewerFeed, ViewedMeeting } from '../../meeting_capture/createLiveViewerFeed';
import { isRecordingErrorText } from '../../meeting_capture/serverMessage';
import type { LiveSession } from '../../meeting_capture/useLiveRecording';
import type { RoomCommand } from '../room/RoomCommands';

export type LiveState = {
  /** The state of the user's own session; "idle" for those who only follow the meeting. */
  state: RecordingSessionState;
  /** What a followed meeting is doing; null while it can't be heard, absent for the user's own. */
  following?: 'recording' | 'paused' | null;
  /** What the host of the followed meeting has just done. */
  hostRecordingNotice?: HostNotice | null;
  /** The finished pieces, in the order in which they were said. */
  segments: readonly LiveSegment[];
  partialSegments: readonly LiveSegment[];
  elapsedSeconds: number;
  /** A sentence, or "RECORDING_ERROR:<code>". */
  error: string | null;
  /** Whether `error` is about the connection: advice about the microphone would then mislead. */
  isConnectionError: boolean;
  providerReconnecting: boolean;
  /** Whether the server has confirmed the end; if not, the meeting may still be open there. */
  isEndConfirmed?: boolean;
  /** True while the browser waits for a press anywhere on the page before it plays sound. */
  isAwaitingPress?: boolean;
};

/** Where the words of a running meeting come from: the user's own session, or somebody else's. */
export type LiveSource = Readable<LiveState> & {
  /** The microphone's loudness, which changes many times a second. */
  levels: Readable<readonly number[]>;
  /** Sends a command to everybody in the meeting's room. False when it could not be sent. */
  sendRoomCommand: (command: RoomCommand) => boolean;
};

export const liveSource = (session: LiveSession, feed: LiveViewerFeed): LiveSource => ({
  ...derive([ownLiveState(session), feed], joinLiveStates),
  levels: session.levels,
  sendRoomCommand: (command) => session.sendRoomCommand(command) || feed.sendRoomCommand(command),
});

const ownLiveState = (session: LiveSession): Readable<LiveState> =>
  derive([session], (heard) => ({
    ...heard,
    // Faults of the microphone come as a code; a sentence is the server's, or about the connection.
    isConnectionError: heard.error !== null && !isRecordingErrorText(heard.error),
  }));

function joinLiveStates(session: LiveState, viewed: ViewedMeeting): LiveState {
  const { segments, partialSegments, elapsedSeconds, isConnected, state, notice } = viewed;
  // Rows that the user followed until now stay while their own session connects and loads them.
  if (session.state === 'connecting' && viewed.isOn)
    return { ...session, segments, elapsedSeconds };
  // Once somebody else runs the meeting, the user's own rows stay until the feed has them.
  const isBehind = !isConnected && segments.length < session.segments.length;
  if (isSessionLive(session.state) || state === 'unknown' || isBehind) return session;
  if (!viewed.isOn && session.state !== 'idle') return session;
  return {
    ...session,
    state: 'idle',
    segments,
    partialSegments,
    elapsedSeconds,
    following: isConnected ? state : null,
    hostRecordingNotice: isConnected ? notice : null,
  };
}
