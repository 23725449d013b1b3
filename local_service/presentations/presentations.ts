import { Hono } from 'hono';
import { type ServiceEnv, signedIn } from '../contract.ts';
import { oneDeck } from './oneDeck.ts';
import { sharedDecks } from './sharedDecks.ts';

export const presentations = new Hono<ServiceEnv>()
  // Visitors need no account, so they come before those who do.
  .route('/share', sharedDecks)
  .use('/:deckId/*', signedIn)
  .route('/:deckId', oneDeck);
