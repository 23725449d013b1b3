import { derive, type Readable, Store } from '../../foundation/stores/Store';
import { LevelMeter } from '../live/LevelMeter';
import { OfflineCapture } from './OfflineCapture';
import {
  currentOfflineUserId,
  type FinishedRecording,
  type OfflineRecordingEntry,
  offlineRecordingFile,
  type OfflineTalk,
} from './offlineRecordings';
import { offlineShelf } from './OfflineShelf';
import { leftRecording } from './leftRecording';
import { keepSlice } from './recordedSlices';
import { shareOfflineRecordingFile } from './shareOfflineRecording';

export type OfflineRecorderState = 'idle' | 'recording' | 'paused' | 'saving' | 'uploading';

/** What the user should know of; the screen finds the words. */
export type OfflineProblem =
  | { kind: 'not_started'; error: unknown }
  | { kind: 'ended_by_itself' }
  | { kind: 'failed'; message: string };

type RunningTalk = { talk: OfflineTalk; localId: string; capture: OfflineCapture; slices: Blob[] };

const fileEnding = (mimeType: string) =>
  mimeType.includes('mp4') ? 'm4a' : mimeType.includes('ogg') ? 'ogg' : 'webm';

/**
 * Records talks of one project on the phone, without a server, and lists those that it keeps. Owns the
 * running capture; uploads and storage belong to the shelf, which outlives it.
 */
export class OfflineRecorder {
  readonly state: Readable<OfflineRecorderState>;
  readonly elapsedSeconds = new Store(0);
  readonly levels = new LevelMeter();
  readonly problem = new Store<OfflineProblem | null>(null);
  /** The project's recordings on this phone, the newest first, uploaded or not. */
  readonly pendingRecordings = new Store<readonly OfflineRecordingEntry[]>([]);
  readonly #projectId: string;
  readonly #phase = new Store<'idle' | 'recording' | 'paused' | 'saving'>('idle');
  readonly #disposal = new AbortController();
  #isOpening = false;
  #running: RunningTalk | null = null;
  #written: Promise<unknown> = Promise.resolve();
  #reads = 0;

  constructor(projectId: string) {
    this.#projectId = projectId;
    this.state = derive([this.#phase, this.pendingRecordings], (phase, recordings) => {
      const isUploading = recordings.some(({ uploadStatus }) => uploadStatus === 'uploading');
      return phase === 'idle' && isUploading ? 'uploading' : phase;
    });
    this.#disposal.signal.addEventListener(
      'abort',
      offlineShelf.changes.subscribe(() => void this.refreshPending()),
    );
    void this.refreshPending();
  }

  get isDisposed(): boolean {
    return this.#disposal.signal.aborted;
  }

  async start(talk: Omit<OfflineTalk, 'userId'>): Promise<void> {
    // While the user is asked for the microphone, a second press would open a second one.
    if (this.#isOpening || this.#running || this.isDisposed) return;
    this.#isOpening = true;
    this.problem.set(null);
    const slices: Blob[] = [];
    try {
      const capture = await OfflineCapture.open(
        {
          levels: this.levels,
          onSlice: (slice) => this.#keepSlice(slice, slices),
          onEnd: () => {
            this.problem.set({ kind: 'ended_by_itself' });
            void this.stop();
          },
        },
        this.#disposal.signal,
      );
      this.#running = {
        // The user is noted at the start: their session may run out before the talk ends.
        talk: { ...talk, userId: currentOfflineUserId() },
        localId: `offline-${Date.now()}-${Math.random().toString(36).slice(2, 10)}`,
        capture,
        slices,
      };
      this.elapsedSeconds.set(0);
      this.#phase.set('recording');
      this.#tick(capture);
    } catch (error) {
      if (!this.isDisposed) this.problem.set({ kind: 'not_started', error });
    } finally {
      this.#isOpening = false;
    }
  }

  readonly pause = (): void => {
    if (!this.#running?.capture.pause()) return;
    this.elapsedSeconds.set(this.#running.capture.elapsedSeconds);
    this.#phase.set('paused');
  };

  readonly resume = (): void => {
    if (this.#running?.capture.resume()) this.#phase.set('recording');
  };

  /** Ends the recording and keeps it. */
  readonly stop = async (): Promise<OfflineRecordingEntry | null> => {
    const running = this.#running;
    if (!running || this.#phase.getSnapshot() === 'saving') return null;
    this.#phase.set('saving');
    const finished = this.#describe(running);
    await running.capture.finish();
    // Storing the recording deletes its slices: one that is written later would stay behind.
    await this.#written;
    const blob = new Blob(running.slices, { type: finished.mimeType });
    const entry = await offlineShelf.keep(finished, blob);
    await this.refreshPending();
    this.#running = null;
    this.elapsedSeconds.set(0);
    this.#phase.set('idle');
    return entry;
  };

  /**
   * Makes a meeting of the recording. Gives the meeting's id, empty when the server names none, or
   * null when nothing was uploaded.
   */
  async upload(localId: string): Promise<string | null> {
    this.problem.set(null);
    const result = await offlineShelf.upload(localId);
    if (result && 'error' in result) this.problem.set({ kind: 'failed', message: result.error });
    return result && 'recordingId' in result ? result.recordingId : null;
  }

  readonly remove = async (localId: string): Promise<void> => {
    this.problem.set(null);
    await offlineShelf.remove(localId).catch((error: Error) => {
      this.problem.set({ kind: 'failed', message: error.message });
    });
  };

  readonly getFile = async (localId: string): Promise<File | null> => {
    const recording = await offlineShelf.get(localId);
    return recording && offlineRecordingFile(recording);
  };

  readonly share = async (localId: string): Promise<boolean> => {
    const file = await this.getFile(localId);
    if (!file) return false;
    this.problem.set(null);
    try {
      await shareOfflineRecordingFile(file);
      return true;
    } catch (error) {
      const reason = error instanceof Error ? error.message : '';
      const message = reason || 'Could not share offline recording.';
      this.problem.set({ kind: 'failed', message });
      return false;
    }
  };

  async refreshPending(): Promise<void> {
    const read = (this.#reads += 1);
    const recordings = await offlineShelf.list(this.#projectId);
    if (read === this.#reads) this.pendingRecordings.set(recordings);
  }

  /**
   * Stores the running recording as if the user had stopped it, and tells them so on whatever page
   * they are.
   */
  async stopForLeaving(): Promise<void> {
    const entry = await this.stop();
    if (entry) leftRecording.set(entry);
  }

  /** To be called when the project's page goes away. */
  dispose(): void {
    this.#disposal.abort();
    void this.stopForLeaving();
  }

  #tick(capture: OfflineCapture) {
    const timer = setInterval(() => {
      if (this.#running?.capture !== capture) clearInterval(timer);
      else if (this.#phase.getSnapshot() !== 'saving')
        this.elapsedSeconds.set(capture.elapsedSeconds);
    }, 1000);
  }

  #describe({ talk, localId, capture }: RunningTalk): FinishedRecording {
    const createdAt = new Date().toISOString();
    const { mimeType, elapsedSeconds: durationSeconds } = capture;
    const filename = `velmio_${createdAt.replace(/[:.]/g, '-')}.${fileEnding(mimeType)}`;
    return { ...talk, localId, mimeType, durationSeconds, createdAt, filename };
  }

  #keepSlice(blob: Blob, slices: Blob[]) {
    const index = slices.push(blob) - 1;
    if (!this.#running) return;
    const slice = { ...this.#describe(this.#running), index, blob };
    this.#written = this.#written.then(() => keepSlice(slice)).catch(() => undefined);
  }
}
