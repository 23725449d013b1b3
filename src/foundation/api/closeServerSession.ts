import { httpStatus } from './failures';
import { requestRenewal } from './renewal';
import { sessionChanges } from './storedSession';
import { transport } from './transport';

type FormerTokens = { accessToken: string | null; refreshToken: string | null };

const sendLogout = (accessToken: string | null) =>
  transport({
    method: 'POST',
    path: '/api/v1/auth/logout',
    ...(accessToken && { headers: { Authorization: `Bearer ${accessToken}` } }),
  });

/**
 * Tells the server that a session is over, by the tokens of that session: the device has forgotten
 * them, and somebody else may be signed in by now. Never fails.
 */
export async function closeServerSession({ accessToken, refreshToken }: FormerTokens) {
  const startedIn = sessionChanges();
  try {
    await sendLogout(accessToken);
  } catch (failure) {
    if (httpStatus(failure) !== 401) return;
    // Without a refresh token the server renews from the cookie, which may be the next user's by now.
    if (!refreshToken && sessionChanges() !== startedIn) return;
    // An expired token would leave the session open on the server.
    const grant = await requestRenewal(refreshToken).catch(() => null);
    if (grant?.access_token) await sendLogout(grant.access_token).catch(() => null);
  }
}
