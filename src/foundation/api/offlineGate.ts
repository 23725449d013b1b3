import { emitOfflineWarning, isOffline, isOfflineSupported } from '../network/networkStatus';
import { failureDetail, httpStatus, isCancelled, RequestCancelled } from './failures';
import { readStoredUser } from './storedSession';
import { type ApiAnswer, type ApiRequest, requestCachePath } from './transport';

type BlockReason = 'offline_cache_miss' | 'offline_action';

const blockMessages = {
  offline_cache_miss: 'No offline data is available for this screen.',
  offline_action: 'Offline request blocked.',
} satisfies Record<BlockReason, string>;

/** The phone is offline, and nothing saved can stand in for the answer. */
export class OfflineRequestBlocked extends Error {
  override readonly name = 'OfflineRequestBlocked';
  readonly reason: BlockReason;

  constructor(reason: BlockReason) {
    super(blockMessages[reason]);
    this.reason = reason;
  }
}

/** Only the phone app loads the cache; one that can't be loaded is as good as an empty one. */
const loadCache = () => import('./offlineCache').catch(() => null);

const currentUserId = () => readStoredUser()?.id ?? 'anonymous';

function block(request: ApiRequest, reason: BlockReason): never {
  if (!request.background) emitOfflineWarning(reason);
  throw new OfflineRequestBlocked(reason);
}

/** Whether a phone has answered from what it saved earlier: whatever the screen holds is no older. */
export const isSavedCopy = ({ headers }: Partial<ApiAnswer>): boolean =>
  headers?.['x-velmio-offline-cache'] === 'hit';

/** The backend gives a reason when it refuses. Without one, something on the way to it has answered. */
const isRefusal = (failure: unknown) =>
  [403, 404].includes(httpStatus(failure) ?? 0) && failureDetail(failure) !== undefined;

async function readSaved(request: ApiRequest): Promise<ApiAnswer | null> {
  const cache = await loadCache();
  const saved = await cache?.readOfflineResponse(currentUserId(), requestCachePath(request));
  // The screen may have given the read up meanwhile; it wants neither an answer nor a notice.
  if (request.signal?.aborted) throw new RequestCancelled('The request was cancelled.');
  if (!saved) return null;
  const headers = {
    'x-velmio-offline-cache': 'hit',
    'x-velmio-cached-at': String(saved.cachedAt),
  };
  return { data: saved.data, status: 200, statusText: 'OK', headers };
}

/** What the API client does without a network: in the phone app only, elsewhere nothing. */
export const offline = {
  /** Before a request is sent: while offline, reads get their saved answer and writes are refused. */
  async gate(request: ApiRequest): Promise<ApiAnswer | null> {
    if (!isOffline()) return null;
    if (request.method !== 'GET' || request.fresh) return block(request, 'offline_action');
    return (await readSaved(request)) ?? block(request, 'offline_cache_miss');
  },

  /** Keeps the answer of a read for the user who is signed in. */
  async store(request: ApiRequest, data: unknown): Promise<void> {
    if (!isOfflineSupported() || request.method !== 'GET') return;
    const userId = currentUserId();
    const cache = await loadCache();
    await cache?.writeOfflineResponse(userId, requestCachePath(request), data);
  },

  /** Lays what a write has changed over the saved answer to a read, which may have to stand in next. */
  async amend<Data>(
    read: Pick<ApiRequest, 'path' | 'params'>,
    change: (data: Data) => Data,
  ): Promise<void> {
    if (!isOfflineSupported()) return;
    const userId = currentUserId();
    const cache = await loadCache();
    // It was saved from this very path.
    await cache?.amendOfflineResponse(userId, requestCachePath(read), (data) =>
      change(data as Data),
    );
  },

  /** After a request failed: a saved answer for a read that the network failed, else null. */
  async fallback(request: ApiRequest, failure: unknown): Promise<ApiAnswer | null> {
    if (!isOfflineSupported() || request.method !== 'GET') return null;
    if (isRefusal(failure)) {
      // Whoever may no longer read it must not do so without a line, either.
      const userId = currentUserId();
      const cache = await loadCache();
      await cache?.removeOfflineResponse(userId, requestCachePath(request));
      return null;
    }
    if (request.fresh || isCancelled(failure)) return null;
    if (httpStatus(failure) !== undefined && !isOffline()) return null;
    const saved = await readSaved(request);
    if (!saved) return block(request, 'offline_cache_miss');
    if (!request.background) emitOfflineWarning('network_error');
    return saved;
  },
};
