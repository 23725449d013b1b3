import { beforeEach, expect, it, vi } from 'vitest';
import {
  clearStopRequest,
  forgetEndedMeeting,
  isStopRequested,
  readMeetingSetup,
  rememberPause,
  requestStop,
  storeMeetingSetup,
  takeAutomaticStart,
} from './meetingSetupStore';

const stored = new Map<string, string>();
const now = 1_700_000_000_000;
const running = { id: 'm', status: 'uploading' } as const;
const goesOn = { resumed: true, isPaused: false };

beforeEach(() => {
  stored.clear();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  });
  return () => vi.unstubAllGlobals();
});

it('gives a new meeting out once, and takes up an interrupted one', () => {
  storeMeetingSetup('m', { autoStart: true, summaryLanguage: 'ja' });
  const created = { id: 'm', status: 'pending' } as const;
  expect([takeAutomaticStart(created), takeAutomaticStart(created)]).toEqual([
    { resumed: false, isPaused: false, isWanted: true },
    null,
  ]);
  expect(readMeetingSetup('m')).toEqual({ autoStart: false, summaryLanguage: 'ja' });
  expect(takeAutomaticStart(running)).toEqual(goesOn);
  rememberPause('m', true);
  expect(takeAutomaticStart(running)).toEqual({ resumed: true, isPaused: true });
  rememberPause('m', false);
  expect(takeAutomaticStart(running)).toEqual(goesOn);
});

it('records nobody by itself after the end was asked for, however long ago', () => {
  const paused = { resumed: true, isPaused: true };
  storeMeetingSetup('m', { autoStart: true });
  requestStop('m', now);
  expect(takeAutomaticStart(running, now + 119_000)).toEqual({ ...paused, isEnding: true });
  expect(takeAutomaticStart(running, now + 121_000)).toEqual(paused);
  expect(isStopRequested('m', now)).toBe(false);
  expect(takeAutomaticStart(running, now)).toEqual(paused);
  forgetEndedMeeting('m');

  requestStop('m', now);
  clearStopRequest('m');
  expect(takeAutomaticStart(running, now)).toEqual(goesOn);
  stored.set('velmio.meetingStopRequested.m', 'abc');
  expect(isStopRequested('m', now)).toBe(false);
});

it.each([
  ['no JSON', '{', {}],
  ['a list', '[]', {}],
  [
    'what is damaged',
    '{"autoStart":1,"audioSourceMode":"system_mix","speechLanguages":"en","enableTranslation":true}',
    { autoStart: false, audioSourceMode: 'input_plus_shared', enableTranslation: true },
  ],
])('reads past %s', (_name, text, expected) => {
  stored.set('velmio.meetingSetup.m', text);
  expect(readMeetingSetup('m')).toEqual(expected);
});
