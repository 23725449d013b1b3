import { readJsonInTab, writeInTab } from '../foundation/browserStorage';
import { isRecord } from '../foundation/isRecord';

/** The meeting that this tab held when its page went away. Other tabs can't see it. */
type LeftMeeting = {
  userId: string;
  projectId: string;
  recordingId: string;
  recordingName: string;
  /** The page on which the meeting's workspace was open; null when it was minimised. */
  shownAtPath: string | null;
};

const key = 'velmio.leftMeeting';
/**
 * A tab that comes back later than this was closed, not reloaded: its user does not expect to be
 * recorded.
 */
const reloadTakesMs = 60_000;

export const rememberLeftMeeting = (meeting: LeftMeeting | null, nowMs = Date.now()): void =>
  writeInTab(key, meeting ? JSON.stringify({ ...meeting, leftAtMs: nowMs }) : '');

export function readLeftMeeting(userId: string, nowMs = Date.now()): LeftMeeting | null {
  const left = readJsonInTab(key);
  const isWhole = isRecord(left) && Boolean(left.recordingId) && Boolean(left.projectId);
  if (!isWhole || left.userId !== userId) return null;
  const isReload = nowMs - Number(left.leftAtMs) <= reloadTakesMs;
  return isReload ? (left as unknown as LeftMeeting) : null; // as this module wrote it
}
