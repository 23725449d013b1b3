import { ApiFailure } from '../../foundation/api/failures';
import { refuseDetour } from '../../foundation/api/refuseDetour';
import { apiBaseUrl } from '../../foundation/config';
import type { PresentationBundle } from '../../foundation/records/presentation';

/** What everybody with the link may know of a shared deck. */
export type PresentationShareInfo = {
  title: string;
  slide_count: number;
  updated_at: string;
  password_required: boolean;
};

/** The deck comes along, unless it asks for a password. */
export async function loadSharedDeck(token: string, signal: AbortSignal) {
  const info = await ask<PresentationShareInfo>(token, '', { signal });
  if (info.password_required) return { info };
  return { info, bundle: await ask<PresentationBundle>(token, '/bundle', { signal }) };
}

export const unlockSharedDeck = (token: string, password: string) =>
  ask<PresentationBundle>(token, '/unlock', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ password }),
  });

/**
 * Without the app's own client: it would weigh more than the slides. It also knows nothing of
 * sessions, so no refusal of a link or its password can end that of a signed-in visitor.
 */
async function ask<Answer>(token: string, part: string, request: RequestInit): Promise<Answer> {
  const path = `/api/v1/presentations/share/${encodeURIComponent(token)}${part}`;
  refuseDetour(path);
  const response = await fetch(apiBaseUrl + path, request);
  // A network's own sign-in page comes as a success, too.
  const data: unknown = await response.json().catch(() => null);
  if (!response.ok)
    throw new ApiFailure('The request was refused.', { status: response.status, data });
  if (data === null) throw new ApiFailure('The answer is no record.');
  return data as Answer; // the server's contract vouches for it
}
