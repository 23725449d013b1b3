import type { Clock } from '../../foundation/clock';
import type { ClientMetadata } from '../diagnostics/clientMetadata';
import type { ReadAloudEngine } from '../readAloud';
import type { isRoomPaused, readStanding } from '../viewer/askRoom';
import type { CaptureReporting } from './captureReports';
import type { LevelMeter } from './LevelMeter';
import type { LiveDriver, LiveMeeting } from './LiveDriver';
import type { LiveRecordingOptions } from './liveRecordingOptions';

export type DriverRequest = {
  meeting: LiveMeeting;
  options: LiveRecordingOptions;
  initialStream: MediaStream | null;
  levels: LevelMeter;
};

/** Everything outside the meeting itself that a live session works with. */
export type LiveSessionServices = {
  clock: Clock;
  readAloud: ReadAloudEngine;
  reporting: CaptureReporting;
  createDriver: (request: DriverRequest) => LiveDriver;
  /** The phone's own way to record; null where only the page can. */
  createPhoneDriver?: (request: DriverRequest) => LiveDriver | null;
  /** All that the server has stored of a running meeting. */
  readTranscript: (recordingId: string) => Promise<unknown>;
  readStanding: typeof readStanding;
  isRoomPaused: typeof isRoomPaused;
  /** Whether the phone records the meeting by itself: a start would only join it. */
  isPhoneRecording: (recordingId: string) => Promise<boolean>;
  stopPhone: () => Promise<void>;
  clientMetadata: () => Promise<ClientMetadata>;
  newId: () => string;
  isPhone: () => boolean;
  /** False, after a notice to the user, when the phone is offline. */
  ensureOnline: () => boolean;
  /** The phone keeps a notification up while its microphone is in use. */
  announceCapture: (capture: { isRunning: boolean }) => void;
};
