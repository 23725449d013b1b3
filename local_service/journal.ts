/*
 * Adds an entry to the world's journal after the handlers have run, because status, visitor and
 * breach are settled only then.
 */
import { createMiddleware } from 'hono/factory';
import type { ServiceEnv } from './contract.ts';

export const keepJournal = createMiddleware<ServiceEnv>(async (context, next) => {
  await next();
  const { world, visitor, breach } = context.var;
  world.journal.push({
    method: context.req.method,
    path: context.req.path,
    query: context.req.query(),
    status: context.res.status,
    email: visitor?.email ?? null,
    breach: breach ?? null,
  });
});
