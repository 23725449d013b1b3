/*
 * Answers visitors who hold a deck's link: a short summary, the whole deck if it has no password,
 * or the deck in return for the password. On each route `inSharedDeck` runs first and leaves the
 * deck in the context, where the handlers read it.
 */
import { Hono } from 'hono';
import { createMiddleware } from 'hono/factory';
import { z } from 'zod';
import { jsonBody, noQuery, type ServiceEnv, trimmedText } from '../contract.ts';
import { deckBundle } from './deckRecord.ts';
import type { StoredDeck } from './StoredDeck.ts';

type SharedDeckEnv = { Variables: ServiceEnv['Variables'] & { deck: StoredDeck } };

const inSharedDeck = createMiddleware<SharedDeckEnv>(async (context, next) => {
  // Searches the decks of all projects. The token alone isn't enough: with sharing switched off, a
  // deck that still has its token gives 404.
  const deck = context.var.world.projects
    .flatMap(({ decks }) => decks)
    .find((each) => each.share_enabled && each.share_token === context.req.param('token'));
  if (!deck) return context.json({ detail: 'This presentation is not shared any more.' }, 404);
  context.set('deck', deck);
  return next();
});

/** What the backend answers to visitors with a deck's link, signed in or not. */
export const sharedDecks = new Hono<SharedDeckEnv>()
  .get('/:token', inSharedDeck, noQuery, (context) => {
    const { title, ai_title, slides, updated_at, sharePassword } = context.var.deck;
    return context.json({
      title: ai_title ?? title,
      slide_count: slides.length,
      updated_at,
      password_required: sharePassword !== null,
    });
  })

  .get('/:token/bundle', inSharedDeck, noQuery, (context) => {
    const { deck } = context.var;
    if (deck.sharePassword !== null)
      return context.json({ detail: 'This presentation asks for a password.' }, 403);
    return context.json(deckBundle(deck));
  })

  .post(
    '/:token/unlock',
    inSharedDeck,
    noQuery,
    jsonBody(z.strictObject({ password: trimmedText })),
    (context) => {
      // A deck without a password holds null, which equals no text, so it answers 401 here and is
      // read through `/bundle`.
      const { deck } = context.var;
      // Without a reason: the page has words of its own, and nobody's session may end over this.
      if (context.req.valid('json').password !== deck.sharePassword) return context.json({}, 401);
      return context.json(deckBundle(deck));
    },
  );
