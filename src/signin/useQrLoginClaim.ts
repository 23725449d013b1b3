import { useEffect, useState } from 'react';
import { useStore } from '../foundation/stores/Store';
import { useAuth } from '../foundation/session/useAuth';
import { QrLogin } from './QrLogin';

/** QR sign-in for as long as the screen is open; leaving the screen gives it up. */
export function useQrLoginClaim() {
  const { applySession } = useAuth();
  const [login] = useState(() => new QrLogin());
  const state = useStore(login);
  useEffect(() => login.cancel, [login]);
  return {
    state,
    start: (token: string) => void login.start(token, (grant) => applySession(grant)),
    cancel: login.cancel,
  };
}
