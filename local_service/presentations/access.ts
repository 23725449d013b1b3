/*
 * Guards the routes of a single deck. inDeck finds the deck and its project, checks them and puts
 * both in the context; managersOnly reads that project, so it must run after inDeck.
 */
import { createMiddleware } from 'hono/factory';
import type { SignedInEnv } from '../contract.ts';
import { isEditor, roleIn } from '../project/access.ts';
import type { StoredProject } from '../records.ts';
import { deckRecord } from './deckRecord.ts';
import type { StoredDeck } from './StoredDeck.ts';

export type DeckEnv = {
  Variables: SignedInEnv['Variables'] & { deck: StoredDeck; project: StoredProject };
};

/** Routes behind it know the deck that their path names, that it is written, and that the visitor may see it. */
export const inDeck = createMiddleware<DeckEnv>(async (context, next) => {
  const { world, me } = context.var;
  const isMeant = ({ id }: StoredDeck) => id === context.req.param('deckId');
  const project = world.projects.find(({ decks }) => decks.some(isMeant));
  const deck = project?.decks.find(isMeant);
  if (!project || !deck)
    return context.json({ detail: 'This presentation does not exist any more.' }, 404);
  // Membership is checked before readiness, so outsiders do not learn how far the deck is.
  if (!roleIn(project, me))
    return context.json({ detail: 'You are not a member of this project.' }, 403);
  // The call does more than read: it also ends the writing if its time is up. A deck whose writing
  // failed is answered with 409 too.
  if (deckRecord(deck, world).status !== 'done')
    return context.json({ detail: 'This presentation is not ready yet.' }, 409);
  context.set('deck', deck);
  context.set('project', project);
  return next();
});

export const managersOnly = createMiddleware<DeckEnv>(async (context, next) => {
  if (isEditor(context.var.project, context.var.me)) return next();
  return context.json({ detail: 'Only the owner and admins of this project may do this.' }, 403);
});
