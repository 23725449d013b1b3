/*
 * Drives the rendered component with made-up touches and a fake clock, to pin down when a pull
 * refreshes and when it blocks scrolling. Touches are dispatched on the body and bubble to the
 * document, where the gesture listens. Each test renders through a helper that returns the refresh
 * mock.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { endFakePhone, fakePhone } from '../../../tests/fakeBridge';
import type { ActiveMeeting } from '../meeting/activeMeeting';
import { FakeActiveMeeting } from '../meeting/activeMeeting.fixture';
import { announceRecording } from './deviceRecording';
import { PullToRefresh } from './PullToRefresh';

beforeEach(() => {
  vi.useFakeTimers();
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => vi.useRealTimers();
});
afterEach(endFakePhone);

type Point = [x: number, y: number];

/** A touch event with these fingers down, or with the first one just lifted. */
function touch(type: string, points: Point[], { lifted = false } = {}) {
  const fingers = points.map(([clientX, clientY]) => ({ clientX, clientY }));
  const event = new Event(type, { bubbles: true, cancelable: true });
  // On lifting, the finger is in changedTouches only, which is where the gesture looks for the
  // release point.
  Object.assign(event, { touches: lifted ? [] : fingers, changedTouches: fingers });
  act(() => void document.body.dispatchEvent(event));
  return event;
}

const wait = (ms: number) => act(() => void vi.advanceTimersByTime(ms));

function show(platform: 'android' | 'ios', meeting?: Partial<ActiveMeeting>) {
  fakePhone(platform);
  const onRefresh = vi.fn<() => void>();
  render(
    <FakeActiveMeeting meeting={meeting}>
      <PullToRefresh onRefresh={onRefresh} />
    </FakeActiveMeeting>,
  );
  return onRefresh;
}

/** Pulls through these depths, holds, lets go at the last one and waits for what comes of it. */
function pull(depths: number[], holdMs = 350) {
  touch('touchstart', [[50, 0]]);
  const moves = depths.map((depth) => touch('touchmove', [[50, depth]]));
  wait(holdMs);
  touch('touchend', [[50, depths.at(-1) ?? 0]], { lifted: true });
  wait(120);
  return moves;
}

// The numbers sit on the limits: 200 px against 199, 350 ms against 349, and 210 back to 206,
// which is exactly the 4 px that cancel.
it.each([
  ['android', 'deep and long enough', [30, 200], 350, 1],
  ['android', 'one pixel short', [30, 199], 350, 0],
  ['android', 'too briefly', [30, 200], 349, 0],
  ['android', 'and back a little', [30, 210, 206], 350, 0],
  ['ios', 'less deep', [30, 160], 350, 1],
] as const)('on %s, a pull %s refreshes', (platform, _name, depths, holdMs, times) => {
  const onRefresh = show(platform);
  pull([...depths], holdMs);
  expect(onRefresh).toHaveBeenCalledTimes(times);
  expect(screen.queryByRole('status')).toBeNull();
});

it('blocks scrolling only once a pull has begun, and never during a meeting', () => {
  show('ios');
  // On iOS 10 px is still undecided and left to the browser; 30 px is a pull and gets blocked.
  expect(pull([10, 30]).map(({ defaultPrevented }) => defaultPrevented)).toEqual([false, true]);
  // Unmounting stops the first gesture, so that two never listen to the same touches.
  cleanup();
  const onRefresh = show('android', { activeMeeting: { state: 'paused' } as never });
  expect(pull([200])[0]?.defaultPrevented).toBe(false);
  expect(onRefresh).not.toHaveBeenCalled();
  cleanup();
  const endRecording = announceRecording();
  const onRefreshAlone = show('android');
  pull([200]);
  expect(onRefreshAlone).not.toHaveBeenCalled();
  // Inside act, so the effect has built the gesture before the next pull begins.
  act(endRecording);
  pull([200]);
  expect(onRefreshAlone).toHaveBeenCalledTimes(1);
});

it('refreshes no page that was opened after the release', () => {
  const onRefresh = show('android');
  touch('touchstart', [[50, 0]]);
  touch('touchmove', [[50, 200]]);
  wait(350);
  touch('touchend', [[50, 200]], { lifted: true });
  expect(screen.getByRole('status').getAttribute('aria-label')).toBe('Refreshing page');
  // Changes the URL within the 120 ms after release, without any touch that could reset the
  // gesture.
  history.pushState(null, '', '/history');
  wait(120);
  expect(onRefresh).not.toHaveBeenCalled();
});

it('gives up at a second finger', () => {
  const onRefresh = show('android');
  touch('touchstart', [[50, 0]]);
  touch('touchmove', [[50, 200]]);
  wait(350);
  // The pull is already armed here, so the second finger has to undo that as well.
  touch('touchmove', [
    [50, 200],
    [90, 200],
  ]);
  touch('touchend', [[50, 200]], { lifted: true });
  wait(120);
  expect(onRefresh).not.toHaveBeenCalled();
});
