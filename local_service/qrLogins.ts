import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import { openSession } from './accounts.ts';
import { jsonBody, type ServiceEnv } from './contract.ts';
import type { Person, QrLogin } from './records.ts';
import { newSecret } from './tokens.ts';

export function newQrLogin(person: Person): QrLogin {
  return {
    token: newSecret(),
    person,
    requestId: randomUUID(),
    pollSecret: newSecret(),
    status: 'shown',
  };
}

export const qrLogins = new Hono<ServiceEnv>()
  .post('/claim', jsonBody(z.strictObject({ token: z.string().min(1) })), (context) => {
    const { token } = context.req.valid('json');
    const login = context.var.world.qrLogins.find((candidate) => candidate.token === token);
    if (login?.status !== 'shown') return context.json({ detail: 'invalid_qr_token' }, 400);
    login.status = 'pending';
    return context.json({ request_id: login.requestId, poll_secret: login.pollSecret });
  })

  .post(
    '/:requestId/poll',
    jsonBody(z.strictObject({ poll_secret: z.string().min(1) })),
    (context) => {
      const requestId = context.req.param('requestId');
      const login = context.var.world.qrLogins.find(
        (candidate) =>
          candidate.requestId === requestId &&
          candidate.pollSecret === context.req.valid('json').poll_secret,
      );
      if (!login) return context.json({ detail: 'qr_login_not_found' }, 404);
      if (login.status !== 'approved') return context.json({ status: login.status });
      // One approval opens one session.
      login.status = 'expired';
      return context.json({ status: 'approved', auth: openSession(context, login.person) });
    },
  );
