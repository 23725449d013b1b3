/*
 * Runs the live meeting service against real websockets on a local server. Each test calls visit()
 * for a world of its own, connects as owner or follower, sends messages, and compares what was
 * heard and what the journal reports as breaches. Faults are queued on the world before the step
 * they should change. Messages arrive asynchronously, so the tests wait for a state or for the
 * close instead of a fixed time.
 */
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { findPersonByEmail } from '../world.ts';
import { worldNamed } from '../worlds.ts';
import { attachSpeech } from './attachSpeech.ts';
import type { EndingFault } from './faults.ts';

/**
 * One server serves all the tests; what keeps them apart is the world named in each cookie.
 */
const server = createServer();

beforeAll(async () => {
  attachSpeech(server);
  // Port 0 lets the system pick a free port, which open() reads back from the server.
  await once(server.listen(0, '127.0.0.1'), 'listening');
});
afterAll(() => void server.close());

type Message = { type: string; [field: string]: unknown };

/** A client in a world of its own, which says what it likes. */
function visit() {
  // A random name gives each visit a fresh world, so queued faults, meetings and breaches of one
  // test can't reach another.
  const name = randomUUID();
  const world = worldNamed(name);
  const { refreshToken, accessToken } = world.tokens.open('tom');
  // Each owner connection has to bring a token that wasn't used before, so one is renewed per
  // connection.
  const newToken = () => world.tokens.renew(refreshToken)!.accessToken;

  // The default token is made at each call. Extra query text is put at the end, so its keys have
  // to come after realtime_model in the order that connectionQuery demands.
  const connect = ({ token = newToken(), project = 'harbour-logistics', query = '' } = {}) =>
    open(
      `live/${project}?token=${token}&name=Test&live_provider=soniox&realtime_model=Soniox${query}`,
      token,
    );

  function follow(recordingId: string, email: string) {
    // Logs the person in directly, without the owner's refresh token; an unknown email makes the
    // test fail here.
    const { id } = findPersonByEmail(world, email)!;
    const token = world.tokens.open(id).accessToken;
    return open(`recordings/${recordingId}/viewer?token=${token}`, token);
  }

  async function open(path: string, token: string) {
    const { port } = server.address() as AddressInfo;
    const address = `ws://127.0.0.1:${port}/api/v1/ws/${path}`;
    // The cookie is what leads the server to this visit's world.
    const socket = new WebSocket(address, { headers: { cookie: `velmio-world=${name}` } });
    const heard: Message[] = [];
    // Resolves with the close code, which the tests compare.
    const closed = new Promise<number>((resolve) => socket.on('close', resolve));
    // The first message counts as ready, whatever its type; later calls of resolve do nothing.
    const ready = new Promise<void>((resolve) => {
      socket.on('message', (data: Buffer) => {
        heard.push(JSON.parse(data.toString()) as Message);
        resolve();
      });
    });
    // A connection that is turned away may close without a word, and waiting for a message alone
    // would then hang.
    await Promise.race([ready, closed]);
    const say = (...messages: (Message | number)[]) => {
      // A number stands for a binary frame of that many zero bytes; anything else is sent as JSON
      // text.
      for (const message of messages)
        socket.send(typeof message === 'number' ? Buffer.alloc(message) : JSON.stringify(message));
    };
    return { socket, heard, closed, say, token };
  }
  const breaches = () => world.journal.map(({ breach }) => breach);
  return { world, accessToken, connect, follow, breaches };
}

/**
 * Each call stands for a switch to another source; the table below reuses "a" to announce a known
 * one.
 */
const source = (generation: string) => ({ type: 'audio_source_changed', generation });

// A sample takes two bytes, so 1919 leaves half of one. 800 is even and is reported for another
// reason: a full frame follows it. In the wrong count the bytes agree, but one frame arrived and
// two were claimed.
it.each<[string, (Message | number)[], string]>([
  ['half a sample', [1919], 'Half a sample: 1919 bytes'],
  ['a short frame', [1920, 800, 1920], 'A frame of 800 bytes in the middle of the sound'],
  ['sound in a pause', [{ type: 'pause' }, 1920, 1920], 'Sound while paused'],
  ['sound after the end', [{ type: 'stop' }, 1920], 'Sound after "stop"'],
  ['words after the end', [{ type: 'stop' }, { type: 'resume' }], '"resume" after "stop"'],
  ['a wrong count', [1920, { type: 'audio_stats', frames: 2, bytes: 1920 }], 'arrived 1, 1920'],
  ['a ping too early', [{ type: 'ping' }], 'A ping after'],
  ['a known source', [source('a'), source('b'), source('a')], 'announced twice'],
  ['an unknown message', [{ type: 'hello' }], 'type: Invalid'],
])('reports %s', async (_name, messages, breach) => {
  const { connect, breaches } = visit();
  const { say, socket } = await connect();
  say(...messages);
  // Compares the whole list, so a case also fails when one mistake is reported twice, as two
  // frames in a pause could be.
  await vi.waitFor(() => expect(breaches()).toEqual([expect.stringContaining(breach)]));
  socket.close();
});

it('reports a client that closes with a code', async () => {
  const { connect, breaches } = visit();
  // The first client closes with 1000 and the second without a code. One breach is expected, so
  // closing without a code is accepted.
  (await connect()).socket.close(1000);
  (await connect()).socket.close();
  await vi.waitFor(() => expect(breaches()).toEqual(['Closed with code 1000']));
});

it('lets nobody in with a used token, without a right to the project, or by a wrong address', async () => {
  const { connect, breaches } = visit();
  // This connection uses up the token, which the refresh and the first attempt below then offer
  // again.
  const { token, say } = await connect();
  say({ type: 'auth_refresh', token });
  await vi.waitFor(() => expect(breaches()).toEqual([expect.stringContaining('auth_refresh')]));
  // The repeated name puts the key places at 0, 1, 3, 4, 1, which no longer rise, so the query is
  // refused with 1008.
  const attempts = [{ token }, { project: 'elsewhere' }, { query: '&name=Again' }];
  const codes = await Promise.all(attempts.map(async (attempt) => (await connect(attempt)).closed));
  expect(codes).toEqual([4001, 4003, 1008]);
  // The refresh and the bad query are breaches; the used token and the foreign project merely
  // close the line.
  expect(breaches()).toHaveLength(2);
});

// A null recording_id leaves the field out of "done", times: 2 says it twice, and isCut drops the
// line before it is said.
it.each<[EndingFault, object[]]>([
  [{}, [{ type: 'done', status: 'done', recording_id: expect.any(String) }]],
  [{ done: { recording_id: null, status: 'failed' } }, [{ type: 'done', status: 'failed' }]],
  [{ times: 2, done: { recording_id: null } }, Array(2).fill({ type: 'done', status: 'done' })],
  [{ isCut: true }, []],
])('ends a meeting as told: %j', async (fault, expected) => {
  const { connect, world } = visit();
  // Queued before connecting, so it is waiting when "stop" arrives.
  world.speech.endingFaults.push(fault);
  const { say, heard, closed } = await connect();
  say({ type: 'stop' });
  await closed;
  // The first message belongs to the opening and is left out of the comparison.
  expect(heard.slice(1)).toEqual(expected);
});

it('stores what is said, and knows who runs the meeting until it is over', async () => {
  const { connect, world, breaches } = visit();
  // 50 frames of 1920 bytes are 96,000 bytes, or three seconds at 32,000 bytes a second: enough
  // for one whole sentence.
  const threeSeconds = Array(50).fill(1920);
  const first = await connect();
  const { record } = world.speech.line!.meeting;
  expect(record).toMatchObject({ status: 'uploading', live_operator_id: 'tom' });
  first.say(...threeSeconds);
  await vi.waitFor(() => expect(first.heard.at(-1)).toMatchObject({ type: 'segment' }));
  const { speaker, text, start, end } = first.heard.at(-1)!;
  // This array is looked at again after the second connection, so the service has to append to it
  // and not replace it.
  const { segments } = world.meetingContents.get(record.id)!;
  expect(segments).toMatchObject([{ sequence: 0, speaker, text, start, end }]);

  first.socket.close();
  // Waits until the server has noticed the close; before that the record still shows a connected
  // owner.
  await vi.waitFor(() => expect(record.live_owner_connected).toBe(false));
  const second = await connect({ query: `&resume_recording_id=${record.id}` });
  // The resumed connection gets the earlier sentence and the three seconds in its first message.
  expect(second.heard[0]).toMatchObject({ segments: [{ text }], duration: 3 });
  second.say(...threeSeconds, { type: 'stop' });
  await second.closed;
  // Numbering goes on across the two connections, and the duration adds up to 3 + 3 = 6 seconds.
  expect(segments.map(({ sequence }) => sequence)).toEqual([0, 1]);
  expect(record).toMatchObject({ status: 'done', duration_seconds: 6 });
  expect(breaches()).toEqual([]);
});

it('answers the room, and refuses, ignores or is late when told', async () => {
  const { connect, world, breaches } = visit();
  const { say, heard, socket } = await connect();
  // Admits the guest on the server's side, so the host hears a join request without a guest's
  // socket.
  const guest = world.speech.line!.meeting.room.admit('Mai');
  const note = { type: 'note_create', content: 'Call the port', elapsed_seconds: 3 };
  // One fault per note, in this order; the two commands that follow find the queue empty.
  world.speech.roomFaults.push('refuse', 'ignore', 'other_note_first');
  say(note, note, note);
  say({ type: 'participant_moderate', participant_id: guest.id, action: 'accept' });
  say({ type: 'summary_updated', text: 'Two calls', updated_at: null, language: 'en' });
  // Seven are the opening, the join request, one error for the refused note, nothing for the
  // ignored one, two notes for the third, then the participant and the summary.
  await vi.waitFor(() => expect(heard).toHaveLength(7));
  expect(heard.slice(1)).toMatchObject([
    { type: 'participant_join_requested', participant: { display_name: 'Mai' } },
    { type: 'room_command_error' },
    { type: 'note_created', note: { author_name: 'Mai' } },
    { type: 'note_created', note: { author_name: 'Tom Brandt', content: 'Call the port' } },
    { type: 'participant_updated', participant: { id: guest.id, status: 'accepted' } },
    { type: 'summary_update', text: 'Two calls', updated_at: null, language: 'en' },
  ]);
  expect(breaches()).toEqual([]);
  socket.close();
});

it('lets others follow a meeting, and tells the whole room what one of them does', async () => {
  const { connect, follow, breaches, world } = visit();
  const host = await connect();
  // Read after the host has connected, since world.speech.line is set while the connection opens.
  const { record } = world.speech.line!.meeting;
  const follower = await follow(record.id, 'minh@velmio.example');
  expect(follower.heard[0]).toMatchObject({ type: 'ready', recording_id: record.id, notes: [] });

  follower.say({ type: 'note_create', content: 'Glass for bay 3', elapsed_seconds: 0 });
  // Only the host may change the summary, so this is answered with an error.
  follower.say({ type: 'summary_updated', text: '', updated_at: null, language: 'en' });
  await vi.waitFor(() => expect(follower.heard).toHaveLength(3));
  host.say({ type: 'pause' }, { type: 'stop' });
  // Three were heard before; the pause and the end bring the count to five.
  await vi.waitFor(() => expect(follower.heard).toHaveLength(5));
  await host.closed;
  // The follower's events have to carry the same session id that the host got at the start.
  const ids = { recording_id: record.id, live_session_id: host.heard[0]!.live_session_id };
  expect(follower.heard.slice(1)).toMatchObject([
    { type: 'note_created', note: { author_name: 'Minh Nguyễn', can_edit: true } },
    { type: 'room_command_error' },
    { ...ids, type: 'recording_state', state: 'paused' },
    { ...ids, type: 'done', status: 'done', error_code: null },
  ]);
  follower.socket.close();
  // The host hears that the follower joined and wrote a note, but not the error, which went to the
  // follower alone. The same note carries other rights here: the host may delete it but not edit
  // it.
  expect(host.heard.slice(1)).toMatchObject([
    { type: 'participant_joined', participant: { user_id: 'minh', connected: true } },
    { type: 'note_created', note: { can_edit: false, can_delete: true } },
    { type: 'recording_state' },
    { type: 'done' },
  ]);
  expect(breaches()).toEqual([]);
});

it('has a colleague who goes on talking while somebody listens', async () => {
  // Nobody has connected to this meeting in the new world, so heldMeeting opens it with a
  // colleague as host.
  const { heard, socket } = await visit().follow(
    'harbour-logistics-meeting-1',
    'tom@brandt.example',
  );
  expect(heard[0]).toMatchObject({ live_owner_connected: true, recording_state: 'recording' });
  // Allows 2000 ms, above the default of waitFor, because the colleague speaks by a timer; a
  // partial sentence shows up before a full one.
  await vi.waitFor(() => expect(heard.at(-1)).toMatchObject({ type: 'partial_segment' }), 2000);
  socket.close();
});
