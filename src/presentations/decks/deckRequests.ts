import { apiClient } from '../../foundation/api/apiClient';
import { projectPath } from '../../foundation/api/paths';
import { ApiFailure } from '../../foundation/api/failures';
import { turnLimits } from '../../foundation/api/turnLimits';
import { changeServerList } from '../../foundation/lists/serverLists';
import type { PresentationBundle, PresentationItem } from '../../foundation/records/presentation';
import { readDeck } from './readDeck';

type ShareState = Pick<
  PresentationItem,
  'share_enabled' | 'share_token' | 'share_password_enabled'
>;

export const decksPath = (projectId: string) => `${projectPath(projectId)}/presentations`;

const deckPath = (deckId: string) => `/api/v1/presentations/${encodeURIComponent(deckId)}`;

export const loadDeck = async (deckId: string, signal: AbortSignal): Promise<PresentationBundle> =>
  readDeck((await apiClient.get(`${deckPath(deckId)}/bundle`, { signal })).data);

/** Opens the deck to everybody who has its link, and knows the password if there is one. */
export const shareDeck = (projectId: string, deckId: string, password: string) =>
  changeShare(projectId, deckId, (path) =>
    apiClient.post<ShareState>(path, { password: password.trim() || null }, turnLimits),
  );

export const stopSharingDeck = (projectId: string, deckId: string) =>
  changeShare(projectId, deckId, (path) => apiClient.delete<ShareState>(path, turnLimits));

/** The answer goes into the project's list, from which the dialog and the deck's card read it. */
const changeShare = (
  projectId: string,
  deckId: string,
  send: (path: string) => Promise<{ data: ShareState }>,
) =>
  changeServerList<PresentationItem, ShareState>(
    decksPath(projectId),
    async () => {
      const { data } = await send(`${deckPath(deckId)}/share`);
      if (typeof data?.share_enabled === 'boolean') return data;
      throw new ApiFailure('The answer does not say whether the deck is shared.');
    },
    (decks, { share_enabled, share_token, share_password_enabled }) =>
      decks.map((deck) =>
        deck.id === deckId ? { ...deck, share_enabled, share_token, share_password_enabled } : deck,
      ),
  );
