import type {
  AudioSourceMode,
  AutoFinalizedReason,
  SttContext,
  TranslationMode,
} from '../../foundation/records/meetingSettings';
import type { TtsLanguageSettings } from '../readAloud';
import type { ServerMessage } from '../serverMessage';
import type { ReadAloudChoice } from './readAloudHandOff';

/** What a meeting's screen says about the meeting it records. */
export type LiveRecordingOptions = {
  projectId: string;
  recordingName?: string;
  liveProvider?: string;
  realtimeModel?: string;
  /** The meeting that goes on; reports go to it before the server has named one. */
  resumeRecordingId?: string | null;
  initialElapsedSeconds?: number;
  audioSourceMode?: AudioSourceMode;
  /** Null is the default input. */
  audioInputDeviceId?: string | null;
  /** A microphone that the caller has opened already; the first start takes it over. */
  initialAudioStream?: MediaStream | null;
  speechLanguages?: readonly string[];
  translationMode?: TranslationMode;
  translationLanguage?: string | null;
  translationLanguageA?: string | null;
  translationLanguageB?: string | null;
  ttsEnabled?: boolean;
  ttsLanguage?: string;
  ttsVoice?: string;
  ttsLanguageSettings?: TtsLanguageSettings | null;
  sttContext?: SttContext;
  /** Null means that the server decides, here and in the next two. */
  sonioxMaxEndpointDelayMs?: number | null;
  sonioxEndpointSensitivity?: number | null;
  sonioxEndpointLatencyAdjustmentLevel?: number | null;
  /** Length of one frame of sound. */
  chunkIntervalMs?: number;
  /** The server has confirmed the end. */
  onDone?: (recordingId: string, reason?: AutoFinalizedReason) => void;
  /** Something failed while the end was awaited. */
  onStopError?: (error: string) => void;
  /** No sound could be had; the code is a recording error code. */
  onStartError?: (code: number) => void | Promise<void>;
  onRoomEvent?: (message: ServerMessage) => void;
  /** The meeting goes on in another tab or on another device; the session here is over. */
  onTakenOver?: () => void;
};

export const readAloudChoice = (options: LiveRecordingOptions): ReadAloudChoice => ({
  enabled: options.ttsEnabled ?? false,
  mode: options.translationMode ?? 'one_way',
  language: options.ttsLanguage ?? '',
  voice: options.ttsVoice ?? 'auto',
  languageA: options.translationLanguageA ?? null,
  languageB: options.translationLanguageB ?? null,
  languageSettings: options.ttsLanguageSettings ?? null,
});
