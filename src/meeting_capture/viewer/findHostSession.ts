import { apiClient } from '../../foundation/api/apiClient';
import { meetingPath } from '../../foundation/api/paths';
import { readAccessToken } from '../../foundation/api/storedSession';
import { systemClock } from '../../foundation/clock';
import type { Recording } from '../../foundation/records/recording';
import { openConnection } from '../openConnection';
import { viewerUrls } from './viewerUrls';

/** Sound waits meanwhile, so nobody can wait for long. */
const answersWithinMs = 4000;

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
  const connection = await openConnection({
    urls: viewerUrls(recordingId, token),
    openSocket: (url) => new WebSocket(url),
    clock: systemClock,
    signal,
  });
  if (!connection) return 'unnamed';
  return new Promise((resolve) => {
    const settle = (host: HostSession | null) => {
      connection.close();
      resolve(host);
    };
    signal.addEventListener('abort', () => settle('unnamed'), { once: true });
    connection.listen({
      onMessage: ({ type, live_session_id: session, live_owner_connected: isHere }) => {
        if (type !== 'ready') return;
        if (isHere === false) settle(null);
        else
          settle(typeof session === 'string' && session ? { liveSessionId: session } : 'unnamed');
      },
      onClose: () => settle('unnamed'),
    });
  });
}
