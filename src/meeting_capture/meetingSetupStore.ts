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
 * is to start it, whether it is paused, and when it was asked to stop. Together they decide who starts
 * by itself, and whether that records.
 */

const stopRequestLastsMs = 120_000;

const setupKey = (recordingId: string) => `velmio.meetingSetup.${recordingId}`;
const pauseKey = (recordingId: string) => `velmio.meetingPaused.${recordingId}`;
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

const setAutoStart = (recordingId: string, autoStart: boolean) =>
  storeMeetingSetup(recordingId, { ...readMeetingSetup(recordingId), autoStart });

const settleAutoStart = (recordingId: string) => setAutoStart(recordingId, false);

/** The server may not have heard of a pause, if the line was down. */
export function rememberPause(recordingId: string, isPaused: boolean): void {
  if (isPaused) writeStored(pauseKey(recordingId), 'true');
  else removeStored(pauseKey(recordingId));
}

/** The user has asked for the meeting on a page; the screen that is to hold it begins with it at once. */
export function requestStart(recordingId: string, { isPaused }: { isPaused: boolean }): void {
  rememberPause(recordingId, isPaused);
  setAutoStart(recordingId, true);
}

/** For two minutes nothing records or offers the meeting by itself, whatever the server says of it. */
export function requestStop(recordingId: string, nowMs = Date.now()): void {
  writeStored(stopKey(recordingId), String(nowMs));
  settleAutoStart(recordingId);
}

/** The user wants the meeting to go on after all. */
export const clearStopRequest = (recordingId: string): void => removeStored(stopKey(recordingId));

/** The server knows that the meeting is over: what was asked of it before binds nobody any more. */
export function forgetEndedMeeting(recordingId: string): void {
  clearStopRequest(recordingId);
  rememberPause(recordingId, false);
}

export function isStopRequested(recordingId: string, nowMs = Date.now()): boolean {
  const requestedAtMs = Number(readStored(stopKey(recordingId)));
  if (!(requestedAtMs > 0)) return false;
  if (nowMs - requestedAtMs <= stopRequestLastsMs) return true;
  clearStopRequest(recordingId);
  // Nobody has confirmed the end, but nobody in the room expects to be recorded either.
  rememberPause(recordingId, true);
  return false;
}

export type AutomaticStart = {
  resumed: boolean;
  isPaused: boolean;
  /** The user has just asked for it, wherever else the meeting may run. */
  isWanted?: boolean;
  /** Its end was asked for and never confirmed: only that is to be made up for. */
  isEnding?: boolean;
};

/**
 * Whether the screen of one's own meeting is to start it now: a new one as it was just set up, an
 * interrupted one as `resumed`, and paused if it was. A new meeting is given out once.
 */
export function takeAutomaticStart(
  { id, status }: Pick<Recording, 'id' | 'status'>,
  nowMs = Date.now(),
): AutomaticStart | null {
  const isPaused = () => readStored(pauseKey(id)) !== null;
  if (readMeetingSetup(id).autoStart) {
    settleAutoStart(id);
    return { resumed: false, isPaused: isPaused(), isWanted: true };
  }
  if (status !== 'uploading') return null;
  if (isStopRequested(id, nowMs)) return { resumed: true, isPaused: true, isEnding: true };
  return { resumed: true, isPaused: isPaused() };
}
