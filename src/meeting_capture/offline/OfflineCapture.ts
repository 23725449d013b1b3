import { type Clock, systemClock } from '../../foundation/clock';
import { announceRecording } from '../../foundation/phone/deviceRecording';
import { acquireMicrophone, requestUserMedia } from '../audio/acquireMicrophone';
import { holdMicrophone } from '../audio/audioSession';
import { stopTracks } from '../audio/mediaStreams';
import { createRecordingDiagnostics } from '../diagnostics/recordingDiagnostics';
import type { LevelMeter } from '../live/LevelMeter';

const sliceMs = 1000;

const recorderMimeTypes = [
  'audio/mp4',
  'audio/webm;codecs=opus',
  'audio/webm',
  'audio/ogg;codecs=opus',
  'audio/ogg',
  // The platform's default.
  '',
];

export function pickRecorderMimeType(): string {
  if (!('MediaRecorder' in globalThis)) return '';
  return recorderMimeTypes.find((type) => !type || MediaRecorder.isTypeSupported(type)) ?? '';
}

type OfflineCaptureOptions = {
  levels: LevelMeter;
  onSlice: (slice: Blob) => void;
  /** The microphone or the platform's recorder ended by itself. */
  onEnd: () => void;
  clock?: Clock;
};

/** One microphone being recorded on the device. Owns the microphone, the level meter's sound and the clock. */
export class OfflineCapture {
  readonly mimeType: string;
  readonly #options: OfflineCaptureOptions;
  readonly #clock: Clock;
  readonly #recorder: MediaRecorder;
  readonly #context: AudioContext;
  readonly #analyser: AnalyserNode;
  readonly #releases: (() => void)[] = [];
  readonly #startedAt: number;
  readonly #ending = new AbortController();
  #pausedAt: number | null = null;
  #pausedMs = 0;

  /**
   * Opens the microphone, and asks the user if it must. One that is allowed only after the signal
   * is closed at once.
   */
  static async open(options: OfflineCaptureOptions, signal: AbortSignal): Promise<OfflineCapture> {
    const stream = await acquireMicrophone({
      // With the browser's own settings for sound: nothing is played here whose echo would have to
      // go.
      requestMedia: () => requestUserMedia({ audio: true }),
      signal,
    });
    return new OfflineCapture(stream, options);
  }

  private constructor(stream: MediaStream, options: OfflineCaptureOptions) {
    this.#options = options;
    this.#clock = options.clock ?? systemClock;
    this.#releases.push(() => stopTracks(stream));
    try {
      this.#context = new AudioContext();
      this.#releases.push(() => void this.#context.close().catch(() => undefined));
      this.#analyser = new AnalyserNode(this.#context, { fftSize: 1024 });
      this.#context.createMediaStreamSource(stream).connect(this.#analyser);

      const mimeType = pickRecorderMimeType();
      this.#recorder = new MediaRecorder(stream, mimeType ? { mimeType } : {});
      this.#recorder.addEventListener('dataavailable', ({ data }) => {
        if (data.size > 0) options.onSlice(data);
      });
      const diagnostics = createRecordingDiagnostics({
        mode: 'offline',
        stream,
        audioContext: this.#context,
        mediaRecorder: this.#recorder,
      });
      this.#releases.push(() => diagnostics?.stop());
      this.#recorder.start(sliceMs);
      this.#startedAt = this.#clock.monotonicMs();
      this.mimeType = this.#recorder.mimeType || mimeType || 'audio/webm';
    } catch (error) {
      this.#release();
      throw error;
    }
    this.#releases.push(announceRecording(), holdMicrophone(), () => options.levels.rest());
    options.levels.follow(this.#analyser);
    const { onEnd } = options;
    const { signal } = this.#ending;
    for (const track of stream.getTracks()) track.addEventListener('ended', onEnd, { signal });
    this.#recorder.addEventListener('stop', onEnd, { signal });
  }

  /** Recorded until now, pauses excluded. */
  get elapsedSeconds(): number {
    const until = this.#pausedAt ?? this.#clock.monotonicMs();
    return Math.max(0, Math.floor((until - this.#startedAt - this.#pausedMs) / 1000));
  }

  pause(): boolean {
    if (this.#recorder.state !== 'recording') return false;
    // The recorder's latest sound would otherwise stay in memory, and be lost if the phone closes
    // the app during the pause.
    this.#recorder.requestData();
    this.#recorder.pause();
    this.#pausedAt = this.#clock.monotonicMs();
    this.#options.levels.rest();
    return true;
  }

  resume(): boolean {
    if (this.#recorder.state !== 'paused') return false;
    this.#pausedMs += this.#clock.monotonicMs() - (this.#pausedAt ?? 0);
    this.#pausedAt = null;
    this.#recorder.resume();
    void this.#context.resume().catch(() => undefined);
    this.#options.levels.follow(this.#analyser);
    return true;
  }

  /** Ends the recording; its last slice has come when the promise resolves. */
  async finish(): Promise<void> {
    this.#ending.abort();
    if (this.#recorder.state !== 'inactive') {
      const stopped = new Promise((resolve) => {
        this.#recorder.addEventListener('stop', resolve, { once: true });
      });
      this.#recorder.stop();
      await stopped;
    }
    this.#release();
  }

  #release() {
    for (const release of this.#releases.splice(0).reverse()) release();
  }
}
