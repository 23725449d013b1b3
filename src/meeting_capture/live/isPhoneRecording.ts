import { apiClient } from '../../foundation/api/apiClient';
import { httpStatus } from '../../foundation/api/failures';
import { meetingPath } from '../../foundation/api/paths';
import { readStoredUser } from '../../foundation/api/storedSession';
import { systemClock } from '../../foundation/clock';
import { phonePlatform } from '../../foundation/phone/platform';
import { loadPlugin } from '../../foundation/phone/plugins';
import type { Recording } from '../../foundation/records/recording';

const askAgainMs = 5000;

const recordingStates: readonly unknown[] = ['streaming', 'reconnecting'];

/** The meeting that the phone records by itself, as the state of its session tells. */
export const recordedMeeting = ({
  state,
  recordingId,
}: {
  state?: unknown;
  recordingId?: unknown;
}): string | null =>
  recordingStates.includes(state) && typeof recordingId === 'string' ? recordingId : null;

async function recordedByPhone(): Promise<string | null> {
  if (phonePlatform() !== 'android') return null;
  const { LiveSession } = await loadPlugin('LiveSession');
  return recordedMeeting(Object(await LiveSession.getState()));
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

/** Whether somebody else than the user runs the meeting; null while nobody can tell. */
async function isOthers(recordingId: string): Promise<boolean | null> {
  try {
    const how = { background: true, fresh: true };
    const { data } = await apiClient.get<Recording>(meetingPath(recordingId), how);
    return (data.live_operator_id || data.created_by) !== readStoredUser()?.id;
  } catch (failure) {
    return [403, 404].includes(httpStatus(failure) ?? 0) || null;
  }
}

/** Ends what the phone records for somebody else than the user. Until that is certain it records on. */
export async function stopOthersOnPhone(): Promise<void> {
  const recordingId = await recordedByPhone();
  while (recordingId && (await isPhoneRecording(recordingId))) {
    const isStranger = await isOthers(recordingId);
    if (isStranger === false) return;
    // The user may have begun a meeting of their own meanwhile.
    if (isStranger && (await isPhoneRecording(recordingId))) return stopPhone();
    await new Promise<void>((resolve) => void systemClock.after(askAgainMs, resolve));
  }
}
