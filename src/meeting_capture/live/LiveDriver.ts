import type { CaptureTrace } from '../diagnostics/captureTrace';
import type { AudioInputSnapshot } from '../diagnostics/describeAudioInput';
import type { HostWatch } from '../HostWatch';
import type { ServerMessage } from '../serverMessage';
import type { CaptureReports } from './captureReports';
import type { ClientMessage } from '../LiveConnection';
import type { MicrophoneChange } from './LiveMicrophone';
import type { ReadAloudChoice } from './readAloudHandOff';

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
  /** `atMs`: when it was said, if not now. */
  hearReady: (message: ServerMessage, how: { resumed: boolean; atMs?: number }) => void;
  /** The meeting has gone on without this page. */
  takeOver: (meeting: {
    recordingId: string | null;
    liveSessionId: string | null;
    seconds: number;
  }) => void;
  hearMessage: (message: ServerMessage) => void;
  /** The line dropped, and will be opened again if the meeting has a name on the server. */
  onDropped: () => void;
  onConnected: (isConnected: boolean) => void;
  /** Knows who runs the meeting when the line is gone, and ends it here where that is somebody else. */
  readonly host: Pick<HostWatch, 'ask' | 'mayReopen' | 'hearClose' | 'hearUnanswered'>;
  /** It took long until there was a microphone to begin with: the meeting may be over by now. */
  onLateStart: () => Promise<void>;
  /** The connection is lost for good; `error` tells why, if anybody knows. */
  onLost: (error?: string) => void;
  /** Paused or resumed by other means than this page, and already in force. */
  onPausedOutside: (isPaused: boolean) => void;
  /** Words of the server were lost on their way to this page. */
  onMissed: () => void;
  /** No sound reaches the server, nor will it. */
  onSilent: () => void;
  /** Until the user presses anywhere on the page, the browser gives no sound. */
  onAwaitingPress: (isAwaiting: boolean) => void;
  onMicrophoneChanged: () => void;
  /** No sound is left to send. The error is given unless somebody else shows it. */
  onMicrophoneLost: (error?: unknown) => void;
};

/** This way of recording does not work here; nothing was begun, and another way may work. */
export class DriverUnavailable extends Error {
  override readonly name = 'DriverUnavailable';
}

/** A way to bring a meeting's sound to the server and its messages back. */
export type LiveDriver = {
  /** Microphone and read-aloud are not the page's: it speaks nothing, and may sleep. */
  readonly isOutsidePage: boolean;
  start: (how: { resumed: boolean; signal: AbortSignal }) => Promise<void>;
  /** Before a pause or the end: what was said until now still belongs to the meeting. */
  hearOut: () => void;
  pause: () => void;
  /** Before a resume: gets lost sound back, or fails with the microphone's error. */
  prepareSound: () => Promise<void>;
  resume: () => void;
  /** Asks the server for the end, once all sound has left. The line stays open for its answer. */
  stop: () => Promise<void>;
  /** Whether the message is on its way. */
  send: (message: ClientMessage) => boolean;
  /** Whether the new settings have left. */
  reconfigure: (message: ClientMessage) => boolean;
  /** Only for who reads aloud itself. */
  onReadAloudChanged?: (choice: ReadAloudChoice) => void;
  changeMicrophone: (change: MicrophoneChange) => Promise<{ label: string }>;
  onProviderBack: () => void;
  /** The input as it is now, for a report. */
  describeInput: () => AudioInputSnapshot | undefined;
  /** Lets microphone and audio go; the line stays. */
  releaseCapture: () => void;
  /** The meeting is over on the server. An open line is closed from there. */
  finish: () => void;
  /** Lets everything go. */
  dispose: () => void;
};
