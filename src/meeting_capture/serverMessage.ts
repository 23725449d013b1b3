import { isRecord } from '../foundation/isRecord';
import { redactTokens } from './diagnostics/redactTokens';

/** A JSON message of the speech server: only its type is certain, each reader checks the rest. */
export type ServerMessage = { readonly type: string; readonly [field: string]: unknown };

/** The message in a socket's text, or null when it is none. */
export function readServerMessage(text: unknown): ServerMessage | null {
  if (typeof text !== 'string') return null;
  try {
    const message: unknown = JSON.parse(text);
    const hasType = isRecord(message) && typeof message.type === 'string';
    return hasType ? (message as ServerMessage) : null;
  } catch {
    return null;
  }
}

/**
 * The text by which a recording failure travels inside the app; screens turn it into a sentence.
 */
export const recordingErrorText = (code: number): string => `RECORDING_ERROR:${code}`;

export const isRecordingErrorText = (text: string): boolean => /^RECORDING_ERROR:\d+$/.test(text);

/** The recording error code that a server gave, when it is a positive whole number. */
export function readErrorCode(value: unknown): number | null {
  const code = Number(value);
  return Number.isInteger(code) && code > 0 ? code : null;
}

/** "RECORDING_ERROR:<code>" when the server gave a code, else null. */
export function serverErrorText(value: unknown): string | null {
  const code = readErrorCode(value);
  return code === null ? null : recordingErrorText(code);
}

/**
 * Error text of an end that the server has not confirmed. Screens replace it by a sentence of their
 * own.
 */
export const unconfirmedEnd = 'Recording finalization was not confirmed by the server.';

export const secondsOrNull = (value: unknown): number | null =>
  typeof value === 'number' && Number.isFinite(value) && value >= 0 ? value : null;

/** A sentence of the server, fit to be shown; empty when it sent none. */
export const serverSentence = (value: unknown): string =>
  typeof value === 'string' ? redactTokens(value.trim(), '…') : '';
