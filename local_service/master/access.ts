/*
 * Lets administrators pass and answers others with 403; it reads me, so signedIn has to run before
 * it.
 */
import { createMiddleware } from 'hono/factory';
import type { SignedInEnv } from '../contract.ts';

export const administratorsOnly = createMiddleware<SignedInEnv>(async (context, next) => {
  if (context.var.me.is_admin) return next();
  return context.json({ detail: 'Only administrators may do this.' }, 403);
});
