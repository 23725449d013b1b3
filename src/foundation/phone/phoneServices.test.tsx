/*
 * Checks the order of plugin calls when a meeting changes faster than the phone answers. A fake
 * phone records the calls and can hold one answer back until the test releases it.
 */
import { render } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { endFakePhone, fakePhone } from '../../../tests/fakeBridge';
import { RecordingForegroundService } from './RecordingForegroundService';
import { useKeepAwake } from './useKeepAwake';

afterEach(endFakePhone);

const fire = (event: string) => window.dispatchEvent(new Event(`velmio:recording:${event}`));

// If the stop comes during the permission request, the service is never started. If it comes
// during the start, the late start finds the recording over and stops the service again, hence two
// stops.
it.each([
  ['asks for the permission', 'requestPermissions', ['stop']],
  ['starts', 'startForegroundService', ['start', 'stop', 'stop']],
])('leaves no service running when the meeting ends while it %s', async (_step, held, expected) => {
  let release = () => {};
  const answer = new Promise<void>((resolve) => (release = resolve));
  const phone = fakePhone('android', { [`ForegroundService.${held}`]: answer });
  const called = (name: string) => phone.calls.some(({ call }) => call.endsWith(name));
  render(<RecordingForegroundService />);

  fire('start');
  await vi.waitFor(() => expect(called(held)).toBe(true));
  fire('stop');
  await vi.waitFor(() => expect(called('stopForegroundService')).toBe(true));
  release();
  // Gives calls that follow the released answer time to appear.
  await new Promise((done) => setTimeout(done, 20));
  // Other calls, such as requestPermissions, yield undefined and are filtered out.
  const switches = phone.calls.map(({ call }) => /\.(start|stop)/.exec(call)?.[1]);
  expect(switches.filter(Boolean)).toEqual(expected);
});

it('switches the screen in the order in which the meeting changed', async () => {
  const phone = fakePhone('ios');
  function Meeting({ live }: { live: boolean }) {
    useKeepAwake(live);
    return null;
  }
  const { rerender, unmount } = render(<Meeting live={false} />);
  // The first render with false expects no call; the last allowSleep comes from unmounting while
  // live.
  for (const live of [true, false, true]) rerender(<Meeting live={live} />);
  unmount();
  await vi.waitFor(() =>
    expect(phone.calls.map(({ call }) => call)).toEqual([
      'KeepAwake.keepAwake',
      'KeepAwake.allowSleep',
      'KeepAwake.keepAwake',
      'KeepAwake.allowSleep',
    ]),
  );
});
