import type { Clock } from '../foundation/clock';
import { LiveConnection } from './LiveConnection';

const opensWithinMs = 8000;

type Opening = {
  /** Tried in order. */
  urls: readonly string[];
  openSocket: (url: string) => WebSocket;
  clock: Clock;
  /** Aborted when nobody wants the connection any more. */
  signal: AbortSignal;
};

/**
 * The first address that opens; null when none did, or when the opening was given up. What the server
 * says at once waits for the connection's listener.
 */
export async function openConnection(opening: Opening): Promise<LiveConnection | null> {
  for (const url of opening.urls) {
    if (opening.signal.aborted) return null;
    const connection = await openOne(url, opening);
    if (connection) return connection;
  }
  return null;
}

function openOne(
  url: string,
  { openSocket, clock, signal }: Opening,
): Promise<LiveConnection | null> {
  return new Promise((resolve) => {
    let connection: LiveConnection;
    try {
      connection = new LiveConnection(openSocket(url));
    } catch {
      // Browsers refuse some addresses outright, say a plain one on a secure page.
      return resolve(null);
    }
    const settle = (opened: LiveConnection | null) => {
      stopWaiting();
      signal.removeEventListener('abort', fail);
      if (opened) opened.listen(null);
      else connection.close();
      resolve(opened);
    };
    const fail = () => settle(null);
    const stopWaiting = clock.after(opensWithinMs, fail);
    signal.addEventListener('abort', fail);
    connection.listen({
      onOpen: () => settle(connection),
      onMessage: () => {},
      onClose: fail,
      onError: fail,
    });
  });
}
