import { httpStatus, RequestCancelled } from './failures';
import { offline } from './offlineGate';
import { refuseDetour } from './refuseDetour';
import { clearProjectsCache, isProjectsMutationPath } from './projectsListCache';
import { renewSession } from './renewal';
import { clearStoredSession, readAccessToken, sessionChanges } from './storedSession';
import {
  type ApiAnswer,
  type ApiRequest,
  isBackendRequest,
  requestAddress,
  type RequestOptions,
  transport,
} from './transport';

/** Fired when the session can't be renewed; the session then counts as signed out. */
export const authExpiredEvent = 'velmio:auth-expired';

/** Their 401 means that the typed password is wrong: renewing the token would not help. */
const passwordPaths = [
  '/api/v1/auth/login',
  '/api/v1/auth/register',
  '/api/v1/auth/delete-pending-account',
];

function withBearer(request: ApiRequest, token: string | null): ApiRequest {
  if (!token || !isBackendRequest(request.path)) return request;
  const { Authorization: _own, ...headers } = request.headers ?? {};
  return { ...request, headers: { ...headers, Authorization: `Bearer ${token}` } };
}

function expireSession() {
  clearStoredSession({ hasExpired: true });
  window.dispatchEvent(new Event(authExpiredEvent));
}

const isByPassword = ({ path }: ApiRequest) => passwordPaths.some((known) => path.includes(known));

/**
 * Drops what was asked for in a session that has ended: the next user must neither see nor continue it.
 * Guests, and whoever is just signing in, ask in nobody's session.
 */
async function call<Data>(request: ApiRequest): Promise<ApiAnswer<Data>> {
  const startedIn = sessionChanges();
  const isInSession = readAccessToken() && !request.carriesSecret && !isByPassword(request);
  const dropIfEnded = () => {
    if (!isInSession || sessionChanges() === startedIn) return;
    throw new RequestCancelled('The session that asked for this has ended.');
  };
  const answer = await send(request).catch((failure: unknown) => {
    // The 401 that ended the session itself is passed on.
    if (httpStatus(failure) !== 401) dropIfEnded();
    throw failure;
  });
  dropIfEnded();
  // The callers name the record that an address answers with; the server's contract vouches for it.
  return answer as ApiAnswer<Data>;
}

/** Sends a request; a 401 is cured once by renewing the token, and ends the session when that fails. */
async function send(request: ApiRequest, { resent = false } = {}): Promise<ApiAnswer> {
  refuseDetour(request.path);
  const saved = await offline.gate(request);
  if (saved) return saved;

  const startedIn = sessionChanges();
  const isFormerSession = () => sessionChanges() !== startedIn;
  const token = readAccessToken();
  try {
    const answer = await transport(withBearer(request, token));
    if (request.method !== 'GET' && isProjectsMutationPath(requestAddress(request.path).pathname)) {
      clearProjectsCache();
    }
    if (!isFormerSession()) await offline.store(request, answer.data);
    return answer;
  } catch (failure) {
    if (isFormerSession()) throw failure;
    const savedBefore = await offline.fallback(request, failure);
    if (savedBefore) return savedBefore;
    const speaksOfSession = httpStatus(failure) === 401 && !isByPassword(request);
    if (!speaksOfSession) throw failure;
    // Another request, or another tab, has renewed the token since this one left.
    const latestToken = readAccessToken();
    if (latestToken && latestToken !== token) return send(request, { resent });
    const { result } = resent ? { result: 'refused' } : await renewSession();
    // Somebody may have signed in or out while the renewal was under way: their session stands.
    if (isFormerSession()) throw failure;
    if (result === 'renewed') return send(request, { resent: true });
    if (result === 'refused' && !request.carriesSecret) expireSession();
    throw failure;
  }
}

/** The one way to the backend. A failed call throws `ApiFailure`, a cancelled one `RequestCancelled`. */
export const apiClient = {
  get: <Data = unknown>(path: string, options: RequestOptions = {}) =>
    call<Data>({ ...options, method: 'GET', path }),
  post: <Data = unknown>(path: string, body?: unknown, options: RequestOptions = {}) =>
    call<Data>({ ...options, method: 'POST', path, body }),
  put: <Data = unknown>(path: string, body?: unknown, options: RequestOptions = {}) =>
    call<Data>({ ...options, method: 'PUT', path, body }),
  patch: <Data = unknown>(path: string, body?: unknown, options: RequestOptions = {}) =>
    call<Data>({ ...options, method: 'PATCH', path, body }),
  delete: <Data = unknown>(
    path: string,
    { data: body, ...options }: RequestOptions & { data?: unknown } = {},
  ) => call<Data>({ ...options, method: 'DELETE', path, body }),
};
