/*
 * Runs `startAudioCapture` against a fake browser and checks what is open, stopped or closed after
 * each course of events. `fakeBrowser` records the microphones in the order they were asked for
 * and holds back all but the first until `answer` is called. The later tests replace `navigator`
 * and `window` to play a browser that gives no sound, or no sharing dialog, before a press.
 */
import { expect, it, vi } from 'vitest';
import { fakeAudioContext, fakeMicrophone, isReleased } from './media.fixture';
import { startAudioCapture } from './startAudioCapture';

/** A browser whose microphones open when the test says so. */
function fakeBrowser({ shared = fakeMicrophone() } = {}) {
  const { context, hear } = fakeAudioContext();
  const opened: MediaStream[] = [];
  const waiting: (() => void)[] = [];
  const getUserMedia = async () => {
    const stream = fakeMicrophone();
    opened.push(stream);
    // The first microphone opens at once so that a capture can start. Later ones wait, which
    // shifts the index: `answer(0)` frees `opened[1]`, `answer(1)` frees `opened[2]`.
    if (opened.length > 1) await new Promise<void>((resolve) => waiting.push(resolve));
    return stream;
  };
  const mediaDevices = { getUserMedia, getDisplayMedia: async () => shared };
  const platform = { mediaDevices, createAudioContext: () => context };
  return { platform, context, hear, opened, answer: (index: number) => waiting[index]?.() };
}

it('lets the newest replacement win, whichever microphone opens first', async () => {
  const { platform, opened, answer, hear } = fakeBrowser();
  const capture = await startAudioCapture({ mode: 'input_only' }, platform);
  const onFirstFrame = vi.fn<() => void>();
  const overtaken = capture.replaceMicrophone({ onFirstFrame });
  const newest = capture.replaceMicrophone({ onFirstFrame });
  // The first microphone is stopped as soon as a replacement is asked for, not when the new one
  // arrives.
  expect(opened.map(isReleased)).toEqual([true, false, false]);
  answer(1);
  await newest;
  // The older request is answered last, yet it must neither take over nor stay open.
  answer(0);
  await expect(overtaken).rejects.toMatchObject({ name: 'AbortError' });

  expect(opened.map(isReleased)).toEqual([true, true, false]);
  expect(capture.stream).toBe(opened[2]);
  expect(capture.inputTrack).toBe(opened[2]?.getTracks()[0]);
  hear();
  hear();
  // Both requests were given this callback and two blocks came in, but only the first block of the
  // winner counts.
  expect(onFirstFrame).toHaveBeenCalledOnce();
  capture.cleanup();
});

it('releases everything at its end, also a microphone that opens later', async () => {
  const shared = fakeMicrophone();
  const { platform, context, opened, answer } = fakeBrowser({ shared });
  const capture = await startAudioCapture({ mode: 'input_plus_shared' }, platform);
  const late = capture.replaceMicrophone({});
  expect(isReleased(shared)).toBe(false);
  capture.cleanup();
  // A second cleanup must do no harm.
  capture.cleanup();
  answer(0);
  await expect(late).rejects.toMatchObject({ name: 'AbortError' });
  await expect(capture.replaceMicrophone({})).rejects.toMatchObject({ name: 'AbortError' });
  expect([...opened, shared, capture.stream].every(isReleased)).toBe(true);
  await vi.waitFor(() => expect(context.state).toBe('closed'));
});

it('leaves nothing open when a shared tab has no sound', async () => {
  const shared = fakeMicrophone();
  // Only the list of audio tracks is emptied; `getTracks` still returns the track, so its release
  // can be checked below.
  shared.getAudioTracks = () => [];
  const { platform, context, opened } = fakeBrowser({ shared });
  await expect(startAudioCapture({ mode: 'input_plus_shared' }, platform)).rejects.toThrow(
    'No meeting/system audio was shared.',
  );
  expect([...opened, shared].every(isReleased)).toBe(true);
  // No waiting is needed: the failed start calls `close` before it throws, and the fake changes
  // its state at once.
  expect(context.state).toBe('closed');
});

it.each([
  ['Firefox', 'Mozilla/5.0 Firefox/146.0', 'without a loudspeaker'],
  ['others', 'Mozilla/5.0 Chrome/156.0', 'could not be started'],
])('blames no open microphone for a missing loudspeaker: %s', async (_name, userAgent, reason) => {
  vi.stubGlobal('navigator', { userAgent, userActivation: { hasBeenActive: true } });
  const { platform, context, opened } = fakeBrowser();
  // The microphone opens but the context refuses to start. Only a user agent that names Firefox
  // turns this into the loudspeaker message; the other row keeps the error of the failed resume.
  Object.assign(context, { state: 'suspended', resume: () => Promise.reject(new Error('Failed')) });
  await expect(startAudioCapture({ mode: 'input_only' }, platform)).rejects.toThrow(reason);
  expect(opened.every(isReleased)).toBe(true);
  vi.unstubAllGlobals();
});

it('asks what to share only right after a press', async () => {
  const page = new EventTarget();
  // The page was pressed once, so sound may start, but that press is too old for the sharing
  // dialog.
  const userActivation = { hasBeenActive: true, isActive: false };
  vi.stubGlobal('window', page);
  vi.stubGlobal('navigator', { userActivation });
  const { platform } = fakeBrowser();
  const getDisplayMedia = vi.fn<() => Promise<MediaStream>>(async () => fakeMicrophone());
  const mediaDevices = { ...platform.mediaDevices, getDisplayMedia };
  const onAwaitingPress = vi.fn<(isAwaiting: boolean) => void>();
  const started = startAudioCapture(
    { mode: 'input_plus_shared', onAwaitingPress },
    { ...platform, mediaDevices },
  );
  // The microphone and the context come before the sharing step, so the call has to be waited for.
  await vi.waitFor(() => expect(onAwaitingPress.mock.calls).toEqual([[true]]));
  expect(getDisplayMedia).not.toHaveBeenCalled();
  // The flag is set before the event, since the wait asks `isFreshlyPressed` whether a press
  // counted.
  userActivation.isActive = true;
  page.dispatchEvent(new Event('pointerup'));
  (await started).cleanup();
  expect(onAwaitingPress.mock.calls).toEqual([[true], [false]]);
  vi.unstubAllGlobals();
});

it('waits for a press where the browser wants one, in place of failing', async () => {
  vi.useFakeTimers();
  const page = new EventTarget();
  const userActivation = { hasBeenActive: false };
  vi.stubGlobal('window', page);
  vi.stubGlobal('navigator', { userActivation });
  const { platform, context } = fakeBrowser();
  const resume = () => {
    // Like a browser that keeps a suspended context without a word: the promise never settles.
    if (!userActivation.hasBeenActive) return new Promise<void>(() => {});
    Object.assign(context, { state: 'running' });
    return Promise.resolve();
  };
  Object.assign(context, { state: 'suspended', resume });
  const onAwaitingPress = vi.fn<(isAwaiting: boolean) => void>();
  const started = startAudioCapture({ mode: 'input_only', onAwaitingPress }, platform);
  // A minute is far beyond the 5 seconds `resumeAudioContext` allows by default, and the start
  // must still be pending.
  await vi.advanceTimersByTimeAsync(60_000);
  // This key leaves `hasBeenActive` false, so the wait goes on and no `false` is reported yet.
  page.dispatchEvent(new Event('keydown'));
  expect(onAwaitingPress.mock.calls).toEqual([[true]]);
  userActivation.hasBeenActive = true;
  page.dispatchEvent(new Event('pointerup'));
  const capture = await started;
  expect(capture.mode).toBe('input_only');
  capture.cleanup();
  // However often the start was tried meanwhile, the caller hears of one wait: its beginning and
  // its end.
  expect(onAwaitingPress.mock.calls).toEqual([[true], [false]]);
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
