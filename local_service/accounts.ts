/*
 * Signs people in and out, registers them, renews their sessions and removes registrations that
 * are still pending. The handlers here run behind a strict body schema or the signedIn guard, and
 * they share one world, which holds people, passwords and tokens. A registration starts as
 * pending, and login and password requests refuse it until its standing changes. Login opens a
 * session whose refresh token goes out both in the answer and in a cookie, and a refresh takes it
 * back from either.
 */
import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { getCookie, setCookie } from 'hono/cookie';
import { z } from 'zod';
import type { SessionGrant } from '../src/foundation/records/account.ts';
import { accountOf } from './accountOf.ts';
import { jsonBody, noQuery, type ServiceEnv, signedIn, trimmedText } from './contract.ts';
import { displaySettings } from './displaySettings.ts';
import { ownAccount } from './ownAccount.ts';
import type { Person } from './records.ts';
import { serverTime } from './serverTime.ts';
import { findPersonByEmail, type World } from './world.ts';

const REFRESH_COOKIE = 'velmio_refresh';

const credentials = z.strictObject({ email: z.string().min(1), password: z.string().min(1) });
const registration = z.strictObject({
  email: z.string().regex(/^\S+@\S+$/, 'Expected an email address'),
  name: z.string().min(1),
  password: z.string().min(8),
});
const renewal = z.strictObject({ refresh_token: z.string().min(1).optional() });

export const accounts = new Hono<ServiceEnv>()
  .post('/login', jsonBody(credentials), (context) => {
    const person = checkCredentials(context.var.world, context.req.valid('json'));
    if (!person) return context.json({ detail: 'invalid_credentials' }, 401);
    // Standing is looked at only once the password has matched, so a wrong password gets the same
    // answer as an unknown email.
    if (person.standing === 'deleted')
      return context.json({ detail: 'account_previously_deleted' }, 401);
    if (person.standing === 'pending') return context.json({ detail: 'account_not_enabled' }, 403);
    return context.json({
      ...openSession(context, person),
      force_change_password: person.mustChangePassword,
    });
  })

  .post('/register', jsonBody(registration), (context) => {
    const { world } = context.var;
    const { email, name, password } = context.req.valid('json');
    const known = findPersonByEmail(world, email);
    // A deleted account keeps its email taken: registering again gets a 409 too, only with another
    // detail.
    if (known) {
      const isDeleted = known.standing === 'deleted';
      const detail = isDeleted ? 'account_previously_deleted' : 'email_already_registered';
      return context.json({ detail }, 409);
    }
    const person: Person = {
      id: randomUUID(),
      name,
      email,
      avatar_url: null,
      is_admin: false,
      company_id: null,
      created_at: serverTime(),
      recording_dock_layout: null,
      ui_style: null,
      standing: 'pending',
      mustChangePassword: false,
    };
    // The person and the password go in together, joined by person.id; without the password entry,
    // checkCredentials would refuse the newcomer.
    world.people.push(person);
    world.passwords.set(person.id, password);
    world.master.noteRegistration(person);
    return context.json(accountOf(person), 201);
  })

  .post('/refresh', jsonBody(renewal), (context) => {
    const { world } = context.var;
    const refreshToken =
      context.req.valid('json').refresh_token ?? getCookie(context, REFRESH_COOKIE);
    // The token in the body wins over the cookie; with neither, renew isn't called and the answer
    // is a 401.
    const renewed = refreshToken ? world.tokens.renew(refreshToken) : null;
    const person = world.people.find(({ id }) => id === renewed?.personId);
    if (!renewed || !person) return context.json({ detail: 'invalid_refresh_token' }, 401);
    // Renewing may bring no new refresh token; the cookie then stays as it is.
    if (renewed.refreshToken) setRefreshCookie(context, renewed.refreshToken);
    return context.json({
      access_token: renewed.accessToken,
      refresh_token: renewed.refreshToken,
      user: accountOf(person),
    });
  })

  // The cookie stays: it opens nothing any more, and by now it may be that of the next session.
  .post('/logout', signedIn, (context) => {
    context.var.world.tokens.closeSessionOf(bearerToken(context));
    return context.json({ status: 'signed_out' });
  })

  .get('/me', signedIn, noQuery, (context) => context.json(accountOf(context.var.me)))
  .route('/me', displaySettings)
  .route('/', ownAccount)

  .post('/forgot-password', jsonBody(z.strictObject({ email: trimmedText })), (context) => {
    const person = findPersonByEmail(context.var.world, context.req.valid('json').email);
    // Here a deleted account counts as unknown, where login and register name it as deleted.
    if (!person || person.standing === 'deleted')
      return context.json({ detail: 'account_not_found' }, 404);
    if (person.standing === 'pending') return context.json({ detail: 'account_not_enabled' }, 403);
    context.var.world.master.requestPassword(person);
    return context.json({ status: 'pending' }, 202);
  })

  .post('/delete-pending-account', jsonBody(credentials), (context) => {
    const { world } = context.var;
    const person = checkCredentials(context.var.world, context.req.valid('json'));
    if (!person) return context.json({ detail: 'invalid_credentials' }, 401);
    if (person.standing !== 'pending') {
      const isDeleted = person.standing === 'deleted';
      const detail = isDeleted ? 'account_previously_deleted' : 'account_already_active';
      return context.json({ detail }, 409);
    }
    // indexOf compares by reference, so person must be the very object in the list; for a copy it
    // gives -1, and splice would take out the last person.
    world.people.splice(world.people.indexOf(person), 1);
    world.passwords.delete(person.id);
    return context.json({ status: 'deleted' });
  });

/** Opens a session for the person and hands this browser the cookie that can renew it. */
export function openSession(context: Context<ServiceEnv>, person: Person): SessionGrant {
  const { accessToken, refreshToken } = context.var.world.tokens.open(person.id);
  setRefreshCookie(context, refreshToken);
  return { access_token: accessToken, refresh_token: refreshToken, user: accountOf(person) };
}

/**
 * With no expiry set, the cookie lasts for the browser session. Scripts can't read it, and the
 * browser sends it only to addresses below the given path, so /refresh must stay there.
 */
function setRefreshCookie(context: Context<ServiceEnv>, refreshToken: string) {
  setCookie(context, REFRESH_COOKIE, refreshToken, {
    httpOnly: true,
    sameSite: 'Lax',
    path: '/api/v1/auth',
  });
}

/**
 * Empty when there is no authorization header.
 */
export function bearerToken(context: Context) {
  return context.req.header('authorization')?.replace(/^Bearer /, '') ?? '';
}

/**
 * Null for an unknown email and a wrong password alike. A match says nothing of standing, so
 * callers must look at that themselves before they let anyone in.
 */
export function checkCredentials(world: World, { email, password }: z.infer<typeof credentials>) {
  const person = findPersonByEmail(world, email);
  return person && world.passwords.get(person.id) === password ? person : null;
}
