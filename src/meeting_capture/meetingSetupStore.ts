import {
  readStored,
  readStoredJson,
  removeStored,
  writeStored,
} from '../foundation/browserStorage';
import { isRecord } from '../foundation/isRecord';
import { readLanguagePrefs } from '../foundation/spoken_languages/meetingLanguagePrefs';
import type { MeetingSetup } from '../foundation/records/meetingSettings';
import type { Recording, RecordingStatus } from '../foundation/records/recording';
import { normalizeAudioSourceMode } from './audioSourceMode';

/**
 * What this device remembers of each of the user's meetings: how it was set up, whether its screen is
 * to start it, and what the user wants with it. Together they decide what a reload makes of it.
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

/** What the user wants with a meeting that is not over: that it goes on, stays paused, or ends. */
export type MeetingWish = 'run' | 'paused' | 'end';

/** Without a wish it goes on. An end counts for two minutes, whatever the server says of the meeting. */
export function readWish(recordingId: string, nowMs = Date.now()): MeetingWish {
  const endAskedAtMs = Number(readStored(stopKey(recordingId)));
  if (!(endAskedAtMs > 0)) return readStored(pauseKey(recordingId)) === null ? 'run' : 'paused';
  // Nobody has confirmed an older one, but nobody in the room expects to be recorded either.
  return nowMs - endAskedAtMs <= stopRequestLastsMs ? 'end' : 'paused';
}

export function storeWish(recordingId: string, wish: MeetingWish, nowMs = Date.now()): void {
  if (wish === 'end') writeStored(stopKey(recordingId), String(nowMs));
  else removeStored(stopKey(recordingId));
  if (wish === 'paused') writeStored(pauseKey(recordingId), 'true');
  else removeStored(pauseKey(recordingId));
}

/** Paused or resumed, here or elsewhere. That takes no end back that was asked for. */
export function notePause(recordingId: string, isPaused: boolean): void {
  if (readWish(recordingId) !== 'end') storeWish(recordingId, isPaused ? 'paused' : 'run');
}

/** The user has asked for the meeting on a page; the screen that is to hold it begins with it at once. */
export function requestStart(recordingId: string, wish: 'run' | 'paused'): void {
  storeWish(recordingId, wish);
  setAutoStart(recordingId, true);
}

/** For two minutes nothing records or offers the meeting by itself. */
export function requestStop(recordingId: string, nowMs = Date.now()): void {
  storeWish(recordingId, 'end', nowMs);
  setAutoStart(recordingId, false);
}

/**
 * To be called when the server has confirmed the end: older wishes must not reach a resumed
 * meeting.
 */
export function forgetEndedMeeting(recordingId: string): void {
  storeWish(recordingId, 'run');
  if (readMeetingSetup(recordingId).autoStart) setAutoStart(recordingId, false);
}

export type AutomaticStart = {
  resumed: boolean;
  isPaused: boolean;
  /** The user has just asked for it, wherever else the meeting may run. */
  isWanted?: boolean;
  /** Its end was asked for and never confirmed: only that is to be made up for. */
  isEnding?: boolean;
};

/** Whether the screen of one's own meeting is to start it by itself, after a press elsewhere or a reload. */
export function automaticStart(
  status: RecordingStatus,
  { isWanted, wish }: { isWanted: boolean; wish: MeetingWish },
): AutomaticStart | null {
  const resumed = status === 'uploading';
  if (isWanted) return { resumed, isPaused: wish === 'paused', isWanted };
  return resumed ? { resumed, isPaused: wish !== 'run', isEnding: wish === 'end' } : null;
}

/** The decision for this moment; a start that the user has asked for is given out once. */
export function takeAutomaticStart(
  { id, status }: Pick<Recording, 'id' | 'status'>,
  nowMs = Date.now(),
): AutomaticStart | null {
  const isWanted = readMeetingSetup(id).autoStart === true;
  if (isWanted) setAutoStart(id, false);
  return automaticStart(status, { isWanted, wish: readWish(id, nowMs) });
}
