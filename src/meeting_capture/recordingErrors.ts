import { isRecord } from '../foundation/isRecord';
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import type { Recording } from '../foundation/records/recording';
import { recordingErrorTexts } from './recordingErrors.texts';
import { readErrorCode } from './serverMessage';

export type RecordingErrorCode = keyof (typeof recordingErrorTexts)['en']['errors'];

/** Who guards the microphone: the browser, or the phone's settings. */
type Platform = 'web' | 'app';

/** What tells whether a meeting failed. */
type FailureFacts = Partial<
  Pick<Recording, 'status' | 'error_message' | 'auto_finalized_reason'>
> & { error_code?: number | string | null };

const isBlank = (code: FailureFacts['error_code']): boolean => String(code ?? '').trim() === '';

function hasFailed(meeting: FailureFacts): boolean {
  const endReason = meeting.auto_finalized_reason?.trim();
  return (
    meeting.status === 'error' ||
    !isBlank(meeting.error_code) ||
    Boolean(meeting.error_message) ||
    // A meeting that fell silent was ended on purpose.
    (Boolean(endReason) && endReason !== 'transcript_inactivity')
  );
}

function describe(code: number, language: UiLanguage, platform: Platform): string {
  const { errors, captureDeniedInApp } = recordingErrorTexts[language];
  const known: Partial<Record<number, string>> = errors;
  const text = code === 530 && platform === 'app' ? captureDeniedInApp : known[code];
  return `${code}: ${text ?? errors[599]}`;
}

/** Why a meeting failed, as its user reads it; empty when it did not fail. */
export function recordingErrorMessage(
  meeting: FailureFacts | null | undefined,
  language: UiLanguage,
  platform: Platform = 'web',
): string {
  if (!meeting || !hasFailed(meeting)) return '';
  const code = isBlank(meeting.error_code) ? 500 : (readErrorCode(meeting.error_code) ?? 599);
  return describe(code, language, platform);
}

/** The sentence for an error, for a server's `detail`, or for what the live session reports. */
export function recordingErrorFromException(
  error: unknown,
  language: UiLanguage,
  fallback: string,
): string {
  const reason = error instanceof Error ? error.message : error;
  const text = typeof reason === 'string' ? reason : '';
  const given = isRecord(reason) ? reason.error_code : /^RECORDING_ERROR:(\d+)$/.exec(text)?.[1];
  const code = readErrorCode(given);
  return code ? describe(code, language, 'web') : maskSpeechVendorName(text || fallback, language);
}

/** Users know the speech recogniser as the recording server, by whatever name errors call it. */
export const maskSpeechVendorName = (
  text: string | null | undefined,
  language: UiLanguage,
): string => (text ?? '').replace(/soniox/gi, recordingErrorTexts[language].recordingServer);

export const audioPermissionDeniedMessage = (
  language: UiLanguage,
  platform: Platform = 'web',
): string => recordingErrorTexts[language].permissionDenied[platform];

/** The state of a live meeting whose host has not come yet, or is away. */
export const waitingLabel = (language: UiLanguage): string => recordingErrorTexts[language].waiting;
