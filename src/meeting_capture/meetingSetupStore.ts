import {
  readStored,
  readStoredJson,
  removeStored,
  writeStored,
} from '../foundation/browserStorage';
import { isRecord } from '../foundation/isRecord';
import { readLanguagePrefs } from '../foundation/spoken_languages/meetingLanguagePrefs';
import type { MeetingSetup } from '../foundation/records/meetingSettings';
import type { Recording } from '../foundation/records/recording';
import { normalizeAudioSourceMode } from './audioSourceMode';

/**
 * What this device remembers of each of the user's meetings: how it was set up, whether its screen
 * is to start it, and when it was asked to stop. Together they decide who starts by itself.
 */

const stopRequestLastsMs = 120_000;

const setupKey = (recordingId: string) => `velmio.meetingSetup.${recordingId}`;
const stopKey = (recordingId: string) => `velmio.meetingStopRequested.${recordingId}`;

/** Whatever is sound of what was stored; nothing of it need be there. */
export function readMeetingSetup(recordingId: string): Partial<MeetingSetup> {
  const stored = readStoredJson(setupKey(recordingId));
  if (!isRecord(stored)) return {};
  const { translationEnabled: _other, ...languages } = readLanguagePrefs(stored);
  const { autoStart, audioSourceMode, audioInputDeviceId, enableTranslation } = stored;
  return {
    ...languages,
    autoStart: autoStart === true,
    ...(audioSourceMode !== undefined && {
      audioSourceMode: normalizeAudioSourceMode(audioSourceMode),
    }),
    ...(typeof audioInputDeviceId === 'string' && { audioInputDeviceId }),
    ...(typeof enableTranslation === 'boolean' && { enableTranslation }),
  };
}

export const storeMeetingSetup = (recordingId: string, setup: Partial<MeetingSetup>): void =>
  writeStored(setupKey(recordingId), JSON.stringify(setup));

const settleAutoStart = (recordingId: string) =>
  storeMeetingSetup(recordingId, { ...readMeetingSetup(recordingId), autoStart: false });

/** For two minutes nothing starts or offers the meeting by itself, whatever the server says of it. */
export function requestStop(recordingId: string, nowMs = Date.now()): void {
  writeStored(stopKey(recordingId), String(nowMs));
  settleAutoStart(recordingId);
}

/** The user wants the meeting to go on after all. */
export const clearStopRequest = (recordingId: string): void => removeStored(stopKey(recordingId));

export function isStopRequested(recordingId: string, nowMs = Date.now()): boolean {
  const requestedAtMs = Number(readStored(stopKey(recordingId)));
  if (!(requestedAtMs > 0)) return false;
  if (nowMs - requestedAtMs <= stopRequestLastsMs) return true;
  clearStopRequest(recordingId);
  return false;
}

/**
 * Whether the screen of one's own meeting is to start it now: a new one as it was just set up, an
 * interrupted one as `resumed`. A new meeting is given out once.
 */
export function takeAutomaticStart(
  { id, status }: Pick<Recording, 'id' | 'status'>,
  nowMs = Date.now(),
): { resumed: boolean } | null {
  if (readMeetingSetup(id).autoStart) {
    settleAutoStart(id);
    return { resumed: false };
  }
  return status === 'uploading' && !isStopRequested(id, nowMs) ? { resumed: true } : null;
}
