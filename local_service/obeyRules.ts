/*
 * Delays, fails or cuts off requests as the world's rules say. The first rule that fits the method
 * and path counts, and without one the request passes untouched.
 */
import type { Socket } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import type { HttpBindings } from '@hono/node-server';
import { createMiddleware } from 'hono/factory';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import type { ServiceEnv } from './contract.ts';
import type { Rule } from './rules.ts';

export const obeyRules = createMiddleware<ServiceEnv & { Bindings: Partial<HttpBindings> }>(
  async (context, next) => {
    const { rules } = context.var.world;
    const rule = rules.find((candidate) => isMeant(candidate, context.req));
    if (!rule) return next();
    // Counted down before the delay, so a request that arrives during it already finds a used-up
    // rule gone. A rule without times stays.
    if (rule.times !== undefined && --rule.times === 0) rules.splice(rules.indexOf(rule), 1);

    if (rule.delayMs) await sleep(rule.delayMs);
    // A rule with neither a drop nor a status does no more than delay.
    if (!rule.drop && !rule.status) return next();
    // The real handler does its work first, so its changes stay although the client sees a
    // failure.
    if (rule.afterwards) await next();
    if (rule.drop) breakConnection(context.env.incoming?.socket);
    const status = (rule.status ?? 503) as ContentfulStatusCode; // every failure may have a body
    context.res = context.json({ detail: rule.detail }, status);
  },
);

const isMeant = (rule: Rule, { method, path }: { method: string; path: string }) =>
  rule.method === method && (rule.exact ? path === rule.path : path.startsWith(rule.path));

/** Browsers quietly repeat a read that got no byte of an answer, so a broken one is begun. */
function breakConnection(socket: Socket | undefined) {
  // destroySoon closes the socket once this byte has been written out.
  socket?.write('?');
  socket?.destroySoon();
}
