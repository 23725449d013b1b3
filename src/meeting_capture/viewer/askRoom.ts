import { apiClient } from '../../foundation/api/apiClient';
import { meetingPath } from '../../foundation/api/paths';
import { readAccessToken } from '../../foundation/api/storedSession';
import { systemClock } from '../../foundation/clock';
import type { Recording } from '../../foundation/records/recording';
import { openConnection } from '../openConnection';
import type { ServerMessage } from '../serverMessage';
import { viewerUrls } from './viewerUrls';

/** Sound waits meanwhile, so nobody can wait for long. */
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

/** The server's name for a session; "unnamed" when it tells only that there is one. */
export type HostSession = { liveSessionId: string } | 'unnamed';

/**
 * Which session runs a meeting now; null when none does. The record tells only that there is one, which
 * may be a line of one's own that the server doesn't know to be dead. Its name is told to those who
 * follow the meeting, and some servers don't let its owner do that.
 */
export async function findHostSession(recordingId: string): Promise<HostSession | null> {
  const signal = AbortSignal.timeout(answersWithinMs);
  const { data } = await apiClient.get<Recording>(meetingPath(recordingId), {
    signal,
    background: true,
  });
  const token = readAccessToken();
  if (data.live_owner_connected !== true) return null;
  if (!token) return 'unnamed';
  const room = await readRoom(recordingId, { token, signal });
  if (room?.live_owner_connected === false) return null;
  const session = room?.live_session_id;
  return typeof session === 'string' && session ? { liveSessionId: session } : 'unnamed';
}

/** Whether a meeting that waits for its host was paused, on whichever device. */
export async function isRoomPaused(recordingId: string): Promise<boolean> {
  const token = readAccessToken();
  const signal = AbortSignal.timeout(pauseToldWithinMs);
  const room = token ? await readRoom(recordingId, { token, signal }) : null;
  return room?.recording_state === 'paused';
}
