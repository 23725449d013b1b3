import { apiClient, authExpiredEvent } from '../api/apiClient';
import { closeServerSession } from '../api/closeServerSession';
import {
  clearStoredSession,
  openStoredSession,
  readAccessToken,
  readRefreshToken,
  readStoredUser,
  sessionChanges,
  storeUser,
} from '../api/storedSession';
import { isNativeApp } from '../network/networkStatus';
import type { SessionGrant, UserAccount } from '../records/account';
import { storeRecordingDockLayout } from '../stores/recordingDockLayout';
import { forgetFormerUser } from './userScopedState';

export type SessionState = {
  user: UserAccount | null;
  /** True only until start-up has decided who is signed in. */
  isLoading: boolean;
  isAuthenticated: boolean;
};

const starting: SessionState = { user: null, isLoading: true, isAuthenticated: false };
const signedOut: SessionState = { user: null, isLoading: false, isAuthenticated: false };

/** Who is signed in. Owns opening, restoring and closing the session; leaves navigation to screens. */
export class Session {
  #state = starting;
  #hasStarted = false;
  #isConnected = false;
  #lastUserId: string | null = null;
  readonly #listeners = new Set<() => void>();

  readonly getSnapshot = (): SessionState => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  /** Restores the stored session, once, and follows its expiry until disconnected. */
  readonly connect = (): (() => void) => {
    const onExpired = () => this.#set(signedOut);
    window.addEventListener(authExpiredEvent, onExpired);
    this.#isConnected = true;
    if (!this.#hasStarted) {
      this.#hasStarted = true;
      void this.#restore();
    }
    return () => {
      this.#isConnected = false;
      window.removeEventListener(authExpiredEvent, onExpired);
    };
  };

  /** Returns whether the server wants the password changed first. */
  readonly login = async (email: string, password: string): Promise<boolean> => {
    const { data } = await apiClient.post<SessionGrant>('/api/v1/auth/login', { email, password });
    this.applySession(data);
    return Boolean(data.force_change_password);
  };

  readonly applySession = (grant: SessionGrant): void => {
    openStoredSession(grant);
    storeRecordingDockLayout(grant.user);
    this.#signIn(grant.user);
  };

  /** A new account waits for an administrator, so nobody is signed in afterwards. */
  readonly register = async (email: string, name: string, password: string): Promise<unknown> => {
    const account = { email, name, password };
    const { data } = await apiClient.post('/api/v1/auth/register', account);
    this.#close();
    return data;
  };

  readonly logout = async (): Promise<void> => {
    const startedIn = sessionChanges();
    if (isNativeApp()) {
      const device = await import('../phone/pushDevice').catch(() => null);
      await device?.unregisterPushDevice();
    }
    // The clean-up may have renewed the tokens, or found the session ended.
    if (sessionChanges() !== startedIn) return;
    const tokens = { accessToken: readAccessToken(), refreshToken: readRefreshToken() };
    this.#close();
    await closeServerSession(tokens);
  };

  readonly updateUser = (user: UserAccount): void => {
    // An answer that comes after sign-out must not bring the user back.
    if (!readAccessToken()) return;
    storeUser(user);
    this.#signIn(user);
  };

  async #restore(): Promise<void> {
    if (!readAccessToken()) return this.#close();
    const stored = readStoredUser();
    if (stored) return this.#signIn(stored);

    const startedIn = sessionChanges();
    const isOverdue = () => !this.#isConnected || sessionChanges() !== startedIn;
    try {
      const { data: user } = await apiClient.get<UserAccount>('/api/v1/auth/me');
      if (isOverdue()) return;
      storeRecordingDockLayout(user);
      storeUser(user);
      this.#signIn(user);
    } catch {
      if (!isOverdue()) this.#close();
    }
  }

  #signIn(user: UserAccount) {
    if (this.#lastUserId !== null && this.#lastUserId !== user.id) forgetFormerUser();
    this.#lastUserId = user.id;
    this.#set({ user, isLoading: false, isAuthenticated: true });
  }

  #close() {
    clearStoredSession();
    this.#set(signedOut);
  }

  #set(state: SessionState) {
    this.#state = state;
    for (const listener of this.#listeners) listener();
  }
}
