/*
 * Recognises a repeated write by the request_id in its body and plays back the stored answer. Only
 * successful answers are stored, so a write that failed can come again under its id and is then
 * carried out.
 */
import type { HonoRequest } from 'hono';
import { createMiddleware } from 'hono/factory';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import { breach } from '../contract.ts';
import type { PlanEnv } from './planEnv.ts';

/** A write that comes again under its id is answered as the first time, and changes nothing. */
export const answerOnce = createMiddleware<PlanEnv>(async (context, next) => {
  const { plan, me } = context.var;
  // expected_revision is kept out of the comparison, so a repeat with a newer revision still
  // counts as the same write.
  const { request_id: id, expected_revision: _moving, ...fields } = await sentFields(context.req);
  if (typeof id !== 'string') return next();

  // The same id from another person or on another path is a write of its own.
  const key = `${me.id} ${context.req.path} ${id}`;
  const write = JSON.stringify(fields);
  const known = plan.answers.get(key);
  if (known && known.write !== write)
    return breach(context, 'body.request_id: It was sent with another write before');
  if (known) {
    const headers = { 'content-type': 'application/json' };
    return context.body(known.body, known.status as ContentfulStatusCode, headers);
  }

  await next();
  const { ok, status } = context.res;
  // A response body can be read just once, so the text is taken from a clone.
  if (ok) plan.answers.set(key, { write, status, body: await context.res.clone().text() });
});

async function sentFields(request: HonoRequest): Promise<Record<string, unknown>> {
  if (!['POST', 'PATCH'].includes(request.method)) return {};
  const isForm = request.header('content-type')?.startsWith('multipart/');
  if (isForm) return Object.fromEntries(await request.formData());
  // Hono keeps the body it has read, so the route can read it again. Broken JSON counts as having
  // no id here and is left to the route.
  return request.json<Record<string, unknown>>().catch(() => ({}));
}
