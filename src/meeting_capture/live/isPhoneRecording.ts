import { phonePlatform } from '../../foundation/phone/platform';
import { loadPlugin } from '../../foundation/phone/plugins';

const recordingStates: readonly unknown[] = ['streaming', 'reconnecting'];

/** Whether the phone itself has gone on with the meeting while the page was loaded anew. */
export async function isPhoneRecording(recordingId: string): Promise<boolean> {
  if (phonePlatform() !== 'android') return false;
  const { LiveSession } = await loadPlugin('LiveSession');
  const { state, recordingId: held } = Object(await LiveSession.getState()) as {
    state?: unknown;
    recordingId?: unknown;
  };
  return recordingStates.includes(state) && held === recordingId;
}

/**
 * Ends the phone's recording without a word to the server, which knows that the meeting is over.
 */
export async function stopPhone(): Promise<void> {
  const { LiveSession } = await loadPlugin('LiveSession');
  await LiveSession.abort();
}
