/*
 * Runs one capture from start to stop on stubbed browser objects and reads the log back from the
 * stubbed storage. The same map holds the flag that turns the log on and the log itself.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { createRecordingDiagnostics } from './recordingDiagnostics';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('keeps the last 200 entries of a capture, and nothing after its end', () => {
  const stored = new Map([['velmio_recording_diagnostics', '1']]);
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
  });
  vi.stubGlobal('document', Object.assign(new EventTarget(), { visibilityState: 'hidden' }));
  vi.stubGlobal('window', new EventTarget());
  vi.spyOn(console, 'info').mockImplementation(() => {});
  const readLog = () =>
    JSON.parse(stored.get('velmio_recording_diagnostics_log') ?? '[]') as Record<string, unknown>[];

  const track = Object.assign(new EventTarget(), {
    muted: false,
    enabled: true,
    readyState: 'live',
  });
  const stream = { getAudioTracks: () => [track] } as unknown as MediaStream;
  const diagnostics = createRecordingDiagnostics({ mode: 'live', stream });
  const socket = Object.assign(new EventTarget(), { readyState: 1, bufferedAmount: 8 });
  // The id is 31 characters long, one short of the 32 hex digits that are accepted, so the entries
  // carry the session null.
  diagnostics?.attachSocket(socket as unknown as WebSocket, 'a'.repeat(31));
  diagnostics?.audio(new Float32Array([0.25, -0.5]));
  // Two zero samples make one silent block: zeroFrames becomes 1, while the peak stays at the 0.5
  // of the block before.
  diagnostics?.audio(new Float32Array(2));
  diagnostics?.sent(1920);
  track.dispatchEvent(new Event('mute'));

  expect(readLog().map(({ event }) => event)).toEqual(['start', 'socket_connected', 'track_mute']);
  expect(readLog().at(-1)).toMatchObject({
    mode: 'live',
    session: null,
    visibility: 'hidden',
    tracks: [{ muted: false, enabled: true, state: 'live' }],
    audioFrames: 2,
    zeroFrames: 1,
    peak: 0.5,
    sentBytes: 1920,
    chunkIdleMs: null,
    socketState: 1,
    bufferedBytes: 8,
  });

  // With the three entries above and the final stop, 204 are written, so the four oldest drop out.
  // The second stop and the late "ended" add nothing.
  for (let count = 0; count < 200; count += 1) diagnostics?.event('pause');
  diagnostics?.stop();
  diagnostics?.stop();
  track.dispatchEvent(new Event('ended'));
  const events = readLog().map(({ event }) => event);
  expect(events).toHaveLength(200);
  expect(events.slice(-2)).toEqual(['pause', 'stop']);

  // This removes the flag as well as the log.
  stored.clear();
  expect(createRecordingDiagnostics({ mode: 'live', stream })).toBeNull();
});
