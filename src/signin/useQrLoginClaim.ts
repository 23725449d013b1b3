import { useEffect, useState, useSyncExternalStore } from 'react';
import { useAuth } from '../foundation/session/useAuth';
import { QrLogin } from './QrLogin';

/** QR sign-in for as long as the screen is open; leaving the screen gives it up. */
export function useQrLoginClaim() {
  const { applySession } = useAuth();
  const [login] = useState(() => new QrLogin());
  const state = useSyncExternalStore(login.subscribe, login.getSnapshot);
  useEffect(() => login.cancel, [login]);
  return {
    state,
    start: (token: string) => void login.start(token, (grant) => applySession(grant)),
    cancel: login.cancel,
  };
}
