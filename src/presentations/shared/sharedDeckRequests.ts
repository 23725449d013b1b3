import { ApiFailure } from '../../foundation/api/failures';
import { refuseDetour } from '../../foundation/api/refuseDetour';
import { slowLimits } from '../../foundation/api/timeLimits';
import { apiBaseUrl } from '../../foundation/config';
import { isRecord } from '../../foundation/isRecord';
import { readDeck } from '../decks/readDeck';

/** What everybody with the link may know of a shared deck. */
export type PresentationShareInfo = {
  title: string;
  slide_count: number;
  updated_at: string;
  password_required: boolean;
};

/** The deck comes along, unless it asks for a password. */
export async function loadSharedDeck(token: string, signal: AbortSignal) {
  const info = (await ask(token, '', { signal })) as PresentationShareInfo; // by the server's contract
  if (info.password_required) return { info };
  return { info, bundle: readDeck(await ask(token, '/bundle', { signal })) };
}

export const unlockSharedDeck = async (token: string, password: string) =>
  readDeck(
    await ask(token, '/unlock', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ password }),
      signal: AbortSignal.timeout(slowLimits.timeout),
    }),
  );

/**
 * Without the app's own client: it would weigh more than the slides. It also knows nothing of
 * sessions, so no refusal of a link or its password can end that of a signed-in visitor.
 */
async function ask(token: string, part: string, request: RequestInit): Promise<object> {
  const path = `/api/v1/presentations/share/${encodeURIComponent(token)}${part}`;
  refuseDetour(path);
  const response = await fetch(apiBaseUrl + path, request);
  // A network's own sign-in page comes as a success, too.
  const data: unknown = await response.json().catch(() => null);
  if (!response.ok)
    throw new ApiFailure('The request was refused.', { status: response.status, data });
  if (!isRecord(data)) throw new ApiFailure('The answer is no record.');
  return data;
}
