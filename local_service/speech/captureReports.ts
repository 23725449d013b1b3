/*
 * Takes a client's capture reports over HTTP and appends them to the log of the meeting in the
 * path. The bodies are checked against their schemas before a handler runs.
 */
import { Hono } from 'hono';
import { jsonBody, type SignedInEnv } from '../contract.ts';
import { sessionReport, traceBatch } from './captureLog.ts';

export const captureReports = new Hono<SignedInEnv>()
  .patch('/:id/capture-session', jsonBody(sessionReport), (context) => {
    const log = context.var.world.speech.captureLogOf(context.req.param('id'));
    log.sessions.push(context.req.valid('json'));
    return context.json({});
  })
  .patch('/:id/capture-trace', jsonBody(traceBatch), (context) => {
    const { steps, error_stack: stack } = context.req.valid('json');
    const { world } = context.var;
    // A log is read by many people, so nothing in it may open a session.
    if (world.tokens.areIn([...steps, stack].join('\n'))) {
      // Returns before the log is fetched, so one token in a step or in the stack keeps the whole
      // batch out.
      context.set('breach', 'A token in the capture trace');
      return context.json({ detail: 'token_in_trace' }, 422);
    }
    const log = world.speech.captureLogOf(context.req.param('id'));
    log.steps.push(...steps);
    if (stack) log.errorStacks.push(stack);
    return context.json({});
  });
