import { zValidator } from '@hono/zod-validator';
import type { Context } from 'hono';
import { createMiddleware } from 'hono/factory';
import { z, type ZodType } from 'zod';
import type { Person } from './records.ts';
import type { World } from './world.ts';

type Visit = {
  world: World;
  /** Whom the bearer token names, if it is still good. */
  visitor: Person | null;
  /** What the request got wrong, for the journal. */
  breach?: string;
};

export type ServiceEnv = { Variables: Visit };

export type SignedInEnv = { Variables: Visit & { me: Person } };

/** Routes behind it know who asks: `me`. */
export const signedIn = createMiddleware<SignedInEnv>(async (context, next) => {
  const { visitor } = context.var;
  if (!visitor) return context.json({ detail: 'not_authenticated' }, 401);
  context.set('me', visitor);
  return next();
});

export const jsonBody = <Schema extends ZodType>(schema: Schema) =>
  zValidator('json', schema, (result, context) => {
    if (!result.success) return reportBreach(context, 'body', result.error.issues);
  });

export const formBody = <Schema extends ZodType>(schema: Schema) =>
  zValidator('form', schema, (result, context) => {
    if (!result.success) return reportBreach(context, 'body', result.error.issues);
  });

export const query = <Schema extends ZodType>(schema: Schema) =>
  zValidator('query', schema, (result, context) => {
    if (!result.success) return reportBreach(context, 'query', result.error.issues);
  });

export const noQuery = query(z.strictObject({}));

/** A text that the client has trimmed; it may have emptied it. */
export const maybeEmptyText = z
  .string()
  .refine((text) => text === text.trim(), 'Expected a trimmed text');

/** A text that the client has trimmed and would not have sent empty. */
export const trimmedText = maybeEmptyText.min(1);

/** The same with a limit, counted as the client counts: in code points. */
export const textUpTo = (limit: number) =>
  trimmedText.refine(
    (text) => Array.from(text).length <= limit,
    `Expected at most ${limit} characters`,
  );

/** Earlier turns of a chat, of which only so many are sent along. */
export const chatTurns = (limit: number) =>
  z
    .array(z.strictObject({ role: z.enum(['user', 'assistant']), content: z.string().min(1) }))
    .max(limit);

/** For calls that say all in their address. */
export const noBody = createMiddleware<ServiceEnv>(async (context, next) => {
  if (await context.req.text()) return breach(context, 'body: Expected none');
  return next();
});

/** Refuses a request that the client should never have sent; the test that sent it fails. */
export function breach(context: Context, reason: string) {
  context.set('breach', reason);
  return context.json({ detail: reason }, 422);
}

function reportBreach(
  context: Context,
  part: 'body' | 'query',
  issues: readonly { message: string; path: readonly PropertyKey[] }[],
) {
  const detail = issues.map(({ message, path }) => ({ msg: message, loc: [part, ...path] }));
  context.set('breach', detail.map(({ msg, loc }) => `${loc.join('.')}: ${msg}`).join('; '));
  return context.json({ detail }, 422);
}
