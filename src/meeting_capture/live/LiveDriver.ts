import type { CaptureTrace } from '../diagnostics/captureTrace';
import type { AudioInputSnapshot } from '../diagnostics/describeAudioInput';
import type { ServerMessage } from '../serverMessage';
import type { CaptureReports } from './captureReports';
import type { ClientMessage } from '../LiveConnection';
import type { MicrophoneChange } from './LiveMicrophone';

/** What holds of the meeting at this moment. */
export type MeetingFacts = {
  /** The server's name for the meeting; null before it gave one and after the end. */
  recordingId: string | null;
  /** The server's name for the connection. */
  liveSessionId: string | null;
  isPaused: boolean;
  isStopPending: boolean;
  /** Completed, or its screen is gone: nothing may come back to life. */
  isOver: boolean;
};

/** The meeting as a driver sees it: what holds, and whom to tell. */
export type LiveMeeting = {
  readonly facts: Readonly<MeetingFacts>;
  /** The server has lost its speech provider for the moment and takes no sound. */
  isProviderAway: () => boolean;
  readonly trace: CaptureTrace;
  readonly reports: CaptureReports;
  hearReady: (message: ServerMessage, how: { resumed: boolean }) => void;
  hearMessage: (message: ServerMessage) => void;
  /** The line dropped, and will be opened again if the meeting has a name on the server. */
  onDropped: () => void;
  onConnected: (isConnected: boolean) => void;
  /** The connection is lost for good. */
  onLost: () => void;
  /** No sound has reached the server since it was ready. */
  onSilent: () => void;
  /** Until the user presses anywhere on the page, the browser gives no sound. */
  onAwaitingPress: (isAwaiting: boolean) => void;
  onMicrophoneChanged: () => void;
  /** No sound is left to send. The error is given unless somebody else shows it. */
  onMicrophoneLost: (error?: unknown) => void;
};

/** A way to bring a meeting's sound to the server and its messages back. */
export type LiveDriver = {
  start: (how: { resumed: boolean; signal: AbortSignal }) => Promise<void>;
  /** Before a pause or the end: what was said until now still belongs to the meeting. */
  hearOut: () => void;
  pause: () => void;
  /** Before a resume: gets lost sound back, or fails with the microphone's error. */
  prepareSound: () => Promise<void>;
  resume: () => void;
  /** Asks the server for the end, once all sound has left. The line stays open for its answer. */
  stop: () => Promise<void>;
  send: (message: ClientMessage) => boolean;
  /** Whether the new settings have left. */
  reconfigure: (message: ClientMessage) => boolean;
  changeMicrophone: (change: MicrophoneChange) => Promise<{ label: string }>;
  onProviderBack: () => void;
  /** The input as it is now, for a report. */
  describeInput: () => AudioInputSnapshot | undefined;
  /** Lets microphone and audio go; the line stays. */
  releaseCapture: () => void;
  /** The server has confirmed the end, and closes the line itself. */
  finish: () => void;
  /** Lets everything go. */
  dispose: () => void;
};
