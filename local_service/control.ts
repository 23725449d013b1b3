/*
 * Lets tests change and read a world over HTTP. Controls for speech, meetings, guests and the like
 * are mounted from their own folders; the handlers written out here deal with accounts, tokens,
 * rules, projects, the journal and QR logins. They find the world in context.var, and what they
 * change there holds for later requests to that world. Where a person or login has to be found
 * first, a miss gets a 404 and changes nothing.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, type ServiceEnv } from './contract.ts';
import { guestControl } from './guest/guestControl.ts';
import { meetingControl } from './meeting/meetingControl.ts';
import { planControl } from './plan/planControl.ts';
import { presentationControl } from './presentations/presentationControl.ts';
import { projectControl } from './project/projectControl.ts';
import { newQrLogin } from './qrLogins.ts';
import { readAloudControl } from './readAloud/readAloudControl.ts';
import { ruleSchema } from './rules.ts';
import { generateProjects } from './seed/projects.ts';
import { speechControl } from './speech/speechControl.ts';
import { findPersonByEmail } from './world.ts';

const emailOnly = jsonBody(z.strictObject({ email: z.string() }));

/** What tests ask of the service: the other end of what an administrator, a phone or bad luck would do. */
export const control = new Hono<ServiceEnv>()
  .route('/speech', speechControl)
  .route('/meetings', meetingControl)
  .route('/read-aloud', readAloudControl)
  .route('/guests', guestControl)
  .route('/plans', planControl)
  .route('/generations', presentationControl)
  .route('/', projectControl)

  .post('/accounts/enable', emailOnly, (context) => {
    const person = findPersonByEmail(context.var.world, context.req.valid('json').email);
    if (!person) return context.json({ detail: 'account_not_found' }, 404);
    // Whatever the standing was, it turns active, so a deleted account comes back as well.
    person.standing = 'active';
    return context.json({ id: person.id });
  })

  .post('/tokens/expire', (context) => {
    context.var.world.tokens.expireAccessTokens();
    return context.json({});
  })

  .post('/tokens/replace', (context) => {
    // This route can only switch it on; calling it again changes nothing.
    context.var.world.tokens.replacesRefreshTokens = true;
    return context.json({});
  })

  .post('/rules', jsonBody(ruleSchema), (context) => {
    context.var.world.rules.push(context.req.valid('json'));
    return context.json({});
  })

  .delete('/rules', (context) => {
    // Empties the array itself, so whoever already holds a reference to it sees no rules either.
    context.var.world.rules.length = 0;
    return context.json({});
  })

  .post(
    '/projects/generate',
    jsonBody(z.strictObject({ count: z.int().positive().max(10_000) })),
    (context) => {
      // Adds to the projects that are already there instead of replacing them.
      context.var.world.projects.push(...generateProjects(context.req.valid('json').count));
      return context.json({});
    },
  )

  .get('/journal', (context) => context.json(context.var.world.journal))

  .post('/qr-logins', emailOnly, (context) => {
    const { world } = context.var;
    const person = findPersonByEmail(world, context.req.valid('json').email);
    if (!person) return context.json({ detail: 'account_not_found' }, 404);
    const login = newQrLogin(person);
    // The token handed back is the key by which /qr-logins/decide finds this login again.
    world.qrLogins.push(login);
    return context.json({ token: login.token });
  })

  .post(
    '/qr-logins/decide',
    jsonBody(
      z.strictObject({ token: z.string(), decision: z.enum(['approved', 'rejected', 'expired']) }),
    ),
    (context) => {
      const { token, decision } = context.req.valid('json');
      const login = context.var.world.qrLogins.find((candidate) => candidate.token === token);
      if (!login) return context.json({ detail: 'qr_login_not_found' }, 404);
      // Overwrites an earlier decision too: an approved login can still become expired.
      login.status = decision;
      return context.json({});
    },
  );
