import type { SessionGrant } from '../records/account';
import { httpStatus } from './failures';
import { readRefreshToken, sessionChanges, storeTokens } from './storedSession';
import { transport } from './transport';

/**
 * How a renewal ended. Only a refusal ends the session: without an answer the network was lost, not
 * the session, and an outdated renewal belongs to a session that is over.
 */
export type Renewal =
  | { result: 'renewed'; token: string }
  | { result: 'refused' | 'unanswered' | 'outdated' };

/** Everything that needs a token waits for the renewal: it must end, also on a dead line. */
const answerWithinMs = 15_000;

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

async function renew(): Promise<Renewal> {
  const startedIn = sessionChanges();
  const isOutdated = () => sessionChanges() !== startedIn;
  try {
    const grant = await requestRenewal(readRefreshToken());
    if (isOutdated()) return { result: 'outdated' };
    if (!grant?.access_token) return { result: 'refused' };
    storeTokens({ ...grant, access_token: grant.access_token });
    return { result: 'renewed', token: grant.access_token };
  } catch (error) {
    if (isOutdated()) return { result: 'outdated' };
    return { result: httpStatus(error) === undefined ? 'unanswered' : 'refused' };
  }
}

let inFlight: { startedIn: number; renewal: Promise<Renewal> } | null = null;

/** Renews the session's tokens; callers of one session that come while it runs share it. */
export function renewSession(): Promise<Renewal> {
  // A renewal of a former session says nothing about this one.
  if (inFlight?.startedIn !== sessionChanges()) {
    const mine = { startedIn: sessionChanges(), renewal: renew() };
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
