import { apiClient } from '../../foundation/api/apiClient';
import { meetingPath } from '../../foundation/api/paths';
import { readAccessToken, readStoredUser } from '../../foundation/api/storedSession';
import { systemClock } from '../../foundation/clock';
import type { Recording } from '../../foundation/records/recording';
import type { Standing } from '../HostWatch';
import { openConnection } from '../openConnection';
import type { ServerMessage } from '../serverMessage';
import { viewerUrls } from './viewerUrls';

const answersWithinMs = 4000;
/** What is said meanwhile is not recorded. */
const pauseToldWithinMs = 2000;

/** What the server tells whoever comes to follow a meeting; null when it lets nobody in. */
async function readRoom(
  recordingId: string,
  { token, signal }: { token: string; signal: AbortSignal },
): Promise<ServerMessage | null> {
  const connection = await openConnection({
    urls: viewerUrls(recordingId, token),
    openSocket: (url) => new WebSocket(url),
    clock: systemClock,
    signal,
  });
  if (!connection) return null;
  return new Promise((resolve) => {
    const settle = (room: ServerMessage | null) => {
      connection.close();
      resolve(room);
    };
    signal.addEventListener('abort', () => settle(null), { once: true });
    connection.listen({
      onMessage: (message) => message.type === 'ready' && settle(message),
      onClose: () => settle(null),
    });
  });
}

/**
 * How a meeting stands now. The record tells only that somebody runs it, which may be a line of one's
 * own that the server doesn't know to be dead. The name of the session is told to those who follow the
 * meeting, and some servers don't let its owner do that.
 */
export async function readStanding(recordingId: string): Promise<Standing> {
  const signal = AbortSignal.timeout(answersWithinMs);
  // What a phone has saved may speak of an earlier end.
  const how = { signal, background: true, fresh: true };
  const { data: record } = await apiClient.get<Recording>(meetingPath(recordingId), how);
  const userId = readStoredUser()?.id ?? record.live_operator_id;
  const isOthers = Boolean(record.live_operator_id) && record.live_operator_id !== userId;
  const token = readAccessToken();
  if (record.live_owner_connected !== true || !token) return { record, isOthers };
  const room = await readRoom(recordingId, { token, signal });
  if (room?.live_owner_connected === false)
    return { record: { ...record, live_owner_connected: false }, isOthers };
  const session = room?.live_session_id;
  return { record, isOthers, sessionId: typeof session === 'string' && session ? session : null };
}

/** Whether a meeting that waits for its host was paused, on whichever device. */
export async function isRoomPaused(recordingId: string): Promise<boolean> {
  const token = readAccessToken();
  const signal = AbortSignal.timeout(pauseToldWithinMs);
  const room = token ? await readRoom(recordingId, { token, signal }) : null;
  return room?.recording_state === 'paused';
}
