import { readStored, readStoredJson, removeStored, writeStored } from '../browserStorage';
import { isRecord } from '../isRecord';
import { isOfflineSupported } from '../network/networkStatus';
import type { SessionGrant, UserAccount } from '../records/account';

/**
 * The session as the device keeps it: both tokens and the user. Values are read when they are
 * needed, never held, so that a second tab's renewal counts here at once.
 */
const accessTokenKey = 'velmio_access_token';
const refreshTokenKey = 'velmio_refresh_token';
const userKey = 'velmio_user';
const sessionKeys = [accessTokenKey, refreshTokenKey, userKey];
const expiredKey = 'velmio_session_expired';

let changes = 0;

/**
 * Grows when somebody signs in or out, not when a token is renewed. Work begun under another count
 * belongs to a session that is over.
 */
export const sessionChanges = (): number => changes;

/** Counts a sign-in or sign-out that another tab has stored. */
export function countChangeElsewhere(): void {
  changes += 1;
}

/** Calls `listener` when the stored session may have changed without this page: in another tab. */
export function onStoredElsewhere(listener: () => void): () => void {
  const onStorage = ({ key }: StorageEvent) => {
    // Without a key, everything was cleared.
    if (key === null || sessionKeys.includes(key)) listener();
  };
  window.addEventListener('storage', onStorage);
  // A page that the browser kept aside to go back to has missed what was stored meanwhile.
  window.addEventListener('pageshow', listener);
  return () => {
    window.removeEventListener('storage', onStorage);
    window.removeEventListener('pageshow', listener);
  };
}

export const readAccessToken = (): string | null => readStored(accessTokenKey) || null;
export const readRefreshToken = (): string | null => readStored(refreshTokenKey) || null;

export function readStoredUser(): UserAccount | null {
  const stored = readStoredJson(userKey);
  // Written by this app from the server's own record; an id is what everything else relies on.
  return isRecord(stored) && stored.id ? (stored as UserAccount) : null;
}

export const storeUser = (user: UserAccount): void => writeStored(userKey, JSON.stringify(user));

/** Keeps what a grant carries and leaves the rest, save another user's refresh token. */
export function storeTokens(grant: Partial<SessionGrant> & { access_token: string }): void {
  const formerUser = readStoredUser();
  writeStored(accessTokenKey, grant.access_token);
  if (grant.refresh_token) writeStored(refreshTokenKey, grant.refresh_token);
  else if (formerUser && grant.user && grant.user.id !== formerUser.id) {
    removeStored(refreshTokenKey);
  }
  if (grant.user) storeUser(grant.user);
}

/** The browser's storage is full or refused: whoever signs in would be signed out at once. */
export class SessionNotKept extends Error {}

export function openStoredSession(grant: SessionGrant): void {
  changes += 1;
  storeTokens(grant);
  if (readAccessToken() === grant.access_token) return;
  clearStoredSession();
  throw new SessionNotKept('The browser stores no session.');
}

/** `hasExpired`: the server would not renew the session; nobody chose to end it. */
export function clearStoredSession({ hasExpired = false } = {}): void {
  changes += 1;
  // Before the token goes, since that is what other tabs act on.
  if (!hasExpired) removeStored(expiredKey);
  // Without a token the user has signed out: requests that were still on their way are refused then, too.
  else if (readAccessToken()) writeStored(expiredKey, '1');
  for (const key of sessionKeys) removeStored(key);
  if (isOfflineSupported()) void forgetOfflineResponses();
}

/** Why nobody is signed in, in all tabs. */
export const hasSessionExpired = (): boolean => readStored(expiredKey) !== null;

/** Whether the user has ended the session. Whoever lost it otherwise comes back to what they were writing. */
export const hasSignedOut = (): boolean => !readAccessToken() && !hasSessionExpired();

async function forgetOfflineResponses() {
  const cache = await import('./offlineCache').catch(() => null);
  await cache?.clearOfflineResponses();
}
