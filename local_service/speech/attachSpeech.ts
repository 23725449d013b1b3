import type { IncomingMessage } from 'node:http';
import type { Server } from 'node:net';
import { parse as parseCookies } from 'hono/utils/cookie';
import { WebSocketServer } from 'ws';
import { worldKey, worldNamed } from '../worlds.ts';
import { receiveOwner } from './receiveOwner.ts';

const ownerPath = /^\/api\/v1\/ws\/live\/([^/]+)$/;

/** One message can hold a whole minute of sound that had to wait. */
const longestMessage = 2_000_000;

/** Answers the websockets of live meetings, on a server that has others too. */
export function attachSpeech(server: Server): void {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: longestMessage });
  server.on('upgrade', (request: IncomingMessage, connection, head) => {
    const { pathname, searchParams } = new URL(request.url ?? '', 'http://localhost');
    const projectId = ownerPath.exec(pathname)?.[1];
    if (!projectId) return;
    const world = worldNamed(parseCookies(request.headers.cookie ?? '')[worldKey]);
    const fault = world.speech.openingFaults.shift();
    if (fault?.type === 'refuse') {
      connection.end('HTTP/1.1 503 Service Unavailable\r\nconnection: close\r\n\r\n');
      return;
    }
    sockets.handleUpgrade(request, connection, head, (socket) =>
      receiveOwner({ socket, world, projectId, query: [...searchParams], fault }),
    );
  });
}
