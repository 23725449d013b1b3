/*
 * Keeps a running account of one capture and writes a snapshot of it at each notable event and
 * every five seconds. Audio blocks, sent bytes and recorder chunks only update counters and times;
 * write() joins these with the current state of tracks, context, recorder and socket, then stores
 * the whole list. One AbortController ends it all: after stop() its signal removes the listeners
 * and turns later calls to write, audio and sent into no-ops.
 */
import { readStored, writeStored } from '../../foundation/browserStorage';
import { type Clock, systemClock } from '../../foundation/clock';
import { recordingDiagnosticsEnabled } from '../../foundation/config';

/** An opt-in log of one capture, kept on the device itself. */
export type RecordingDiagnostics = {
  audio(samples: Float32Array): void;
  sent(byteCount: number): void;
  attachSocket(socket: WebSocket, liveSessionId: string | null): void;
  event(name: string): void;
  stop(): void;
};

type DiagnosticsOptions = {
  mode: 'live' | 'offline';
  stream: MediaStream;
  audioContext?: AudioContext | null;
  mediaRecorder?: MediaRecorder | null;
  isOn?: boolean;
  clock?: Clock;
};

const flagKey = 'velmio_recording_diagnostics';
const logKey = 'velmio_recording_diagnostics_log';
const longestLog = 200;
const heartbeatMs = 5000;

/**
 * A function, so that the stored flag is read anew for each capture and can be switched without
 * reloading the page.
 */
const isTurnedOn = () => recordingDiagnosticsEnabled || readStored(flagKey) === '1';

function peakOf(samples: Float32Array): number {
  let peak = 0;
  for (const sample of samples) peak = Math.max(peak, Math.abs(sample));
  return peak;
}

/** Null unless the build or this device asks for the log. */
export function createRecordingDiagnostics({
  mode,
  stream,
  audioContext = null,
  mediaRecorder = null,
  isOn = isTurnedOn(),
  clock = systemClock,
}: DiagnosticsOptions): RecordingDiagnostics | null {
  if (!isOn) return null;
  const tracks = stream.getAudioTracks();
  const entries: object[] = [];
  const listening = new AbortController();
  const counts = { audioFrames: 0, zeroFrames: 0, chunkCount: 0, chunkBytes: 0, sentBytes: 0 };
  // A moment stays undefined until its first event, which the log shows as null. That tells
  // "nothing was ever sent" from "sent just now", which is 0.
  const last: { audio?: number; chunk?: number; send?: number } = {};
  let lastEntryAt = clock.monotonicMs();
  let peak = 0;
  let socket: WebSocket | null = null;
  let session: string | null = null;

  function write(event: string, details: object = {}) {
    if (listening.signal.aborted) return;
    const now = clock.monotonicMs();
    const since = (moment: number | undefined) =>
      moment === undefined ? null : Math.round(now - moment);
    const entry = {
      at: new Date().toISOString(),
      mode,
      event,
      session,
      gapMs: since(lastEntryAt),
      visibility: document.visibilityState,
      tracks: tracks.map(({ muted, enabled, readyState }) => ({
        muted,
        enabled,
        state: readyState,
      })),
      contextState: audioContext?.state ?? null,
      contextTime: audioContext?.currentTime ?? null,
      sampleRate: audioContext?.sampleRate ?? null,
      recorderState: mediaRecorder?.state ?? null,
      ...counts,
      peak,
      audioIdleMs: since(last.audio),
      chunkIdleMs: since(last.chunk),
      sendIdleMs: since(last.send),
      socketState: socket?.readyState ?? null,
      bufferedBytes: socket?.bufferedAmount ?? null,
      ...details,
    };
    lastEntryAt = now;
    // The peak covers only the time since the previous entry, unlike the counts, which grow over
    // the whole capture. Without the reset, one loud moment would hide a microphone that fell
    // silent later.
    peak = 0;
    entries.push(entry);
    // One entry is added at a time, so dropping one is enough to stay at 200.
    if (entries.length > longestLog) entries.shift();
    console.info('[Velmio recording-diag]', JSON.stringify(entry));
    // The list starts empty with each capture, so the first entry written replaces the log of the
    // capture before.
    writeStored(logKey, JSON.stringify(entries));
  }

  const listen = (target: EventTarget | null, names: string[], prefix = '') => {
    for (const name of names) {
      target?.addEventListener(name, () => write(prefix + name), { signal: listening.signal });
    }
  };
  for (const track of tracks) listen(track, ['mute', 'unmute', 'ended'], 'track_');
  listen(mediaRecorder, ['start', 'pause', 'resume', 'stop', 'error'], 'recorder_');
  listen(window, ['pagehide', 'pageshow']);
  const { signal } = listening;
  audioContext?.addEventListener('statechange', () => write('context_state'), { signal });
  document.addEventListener('visibilitychange', () => write('visibility'), { signal });
  mediaRecorder?.addEventListener(
    'dataavailable',
    ({ data }) => {
      // A chunk only counts here and writes no entry; its numbers appear in the next one.
      counts.chunkCount += 1;
      counts.chunkBytes += data.size;
      last.chunk = clock.monotonicMs();
    },
    { signal },
  );
  const stopHeartbeat = clock.every(heartbeatMs, () => write('heartbeat'));
  write('start');

  return {
    audio(samples) {
      if (signal.aborted) return;
      const blockPeak = peakOf(samples);
      // Counts blocks, not samples. A block is silent only if its every sample is 0: [0, 0] raises
      // zeroFrames, [0, 0.01] does not.
      counts.audioFrames += 1;
      if (blockPeak === 0) counts.zeroFrames += 1;
      peak = Math.max(peak, blockPeak);
      last.audio = clock.monotonicMs();
    },
    sent(byteCount) {
      if (signal.aborted) return;
      counts.sentBytes += byteCount;
      last.send = clock.monotonicMs();
    },
    attachSocket(nextSocket, liveSessionId) {
      socket = nextSocket;
      // Only 32 hex digits are logged as the session; an id with dashes, for example, becomes
      // null.
      session = /^[0-9a-f]{32}$/i.test(liveSessionId ?? '') ? liveSessionId : null;
      socket.addEventListener(
        'close',
        ({ code, wasClean }) => write('socket_close', { closeCode: code, closeWasClean: wasClean }),
        { signal },
      );
      listen(socket, ['error'], 'socket_');
      write('socket_connected');
    },
    event: (name) => write(name),
    stop() {
      // Must come before the abort, after which write() returns at once and the "stop" entry would
      // be lost.
      write('stop');
      stopHeartbeat();
      listening.abort();
    },
  };
}
