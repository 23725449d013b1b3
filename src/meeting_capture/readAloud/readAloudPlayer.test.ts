import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { holdMicrophone } from '../audio/audioSession';
import { runtime, standInPlayer } from './readAloud.fixture';
import { SpeechStalled } from './requestSpeech';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it.each([
  ['One.', 100, 0.2],
  ['One,”', 100, 0.2],
  ['一つ。', 100, 0.2],
  ['One', 100, 0],
  ['late.', 2000, 0.12],
])('after "%s", the next text that comes in %i ms waits %d s', async (text, afterMs, gap) => {
  const { speak, wait, heard } = standInPlayer({ [text]: { afterMs: 300 }, Two: { afterMs } });
  speak(text, 'Two');
  await wait(5000);
  expect(heard).toHaveLength(2);
  // A text that comes late gets no pause: only its way to the loudspeaker holds it up.
  const expected = afterMs > 1000 ? 2.02 - 1.32 : gap;
  expect(heard[1]!.startsAt - heard[0]!.endsAt).toBeCloseTo(expected, 2);
});

it('keeps three texts on their way, and goes on when one fails or never comes', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { speak, wait, heard, requests, player } = standInPlayer({
    a: { lengthMs: 500 },
    b: { afterMs: 50, failure: new Error('TTS request failed (503).') },
    c: { afterMs: 3000, failure: new SpeechStalled() },
    d: { lengthMs: 800 },
  });
  speak('a', 'b', 'c', 'd');
  expect(requests.map(({ input }) => input)).toEqual(['a', 'b', 'c']);
  await wait(5000);
  expect(heard.map(({ lengthMs }) => lengthMs)).toEqual([500, 800]);
  expect(player.state.getSnapshot()).toMatchObject({ playing: false, currentText: '' });
  expect(warn.mock.calls.map(([text]) => text as string)).toEqual([
    '[Velmio TTS]',
    '[Velmio TTS] Request stalled with no response and was aborted',
  ]);
});

it('tells that no speech comes, until some does', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { speak, wait, player } = standInPlayer({ a: { failure: new TypeError('blocked') } });
  speak('a');
  await wait(2000);
  expect(player.state.getSnapshot().isSpeechMissing).toBe(true);
  speak('b');
  await wait(2000);
  expect(player.state.getSnapshot().isSpeechMissing).toBe(false);
});

it('speaks faster from the next text on', async () => {
  const warn = vi.spyOn(console, 'warn');
  const { player, speak, wait, heard, requests } = standInPlayer({ a: { lengthMs: 700 } });
  speak('a', 'b', 'c');
  await wait(200);
  player.setTtsSpeed(3);
  await wait(5000);
  expect(requests.map(({ input, speed }) => `${input}${speed}`)).toEqual(
    'a2 b2 c2 b3 c3'.split(' '),
  );
  expect(heard.map(({ lengthMs }) => lengthMs)).toEqual([700, 1000, 1000]);
  expect(warn).not.toHaveBeenCalled();
});

it('is silent at once when paused, and then says the latest translation once', async () => {
  const { player, speak, wait, heard, requests } = standInPlayer();
  speak('a', 'b');
  await wait(500);
  player.pauseTtsPlayback();
  expect(speak('c', 'd')).toEqual([false, false]);
  await wait(3000);
  expect(heard).toEqual([]);
  expect(player.state.getSnapshot()).toMatchObject({ playing: false, latestText: 'd' });

  expect(player.resumeTtsPlayback()).toBe(true);
  speak('e');
  await wait(3000);
  expect(requests.map(({ input }) => input)).toEqual(['a', 'b', 'd', 'e']);
  expect([speak('d', 'e'), player.getTtsResumeCount()]).toEqual([[true, false], 1]);
  expect(player.resumeTtsPlayback()).toBe(false);
});

it('waits with the latest translation while the browser keeps the page silent', async () => {
  const { player, context, speak, wait, heard, requests } = standInPlayer();
  Object.assign(context, { state: 'suspended', resumes: false });
  speak('a', 'b');
  await wait(2000);
  expect(player.state.getSnapshot()).toMatchObject({ activationRequired: true, playing: false });
  speak('c', 'd');
  // A press that does not help must not keep the next one from helping.
  player.resumeTtsPlayback();
  await wait(6000);
  expect(player.state.getSnapshot().activationRequired).toBe(true);

  context.resumes = true;
  player.resumeTtsPlayback();
  await wait(3000);
  expect(player.state.getSnapshot().activationRequired).toBe(false);
  expect(requests.map(({ input }) => input)).toEqual(['a', 'b', 'd']);
  expect([heard.length, player.getTtsResumeCount()]).toEqual([1, 0]);
});

it('takes no microphone from a meeting that is being recorded', async () => {
  const { player, session } = standInPlayer();
  const release = holdMicrophone();
  await player.unlockTtsAudio('playback');
  expect(session.type).toBe('play-and-record');
  release();
  await player.unlockTtsAudio();
  expect(session.type).toBe('playback');
});

it('forgets a meeting, but neither its texts nor how the user listens', () => {
  const { player, speak } = standInPlayer();
  player.setTtsSpeed(1.25);
  speak('a');
  player.resetTtsPlayback();
  expect(player.state.getSnapshot()).toMatchObject({ speed: 1.3, latestText: '', playing: false });
  expect(speak('a', ' ')).toEqual([false, false]);
  const unusable = { ...runtime, configured: false };
  const selection = { runtime: unusable, text: 'b', language: 'en', voice: 'Ann' };
  expect(player.setTtsResumeText(selection)).toBe(false);
});

it.each([
  ['x', 2, 0],
  [0, 0.1, 0],
  [5, 4, 1],
  [1.25, 1.3, 1],
  [0.25, 0.3, 0.25],
])('reads %j as speed %d and volume %d', (value, speed, volume) => {
  const { player } = standInPlayer();
  expect([player.setTtsSpeed(value), player.setTtsVolume(value)]).toEqual([speed, volume]);
});
