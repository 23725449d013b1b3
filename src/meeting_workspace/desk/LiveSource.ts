import { isSessionLive, type RecordingSessionState } from '../../foundation/meeting/activeMeeting';
import { derive, type Readable } from '../../foundation/stores/Store';
import type { HostNotice } from '../../meeting_capture/HostRecording';
import type { LiveSegment } from '../../meeting_capture/liveSegment';
import type { LiveViewerFeed, ViewedMeeting } from '../../meeting_capture/liveViewerFeed';
import { isRecordingErrorText } from '../../meeting_capture/serverMessage';
import type { LiveSession } from '../../meeting_capture/useLiveRecording';
import type { RoomCommand } from '../room/RoomCommands';

export type LiveState = {
  /** Of the user's own session; whoever only follows a meeting has none, so theirs is "idle". */
  state: RecordingSessionState;
  /** What the followed meeting of somebody else is doing; null while it can't be heard. */
  following?: 'recording' | 'paused' | null;
  /** What the host of that meeting has just done. */
  hostRecordingNotice?: HostNotice | null;
  /** In the order in which they were said. */
  segments: readonly LiveSegment[];
  partialSegments: readonly LiveSegment[];
  elapsedSeconds: number;
  /** A sentence, or "RECORDING_ERROR:<code>". */
  error: string | null;
  /** The error speaks of the way to the server, so it is no reason to look at the microphone. */
  isConnectionError: boolean;
  providerReconnecting: boolean;
  /** Whether the server has confirmed the end; without that the meeting may be open there. */
  isEndConfirmed?: boolean;
  /** The browser gives no sound before the user has pressed anywhere on the page. */
  isAwaitingPress?: boolean;
};

/** Where the words of a running meeting come from: the user's own session, or somebody else's. */
export type LiveSource = Readable<LiveState> & {
  /** How loud it is; it changes with every frame on screen. */
  levels: Readable<readonly number[]>;
  /** To everybody in the room of the meeting. False when it has not left. */
  sendRoomCommand: (command: RoomCommand) => boolean;
};

/** One meeting has one source of words: the user's own session, or the feed of whoever runs it. */
export const liveSource = (session: LiveSession, feed: LiveViewerFeed): LiveSource => ({
  ...derive([ownLiveState(session), feed], joinLiveStates),
  levels: session.levels,
  sendRoomCommand: (command) => session.sendRoomCommand(command) || feed.sendRoomCommand(command),
});

const ownLiveState = (session: LiveSession): Readable<LiveState> =>
  derive([session], (heard) => ({
    ...heard,
    // What is wrong with a microphone has a code. A sentence is the server's, or about the line.
    isConnectionError: heard.error !== null && !isRecordingErrorText(heard.error),
  }));

function joinLiveStates(session: LiveState, viewed: ViewedMeeting): LiveState {
  const { segments, partialSegments, elapsedSeconds, isConnected, state, notice } = viewed;
  // What was read stays until the own session has got it from the server.
  if (session.state === 'connecting' && viewed.isOn)
    return { ...session, segments, elapsedSeconds };
  // So do one's own words, until the feed of whoever has taken the meeting over has them.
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
