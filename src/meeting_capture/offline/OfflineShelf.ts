import { detailText, httpStatus } from '../../foundation/api/failures';
import { Store } from '../../foundation/stores/Store';
import { uploadAudio, UploadSessionExpired } from './uploadAudio';
import {
  byNewest,
  deleteOfflineRecording,
  type FinishedRecording,
  getOfflineRecording,
  isOfflineRecordingStored,
  isOwnRecording,
  listOfflineRecordings,
  newOfflineRecording,
  type OfflineRecording,
  type OfflineRecordingEntry,
  offlineRecordingFile,
  saveOfflineRecording,
  stripRecordingBlob,
  updateOfflineRecording,
} from './offlineRecordings';
import { forgetSlices, interruptedRecordings } from './recordedSlices';

/**
 * Stands for a failure without a reason. Screens leave it out, or say it in the user's language.
 */
export const unexplainedFailure = 'Upload failed.';

function uploadFailure(error: unknown): string {
  if (error instanceof UploadSessionExpired) return error.message;
  const status = httpStatus(error);
  if (status === undefined) return unexplainedFailure;
  return detailText(error, `Upload failed with HTTP ${status}`);
}

/**
 * All recordings of this device as the app knows them: those in the store, those it had no room for,
 * and which of them are on their way to the server. Outlives the page that began an upload.
 */
export class OfflineShelf {
  /** Grows with every change of any recording. */
  readonly changes = new Store(0);
  readonly #uploading = new Set<string>();
  /** Recordings that the device had no room for; they last as long as the app runs. */
  readonly #unsaved = new Map<string, OfflineRecording>();
  /**
   * Changes that the store would not take. Without them, an uploaded recording could be uploaded
   * again and become a second meeting.
   */
  readonly #unwritten = new Map<string, Partial<OfflineRecording>>();
  #restored: Promise<void> | null = null;

  async list(projectId: string): Promise<OfflineRecordingEntry[]> {
    await (this.#restored ??= this.#restore());
    const stored = await listOfflineRecordings(projectId);
    const unsaved = [...this.#unsaved.values()]
      .filter((recording) => recording.projectId === projectId && isOwnRecording(recording))
      .map(stripRecordingBlob);
    return [...unsaved, ...stored].map((entry) => this.#asItIs(entry)).toSorted(byNewest);
  }

  async get(localId: string): Promise<OfflineRecording | null> {
    const recording = this.#unsaved.get(localId) ?? (await getOfflineRecording(localId));
    return recording && isOwnRecording(recording) ? this.#asItIs(recording) : null;
  }

  /** Never fails: what can't be stored stays in memory and says why. */
  async keep(fields: FinishedRecording, blob: Blob): Promise<OfflineRecordingEntry> {
    const recording = newOfflineRecording(fields, blob);
    try {
      const entry = await saveOfflineRecording(recording);
      // Slices that can't be deleted only cost room, and are removed at the next start.
      await forgetSlices(fields.localId).catch(() => undefined);
      return entry;
    } catch (error) {
      const reason = error instanceof Error ? error.message : String(error);
      const unsaved = { ...recording, uploadStatus: 'upload_failed', uploadError: reason } as const;
      this.#unsaved.set(fields.localId, unsaved);
      return stripRecordingBlob(unsaved);
    } finally {
      this.#tell();
    }
  }

  async remove(localId: string): Promise<void> {
    if (!this.#unsaved.delete(localId)) await deleteOfflineRecording(localId);
    this.#unwritten.delete(localId);
    await forgetSlices(localId).catch(() => undefined);
    this.#tell();
  }

  /**
   * Makes a meeting of a recording. Gives its id, empty when the server names none, or why it failed;
   * null when there is nothing to send or it is on its way already.
   */
  async upload(localId: string): Promise<{ recordingId: string } | { error: string } | null> {
    if (this.#uploading.has(localId)) return null;
    this.#uploading.add(localId);
    try {
      const recording = await this.get(localId);
      if (!recording || recording.uploadStatus === 'uploaded') return null;
      await this.#update(localId, { uploadStatus: 'uploading', uploadError: null });
      const { projectId, name, speechLanguages = [], sttContext } = recording;
      const audio = offlineRecordingFile(recording);
      const talk = { projectId, name, speechLanguages, sttContext, audio };
      const recordingId = await uploadAudio(talk, { triesNextWhenRefused: true });
      await this.#update(localId, {
        uploadStatus: 'uploaded',
        remoteRecordingId: recordingId || null,
      });
      await this.#keepUploaded(localId);
      return { recordingId };
    } catch (failure) {
      const error = uploadFailure(failure);
      await this.#update(localId, { uploadStatus: 'upload_failed', uploadError: error });
      return { error };
    } finally {
      this.#uploading.delete(localId);
      this.#tell();
    }
  }

  async #update(localId: string, fields: Partial<OfflineRecording>) {
    const unsaved = this.#unsaved.get(localId);
    if (unsaved) this.#unsaved.set(localId, { ...unsaved, ...fields });
    else {
      this.#unwritten.set(localId, { ...this.#unwritten.get(localId), ...fields });
      await updateOfflineRecording(localId, fields).then(
        () => this.#unwritten.delete(localId),
        () => undefined,
      );
    }
    this.#tell();
  }

  /**
   * Stores an uploaded recording that was only in memory: its slices would become a second meeting
   * after a restart. Without them there may be room for it.
   */
  async #keepUploaded(localId: string) {
    const unsaved = this.#unsaved.get(localId);
    if (!unsaved) return;
    await forgetSlices(localId).catch(() => undefined);
    await saveOfflineRecording(unsaved).then(
      () => this.#unsaved.delete(localId),
      () => undefined,
    );
  }

  /**
   * The recording with the changes that the store lacks. An upload that ended with the app counts
   * as failed.
   */
  #asItIs<Recording extends OfflineRecordingEntry>(stored: Recording): Recording {
    const recording = { ...stored, ...this.#unwritten.get(stored.localId) };
    return recording.uploadStatus === 'uploading' && !this.#uploading.has(stored.localId)
      ? { ...recording, uploadStatus: 'upload_failed' }
      : recording;
  }

  /** Makes whole recordings of those that the end of the app has cut off. */
  async #restore() {
    const interrupted = await interruptedRecordings().catch(() => []);
    await Promise.all(
      interrupted.map(async ({ recording, blob }) => {
        // A recording may be stored already, and its slices be left over: it must keep its later
        // status.
        const isStored = await isOfflineRecordingStored(recording.localId).catch(() => false);
        if (isStored) await forgetSlices(recording.localId).catch(() => undefined);
        else await this.keep(recording, blob);
      }),
    );
  }

  #tell() {
    this.changes.set(this.changes.getSnapshot() + 1);
  }
}

export const offlineShelf = new OfflineShelf();
