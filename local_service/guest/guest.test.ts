/*
 * Runs a guest's whole visit against a real HTTP and WebSocket server: knocking, being let in,
 * hearing translated speech, and the end of the meeting. sharedMeeting sets up a world with a
 * running, shared meeting and returns helpers bound to it. The test goes through the control
 * routes for what the host would do and through the public routes for what the guest does. Its
 * steps build on each other, so their order matters.
 */
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { getRequestListener } from '@hono/node-server';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { service } from '../service.ts';
import { attachSpeech } from '../speech/attachSpeech.ts';
import { worldNamed } from '../worlds.ts';

/**
 * answer is defined only on the next line; that works because the callback first reads it when a
 * request comes in.
 */
const server = createServer((request, response) => void answer(request, response));
const answer = getRequestListener(service.fetch, { overrideGlobalObjects: false });

beforeAll(async () => {
  attachSpeech(server);
  // Port 0 lets the system pick a free port, so the port can be read only once the server is
  // listening.
  await once(server.listen(0, '127.0.0.1'), 'listening');
});
afterAll(() => void server.close());

type Message = { type: string; [field: string]: unknown };

/** A colleague's running meeting with its link, in a world of its own. */
async function sharedMeeting() {
  // A fresh name for each call keeps journals and meetings apart from those of other tests.
  const world = randomUUID();
  const { port } = server.address() as AddressInfo;
  const call = async <Answer>(method: string, path: string, body?: object) => {
    const sent = await fetch(`http://127.0.0.1:${port}${path}`, {
      method,
      headers: { 'velmio-world': world, 'content-type': 'application/json' },
      ...(body && { body: JSON.stringify(body) }),
    });
    return { status: sent.status, data: (await sent.json()) as Answer };
  };
  const control = async <Answer>(path: string, body: object = {}) =>
    (await call<Answer>('POST', `/__control/${path}`, body)).data;
  const host = { email: 'minh@velmio.example', name: 'Yard round' };
  const { id } = await control<{ id: string }>('speech/colleagues-meetings', host);
  const { token } = await control<{ token: string }>(`guests/meetings/${id}/share`);
  const share = `/api/v1/recordings/share/${token}`;
  const listen = (key: string, room = '') => {
    const path = `/api/v1/ws/share/${token}${room}?guest_key=${key}`;
    // The socket names its world in a cookie, where call uses a header.
    const headers = { cookie: `velmio-world=${world}` };
    const socket = new WebSocket(`ws://127.0.0.1:${port}${path}`, { headers });
    const heard: Message[] = [];
    // Resolves with the close code, or with the Error if the connection fails. The first event
    // counts, so a refused handshake yields the Error even if a close follows.
    const ended = new Promise((resolve) => socket.on('close', resolve).on('error', resolve));
    socket.on('message', (data: Buffer) => heard.push(JSON.parse(data.toString()) as Message));
    return { socket, heard, ended, types: () => heard.map(({ type }) => type) };
  };
  // Reads the journal directly, as the service runs in this same process; entries without a breach
  // drop out.
  const breaches = () => worldNamed(world).journal.flatMap(({ breach }) => breach ?? []);
  return { id, share, call, control, listen, breaches };
}

it('lets a guest knock, wait, and follow in their own language', async () => {
  const { id, share, call, control, listen, breaches } = await sharedMeeting();
  const { data } = await call<{ guest_key: string }>('POST', `${share}/join`, {
    display_name: 'An',
  });
  const key = data.guest_key;
  const summary = `${share}/summary?guest_key=${key}`;
  // Until the host accepts, the key opens neither the summary nor the meeting's line, only the
  // lobby.
  expect((await call('GET', summary)).status).toBe(403);
  expect(await listen(key).ended).toBeInstanceOf(Error);

  const lobby = listen(key, '/lobby');
  await vi.waitFor(() => expect(lobby.types()).toEqual(['ready']));
  await control(`guests/meetings/${id}/decide`, { action: 'accept' });
  await vi.waitFor(() => expect(lobby.heard[1]?.participant).toMatchObject({ status: 'accepted' }));
  expect((await call('GET', summary)).status).toBe(200);

  const line = listen(key);
  await vi.waitFor(() => expect(line.types()).toEqual(['ready']));
  const ask = (language: string | null) =>
    line.socket.send(
      JSON.stringify({ type: 'set_translation_language', translation_language: language }),
    );
  ask('ja');
  // Nothing confirms the language request, so each attempt speaks again until a segment comes out
  // translated.
  await vi.waitFor(async () => {
    await control(`speech/meetings/${id}/act`, { type: 'speak', seconds: 3 });
    expect(line.heard.findLast(({ type }) => type === 'segment')).toMatchObject({
      translation_language: 'ja',
      share_translation_provider: 'GOOGLE',
    });
  });
  await control('guests/provider', { provider: 'DRAVIK' });
  await control(`speech/meetings/${id}/act`, { type: 'speak', seconds: 3 });
  await vi.waitFor(() => {
    // The last GOOGLE segment may still be the latest one here, so the check repeats until the new
    // segment has arrived.
    const last = line.heard.findLast(({ type }) => type === 'segment');
    expect(last).toMatchObject({ share_translation_provider: 'DRAVIK' });
    expect(last).not.toHaveProperty('translation_text');
  });
  // Nothing up to here may count as a breach; the next two messages are meant to.
  expect(breaches()).toEqual([]);

  // Two breaches are expected: a message the lobby has no use for, and a request for the language
  // that is already set.
  lobby.socket.send('hello');
  ask('ja');
  await vi.waitFor(() => expect(breaches()).toHaveLength(2));
  await control(`speech/meetings/${id}/act`, { type: 'end' });
  await vi.waitFor(() => expect(line.types().at(-1)).toBe('done'));
  // A socket left open would keep the server from finishing its close.
  for (const { socket } of [lobby, line]) socket.terminate();
});
