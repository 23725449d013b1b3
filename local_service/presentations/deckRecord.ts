/*
 * Turns stored decks into the records that clients get. No timer ends the writing of a deck here:
 * deckRecord compares the work clock with the start and, once the time is up, changes the stored
 * deck before describing it. The status is not stored but derived from writtenSince and error.
 */
import type {
  PresentationBundle,
  PresentationItem,
} from '../../src/foundation/records/presentation.ts';
import { serverTime } from '../serverTime.ts';
import { without } from '../without.ts';
import type { World } from '../world.ts';
import type { StoredDeck } from './StoredDeck.ts';

const writingTakesMs = 7000;

/** A deck as its project lists it. */
export function deckRecord(deck: StoredDeck, { people, work }: World): PresentationItem {
  // Writing taken up at 1000 is over from 8000 on; a title containing "fail", in any case, makes
  // it end in an error.
  if (deck.writtenSince !== null && work.now() - deck.writtenSince >= writingTakesMs)
    endWriting(deck, /fail/i.test(deck.title) ? 'error' : 'done');
  // Read after the step above, which may just have changed both.
  const { writtenSince, error } = deck;
  const creator = people.find(({ id }) => id === deck.created_by);
  const isWritten = writtenSince === null && !error;
  return {
    ...without(
      deck,
      'writtenSince',
      'slides',
      'design_config',
      'reveal_config',
      'sharePassword',
      ...(isWritten ? [] : (['ai_title'] as const)),
    ),
    status: writtenSince !== null ? 'generating' : error ? 'error' : 'done',
    slide_count: isWritten ? deck.slides.length : 0,
    created_by_name: creator?.name ?? null,
    created_by_email: creator?.email ?? null,
    share_password_enabled: deck.sharePassword !== null,
  };
}

export function endWriting(deck: StoredDeck, outcome: 'done' | 'error') {
  deck.writtenSince = null;
  deck.error = outcome === 'error' ? 'The chosen sources hold too little text for a deck.' : null;
  deck.updated_at = serverTime();
}

export const deckBundle = (deck: StoredDeck): PresentationBundle => ({
  id: deck.id,
  title: deck.title,
  slides: deck.slides,
  reveal_config: deck.reveal_config,
  design_config: deck.design_config,
});
