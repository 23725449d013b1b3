import type { AutoFinalizedReason } from '../../foundation/records/meetingSettings';
import {
  type ServerMessage,
  serverErrorText,
  serverSentence,
  unconfirmedEnd,
} from '../serverMessage';

export type FinalizeResult =
  | { completed: true; recordingId: string; autoFinalizedReason?: AutoFinalizedReason }
  | { completed: false; error: string };

const trimmed = (value: unknown): string => (typeof value === 'string' ? value.trim() : '');

/** What a "done" or "error" message says about the end of the meeting; null for any other. */
export function parseFinalizeResult(message: ServerMessage): FinalizeResult | null {
  if (message.type === 'error') {
    const error =
      serverErrorText(message.error_code) ||
      serverSentence(message.message) ||
      'Could not finalize recording.';
    return { completed: false, error };
  }
  if (message.type !== 'done') return null;

  const status = trimmed(message.status).toLowerCase() || 'done';
  const recordingId = trimmed(message.recording_id);
  // "error" is an end too: what went wrong travels as the message's error code.
  if (!recordingId || (status !== 'done' && status !== 'error')) {
    return { completed: false, error: unconfirmedEnd };
  }
  const autoFinalizedReason = trimmed(message.auto_finalized_reason);
  return { completed: true, recordingId, ...(autoFinalizedReason && { autoFinalizedReason }) };
}
