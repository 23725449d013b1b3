import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Recording } from '../../foundation/records/recording';
import { ApiFailure, RequestCancelled } from '../../foundation/api/failures';
import { liveSession } from './liveSession.fixture';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const said = (id: string, text: string) => ({ type: 'segment', id, text, start: 1, end: 2 });

it('shows what arrives in the same burst as "ready"', async () => {
  const { session, lines, pass } = liveSession();
  const started = session.start();
  await pass();
  lines[0]!.accept({ duration: 125.7, segments: [said('a', 'One')] });
  lines[0]!.say(said('b', 'Two'));
  lines[0]!.say(said('c', 'Three'));
  await started;
  const { state, elapsedSeconds, segments } = session.getSnapshot();
  expect(segments.map(({ text }) => text)).toEqual(['One', 'Two', 'Three']);
  expect([state, elapsedSeconds]).toEqual(['recording', 125]);
});

it('goes on after a drop, with the pause, microphone and languages as they were', async () => {
  const { session, lines, line, pass, speak, begin, reports } = liveSession();
  await begin();
  await session.changeMicrophone('usb', 'USB');
  session.reconfigure({ sonioxEndpointSensitivity: 0.5 });
  session.reconfigure({ translationLanguage: 'ja' });
  session.pause();
  line().drop();
  speak(960);
  await pass(500);
  line().accept();
  await pass();
  expect(line().received).toEqual(['audio_source_changed', 'reconfigure', 'pause']);
  expect(line().messages[1]).toMatchObject({
    translation_language: 'ja',
    soniox_endpoint_sensitivity: 0.5,
  });
  expect(new Set(lines.map(({ url }) => url)).size).toBe(2);
  expect(session.getSnapshot().state).toBe('paused');
  expect(reports.map(({ result }) => result)).toEqual([
    undefined,
    undefined,
    'disconnected',
    'started',
  ]);
});

it('gives up after ten minutes without a line', async () => {
  const onStopError = vi.fn<(error: string) => void>();
  const { session, lines, line, pass, begin } = liveSession({ onStopError });
  await begin();
  await session.stop();
  line().drop();
  for (const waitMs of [500, 1000, 2000, 4000, 8000, 15_000, 15_000]) {
    const tries = lines.length;
    await pass(waitMs - 1);
    expect(lines.length).toBe(tries);
    await pass(1);
    expect(lines.length).toBe(tries + 1);
    line().drop();
    await pass();
  }
  await pass(9 * 60_000);
  expect(session.getSnapshot()).toMatchObject({ state: 'finalizing', error: null });
  await pass(60_000);
  expect(session.getSnapshot()).toMatchObject({ state: 'done', error: 'RECORDING_ERROR:501' });
  expect(onStopError).toHaveBeenCalledExactlyOnceWith('RECORDING_ERROR:501');
});

it('keeps the last words until the provider is back, and then ends', async () => {
  const onDone = vi.fn<(id: string) => void>();
  const { session, line, speak, begin } = liveSession({ onDone });
  await begin();
  speak(1000);
  line().say({ type: 'provider_reconnecting', attempt: 1 });
  speak(2000);
  await session.stop();
  expect(line().received).toEqual([960]);
  line().say({ type: 'provider_reconnected' });
  expect(line().received).toEqual([960, 2040, 'audio_stats', 'stop']);
  expect(line().messages[0]).toEqual({ type: 'audio_stats', frames: 2, bytes: 6000 });
  line().say({ type: 'done', status: 'done', recording_id: 'm1', error_code: '513' });
  expect(onDone).toHaveBeenCalledWith('m1', undefined);
  expect(session.getSnapshot()).toMatchObject({ state: 'done', error: 'RECORDING_ERROR:513' });
});

it('keeps what was said up to the press on pause or stop, and nothing of the pause', async () => {
  const { session, line, speak, unheard, begin, pass } = liveSession();
  await begin();
  line().say({ type: 'partial_segment', id: 'a', text: 'And' });
  unheard.push(960, 500);
  session.pause();
  expect(session.getSnapshot().partialSegments).toEqual([]);
  await pass();
  speak(4096);
  await session.resume();
  unheard.push(1000);
  await session.stop();
  expect(line().received).toEqual([960, 500, 'pause', 'resume', 960, 40, 'audio_stats', 'stop']);
});

it('says nothing after "stop", not even the new token that was on its way', async () => {
  const { session, line, speak, begin, pass } = liveSession();
  await begin();
  speak(960);
  vi.advanceTimersByTime(10 * 60_000);
  await session.stop();
  session.reconfigure({ translationLanguage: 'ja' });
  expect(session.sendRoomCommand({ type: 'note_create' })).toBe(false);
  await pass();
  expect(line().received.at(-1)).toBe('stop');
});

it('asks for the end of a meeting that the server has not named', async () => {
  const { session, line, begin } = liveSession();
  await begin({ recording_id: undefined });
  await session.stop();
  expect(line().received).toEqual(['stop']);
  line().say({ type: 'done', recording_id: 'm1' });
  expect(session.getSnapshot().state).toBe('done');
});

it('ends a meeting in which no sound ever leaves, also over a drop', async () => {
  const onStartError = vi.fn<(code: number) => void>();
  const { session, line, pass, begin } = liveSession({ onStartError });
  await begin();
  line().say({ type: 'provider_reconnecting', attempt: 1 });
  await pass(6000);
  expect(session.getSnapshot().state).toBe('recording');
  line().say({ type: 'provider_reconnected' });
  await pass(5000);
  expect(session.getSnapshot()).toMatchObject({ state: 'done', error: 'RECORDING_ERROR:532' });
  expect(onStartError).toHaveBeenCalledExactlyOnceWith(532);
  expect(line().received).toContain('stop');
  line().drop();
  await pass(500);
  line().accept();
  await pass();
  expect(line().received).toEqual(['stop']);
});

it('never shows "recording" while the microphone is lost', async () => {
  const { session, line, microphone, begin, speak } = liveSession();
  await begin();
  microphone.refusal = new DOMException('In use.', 'NotReadableError');
  await expect(session.changeMicrophone('usb')).rejects.toThrow('In use.');
  expect(session.getSnapshot().state).toBe('paused');
  await session.resume();
  expect(session.getSnapshot()).toMatchObject({ state: 'paused', error: 'RECORDING_ERROR:532' });
  expect(line().received).toEqual(['pause']);
  microphone.refusal = null;
  await session.resume();
  speak(960);
  speak(960);
  expect(session.getSnapshot()).toMatchObject({ state: 'recording', error: null });
  // The first block after a change of microphone is left out.
  expect(line().received).toEqual(['pause', 'audio_source_changed', 'resume', 960]);
});

it.each([
  ['a bare code', { error_code: 512 }, /^RECORDING_ERROR:512$/],
  ['refused access', { message: 'Permission denied' }, /^Permission denied Tried: .*token=…&/],
])('fails a start with %s, and blames no microphone', async (_name, refusal, error) => {
  const onStartError = vi.fn<(code: number) => void>();
  const { session, line, pass } = liveSession({ onStartError });
  const started = session.start();
  await pass();
  line().say({ type: 'error', ...refusal });
  await started;
  const snapshot = session.getSnapshot();
  expect(snapshot.state).toBe('idle');
  expect(snapshot.error).toMatch(error);
  expect(onStartError).not.toHaveBeenCalled();
});

it('shows no token that a server repeats', async () => {
  const { session, line, pass } = liveSession();
  const started = session.start();
  await pass();
  const reason = `TOKEN=s3cret&refresh_token=s3cret&x=1 Bearer s3cret ${line().url} ${line().url}`;
  line().drop({ reason });
  await started;
  const { error } = session.getSnapshot();
  expect(error).toMatch(/^WebSocket closed before handshake \(code 1006: TOKEN=…/);
  expect(error).not.toMatch(/s3cret|token-\d/);
});

it('gives up a start at once when the user stops it', async () => {
  const { session, line, pass } = liveSession();
  const started = session.start();
  await pass();
  await session.stop();
  await started;
  expect(session.getSnapshot()).toMatchObject({ state: 'done', error: null });
  expect([line().readyState, line().received]).toEqual([3, []]);
});

const unanswered = new Promise<void>(() => {});

it('ends once, also when the end comes in the same burst as "ready"', async () => {
  const onDone = vi.fn<(id: string) => void>();
  const { session, lines, pass, microphone } = liveSession({ onDone });
  const started = session.start();
  await pass();
  lines[0]!.accept();
  lines[0]!.say({ type: 'done', recording_id: 'm1' });
  await started;
  lines[0]!.say({ type: 'done', recording_id: 'm1' });
  await pass(2000);
  expect(onDone).toHaveBeenCalledOnce();
  expect(session.getSnapshot()).toMatchObject({ state: 'done', elapsedSeconds: 0 });
  expect(microphone.track.readyState).toBe('ended');
});

it('frees the microphone at once when a start is given up during a slow renewal', async () => {
  const { session, lines, microphone, renewal, pass } = liveSession();
  renewal.answered = unanswered;
  void session.start();
  await pass();
  await session.stop();
  expect(microphone.track.readyState).toBe('ended');
  expect(lines).toEqual([]);
});

it('holds no sound for the provider of a connection that was given up', async () => {
  const { line, pass, begin, speak } = liveSession();
  await begin();
  line().drop();
  await pass(500);
  line().say({ type: 'provider_reconnecting', attempt: 1 });
  line().drop();
  await pass(1000);
  line().accept();
  await pass();
  speak(960);
  expect(line().received).toEqual([960]);
});

it('asks for the end when the provider is given up, and not before for a double click', async () => {
  const { session, line, begin, speak } = liveSession();
  await begin();
  line().say({ type: 'provider_reconnecting', attempt: 1 });
  speak(2000);
  await session.stop();
  await session.stop();
  expect(line().received).toEqual([]);
  line().say({ type: 'error', message: 'The provider is gone.' });
  expect(line().received).toEqual([2000, 'audio_stats', 'stop']);
});

it.each([{ isScreenGone: false }, { isScreenGone: true }])(
  'asks for the end after 5 seconds when the provider stays away: %o',
  async ({ isScreenGone }) => {
    const { session, line, begin, speak, unheard, pass, microphone } = liveSession();
    await begin();
    line().say({ type: 'provider_reconnecting', attempt: 1 });
    speak(2000);
    unheard.push(500);
    void session.stop();
    if (isScreenGone) session.dispose();
    await pass(4900);
    expect([microphone.track.readyState, line().received]).toEqual(['ended', []]);
    await pass(100);
    expect(line().received).toEqual([2500, 'audio_stats', 'stop']);
    expect(line().readyState).toBe(isScreenGone ? 3 : 1);
    await pass(10_000);
    expect(line().received.length).toBe(3);
  },
);

it('says "stop", after the last words, when the screen closes in the same moment', async () => {
  const { session, line, begin, unheard, pass } = liveSession();
  await begin();
  unheard.push(500);
  void session.stop();
  session.dispose();
  await pass();
  expect(line().received).toEqual([500, 'audio_stats', 'stop']);
  expect(line().readyState).toBe(3);
});

it('sends all that a microphone heard before it announces the next one', async () => {
  const { session, line, begin, speak } = liveSession();
  await begin();
  speak(1000);
  await session.changeMicrophone('usb');
  expect(line().received).toEqual([960, 40, 'audio_source_changed']);
});

it('measures the loudness for whoever asks, and hears nothing after the end', async () => {
  const { session, begin } = liveSession();
  await begin();
  expect(Math.max(...session.audioLevels)).toBe(1);
  await session.stop();
  expect(Math.max(...session.audioLevels)).toBe(0);
});

it('waits with "recording" until the microphone is there, however often it is asked', async () => {
  const { session, microphone, begin, pass, line } = liveSession();
  await begin();
  microphone.refusal = new DOMException('In use.', 'NotReadableError');
  await session.changeMicrophone('usb').catch(() => {});
  microphone.refusal = null;
  let allow = () => {};
  microphone.answered = new Promise((resolve) => (allow = resolve));
  void session.resume();
  void session.resume();
  await pass();
  expect(session.getSnapshot().state).toBe('paused');
  allow();
  await pass();
  expect(session.getSnapshot().state).toBe('recording');
  expect(line().received).toEqual(['pause', 'audio_source_changed', 'resume']);
});

it('blames no microphone when the meeting ends during a resume', async () => {
  const { session, microphone, begin, pass, line } = liveSession();
  await begin();
  session.pause();
  microphone.track.readyState = 'ended';
  microphone.answered = unanswered;
  void session.resume();
  await pass();
  line().say({ type: 'done', recording_id: 'm1' });
  microphone.answered = Promise.resolve();
  await pass(20_000);
  expect(session.getSnapshot()).toMatchObject({ state: 'done', error: null });
});

it.each([{ isLineCut: false }, { isLineCut: true }])(
  'pauses when an unplugged microphone stays away: %o',
  async ({ isLineCut }) => {
    const { session, microphone, begin, pass, line, speak } = liveSession();
    await begin();
    speak(960);
    microphone.track.readyState = 'ended';
    microphone.refusal = new DOMException('Gone.', 'NotFoundError');
    if (isLineCut) line().drop();
    await pass(30_000);
    expect(session.getSnapshot().state).toBe('recording');
    await pass(5000);
    expect(session.getSnapshot()).toMatchObject({ state: 'paused', error: 'RECORDING_ERROR:532' });
    if (isLineCut) {
      await pass(15_000);
      line().accept();
      await pass();
    }
    expect(line().received).toContain('pause');
    microphone.refusal = null;
    await session.resume();
    speak(960);
    expect(session.getSnapshot()).toMatchObject({ state: 'recording', error: null });
    expect(line().received.slice(-2)).toEqual(['resume', 960]);
  },
);

it('pauses when the system takes the sound away for long, and gets it back by a resume', async () => {
  const { session, microphone, begin, pass, line, speak } = liveSession();
  await begin();
  speak(960);
  const { context } = microphone;
  context.state = 'suspended';
  context.resume = () => new Promise(() => {});
  await pass(30_000);
  expect(session.getSnapshot().state).toBe('recording');
  await pass(6000);
  expect(session.getSnapshot()).toMatchObject({ state: 'paused', error: 'RECORDING_ERROR:532' });
  context.resume = async () => void (context.state = 'running');
  await session.resume();
  speak(960);
  expect(session.getSnapshot()).toMatchObject({ state: 'recording', error: null });
  expect(line().received.slice(-3)).toEqual(['pause', 'resume', 960]);
});

it('gives sound its full time to leave after a pause', async () => {
  const { session, begin, pass } = liveSession();
  await begin();
  session.pause();
  await pass(4950);
  await session.resume();
  await pass(4950);
  expect(session.getSnapshot().state).toBe('recording');
  await pass(100);
  expect(session.getSnapshot().error).toBe('RECORDING_ERROR:532');
});

it('hears on when the screen fails over a message, and keeps its clock at rest in a pause', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const onRoomEvent = ({ type }: { type: string }) => {
    if (type === 'note_created') throw new Error('No note.');
  };
  const { session, lines, pass } = liveSession({ onRoomEvent });
  const started = session.start();
  await pass();
  lines[0]!.accept();
  lines[0]!.say({ type: 'note_created' });
  lines[0]!.say(said('a', 'One'));
  await started;
  session.pause();
  lines[0]!.say({ type: 'recording_state', state: 'recording', duration: 7 });
  await pass(3000);
  const { segments, elapsedSeconds } = session.getSnapshot();
  expect([segments.length, elapsedSeconds]).toEqual([1, 7]);
});

const otherHost = {
  type: 'owner_connection',
  recording_id: 'm1',
  live_session_id: 'phone',
  live_owner_connected: true,
};

it.each<[string, (held: ReturnType<typeof liveSession>) => Promise<void>, boolean]>([
  ['the server says so', async ({ line }) => line().say(otherHost), true],
  [
    'the line was closed in favour of another',
    async ({ line, rival, pass }) => {
      rival.host = 'phone';
      line().drop({ code: 1000 });
      await pass(500);
    },
    true,
  ],
  [
    'the server still counts the dropped line',
    async ({ line, rival, pass }) => {
      rival.host = 'here';
      line().drop();
      await pass(500);
    },
    false,
  ],
  [
    'the server counts a line that never answered',
    async ({ line, rival, pass }) => {
      line().drop();
      await pass(500);
      line().open();
      rival.host = 'unanswered';
      line().drop();
      await pass(1000);
    },
    false,
  ],
  [
    'the server counted a line that never answered, until the next one did',
    async ({ line, rival, pass }) => {
      line().drop();
      await pass(500);
      line().open();
      line().drop();
      await pass(1000);
      line().accept({ live_session_id: 'here again' });
      await pass();
      line().say(otherHost);
      rival.host = 'phone';
    },
    true,
  ],
  [
    'a laptop has slept since a line of its own never answered',
    async ({ line, rival, pass }) => {
      line().drop();
      await pass(500);
      line().open();
      line().drop();
      await pass();
      vi.setSystemTime(Date.now() + 3600_000);
      rival.host = 'phone';
    },
    true,
  ],
  [
    'the line was closed for an expired token',
    async ({ line, rival }) => {
      rival.host = 'unnamed';
      line().drop({ code: 4001, wasClean: true });
    },
    false,
  ],
  [
    'the server has closed the line, and tells only that there is a host',
    async ({ line, rival }) => {
      rival.host = 'unnamed';
      line().drop({ code: 1000, wasClean: true });
    },
    true,
  ],
  [
    'the server tells only that there is a host, which may be the broken line',
    async ({ line, rival }) => {
      rival.host = 'unnamed';
      line().drop();
    },
    false,
  ],
  [
    'a server that starts anew still counts the line that it has closed',
    async ({ line, rival }) => {
      rival.host = 'unnamed';
      line().drop({ code: 1012, wasClean: true });
    },
    false,
  ],
])('gives the meeting up when it goes on elsewhere: %s', async (_name, befall, isGivenUp) => {
  const onTakenOver = vi.fn<() => void>();
  const held = liveSession({ onTakenOver });
  await held.begin({ live_session_id: 'here' });
  await befall(held);
  const lines = held.lines.length;
  await held.pass(60_000);
  expect(onTakenOver).toHaveBeenCalledTimes(isGivenUp ? 1 : 0);
  expect(held.session.getSnapshot()).toMatchObject({
    state: isGivenUp ? 'idle' : 'recording',
    error: null,
  });
  expect(held.lines.length > lines).toBe(!isGivenUp);
  expect(held.lines.flatMap(({ received }) => received)).not.toContain('stop');
});

/** A meeting whose line drops, and of which the server then tells `record`. */
async function dropped(record: Partial<Recording>, { answersAfterMs = 0 } = {}) {
  const onDone = vi.fn<(id: string, reason?: string) => void>();
  const held = liveSession({ onDone });
  await held.begin({ live_session_id: 'here', duration: 60 });
  held.speak(960);
  held.rival.record = { ...record, duration_seconds: 75 };
  held.rival.answered = new Promise((resolve) => setTimeout(resolve, 500 + answersAfterMs));
  held.line().drop();
  await held.pass(500 + answersAfterMs);
  return { ...held, onDone };
}

it.each([
  [undefined, 0],
  ['transcript_inactivity', 9000],
])(
  'ends a meeting here that has ended while the line was down: %s, told after %i ms',
  async (reason, answersAfterMs) => {
    const record = { status: 'done', auto_finalized_reason: reason ?? null } as const;
    const { session, lines, microphone, pass, onDone } = await dropped(record, { answersAfterMs });
    await pass(60_000);
    expect(onDone.mock.calls).toEqual([['m1', reason]]);
    expect([lines.length, microphone.track.readyState]).toEqual([1, 'ended']);
    expect(session.getSnapshot()).toMatchObject({ state: 'done', elapsedSeconds: 75 });
  },
);

const restarted = { status: 'done', auto_finalized_reason: 'server_startup_recovery' } as const;

it.each<[string, Partial<Recording>]>([
  ['runs', {}],
  ['was closed by a server that started anew', restarted],
  ['was closed so hours ago, and went on', { ...restarted, ended_at: '2026-03-02T18:00:00' }],
])('opens the next line when the meeting %s', async (_name, record) => {
  const { session, line, speak, pass } = await dropped(record);
  line().accept({ live_session_id: 'here again' });
  await pass();
  speak(960);
  expect([line().received, session.getSnapshot().state]).toEqual([[960], 'recording']);
});

it.each([
  ['nothing', 1],
  ['the answer how the meeting stands', 1],
  ['a new token', 1],
  ['"ready"', 2],
])(
  'records nobody on a laptop that slept while the server started anew; %s comes late',
  async (late, lineCount) => {
    const { session, lines, line, rival, renewal, begin, pass } = liveSession();
    await begin();
    let arrive = () => {};
    const arrival = new Promise<void>((resolve) => (arrive = resolve));
    if (late === 'the answer how the meeting stands') rival.answered = arrival;
    if (late === 'a new token') renewal.answered = arrival;
    line().drop();
    if (late !== 'nothing') await pass(500);
    // The date goes on while the timers sleep.
    vi.setSystemTime(Date.now() + 9 * 3600_000);
    rival.record = { ...restarted, ended_at: new Date(Date.now() - 60_000).toISOString() };
    arrive();
    if (late === '"ready"') line().accept();
    await pass(2000);
    expect([lines.length, session.getSnapshot().state]).toEqual([lineCount, 'done']);
  },
);

it('forgets the sleep of a laptop once the server has accepted it again', async () => {
  const { session, line, rival, begin, pass } = liveSession();
  await begin();
  vi.setSystemTime(Date.now() + 2 * 3600_000);
  for (const record of [{}, restarted]) {
    rival.record = record;
    line().drop();
    await pass(500);
    line().accept();
    await pass();
  }
  expect(session.getSnapshot().state).toBe('recording');
});

it('takes its own late line for no other host when a laptop wakes and the meeting goes on', async () => {
  const { session, lines, line, rival, begin, pass } = liveSession();
  await begin({ live_session_id: 'here' });
  line().drop();
  await pass(500);
  vi.setSystemTime(Date.now() + 2 * 3600_000);
  line().accept({ live_session_id: 'late' });
  rival.host = 'late';
  await pass(1000);
  expect([lines.length, session.getSnapshot().state]).toEqual([3, 'recording']);
});

const noAnswer = new RequestCancelled('Too late.');
const badGateway = new ApiFailure('Bad gateway.', { status: 502, data: null });
const hiddenError = new ApiFailure('Network Error');
const noNewToken = new ApiFailure('Token expired.', { status: 401, data: null });

type Failing = { sleptMs?: number; isOnline?: boolean; takesMs?: number; opensAfterMs: number };

it.each<[string, Error, Failing]>([
  ['nobody answers', noAnswer, { opensAfterMs: Infinity }],
  ['the server fails', badGateway, { opensAfterMs: 500 }],
  ['it fails after a nap', badGateway, { sleptMs: 30 * 60_000, opensAfterMs: 500 }],
  ['it fails after a long sleep', badGateway, { sleptMs: 3600_000, opensAfterMs: Infinity }],
  ['the browser hides how it fails', hiddenError, { opensAfterMs: 60_500 }],
  ['the browser is offline', hiddenError, { isOnline: false, opensAfterMs: Infinity }],
  ['the network fails slowly', hiddenError, { takesMs: 1500, opensAfterMs: Infinity }],
  ['no token can be had for the question', noNewToken, { opensAfterMs: Infinity }],
])(
  'asks how a meeting stands before its next line, and again when %s',
  async (_name, failure, how) => {
    const { sleptMs = 0, isOnline = true, takesMs = 0, opensAfterMs } = how;
    const { session, lines, line, rival, begin, pass } = liveSession();
    await begin();
    vi.stubGlobal('navigator', { onLine: isOnline });
    const refuse = async () => {
      if (takesMs > 0) await new Promise((resolve) => setTimeout(resolve, takesMs));
      throw failure;
    };
    const answered = vi.spyOn(rival, 'answered', 'get').mockImplementation(refuse);
    vi.setSystemTime(Date.now() + sleptMs);
    line().drop();
    await pass(Math.min(opensAfterMs, 120_000) - 1);
    expect(lines).toHaveLength(1);
    await pass(1);
    expect(lines).toHaveLength(opensAfterMs === Infinity ? 1 : 2);
    if (opensAfterMs < Infinity) return;
    answered.mockRestore();
    rival.record = { status: 'done' };
    await pass(15_000);
    expect([lines.length, session.getSnapshot().state]).toEqual([1, 'done']);
  },
);

it.each<
  [string, Partial<Recording>, { isWanted: boolean; host?: string; failure?: Error; lines: number }]
>([
  ['the meeting has ended', { status: 'done' }, { isWanted: false, lines: 0 }],
  ['it goes on elsewhere', {}, { isWanted: false, host: 'phone', lines: 0 }],
  ['it still waits', {}, { isWanted: false, lines: 1 }],
  ['nobody answers yet', {}, { isWanted: false, failure: noAnswer, lines: 0 }],
  ['the user has pressed for it', { status: 'done' }, { isWanted: true, lines: 1 }],
])('asks first when the microphone was long in coming: %s', async (_name, record, start) => {
  const { session, lines, rival, microphone, pass } = liveSession();
  microphone.answered = new Promise((resolve) => setTimeout(resolve, 3600_000));
  void session.start({ resumed: true, isWanted: start.isWanted });
  rival.record = record;
  rival.host = start.host ?? null;
  if (start.failure) (rival.answered = Promise.reject(start.failure)).catch(() => {});
  await pass(3600_000);
  expect(lines).toHaveLength(start.lines);
});

it('opens a new line when the server has said nothing for 45 seconds, if it answers at all', async () => {
  const { lines, line, speak, begin, pass } = liveSession();
  await begin();
  speak(960);
  await pass(120_000);
  expect(lines).toHaveLength(1);
  line().say({ type: 'pong' });
  await pass(44_000);
  expect(lines).toHaveLength(1);
  await pass(3000);
  expect(lines).toHaveLength(2);
  expect(lines[0]!.readyState).toBe(3);
  // The next line dies before it has answered anything.
  line().accept();
  await pass(48_000);
  expect(lines).toHaveLength(3);
});

it('ends the meeting here, with the reason, when its owner is refused again and again', async () => {
  const { session, lines, line, microphone, begin, pass } = liveSession();
  await begin();
  line().drop();
  for (const waitMs of [500, 1000, 2000, 4000, 8000]) {
    expect(session.getSnapshot().state).toBe('recording');
    await pass(waitMs);
    line().drop({ code: 4003, wasClean: true });
    await pass();
  }
  const error = 'Project not found or access denied.';
  expect(session.getSnapshot()).toMatchObject({ state: 'done', error });
  await pass(60_000);
  expect([lines.length, microphone.track.readyState]).toEqual([6, 'ended']);
});
