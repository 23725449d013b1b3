import { apiClient, authExpiredEvent } from '../api/apiClient';
import { closeServerSession } from '../api/closeServerSession';
import { ApiFailure, isCancelled } from '../api/failures';
import {
  clearStoredSession,
  countChangeElsewhere,
  hasSessionExpired,
  onStoredElsewhere,
  openStoredSession,
  readAccessToken,
  readRefreshToken,
  readStoredUser,
  sessionChanges,
  storeUser,
} from '../api/storedSession';
import { slowLimits } from '../api/timeLimits';
import { clearTab } from '../browserStorage';
import { isRecord } from '../isRecord';
import { isNativeApp } from '../network/networkStatus';
import type { SessionGrant, UserAccount } from '../records/account';
import { isSameData } from '../stores/isSameData';
import { storeRecordingDockLayout } from '../stores/recordingDockLayout';
import { Store } from '../stores/Store';
import { forgetFormerUser } from './userScopedState';

export type SessionState = {
  user: UserAccount | null;
  /** True only until start-up has decided who is signed in. */
  isLoading: boolean;
  /** Nobody is signed in, but nobody signed out either: the server let the session run out. */
  hasExpired: boolean;
  /** Grows when another tab puts another user in this one's place: the page must start anew. */
  takeovers: number;
};

const starting: SessionState = {
  user: null,
  isLoading: true,
  hasExpired: false,
  takeovers: 0,
};

/** Whoever is stored counts from the first paint. */
function restored(): SessionState {
  const user = readAccessToken() ? readStoredUser() : null;
  return user ? { ...starting, user, isLoading: false } : starting;
}

const isAccount = (answer: unknown) => isRecord(answer) && Boolean(answer.id);

async function readAccount(): Promise<UserAccount> {
  const { data } = await apiClient.get<UserAccount>('/api/v1/auth/me');
  if (!isAccount(data)) throw new ApiFailure('The answer holds no account.');
  return data;
}

/** Who is signed in. Owns opening, restoring and closing the session; leaves navigation to screens. */
export class Session extends Store<SessionState> {
  #hasStarted = false;
  #isConnected = false;
  #lastUserId: string | null = null;

  constructor() {
    super(restored());
  }

  /** Restores the stored session, once, and follows its expiry and other tabs until disconnected. */
  readonly connect = (): (() => void) => {
    const onExpired = () => this.#signOut({ hasExpired: true });
    window.addEventListener(authExpiredEvent, onExpired);
    const stopFollowing = onStoredElsewhere(this.#followStored);
    this.#isConnected = true;
    if (!this.#hasStarted) {
      this.#hasStarted = true;
      void this.#restore();
    }
    return () => {
      this.#isConnected = false;
      stopFollowing();
      window.removeEventListener(authExpiredEvent, onExpired);
    };
  };

  /** Returns whether the server wants the password changed first. */
  readonly login = async (email: string, password: string): Promise<boolean> => {
    const account = { email, password };
    const { data } = await apiClient.post<SessionGrant>('/api/v1/auth/login', account, slowLimits);
    this.applySession(data);
    return Boolean(data.force_change_password);
  };

  readonly applySession = (grant: SessionGrant): void => {
    if (!grant.access_token || !isAccount(grant.user)) {
      throw new ApiFailure('The answer opens no session.');
    }
    openStoredSession(grant);
    storeRecordingDockLayout(grant.user);
    this.#signIn(grant.user);
  };

  /** A new account waits for an administrator, so nobody is signed in afterwards. */
  readonly register = async (email: string, name: string, password: string): Promise<unknown> => {
    const account = { email, name, password };
    const { data } = await apiClient.post('/api/v1/auth/register', account, slowLimits);
    this.#close();
    return data;
  };

  /** Done when this device has forgotten the session; the server is told afterwards. */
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
    void closeServerSession(tokens);
  };

  /** Takes over the account as a write has answered it. Some servers answer without it: then it is read. */
  readonly updateUser = (user: UserAccount): void => {
    // An answer that comes after sign-out must not bring the user back.
    if (!readAccessToken()) return;
    if (!isAccount(user)) return void readAccount().then(this.updateUser, () => undefined);
    storeUser(user);
    this.#signIn(user);
  };

  async #restore(): Promise<void> {
    if (!readAccessToken()) return this.#close({ hasExpired: hasSessionExpired() });
    const stored = this.getSnapshot().user ?? readStoredUser();
    if (stored) return this.#signIn(stored);

    try {
      const user = await readAccount();
      if (!this.#isConnected) return;
      storeRecordingDockLayout(user);
      this.updateUser(user);
    } catch (failure) {
      if (this.#isConnected && !isCancelled(failure)) this.#close();
    }
  }

  /** All tabs share one session: each shows whoever is signed in by now. */
  readonly #followStored = () => {
    const { user: shown, isLoading, takeovers } = this.getSnapshot();
    if (!readAccessToken()) {
      if (shown || isLoading) countChangeElsewhere();
      return this.#signOut();
    }
    const user = readStoredUser();
    // Renewed tokens alone are no news here, and a user that is still missing is about to be stored.
    if (!user || isSameData(user, shown)) return;
    if (user.id !== shown?.id) countChangeElsewhere();
    const isTakeover = shown !== null && user.id !== shown.id;
    this.#signIn(user, isTakeover ? takeovers + 1 : takeovers);
  };

  #signIn(user: UserAccount, takeovers = this.getSnapshot().takeovers) {
    if (this.#lastUserId !== null && this.#lastUserId !== user.id) forgetFormerUser();
    this.#lastUserId = user.id;
    this.set({ user, isLoading: false, hasExpired: false, takeovers });
  }

  #close({ hasExpired } = { hasExpired: false }) {
    clearStoredSession({ hasExpired });
    this.#signOut();
  }

  #signOut({ hasExpired } = { hasExpired: hasSessionExpired() }) {
    const { user, isLoading, takeovers } = this.getSnapshot();
    if (!user && !isLoading) return;
    // Whose session has merely run out goes on where they were.
    if (user && !hasExpired) clearTab();
    this.set({ user: null, isLoading: false, hasExpired, takeovers });
  }
}
