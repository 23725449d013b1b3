import type { Socket } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import type { HttpBindings } from '@hono/node-server';
import { createMiddleware } from 'hono/factory';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import { z } from 'zod';
import type { ServiceEnv } from './contract.ts';

/** How requests are answered for a while in place of the usual way. */
export const ruleSchema = z.strictObject({
  method: z.enum(['GET', 'POST', 'PUT', 'PATCH', 'DELETE']),
  /** Holds for every path that begins so. */
  path: z.string().startsWith('/'),
  status: z.int().min(400).max(599).optional(),
  detail: z.unknown().optional(),
  delayMs: z.int().positive().optional(),
  /** Break the connection without an answer. */
  drop: z.boolean().optional(),
  /** After so many requests the rule is spent; without it, it stays. */
  times: z.int().positive().optional(),
});

export type Rule = z.infer<typeof ruleSchema>;

export const obeyRules = createMiddleware<ServiceEnv & { Bindings: Partial<HttpBindings> }>(
  async (context, next) => {
    const { rules } = context.var.world;
    const rule = rules.find(
      ({ method, path }) => method === context.req.method && context.req.path.startsWith(path),
    );
    if (!rule) return next();
    if (rule.times !== undefined && --rule.times === 0) rules.splice(rules.indexOf(rule), 1);

    if (rule.delayMs) await sleep(rule.delayMs);
    if (rule.drop) breakConnection(context.env.incoming?.socket);
    if (rule.drop || rule.status) {
      const status = (rule.status ?? 503) as ContentfulStatusCode; // every failure may have a body
      return context.json({ detail: rule.detail ?? 'refused_by_rule' }, status);
    }
    return next();
  },
);

/** Browsers quietly repeat a read that got no byte of an answer, so a broken one is begun. */
function breakConnection(socket: Socket | undefined) {
  socket?.write('?');
  socket?.destroySoon();
}
