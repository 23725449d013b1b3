import type {
  MeetingSetup,
  RecordingAudioSettings,
} from '../../foundation/records/meetingSettings';
import type { AudioInputDevice } from './audioInputs';
import type { EndpointTuning } from './endpointTuning';

type SettingsFacts = { tuning: EndpointTuning; devices: readonly AudioInputDevice[] };

/** A meeting's settings in the server's field names. The default input is left out. */
export const recordingAudioSettings = (
  setup: MeetingSetup,
  { tuning, devices }: SettingsFacts,
): Omit<RecordingAudioSettings, 'stt_context'> => ({
  audio_source_mode: setup.audioSourceMode,
  audio_input_device_id: setup.audioInputDeviceId || undefined,
  audio_input_device_label: devices.find(({ deviceId }) => deviceId === setup.audioInputDeviceId)
    ?.label,
  speech_languages: setup.speechLanguages,
  enable_translation: setup.enableTranslation,
  translation_mode: setup.translationMode,
  translation_language: setup.translationLanguage,
  translation_language_a: setup.translationLanguageA,
  translation_language_b: setup.translationLanguageB,
  summary_language: setup.summaryLanguage,
  soniox_max_endpoint_delay_ms: tuning.maxEndpointDelayMs,
  soniox_endpoint_sensitivity: tuning.endpointSensitivity,
  soniox_endpoint_latency_adjustment_level: tuning.endpointLatencyAdjustmentLevel,
});
