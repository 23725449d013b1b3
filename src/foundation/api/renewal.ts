import type { SessionGrant } from '../records/account';
import { httpStatus } from './failures';
import { readAccessToken, readRefreshToken, sessionChanges, storeTokens } from './storedSession';
import { transport } from './transport';

/**
 * How a renewal ended. Only a refusal ends the session: without an answer the network was lost, not
 * the session, and an outdated renewal belongs to a session that is over.
 */
type Renewal =
  | { result: 'renewed'; token: string }
  | { result: 'refused' | 'unanswered' | 'outdated' };

/** Everything that needs a token waits for the renewal: it must end, also on a dead line. */
const answerWithinMs = 15_000;

const otherTabStoresWithinMs = 300;

/** Asks the server for fresh tokens; stores nothing. An empty body lets it renew from its cookie. */
export async function requestRenewal(
  refreshToken: string | null,
): Promise<Partial<SessionGrant> | null> {
  const { data } = await transport({
    method: 'POST',
    path: '/api/v1/auth/refresh',
    body: refreshToken ? { refresh_token: refreshToken } : {},
    timeout: answerWithinMs,
  });
  return data as Partial<SessionGrant> | null;
}

type Moment = { startedIn: number; token: string | null };

/** What has become of the session since that moment, in this tab or another; null while it is the same. */
function changeSince({ startedIn, token }: Moment): Renewal | null {
  if (sessionChanges() !== startedIn) return { result: 'outdated' };
  const latest = readAccessToken();
  // Signed out. The server's cookie may still be good, and would open the session again.
  if (!latest) return { result: 'refused' };
  return latest === token ? null : { result: 'renewed', token: latest };
}

async function renewSince(moment: Moment): Promise<Renewal> {
  const changed = changeSince(moment);
  if (changed) return changed;
  try {
    const grant = await requestRenewal(readRefreshToken());
    const changedMeanwhile = changeSince(moment);
    if (changedMeanwhile) return changedMeanwhile;
    if (!grant?.access_token) return { result: 'refused' };
    storeTokens({ ...grant, access_token: grant.access_token });
    return { result: 'renewed', token: grant.access_token };
  } catch (error) {
    const isRefused = httpStatus(error) !== undefined;
    // Another tab may have spent the refresh token just before, and be about to store the next one.
    if (isRefused) await new Promise((resolve) => setTimeout(resolve, otherTabStoresWithinMs));
    return changeSince(moment) ?? { result: isRefused ? 'refused' : 'unanswered' };
  }
}

/** Lets one tab renew at a time: many servers take a refresh token only once. Never fails itself. */
async function inTurn(work: () => Promise<Renewal>): Promise<Renewal> {
  // Only pages opened over https have locks.
  if (!globalThis.navigator?.locks) return work();
  try {
    const signal = AbortSignal.timeout(answerWithinMs);
    return await navigator.locks.request('velmio-renewal', { signal }, work);
  } catch {
    // A tab that the device has put to sleep may hold the lock for hours.
    return work();
  }
}

let inFlight: { startedIn: number; renewal: Promise<Renewal> } | null = null;

/** Renews the session's tokens; callers of one session that come while it runs share it. */
export function renewSession(): Promise<Renewal> {
  // A renewal of a former session says nothing about this one.
  if (inFlight?.startedIn !== sessionChanges()) {
    const moment = { startedIn: sessionChanges(), token: readAccessToken() };
    const mine = { startedIn: moment.startedIn, renewal: inTurn(() => renewSince(moment)) };
    inFlight = mine;
    void mine.renewal.then(() => {
      if (inFlight === mine) inFlight = null;
    });
  }
  return inFlight!.renewal;
}

/** A fresh access token, or null when there is none to be had. Never fails. */
export async function refreshAccessToken(): Promise<string | null> {
  const renewal = await renewSession();
  return renewal.result === 'renewed' ? renewal.token : null;
}
