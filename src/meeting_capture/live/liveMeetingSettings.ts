import type { SttContext, TranslationMode } from '../../foundation/records/meetingSettings';

/** What the server is told about a meeting when a connection opens. */
export type LiveMeetingSettings = {
  projectId: string;
  recordingName: string;
  liveProvider: string;
  realtimeModel: string;
  speechLanguages: readonly string[];
  translationMode: TranslationMode;
  translationLanguage: string | null;
  translationLanguageA: string | null;
  translationLanguageB: string | null;
  sttContext: SttContext;
  /** Null means that the server decides. */
  sonioxMaxEndpointDelayMs: number | null;
  sonioxEndpointSensitivity: number | null;
  sonioxEndpointLatencyAdjustmentLevel: number | null;
};
