/*
 * Ends the writing or drawing of something found by its exact title, with the outcome that is
 * sent, however much time it still had.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, type ServiceEnv } from '../contract.ts';
import { endWriting } from './deckRecord.ts';
import { endDrawing } from './designs/designRecord.ts';

const outcome = z.strictObject({ title: z.string(), outcome: z.enum(['done', 'error']) });

/** Ends the making of a deck or a design at once. */
export const presentationControl = new Hono<ServiceEnv>().post(
  '/',
  jsonBody(outcome),
  (context) => {
    const { projects } = context.var.world;
    const sent = context.req.valid('json');
    const isMeant = ({ title }: { title: string }) => title === sent.title;
    const deck = projects.flatMap(({ decks }) => decks).find(isMeant);
    const design = projects.flatMap(({ designs }) => designs).find(isMeant);
    // The first deck of that title in any project wins; a design is reached only when no deck has
    // the same title.
    if (deck) endWriting(deck, sent.outcome);
    else if (design) endDrawing(design, sent.outcome);
    else return context.json({ detail: 'nothing_of_that_title' }, 404);
    return context.json({});
  },
);
