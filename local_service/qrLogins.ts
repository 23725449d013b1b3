/*
 * Lets a signed-in person admit another device by showing it a code. The code's record moves from
 * "shown" to "pending" when a device claims it, then to "approved" or "rejected" by its person,
 * and an approval ends as "expired" once a poll has collected the session. The routes share these
 * records through the world's `qrLogins` list and judge them through `statusOf`, because running
 * out of time is worked out on reading and not written back. Showing, listing and deciding need a
 * session; claiming needs the token, and polling the poll secret.
 */
import { randomUUID } from 'node:crypto';
import type { HttpBindings } from '@hono/node-server';
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { openSession } from './accounts.ts';
import { jsonBody, noBody, noQuery, type ServiceEnv, signedIn } from './contract.ts';
import { describeDevice } from './describeDevice.ts';
import type { Person, QrLogin } from './records.ts';
import { newSecret } from './tokens.ts';

/**
 * Sets both the stored deadline and the `expires_in` told to the client, so the two cannot drift
 * apart.
 */
const CODE_LIFE_SECONDS = 120;

/**
 * Token, request id and poll secret are separate values because different parties get them: the
 * token is in the code, the id is also listed to the person, and the secret goes to the claiming
 * device alone.
 */
export function newQrLogin(person: Person): QrLogin {
  return {
    token: newSecret(),
    person,
    requestId: randomUUID(),
    pollSecret: newSecret(),
    status: 'shown',
    expiresAt: Date.now() + CODE_LIFE_SECONDS * 1000,
    device: '',
    ipAddress: '',
  };
}

/** What is undecided ends with its code; an approval waits until its device has heard of it. */
function statusOf({ status, expiresAt }: QrLogin): QrLogin['status'] {
  // With a code made at time T, "pending" still holds at T + 119,999 ms and reads as "expired"
  // from T + 120,000 ms on. "approved" and "rejected" pass through whatever the time.
  const isOpen = status === 'shown' || status === 'pending';
  return isOpen && expiresAt <= Date.now() ? 'expired' : status;
}

/** Only the server that Vite runs knows the socket; in unit tests there is none. */
const addressOf = ({ env }: Context<ServiceEnv>) =>
  (env as Partial<HttpBindings>).incoming?.socket.remoteAddress ?? '';

export const qrLogins = new Hono<ServiceEnv>()
  .post('/tokens', signedIn, noBody, (context) => {
    const login = newQrLogin(context.var.me);
    context.var.world.qrLogins.push(login);
    return context.json({ token: login.token, expires_in: CODE_LIFE_SECONDS });
  })

  .get('/pending', signedIn, noQuery, (context) => {
    const { world, me } = context.var;
    const waiting = world.qrLogins.filter(
      (login) => login.person.id === me.id && statusOf(login) === 'pending',
    );
    return context.json(
      waiting.map(({ requestId, device, ipAddress }) => ({
        id: requestId,
        device,
        ip_address: ipAddress,
      })),
    );
  })

  .post('/:requestId/:decision{approve|reject}', signedIn, noBody, (context) => {
    const { world, me } = context.var;
    const { requestId, decision } = context.req.param();
    // The person is part of the search, so an unknown id and another person's request give the
    // same 404. A request already decided or out of time gets it too, which makes a decision
    // final.
    const login = world.qrLogins.find(
      (candidate) => candidate.requestId === requestId && candidate.person.id === me.id,
    );
    if (!login || statusOf(login) !== 'pending')
      return context.json({ detail: 'qr_login_not_found' }, 404);
    login.status = decision === 'approve' ? 'approved' : 'rejected';
    return context.json({ status: login.status });
  })

  .post('/claim', jsonBody(z.strictObject({ token: z.string().min(1) })), (context) => {
    const { token } = context.req.valid('json');
    const login = context.var.world.qrLogins.find((candidate) => candidate.token === token);
    // Nothing is awaited between this check and the change to "pending", so two claims of one
    // token cannot both pass.
    if (!login || statusOf(login) !== 'shown')
      return context.json({ detail: 'invalid_qr_token' }, 400);
    login.status = 'pending';
    login.device = describeDevice(context.req.header('user-agent') ?? '');
    login.ipAddress = addressOf(context);
    return context.json({ request_id: login.requestId, poll_secret: login.pollSecret });
  })

  .post(
    '/:requestId/poll',
    jsonBody(z.strictObject({ poll_secret: z.string().min(1) })),
    (context) => {
      // Id and secret must both match. Knowing the id alone, as the person's pending list shows
      // it, gives the same 404 as an unknown one.
      const requestId = context.req.param('requestId');
      const login = context.var.world.qrLogins.find(
        (candidate) =>
          candidate.requestId === requestId &&
          candidate.pollSecret === context.req.valid('json').poll_secret,
      );
      if (!login) return context.json({ detail: 'qr_login_not_found' }, 404);
      const status = statusOf(login);
      // The device learns here whether to keep asking ("pending") or to give up ("rejected",
      // "expired"). None of these answers carries a session.
      if (status !== 'approved') return context.json({ status });
      // One approval opens one session.
      login.status = 'expired';
      // `status` was read before the record changed, so this answer still says "approved" while
      // the next poll finds "expired".
      return context.json({ status, auth: openSession(context, login.person) });
    },
  );
