import { apiClient } from '../../foundation/api/apiClient';
import { httpStatus } from '../../foundation/api/failures';
import { meetingPath } from '../../foundation/api/paths';
import { phonePlatform } from '../../foundation/phone/platform';
import { loadPlugin } from '../../foundation/phone/plugins';
import type { Recording } from '../../foundation/records/recording';

const recordingStates: readonly unknown[] = ['streaming', 'reconnecting'];

/** The meeting that the phone records by itself. */
async function recordedByPhone(): Promise<string | null> {
  if (phonePlatform() !== 'android') return null;
  const { LiveSession } = await loadPlugin('LiveSession');
  const { state, recordingId } = Object(await LiveSession.getState()) as {
    state?: unknown;
    recordingId?: unknown;
  };
  return recordingStates.includes(state) && typeof recordingId === 'string' ? recordingId : null;
}

/** Whether the phone itself has gone on with the meeting while the page was loaded anew. */
export const isPhoneRecording = async (recordingId: string): Promise<boolean> =>
  (await recordedByPhone()) === recordingId;

/**
 * Ends the phone's recording without a word to the server, which knows that the meeting is over.
 */
export async function stopPhone(): Promise<void> {
  const { LiveSession } = await loadPlugin('LiveSession');
  await LiveSession.abort();
}

/** Whether somebody else runs the meeting. Without an answer nobody knows. */
async function isOthers(recordingId: string, userId: string): Promise<boolean> {
  try {
    const how = { background: true, fresh: true };
    const { data } = await apiClient.get<Recording>(meetingPath(recordingId), how);
    return (data.live_operator_id || data.created_by) !== userId;
  } catch (failure) {
    return [403, 404].includes(httpStatus(failure) ?? 0);
  }
}

/** Ends what the phone records for somebody else than the user. In doubt it records on. */
export async function stopOthersOnPhone(userId: string): Promise<void> {
  const recordingId = await recordedByPhone();
  if (!recordingId || !(await isOthers(recordingId, userId))) return;
  // The user may have begun a meeting of their own meanwhile.
  if (await isPhoneRecording(recordingId)) await stopPhone();
}
