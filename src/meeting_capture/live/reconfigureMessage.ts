import type { SttContext, TranslationMode } from '../../foundation/records/meetingSettings';
import type { ClientMessage } from '../LiveConnection';

/** New recognition settings of a running meeting. A tuning key that is left out stays as it is. */
export type LiveReconfiguration = {
  translationMode?: TranslationMode;
  translationLanguage?: string | null;
  translationLanguageA?: string | null;
  translationLanguageB?: string | null;
  speechLanguages?: readonly string[];
  sttContext?: SttContext;
  sonioxMaxEndpointDelayMs?: number | null;
  sonioxEndpointSensitivity?: number | null;
  sonioxEndpointLatencyAdjustmentLevel?: number | null;
};

const optionalKeys = {
  sttContext: 'stt_context',
  sonioxMaxEndpointDelayMs: 'soniox_max_endpoint_delay_ms',
  sonioxEndpointSensitivity: 'soniox_endpoint_sensitivity',
  sonioxEndpointLatencyAdjustmentLevel: 'soniox_endpoint_latency_adjustment_level',
} satisfies Partial<Record<keyof LiveReconfiguration, string>>;

export function reconfigureMessage(settings: LiveReconfiguration): ClientMessage {
  const names = Object.keys(optionalKeys) as (keyof typeof optionalKeys)[];
  const given = names.filter((name) => name in settings);
  return {
    type: 'reconfigure',
    translation_mode: settings.translationMode ?? 'one_way',
    translation_language: settings.translationLanguage || null,
    translation_language_a: settings.translationLanguageA || null,
    translation_language_b: settings.translationLanguageB || null,
    speech_languages: settings.speechLanguages ?? [],
    ...Object.fromEntries(given.map((name) => [optionalKeys[name], settings[name] ?? null])),
  };
}
