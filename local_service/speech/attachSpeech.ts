/*
 * Sends each websocket upgrade on a shared HTTP server to one of three receivers, chosen by the
 * path: a meeting's owner, a follower of a recording, or a guest with a share link. The cookie
 * picks the world, and that world's queue gives up its next fault. The upgrade is then either
 * refused with a bare 503 or completed, and the open socket goes to the receiver with the fault. A
 * path that matches none of the three is left alone.
 */
import type { IncomingMessage } from 'node:http';
import type { Server } from 'node:net';
import { parse as parseCookies } from 'hono/utils/cookie';
import { type WebSocket, WebSocketServer } from 'ws';
import { admitGuest, receiveGuest } from '../guest/receiveGuest.ts';
import { worldKey, worldNamed } from '../worlds.ts';
import { receiveFollower } from './receiveFollower.ts';
import { receiveOwner } from './receiveOwner.ts';

const hostPath = /^\/api\/v1\/ws\/live\/([^/]+)$/;
const followerPath = /^\/api\/v1\/ws\/recordings\/([^/]+)\/viewer$/;
/**
 * For ".../share/abc/lobby" the groups are "abc" and "/lobby"; for ".../share/abc" the second is
 * undefined, which makes isLobby false.
 */
const guestPath = /^\/api\/v1\/ws\/share\/([^/]+?)(\/lobby)?$/;

/** One message can hold a whole minute of sound that had to wait. */
const longestMessage = 2_000_000;

/** Answers the websockets of live meetings, on a server that has others too. */
export function attachSpeech(server: Server): void {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: longestMessage });
  server.on('upgrade', (request: IncomingMessage, connection, head) => {
    // The request holds a path without a host, and URL needs a base to parse it. The base has no
    // effect on the path or the query.
    const { pathname, searchParams } = new URL(request.url ?? '', 'http://localhost');
    const projectId = hostPath.exec(pathname)?.[1];
    const recordingId = followerPath.exec(pathname)?.[1];
    const [, shareToken, lobby] = guestPath.exec(pathname) ?? [];
    // Neither answers nor closes the connection, so another upgrade listener on the same server
    // can still take it.
    if (!projectId && !recordingId && !shareToken) return;

    const world = worldNamed(parseCookies(request.headers.cookie ?? '')[worldKey]);
    const query = [...searchParams];
    const accept = (receive: (socket: WebSocket) => void) =>
      sockets.handleUpgrade(request, connection, head, receive);
    const refuse = () =>
      connection.end('HTTP/1.1 503 Service Unavailable\r\nconnection: close\r\n\r\n');

    const origin = request.headers.origin ?? `http://${request.headers.host}`;
    if (projectId) {
      // Taking the fault off the queue makes it hit one connection. An empty queue gives
      // undefined, and the connection opens in the usual way.
      const fault = world.speech.openingFaults.shift();
      if (fault?.type === 'refuse') return refuse();
      accept((socket) => receiveOwner({ socket, world, origin, projectId, query, fault }));
    } else if (recordingId) {
      const fault = world.speech.followingFaults.shift();
      if (fault?.type === 'refuse') return refuse();
      accept((socket) => receiveFollower({ socket, world, recordingId, query, fault }));
    } else if (shareToken) {
      const token = decodeURIComponent(shareToken);
      const arrival = { world, origin, token, isLobby: Boolean(lobby), query };
      // Admission comes before the fault is taken, so an arrival without a share leaves the queue
      // as it was for the next guest.
      const share = admitGuest(arrival);
      if (!share) return refuse();
      const fault = world.guests.openingFaults.shift();
      if (fault?.type === 'refuse') return refuse();
      accept((socket) => receiveGuest(socket, share, arrival, fault));
    }
  });
}
