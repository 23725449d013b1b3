import { useCallback, useMemo } from 'react';
import { readAccessToken } from '../api/storedSession';
import { safeReturnPath } from '../navigation/routes';
import { useRouter } from '../navigation/useRouter';
import type { SessionGrant } from '../records/account';
import { useAuthContext } from './AuthProvider';

/** Where a sign-in leads: to `next`, unless that is itself a screen for signing in. */
function landingPath(next?: string | null): string {
  const path = safeReturnPath(next);
  return /^\/auth\//i.test(path) ? '/dashboard' : path;
}

/** The session with the navigation that belongs to it. */
export function useAuth() {
  const session = useAuthContext();
  const router = useRouter();
  const { user, isLoading, isAuthenticated, register, updateUser } = session;

  /** Sends a signed-out visitor to the sign-in page. Call it from an effect that depends on it. */
  const requireAuth = useCallback(() => {
    if (!isLoading && !isAuthenticated) router.replace('/auth/login');
  }, [isLoading, isAuthenticated, router]);

  const actions = useMemo(
    () => ({
      login: async (email: string, password: string, next?: string | null) => {
        const mustChangePassword = await session.login(email, password);
        router.push(mustChangePassword ? '/profile?tab=password' : landingPath(next));
      },
      applySession: (grant: SessionGrant, next?: string | null) => {
        session.applySession(grant);
        router.push(landingPath(next));
      },
      logout: async () => {
        await session.logout();
        // Somebody may have signed in while the phone was being taken off the push messages.
        if (!readAccessToken()) router.replace('/auth/login');
      },
    }),
    [session, router],
  );

  return { user, isLoading, isAuthenticated, requireAuth, register, updateUser, ...actions };
}
