/*
 * Lets requests be read in pages and settles those still pending. Approving and rejecting both
 * look the request up through waitingRequest, which finds only pending ones, so a request is
 * settled once and a second try gets 409. Approving also issues a password for the person with the
 * request's email.
 */
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { noBody, query, type SignedInEnv } from '../contract.ts';
import { findPersonByEmail } from '../world.ts';
import { listQuery, pageOf } from './paging.ts';
import { issuePassword } from './temporaryPassword.ts';

const requestsQuery = listQuery(10, 20)
  .omit({ q: true })
  .extend({ status: z.enum(['pending', 'approved', 'rejected']).optional() });

export const requests = new Hono<SignedInEnv>()
  .get('/', query(requestsQuery), (context) => {
    const { status, ...page } = context.req.valid('query');
    const { requests: all } = context.var.world.master;
    return context.json(pageOf(status ? all.filter((each) => each.status === status) : all, page));
  })
  .post('/:id/approve', noBody, (context) => {
    const { world } = context.var;
    const request = waitingRequest(context);
    const person = request && findPersonByEmail(world, request.email);
    // Without a person for the email the answer is 409 too, and since the status is set only
    // afterwards, the request stays pending.
    if (!person) return context.json({ detail: 'This request was dealt with already.' }, 409);
    request.status = 'approved';
    return context.json({ result: { temporary_password: issuePassword(world, person) } });
  })
  .post('/:id/reject', noBody, (context) => {
    const request = waitingRequest(context);
    if (!request) return context.json({ detail: 'This request was dealt with already.' }, 409);
    request.status = 'rejected';
    return context.json({});
  });

const waitingRequest = (context: Context<SignedInEnv>) =>
  context.var.world.master.requests.find(
    ({ id, status }) => id === context.req.param('id') && status === 'pending',
  );
