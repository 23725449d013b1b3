import {
  createContext,
  type ReactNode,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react';
import { useStore } from '../stores/Store';
import { Session, type SessionState } from './session';

type Actions = 'login' | 'applySession' | 'register' | 'logout' | 'updateUser';

type AuthContextValue = SessionState & Pick<Session, Actions> & { isAuthenticated: boolean };

const AuthContext = createContext<AuthContextValue | null>(null);

export function AuthProvider({ children }: { children: ReactNode }) {
  const [session] = useState(() => new Session());
  const state = useStore(session);
  // Before the first paint: a stored session must not flash a signed-out page.
  useLayoutEffect(() => session.connect(), [session]);
  const value = useMemo(() => {
    const { login, applySession, register, logout, updateUser } = session;
    const isAuthenticated = state.user !== null;
    return { ...state, isAuthenticated, login, applySession, register, logout, updateUser };
  }, [session, state]);
  return <AuthContext value={value}>{children}</AuthContext>;
}

export function useAuthContext(): AuthContextValue {
  const value = useContext(AuthContext);
  if (!value) throw new Error('useAuthContext must be used inside <AuthProvider>');
  return value;
}
