import { type SpeechAddress, speechServers } from '../speechServers';
import type { LiveMeetingSettings } from './liveMeetingSettings';

/** Addresses of one connection, to be tried in order. */
export function liveSessionUrls(
  settings: LiveMeetingSettings,
  connection: { token: string; recordingId: string | null; hasDiagnostics?: boolean },
  address?: SpeechAddress,
): string[] {
  const { translationLanguage, translationLanguageA, translationLanguageB } = settings;
  const isTranslated = Boolean(translationLanguage || translationLanguageA || translationLanguageB);
  const query: [string, string | number | null | undefined | false][] = [
    ['token', connection.token],
    ['name', settings.recordingName],
    ['recording_diagnostics', connection.hasDiagnostics && '1'],
    ['live_provider', settings.liveProvider],
    ['realtime_model', settings.realtimeModel],
    ['resume_recording_id', connection.recordingId || null],
    [
      'speech_languages',
      settings.speechLanguages.length > 0 && JSON.stringify(settings.speechLanguages),
    ],
    ['translation_mode', isTranslated && settings.translationMode],
    ['translation_language', translationLanguage || null],
    ['translation_language_a', translationLanguageA || null],
    ['translation_language_b', translationLanguageB || null],
    ['stt_context', settings.sttContext && JSON.stringify(settings.sttContext)],
    ['soniox_max_endpoint_delay_ms', settings.sonioxMaxEndpointDelayMs],
    ['soniox_endpoint_sensitivity', settings.sonioxEndpointSensitivity],
    ['soniox_endpoint_latency_adjustment_level', settings.sonioxEndpointLatencyAdjustmentLevel],
  ];
  const text = query
    .filter(([, value]) => value !== null && value !== undefined && value !== false)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');
  const path = `/api/v1/ws/live/${encodeURIComponent(settings.projectId)}?${text}`;
  const { configured, local } = speechServers('ws', address);
  return [...configured, ...local].slice(0, 1).map((base) => base + path);
}

/** An address without its path, and so without its secrets. */
export const serverOf = (url: string): string => url.split('/api', 1)[0] ?? url;
