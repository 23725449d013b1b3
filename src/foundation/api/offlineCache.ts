import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import { systemClock } from '../clock';

/**
 * The last answer of each project and meeting read, kept on the phone for every user apart. A
 * database that can't be used behaves as an empty one that accepts nothing.
 */
type OfflineCacheEntry = {
  key: string;
  userId: string;
  path: string;
  data: unknown;
  cachedAt: number;
  schemaVersion: number;
};

interface OfflineDatabase extends DBSchema {
  responses: {
    key: string;
    value: OfflineCacheEntry;
    indexes: { userId: string; path: string };
  };
}

const cacheablePaths = [
  /^\/api\/v1\/projects(\/.+)?$/,
  /^\/api\/v1\/recordings\/project\/.+$/,
  /^\/api\/v1\/recordings\/[^/]+(\/(transcript-segments|transcript-text|notes|documents|participants))?$/,
];

export function isOfflineCacheablePath(cachePath: string): boolean {
  const [path = ''] = cachePath.split('?', 1);
  return cacheablePaths.some((pattern) => pattern.test(path));
}

const entryKey = (userId: string, cachePath: string) => `${userId}::${cachePath}`;

type Work<Result> = (database: IDBPDatabase<OfflineDatabase>) => Promise<Result>;

async function tryDatabase<Result>(work: Work<Result>): Promise<Result | null> {
  try {
    const database = await openDB<OfflineDatabase>('velmio-offline-cache', 1, {
      upgrade(created) {
        const responses = created.createObjectStore('responses', { keyPath: 'key' });
        responses.createIndex('userId', 'userId');
        responses.createIndex('path', 'path');
      },
    });
    try {
      return await work(database);
    } finally {
      database.close();
    }
  } catch {
    return null;
  }
}

const longestWaitMs = 3000;
let isStuck = false;

/** Some phones' databases neither open nor fail: what the server has answered must not wait for them. */
async function withDatabase<Result>(work: Work<Result>): Promise<Result | null> {
  const done = tryDatabase(work).finally(() => {
    isStuck = false;
  });
  if (isStuck) return null;
  let stopTimer = () => {};
  const limit = new Promise<null>((resolve) => {
    stopTimer = systemClock.after(longestWaitMs, () => {
      isStuck = true;
      resolve(null);
    });
  });
  return Promise.race([done, limit]).finally(stopTimer);
}

export async function readOfflineResponse(
  userId: string,
  cachePath: string,
): Promise<OfflineCacheEntry | null> {
  if (!isOfflineCacheablePath(cachePath)) return null;
  const entry = await withDatabase((database) =>
    database.get('responses', entryKey(userId, cachePath)),
  );
  return entry ?? null;
}

export async function writeOfflineResponse(
  userId: string,
  cachePath: string,
  data: unknown,
): Promise<void> {
  if (!isOfflineCacheablePath(cachePath)) return;
  const key = entryKey(userId, cachePath);
  const entry = { key, userId, path: cachePath, data, cachedAt: Date.now(), schemaVersion: 1 };
  await withDatabase((database) => database.put('responses', entry));
}

/** Changes a saved answer by what the app knows better; how old it is stays as it was. */
export async function amendOfflineResponse(
  userId: string,
  cachePath: string,
  change: (data: unknown) => unknown,
): Promise<void> {
  await withDatabase(async (database) => {
    const { store, done } = database.transaction('responses', 'readwrite');
    const entry = await store.get(entryKey(userId, cachePath));
    if (entry) await store.put({ ...entry, data: change(entry.data) });
    await done;
  });
}

/** Forgets the answer of one address, and of all below it. */
export async function removeOfflineResponse(userId: string, cachePath: string): Promise<void> {
  const key = entryKey(userId, cachePath);
  await withDatabase(async (database) => {
    await database.delete('responses', key);
    await database.delete('responses', IDBKeyRange.bound(`${key}/`, `${key}/\uffff`));
  });
}

/** Forgets the answers of every user. */
export async function clearOfflineResponses(): Promise<void> {
  await withDatabase((database) => database.clear('responses'));
}
