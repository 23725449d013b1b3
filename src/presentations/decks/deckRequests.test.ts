import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import type { PresentationItem } from '../../foundation/records/presentation';
import { WriteInDoubt } from '../../foundation/api/writeOrFind';
import { shareDeck, stopSharingDeck } from './deckRequests';

afterEach(() => vi.restoreAllMocks());

const open = { share_enabled: true, share_password_enabled: false };
const locked = { share_enabled: true, share_password_enabled: true };
const closed = { share_enabled: false, share_password_enabled: false };

type Shared = typeof open;
const share = (password: string) => (deck: PresentationItem) => shareDeck('p', deck, password);
const stop = (deck: PresentationItem) => stopSharingDeck('p', deck.id);

it.each<[string, Shared, (deck: PresentationItem) => Promise<unknown>, Shared, string]>([
  ['opened', closed, share(''), open, 'done'],
  ['locked', open, share('secret'), locked, 'done'],
  ['closed', locked, stop, closed, 'done'],
  ['not opened', closed, share(''), closed, 'failed'],
  ['maybe locked anew', locked, share('new'), locked, 'in doubt'],
])(
  'looks whether a deck is %s when no answer comes',
  async (_what, before, act, after, expected) => {
    const deck = { id: 'd', ...before } as PresentationItem;
    const lost = new ApiFailure('No line.');
    vi.spyOn(apiClient, 'post').mockRejectedValue(lost);
    vi.spyOn(apiClient, 'delete').mockRejectedValue(lost);
    vi.spyOn(apiClient, 'get').mockResolvedValue({ data: [{ ...deck, ...after }] } as never);
    const outcome = act(deck).then(
      () => 'done',
      (failure) => (failure instanceof WriteInDoubt ? 'in doubt' : 'failed'),
    );
    expect(await outcome).toBe(expected);
  },
);
