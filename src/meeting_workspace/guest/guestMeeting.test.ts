import { expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import { stoppedClock } from '../desk/fakeMeeting.fixture';

const backend = fakeBackend();

const participant = (status: string) => ({ id: 'g', display_name: 'An', status });
const recording = {
  recording_id: 'm',
  name: 'Yard round',
  status: 'uploading',
  audio_source_mode: 'input_only',
  live_provider: 'soniox',
  live_owner_connected: true,
  duration_seconds: 60,
};

/** The server's end of one line. */
class Line {
  readyState = 0;
  onopen = () => {};
  onmessage = (_event: { data: string }) => {};
  onerror = () => {};
  onclose = (_event: object) => {};
  readonly sent: unknown[] = [];
  closedWith: unknown[] | null = null;
  readonly url: string;

  constructor(url: string) {
    this.url = url;
  }

  send = (text: string) => this.sent.push(JSON.parse(text));
  close = (...reason: unknown[]) => {
    this.closedWith ??= reason;
  };
  say = (message: object | string) =>
    this.onmessage({ data: typeof message === 'string' ? message : JSON.stringify(message) });
  /** The first messages arrive in the same burst as the opening. */
  open = (...messages: object[]) => {
    this.readyState = 1;
    this.onopen();
    messages.forEach(this.say);
  };
}

async function openLink(token = 'link') {
  const lines: Line[] = [];
  const clock = stoppedClock();
  const { GuestMeeting } = await import('./GuestMeeting');
  const { guestServices } = await import('./guestServices');
  const meeting = new GuestMeeting(
    { token, language: 'en' },
    {
      ...guestServices,
      clock,
      servers: () => ['ws://forbidden', 'wss://speech'],
      openSocket: (url) => {
        if (url.startsWith('ws:')) throw new Error('Not from a secure page');
        const line = new Line(url);
        lines.push(line);
        return line as unknown as WebSocket;
      },
    },
  );
  meeting.open();
  const see = (expected: object) =>
    vi.waitFor(() => expect(meeting.getSnapshot()).toMatchObject(expected));
  const line = (count: number) =>
    vi.waitFor(() => {
      expect(lines).toHaveLength(count);
      return lines[count - 1]!;
    });
  return { meeting, clock, lines, line, see };
}

it('lets a guest in, however slow the answers and however often the line drops', async () => {
  let answerLate = () => {};
  backend.reply = async ({ method, path }) => {
    if (method === 'POST')
      return { status: 200, json: { guest_key: 'k&1', participant: participant('pending') } };
    if (!path.includes('guest_key')) return { status: 200, json: recording };
    await new Promise<void>((resolve) => (answerLate = resolve));
    return { status: 200, json: { ...recording, participant: participant('pending') } };
  };
  const { meeting, clock, lines, line, see } = await openLink();
  await see({ stage: 'not_joined' });

  await meeting.join('  ');
  await see({ problem: { type: 'name_missing' } });
  await meeting.join('  An  ');
  expect(backend.seen.filter(({ method }) => method === 'POST')).toMatchObject([
    { path: '/api/v1/recordings/share/link/join', body: '{"display_name":"An"}' },
  ]);
  await see({ stage: 'waiting', problem: null });

  const lobby = await line(1);
  expect(lobby.url).toBe('wss://speech/api/v1/ws/share/link/lobby?guest_key=k%261');
  lobby.onerror();
  await see({ problem: { type: 'waiting_room' } });
  clock.pass(1500);
  (await line(2)).open({ type: 'participant_updated', participant: participant('accepted') });
  await see({ stage: 'accepted', problem: null });
  answerLate();

  const first = await line(3);
  expect(first.url).toBe('wss://speech/api/v1/ws/share/link?guest_key=k%261');
  first.open({ type: 'ready', recording_id: 'm', duration: 90, segments: [] });
  await see({ isConnected: true, stage: 'accepted' });
  expect(first.sent).toEqual([{ type: 'set_translation_language', translation_language: null }]);
  meeting.setSettings({ translationEnabled: true, targetLanguage: 'ja' });
  expect(first.sent).toHaveLength(2);
  clock.pass(1000);
  clock.pass(1000);
  expect(meeting.clock.getSnapshot()).toBe(92);

  first.say('{');
  first.say({ type: 'partial_segment', id: 'a', text: 'And', start: 1, end: 2 });
  await see({ partial: { text: 'And' }, rows: [] });
  first.onclose({ code: 1006 });
  await see({ isConnected: false, partial: null });
  clock.pass(1500);
  const second = await line(4);
  second.open({ type: 'ready', recording_id: 'other' });
  await vi.waitFor(() => expect(second.closedWith).toEqual([4002, 'Unexpected recording']));
  clock.pass(1500);
  const third = await line(5);
  third.open({ type: 'ready', recording_id: 'm', segments: [{ text: 'Hello', sequence: 0 }] });
  await see({ rows: [{ text: 'Hello' }] });
  third.say({ type: 'done' });
  await see({ isEnded: true, isFollowing: false, isConnected: false });
  expect(third.closedWith).not.toBeNull();
  clock.pass(9000);
  await Promise.resolve();
  expect(lines).toHaveLength(5);
  meeting.dispose();
});

it.each([
  ['a rejected guest', participant('rejected'), 'rejected'],
  ['a key that is forgotten', undefined, 'not_joined'],
])('opens no line for %s', async (_name, known, stage) => {
  localStorage.setItem('velmio.shareGuest.link', 'old');
  backend.reply = () => ({ status: 200, json: { ...recording, participant: known } });
  const { see, lines, meeting } = await openLink();
  await see({ stage });
  expect(backend.seen[0]?.path).toContain('guest_key=old');
  expect(lines).toEqual([]);
  meeting.dispose();
});

it.each([
  ['..', []],
  ['../../projects/7/archive?x=', []],
  ['a/b?x=', ['/api/v1/recordings/share/a%2Fb%3Fx%3D']],
])('reaches no other address with the link %s', async (token, paths) => {
  backend.reply = () => ({ status: 404, json: { detail: ['gone'] } });
  const { see } = await openLink(token);
  await see({ stage: 'unavailable', problem: { text: 'Share link is unavailable.' } });
  expect(backend.seen.map(({ path }) => path)).toEqual(paths);
});

it('tells whoever still waits to be let in that the meeting is over, or goes on', async () => {
  localStorage.setItem('velmio.shareGuest.link', 'k');
  let status = 'uploading';
  backend.reply = () => ({
    status: 200,
    json: { ...recording, status, participant: participant('pending') },
  });
  const { see, line, clock, meeting } = await openLink();
  (await line(1)).open();
  await see({ stage: 'waiting', isEnded: false });
  status = 'done';
  clock.pass(10_000);
  await see({ stage: 'waiting', isEnded: true });
  status = 'uploading';
  clock.pass(10_000);
  await see({ stage: 'waiting', isEnded: false });
  expect((await line(2)).url).toContain('/lobby');
  meeting.dispose();
});

it('tells a guest whose line is refused that the link is off, and lets them in when it is on again', async () => {
  localStorage.setItem('velmio.shareGuest.link', 'k');
  const detail = 'This meeting is not shared any more.';
  let isShared = true;
  backend.reply = () =>
    isShared
      ? { status: 200, json: { ...recording, participant: participant('accepted') } }
      : { status: 404, json: { detail } };
  const { see, line, clock, meeting, lines } = await openLink();
  (await line(1)).open({ type: 'ready', recording_id: 'm', segments: [] });
  await see({ isConnected: true });
  isShared = false;
  lines[0]!.onclose({ code: 1006 });
  for (const count of [2, 3]) {
    await vi.waitFor(() => {
      clock.pass(500);
      expect(lines).toHaveLength(count);
    });
    lines.at(-1)!.onerror();
  }
  // A server that is away refuses all guests as often: the record is not read each time.
  expect(backend.seen.filter(({ path }) => path.includes('link?'))).toHaveLength(1);
  clock.pass(10_000);
  await see({ stage: 'unavailable', problem: { text: detail } });
  const refused = lines.length;
  clock.pass(5000);
  expect(lines).toHaveLength(refused);
  isShared = true;
  clock.pass(10_000);
  await line(refused + 1);
  await see({ stage: 'accepted', problem: null });
  meeting.dispose();
});
