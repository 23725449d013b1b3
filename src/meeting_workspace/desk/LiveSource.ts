import type { RecordingSessionState } from '../../foundation/meeting/activeMeeting';
import type { Readable } from '../../foundation/stores/Store';
import type { HostNotice } from '../../meeting_capture/HostRecording';
import type { LiveSegment } from '../../meeting_capture/liveSegment';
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
