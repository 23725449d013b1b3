import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import type { FinishedRecording } from './offlineRecordings';

/**
 * The sound of a running recording, second by second. A phone may close the app at any moment: what
 * lies here then becomes a recording at the next start.
 */
export type RecordedSlice = FinishedRecording & { index: number; blob: Blob };

interface SlicesDatabase extends DBSchema {
  slices: { key: [localId: string, index: number]; value: RecordedSlice };
}

async function withDatabase<Result>(
  work: (database: IDBPDatabase<SlicesDatabase>) => Promise<Result>,
): Promise<Result> {
  const database = await openDB<SlicesDatabase>('velmio-offline-slices', 1, {
    upgrade: (created) => {
      created.createObjectStore('slices', { keyPath: ['localId', 'index'] });
    },
  });
  try {
    return await work(database);
  } finally {
    database.close();
  }
}

export const keepSlice = (slice: RecordedSlice): Promise<unknown> =>
  withDatabase((database) => database.put('slices', slice));

export const forgetSlices = (localId: string): Promise<void> =>
  withDatabase((database) =>
    database.delete('slices', IDBKeyRange.bound([localId, 0], [localId, Infinity])),
  );

/** Puts together the slices of recordings that never came to their end. */
export async function interruptedRecordings(): Promise<
  { recording: FinishedRecording; blob: Blob }[]
> {
  const slices = await withDatabase((database) => database.getAll('slices'));
  return [...new Set(slices.map(({ localId }) => localId))].flatMap((id) => {
    const ofOne = slices.filter(({ localId }) => localId === id);
    // Behind a gap the sound can't be decoded.
    const whole = ofOne.filter(({ index }, position) => index === position);
    const last = whole.at(-1);
    if (!last) return [];
    const { index: _index, blob: _blob, ...recording } = last;
    const blob = new Blob(
      whole.map((slice) => slice.blob),
      { type: recording.mimeType },
    );
    return [{ recording, blob }];
  });
}
