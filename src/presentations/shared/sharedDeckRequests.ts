import { apiClient } from '../../foundation/api/apiClient';
import type { PresentationBundle } from '../../foundation/records/presentation';

/** What everybody with the link may know of a shared deck. */
export type PresentationShareInfo = {
  title: string;
  slide_count: number;
  updated_at: string;
  password_required: boolean;
};

const sharePath = (token: string) => `/api/v1/presentations/share/${encodeURIComponent(token)}`;

/** A refusal speaks of the link or its password: whoever is signed in here stays so. */
const ofVisitor = { carriesSecret: true };

/** The deck comes along, unless it asks for a password. */
export async function loadSharedDeck(token: string, signal: AbortSignal) {
  const options = { ...ofVisitor, signal };
  const { data: info } = await apiClient.get<PresentationShareInfo>(sharePath(token), options);
  if (info.password_required) return { info };
  const path = `${sharePath(token)}/bundle`;
  return { info, bundle: (await apiClient.get<PresentationBundle>(path, options)).data };
}

export const unlockSharedDeck = async (token: string, password: string) =>
  (await apiClient.post<PresentationBundle>(`${sharePath(token)}/unlock`, { password }, ofVisitor))
    .data;
