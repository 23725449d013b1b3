import { type SpeechAddress, speechServers } from '../speechServers';
import type { LiveRecordingOptions } from './liveRecordingOptions';

/** Addresses of one connection, to be tried in order. */
export function liveSessionUrls(
  options: LiveRecordingOptions,
  connection: { token: string; recordingId: string | null; hasDiagnostics?: boolean },
  address?: SpeechAddress,
): string[] {
  const { speechLanguages, sttContext } = options;
  const { translationLanguage, translationLanguageA, translationLanguageB } = options;
  const isTranslated = Boolean(translationLanguage || translationLanguageA || translationLanguageB);
  const query: [string, string | number | null | undefined | false][] = [
    ['token', connection.token],
    ['name', options.recordingName ?? 'New Recording'],
    ['recording_diagnostics', connection.hasDiagnostics && '1'],
    ['live_provider', options.liveProvider ?? 'soniox'],
    ['realtime_model', options.realtimeModel ?? 'Soniox'],
    ['resume_recording_id', connection.recordingId || null],
    ['speech_languages', speechLanguages?.length ? JSON.stringify(speechLanguages) : null],
    ['translation_mode', isTranslated && (options.translationMode ?? 'one_way')],
    ['translation_language', translationLanguage || null],
    ['translation_language_a', translationLanguageA || null],
    ['translation_language_b', translationLanguageB || null],
    ['stt_context', sttContext && JSON.stringify(sttContext)],
    ['soniox_max_endpoint_delay_ms', options.sonioxMaxEndpointDelayMs],
    ['soniox_endpoint_sensitivity', options.sonioxEndpointSensitivity],
    ['soniox_endpoint_latency_adjustment_level', options.sonioxEndpointLatencyAdjustmentLevel],
  ];
  const text = query
    .filter(([, value]) => value !== null && value !== undefined && value !== false)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');
  const path = `/api/v1/ws/live/${encodeURIComponent(options.projectId)}?${text}`;
  const { configured, local } = speechServers('ws', address);
  return [...configured, ...local].slice(0, 1).map((base) => base + path);
}

/** An address without its path, and so without its secrets. */
export const serverOf = (url: string): string => url.split('/api', 1)[0] ?? url;
