import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createFakeLiveSession } from '../../../tests/fakeLiveSession';
import { systemClock } from '../../foundation/clock';
import type { LiveSessionPlugin } from '../../foundation/phone/liveSessionPlugin';
import { ReadAloudPlayer } from '../readAloud/readAloudPlayer';
import { type LiveRecordingOptions, readAloudChoice } from './liveRecordingOptions';
import { liveSession } from './liveSession.fixture';
import { PhoneDriver } from './PhoneDriver';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const ready = { type: 'ready', recording_id: 'm1', duration: 0, segments: [] };
const said = (id: number) => ({ type: 'segment', id: `s${id}`, text: `${id}`, start: id, end: id });

/** A meeting on a phone with the plugin, which says "ready" as soon as it is started. */
function phoneSession(options: Partial<LiveRecordingOptions> = {}) {
  const listeners = new Map<string, (data: never) => void>();
  const tell = (event: string, data: unknown) => listeners.get(event)?.(data as never);
  const phone = createFakeLiveSession(tell);
  phone.answers.start = () => phone.log('message', ready);
  phone.answers.send = () => ({ sent: true });
  const plugin = new Proxy({} as LiveSessionPlugin, {
    get: (_, name: string) =>
      name === 'addListener'
        ? async (event: string, listener: (data: never) => void) => {
            listeners.set(event, listener);
            return { remove: async () => void listeners.delete(event) };
          }
        : (call: unknown) => phone.call(name, call),
  });
  const askForMicrophone = vi.fn<() => Promise<void>>(() => Promise.resolve());
  const readAloud = new ReadAloudPlayer();
  let seen = () => {};
  const meeting = liveSession(options, systemClock, ({ options: startOptions, ...request }) => {
    return new PhoneDriver(
      {
        ...request,
        urls: (token) => [`wss://speech.example?token=${token}`],
        resumeRecordingId: 'm1',
        deviceId: null,
        readAloud: readAloudChoice(startOptions),
      },
      {
        clock: systemClock,
        loadPlugin: () => Promise.resolve({ LiveSession: plugin }),
        refreshToken: () => Promise.resolve('t'),
        storedToken: () => null,
        renewal: () => null,
        listInputs: () => Promise.resolve([{ deviceId: 'usb', label: 'USB' }]),
        askForMicrophone,
        readAloud,
        onAppSeen: (listener) => {
          seen = listener;
          return () => {};
        },
        newId: () => 'source',
      },
    );
  });
  const texts = () => meeting.session.getSnapshot().segments.map(({ text }) => text);
  const called = () => phone.calls.map(([name]) => name);
  const look = () => {
    phone.isAsleep = false;
    seen();
    return meeting.pass();
  };
  return { ...meeting, phone, tell, texts, called, look, askForMicrophone, readAloud };
}

it('hears each sentence once and in order, whatever the page slept through', async () => {
  const { session, phone, pass, texts, look, tell } = phoneSession();
  await session.start();
  phone.log('message', said(1));
  phone.isAsleep = true;
  for (const id of [2, 3]) phone.log('message', said(id));
  phone.isAsleep = false;
  phone.log('message', said(4));
  await pass();
  expect(texts()).toEqual(['1', '2', '3', '4']);

  phone.isAsleep = true;
  for (const id of [5, 6]) phone.log('message', said(id));
  phone.log('state', { state: 'paused' });
  phone.state = { state: 'streaming', recordingId: 'm1', durationSeconds: 600.4 };
  await pass(600_000);
  await look();
  tell('event', { seq: 2, kind: 'message', data: JSON.stringify(said(9)), at: 0 });
  await pass();
  expect(texts()).toEqual(['1', '2', '3', '4', '5', '6']);
  expect(session.getSnapshot()).toMatchObject({ state: 'paused', elapsedSeconds: 600 });

  await pass(1000);
  expect(await phone.call('drain', { afterSeq: 0 })).toMatchObject({ events: [] });
});

it('gets from the server what the phone had no room to keep', async () => {
  const { session, phone, pass, texts, look, stored, tell } = phoneSession();
  await session.start();
  phone.log('message', said(1));
  tell('level', { value: 1 });
  await pass(1000);
  phone.isAsleep = true;
  phone.room = 2;
  phone.log('state', { state: 'paused' });
  for (const id of [2, 3, 4, 5]) phone.log('message', said(id));
  phone.state = { state: 'streaming', recordingId: 'm1', paused: true };
  stored.push(...[1, 2, 3, 4].map((id) => ({ ...said(id), id: `stored-${id}` })));
  await look();
  expect(texts()).toEqual(['1', '2', '3', '4', '5']);
  expect([session.getSnapshot().state, Math.max(...session.audioLevels)]).toEqual(['paused', 0]);
});

it('follows the notification, and tells the phone what is pressed in the page', async () => {
  const { session, phone, pass, called } = phoneSession();
  await session.start();
  const state = () => session.getSnapshot().state;
  phone.log('state', { state: 'paused' });
  await pass();
  expect([state(), called().includes('pause')]).toEqual(['paused', false]);
  await session.resume();
  session.pause();
  phone.log('state', { state: 'resumed' });
  await pass();
  expect(state()).toBe('recording');
  await session.stop();
  phone.log('state', { state: 'paused' });
  await pass();
  expect(state()).toBe('finalizing');
  phone.log('message', { type: 'done', recording_id: 'm1' });
  await pass();
  session.dispose();
  expect(session.getSnapshot()).toMatchObject({ state: 'done', isEndConfirmed: true });
  expect(called().join(' ')).toBe('start setLevelsEnabled resume pause setLevelsEnabled stop');
});

it('joins a meeting that the phone kept running while the page was loaded anew', async () => {
  const { session, phone, texts, called } = phoneSession();
  phone.log('message', said(7));
  phone.state = { state: 'reconnecting', recordingId: 'm1', durationSeconds: 90, paused: true };
  await session.start({ resumed: true });
  expect(session.getSnapshot()).toMatchObject({ state: 'paused', elapsedSeconds: 90 });
  expect([texts(), called().includes('start')]).toEqual([['7'], false]);
});

it('asks no more who records once the phone that it joined has its line back', async () => {
  const { session, phone, pass, rival } = phoneSession();
  phone.log('state', { state: 'disconnected', closeCode: 1006 });
  phone.state = { state: 'reconnecting', recordingId: 'm1' };
  await session.start({ resumed: true });
  await pass(6000);
  phone.log('state', { state: 'reconnected' });
  await pass();
  const ask = vi.fn<() => Promise<void>>(() => Promise.resolve());
  Object.defineProperty(rival, 'answered', { get: ask });
  await pass(60_000);
  expect(ask).not.toHaveBeenCalled();
});

const refusal = (code: string) => () => {
  throw Object.assign(new Error(`No: wss://speech.example?token=secret`), { code });
};

it('leaves the meeting to the page when the phone refuses', async () => {
  const { session, phone, pass, line, speak, called } = phoneSession();
  phone.answers.start = refusal('service_failed');
  const started = session.start();
  await pass();
  line().accept();
  await started;
  speak(960);
  expect(line().received).toEqual([960]);
  phone.log('message', said(1));
  await pass();
  expect(session.getSnapshot()).toMatchObject({ state: 'recording', segments: [] });
  expect(called()).toEqual(['start']);
});

it.each([
  ['permission', 2, 'RECORDING_ERROR:530'],
  ['busy', 1, 'No: wss://speech.example?token=…'],
])('fails the start for "%s" after %i tries', async (code, tries, error) => {
  const { session, phone, askForMicrophone, lines } = phoneSession();
  phone.answers.start = refusal(code);
  await session.start();
  expect(session.getSnapshot()).toMatchObject({ state: 'idle', error });
  expect(phone.calls.filter(([name]) => name === 'start')).toHaveLength(tries);
  expect([askForMicrophone.mock.calls.length, lines.length]).toEqual([tries - 1, 0]);
});

it('leaves no microphone open when the start is given up', async () => {
  const { session, phone, pass, called } = phoneSession();
  let answer = () => {};
  phone.answers.start = () => new Promise<void>((resolve) => (answer = resolve));
  const started = session.start();
  await pass();
  await session.stop();
  answer();
  await started;
  expect(session.getSnapshot().state).toBe('done');
  expect(called().at(-1)).toBe('abort');
});

it.each([
  ['expired', { state: 'expired' }, 'RECORDING_ERROR:501'],
  ['failed', { state: 'failed', code: 'x', message: 'The room is gone.' }, 'The room is gone.'],
  ['a lost microphone', { state: 'audio_error', fatal: true }, 'RECORDING_ERROR:532'],
])('ends the meeting when the phone says: %s', async (_name, record, error) => {
  const { session, phone, pass } = phoneSession();
  await session.start();
  phone.log('state', record);
  await pass();
  expect(session.getSnapshot()).toMatchObject({ state: 'done', error, isEndConfirmed: false });
});

it('says so when the end is not confirmed, and comes back with what could not be sent', async () => {
  const onStopError = vi.fn<(error: string) => void>();
  const onRoomEvent = vi.fn<(event: object) => void>();
  const { session, phone, pass, tell } = phoneSession({ onStopError, onRoomEvent });
  await session.start();
  phone.answers.send = () => ({ sent: false });
  expect(session.sendRoomCommand({ type: 'note_create', content: 'Crane' })).toBe(true);
  await pass();
  expect(onRoomEvent).toHaveBeenLastCalledWith({ type: 'room_command_error' });
  phone.log('state', { state: 'disconnected', closeCode: 1006 });
  await pass();
  expect(session.sendRoomCommand({ type: 'note_create', content: 'Crane' })).toBe(false);

  await session.stop();
  tell('finished', { outcome: 'stop_timeout' });
  await pass();
  const error = 'Recording finalization was not confirmed by the server.';
  expect(onStopError).toHaveBeenCalledExactlyOnceWith(error);
});

it('gives the read-aloud controls to the phone, and takes them back at the end', async () => {
  const { session, phone, pass, readAloud, called } = phoneSession();
  await session.start();
  readAloud.setTtsVolume(0.5);
  session.update({ projectId: 'p1', ttsEnabled: true, ttsLanguage: 'ja' });
  session.updateReadAloud();
  expect(phone.calls.slice(-2)).toMatchObject([
    ['setTtsPlayback', { volume: 0.5 }],
    ['setTtsConfig', { config: { enabled: true, language: 'ja' } }],
  ]);
  phone.log('message', { type: 'done', recording_id: 'm1' });
  await pass();
  const calls = called().length;
  readAloud.pauseTtsPlayback();
  expect(called()).toHaveLength(calls);
});

it('draws the loudness between -55 and -10 dB, and none in a pause', async () => {
  const { session, phone, pass, tell } = phoneSession();
  await session.start();
  for (const value of [0, 0.001, 0.01, 1]) tell('level', { value });
  const latest = () => session.audioLevels.slice(-4).map((level) => level.toFixed(2));
  expect(latest()).toEqual(['0.00', '0.00', '0.33', '1.00']);
  phone.log('state', { state: 'paused' });
  await pass();
  tell('level', { value: 1 });
  expect([session.audioLevels.length, ...latest()]).toEqual([48, '0.00', '0.00', '0.00', '0.00']);
});

it.each([
  ['another device records', 'other', true],
  ['the phone has a new line', 'next', false],
])('asks after a lost line who records now: %s', async (_name, host, isGivenUp) => {
  const onTakenOver = vi.fn<() => void>();
  const { session, phone, pass, called, rival } = phoneSession({ onTakenOver });
  phone.answers.start = () => phone.log('message', { ...ready, live_session_id: 'first' });
  await session.start();
  rival.host = host;
  phone.log('state', { state: 'disconnected', closeCode: 1000 });
  await pass(100);
  // The server may name the phone's own next line before the phone does.
  if (!isGivenUp) phone.log('message', { ...ready, live_session_id: 'next' });
  await pass(1000);
  expect(onTakenOver).toHaveBeenCalledTimes(isGivenUp ? 1 : 0);
  expect(called().includes('abort')).toBe(isGivenUp);
  expect(session.getSnapshot().state).toBe(isGivenUp ? 'idle' : 'recording');
});

it('keeps the phone from going on with a meeting that has ended on another device', async () => {
  const onDone = vi.fn<(id: string) => void>();
  const { session, phone, pass, called, rival } = phoneSession({ onDone });
  await session.start();
  phone.log('state', { state: 'disconnected', closeCode: 1006 });
  await pass(1000);
  expect(session.getSnapshot().state).toBe('recording');
  rival.record = { status: 'done' };
  await pass(5000);
  expect(onDone).toHaveBeenCalledExactlyOnceWith('m1', undefined);
  expect(called().at(-1)).toBe('abort');
});

it('lets the phone record on after a restart of the server, however long its page has slept', async () => {
  const { session, phone, pass, rival } = phoneSession();
  await session.start();
  vi.setSystemTime(Date.now() + 9 * 3600_000);
  rival.record = { status: 'done', auto_finalized_reason: 'server_startup_recovery' };
  phone.log('state', { state: 'disconnected', closeCode: 1006 });
  await pass(6000);
  expect(session.getSnapshot().state).toBe('recording');
});
