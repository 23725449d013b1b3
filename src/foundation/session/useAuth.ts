import { useCallback, useMemo } from 'react';
import { readAccessToken } from '../api/storedSession';
import { safeReturnPath } from '../navigation/routes';
import { useRouter } from '../navigation/useRouter';
import type { SessionGrant } from '../records/account';
import { useAuthContext } from './AuthProvider';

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
        router.push(mustChangePassword ? '/profile?tab=password' : safeReturnPath(next));
      },
      applySession: (grant: SessionGrant, next?: string | null) => {
        session.applySession(grant);
        router.push(safeReturnPath(next));
      },
      logout: async () => {
        await session.logout();
        // Somebody may have signed in while the server was being told.
        if (!readAccessToken()) router.replace('/auth/login');
      },
    }),
    [session, router],
  );

  return { user, isLoading, isAuthenticated, requireAuth, register, updateUser, ...actions };
}
