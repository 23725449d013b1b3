/** Where a meeting's sound comes from; an uploaded file is never captured. */
export type AudioSourceMode = 'input_only' | 'input_plus_shared' | 'file_upload';

/** Into one language, or between two. */
export type TranslationMode = 'one_way' | 'two_way';

/** For each language code: whether translations into it are read aloud, and by which voice. */
export type TtsLanguageSettings = Record<string, { enabled: boolean; voice: string }>;

/** What a meeting is about, as the speech recogniser gets it; null when there is nothing to tell. */
export type SttContext = {
  general?: { key: 'topic' | 'domain'; value: string }[];
  text?: string;
} | null;

/** What a project's new meetings are about. Older projects may hold other words than are offered. */
export type MeetingContext = {
  topic?: string | null;
  domain?: string | null;
  note?: string | null;
};

/** How a meeting is heard and translated. */
export type RecordingAudioSettings = {
  audio_source_mode: AudioSourceMode;
  audio_input_device_id?: string | null;
  audio_input_device_label?: string | null;
  speech_languages: string[];
  enable_translation: boolean;
  translation_mode: TranslationMode;
  /** Target of one-way translation. */
  translation_language: string | null;
  /** The two languages of two-way translation. */
  translation_language_a: string | null;
  translation_language_b: string | null;
  /** "ui" follows the interface language of whoever reads it. */
  summary_language: string | null;
  /** When a sentence counts as finished; null leaves it to the server. */
  soniox_max_endpoint_delay_ms: number | null;
  soniox_endpoint_sensitivity: number | null;
  soniox_endpoint_latency_adjustment_level: number | null;
  stt_context: SttContext;
};

/** What was chosen for a live meeting on this device, as it is kept for the meeting's screen. */
export type MeetingSetup = {
  /** The screen is to start the meeting by itself, once. */
  autoStart: boolean;
  audioSourceMode: Exclude<AudioSourceMode, 'file_upload'>;
  /** Empty: the default input. */
  audioInputDeviceId: string;
  speechLanguages: string[];
  enableTranslation: boolean;
  translationMode: TranslationMode;
  translationLanguage: string;
  translationLanguageA: string;
  translationLanguageB: string;
  ttsEnabled: boolean;
  ttsLanguage: string;
  ttsVoice: string;
  ttsLanguageSettings: TtsLanguageSettings;
  summaryLanguage: string;
};

/** Why a meeting ended by itself: silence, or a restart of the server. Other texts are passed on. */
export type AutoFinalizedReason =
  | 'transcript_inactivity'
  | 'server_startup_recovery'
  | (string & {});
