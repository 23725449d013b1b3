import { apiClient } from '../../foundation/api/apiClient';
import { meetingPath } from '../../foundation/api/paths';
import { readAccessToken } from '../../foundation/api/storedSession';
import { systemClock } from '../../foundation/clock';
import type { Recording } from '../../foundation/records/recording';
import { openConnection } from '../openConnection';
import { viewerUrls } from './viewerUrls';

/** Sound waits meanwhile, so nobody can wait for long. */
const answersWithinMs = 4000;

/**
 * The server's name for the session that runs a meeting now. The record tells only that there is one,
 * which may be a line of one's own that the server doesn't know to be dead. Null when nobody can tell.
 */
export async function findHostSession(recordingId: string): Promise<string | null> {
  const signal = AbortSignal.timeout(answersWithinMs);
  const { data } = await apiClient.get<Recording>(meetingPath(recordingId), {
    signal,
    background: true,
  });
  const token = readAccessToken();
  if (data.live_owner_connected !== true || !token) return null;
  const connection = await openConnection({
    urls: viewerUrls(recordingId, token),
    openSocket: (url) => new WebSocket(url),
    clock: systemClock,
    signal,
  });
  if (!connection) return null;
  return new Promise((resolve) => {
    const settle = (session: unknown) => {
      connection.close();
      resolve(typeof session === 'string' && session ? session : null);
    };
    signal.addEventListener('abort', () => settle(null), { once: true });
    connection.listen({
      onMessage: ({ type, live_session_id: session, live_owner_connected: isHere }) => {
        if (type === 'ready') settle(isHere === false ? null : session);
      },
      onClose: () => settle(null),
    });
  });
}
