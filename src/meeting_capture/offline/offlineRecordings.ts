import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import { readStoredUser } from '../../foundation/api/storedSession';
import type { SttContext } from '../../foundation/records/meetingSettings';

export type OfflineUploadStatus = 'pending_upload' | 'uploading' | 'uploaded' | 'upload_failed';

/** What is known of a talk before its sound: whose it is, and how it becomes a meeting. */
export type OfflineTalk = {
  projectId: string;
  name: string;
  speechLanguages?: string[];
  sttContext?: SttContext | undefined;
  /** Who recorded it. Recordings of a former version have none and are everybody's. */
  userId?: string;
};

/** A talk recorded without a connection, as this device keeps it until its user deletes it. */
export type OfflineRecording = OfflineTalk & {
  localId: string;
  filename: string;
  mimeType: string;
  /** The length of the sound, without pauses. */
  durationSeconds: number;
  createdAt: string;
  updatedAt: string;
  blob: Blob;
  sizeBytes: number;
  uploadStatus: OfflineUploadStatus;
  /** Why the last upload failed. */
  uploadError: string | null;
  /** The meeting that the server has made of it. */
  remoteRecordingId: string | null;
};

/** A recording without its sound, for lists. */
export type OfflineRecordingEntry = Omit<OfflineRecording, 'blob'>;

/** What the recorder knows; the rest follows from it. */
export type FinishedRecording = OfflineTalk &
  Pick<OfflineRecording, 'localId' | 'filename' | 'mimeType' | 'durationSeconds' | 'createdAt'>;

interface OfflineRecordingsDatabase extends DBSchema {
  recordings: {
    key: string;
    value: OfflineRecording;
    indexes: { userId: string; projectId: string; uploadStatus: string; createdAt: string };
  };
}

type Database = IDBPDatabase<OfflineRecordingsDatabase>;

export const currentOfflineUserId = (): string => readStoredUser()?.id ?? 'anonymous';

export const isOwnRecording = ({ userId }: Pick<OfflineTalk, 'userId'>): boolean =>
  !userId || userId === currentOfflineUserId();

export function stripRecordingBlob(recording: OfflineRecording): OfflineRecordingEntry {
  const { blob: _sound, ...entry } = recording;
  return entry;
}

export const offlineRecordingFile = ({
  blob,
  filename,
  mimeType,
  createdAt,
}: OfflineRecording): File =>
  new File([blob], filename, {
    type: mimeType || 'audio/webm',
    lastModified: Date.parse(createdAt),
  });

export const newOfflineRecording = (fields: FinishedRecording, blob: Blob): OfflineRecording => ({
  ...fields,
  blob,
  sizeBytes: blob.size,
  updatedAt: new Date().toISOString(),
  uploadStatus: 'pending_upload',
  uploadError: null,
  remoteRecordingId: null,
});

/** The platform's own error, or `fallback` where that has no text. */
const asFailure = (error: unknown, fallback: string): Error =>
  error instanceof Error && error.message ? error : new Error(fallback, { cause: error });

export async function openOfflineRecordingsDb(): Promise<Database> {
  if (!('indexedDB' in globalThis)) throw new Error('IndexedDB is not available.');
  try {
    return await openDB<OfflineRecordingsDatabase>('velmio-offline-recordings', 2, {
      upgrade(database, _oldVersion, _newVersion, transaction) {
        if (database.objectStoreNames.contains('recordings')) {
          const kept = transaction.objectStore('recordings');
          if (!kept.indexNames.contains('userId')) kept.createIndex('userId', 'userId');
          return;
        }
        const created = database.createObjectStore('recordings', { keyPath: 'localId' });
        for (const field of ['userId', 'projectId', 'uploadStatus', 'createdAt'] as const)
          created.createIndex(field, field);
      },
    });
  } catch (error) {
    throw asFailure(error, 'Could not open offline recordings.');
  }
}

async function withDatabase<Result>(
  work: (database: Database) => Promise<Result>,
  failure: string,
): Promise<Result> {
  const database = await openOfflineRecordingsDb();
  try {
    return await work(database);
  } catch (error) {
    throw asFailure(error, failure);
  } finally {
    database.close();
  }
}

export async function saveOfflineRecording(
  recording: OfflineRecording,
): Promise<OfflineRecordingEntry> {
  await withDatabase(
    (database) => database.put('recordings', recording),
    'Could not save offline recording.',
  );
  return stripRecordingBlob(recording);
}

/** The user's own recordings, the newest first; none when the store can't be read. */
export async function listOfflineRecordings(projectId?: string): Promise<OfflineRecordingEntry[]> {
  const read = (database: Database) =>
    projectId
      ? database.getAllFromIndex('recordings', 'projectId', projectId)
      : database.getAll('recordings');
  const all = await withDatabase(read, 'Could not list offline recordings.').catch(() => []);
  return all.filter(isOwnRecording).map(stripRecordingBlob).toSorted(byNewest);
}

export const byNewest = (one: OfflineRecordingEntry, other: OfflineRecordingEntry): number =>
  Date.parse(other.createdAt) - Date.parse(one.createdAt);

export async function getOfflineRecording(localId: string): Promise<OfflineRecording | null> {
  const read = (database: Database) => database.get('recordings', localId);
  const found = await withDatabase(read, 'Could not read offline recording.').catch(() => null);
  return found && isOwnRecording(found) ? found : null;
}

/** Whether the recording is stored, whichever user it belongs to. */
export const isOfflineRecordingStored = (localId: string): Promise<boolean> =>
  withDatabase(
    async (database) => (await database.getKey('recordings', localId)) !== undefined,
    'Could not read offline recording.',
  );

/** Whoever is signed in: its user may sign out while it is being uploaded. */
export function updateOfflineRecording(
  localId: string,
  fields: Partial<OfflineRecording>,
): Promise<void> {
  return withDatabase(async (database) => {
    // Read and written in one transaction, or an update could bring a deleted recording back.
    const transaction = database.transaction('recordings', 'readwrite');
    const kept = await transaction.store.get(localId);
    if (kept)
      await transaction.store.put({ ...kept, ...fields, updatedAt: new Date().toISOString() });
    await transaction.done;
  }, 'Could not update offline recording.');
}

export const deleteOfflineRecording = (localId: string): Promise<void> =>
  withDatabase(
    (database) => database.delete('recordings', localId),
    'Could not delete offline recording.',
  );
