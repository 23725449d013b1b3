/*
 * Drives the service through its requests and checks what a client would see: how long sessions
 * last, how broken requests are refused and journalled, who may open a project, and how planted
 * rules change the answers. Each test signs in to a world of its own, so sessions, rules and
 * journal entries do not carry over.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { SessionGrant } from '../src/foundation/records/account.ts';
import { samplePassword } from './seed/people.ts';
import { testWorld } from './testWorld.ts';

let { call, signIn } = testWorld();

beforeEach(() => {
  // Assigns the outer variables anew instead of declaring others, so statusOf, which reads call
  // when it runs, reaches the new world too.
  ({ call, signIn } = testWorld());
});
afterEach(() => {
  // Restores the clock even when a test fails halfway; otherwise the next one would run on a
  // frozen date.
  vi.useRealTimers();
});

const statusOf = async (...request: Parameters<typeof call>) => (await call(...request)).status;

it('ends an access token after 15 minutes and renews it by token or cookie until sign-out', async () => {
  // Faking the date alone leaves real timers running, so requests that wait on one still finish.
  vi.useFakeTimers({ toFake: ['Date'] });
  const { token, refreshToken, cookie } = await signIn();
  expect(await statusOf('GET', '/api/v1/auth/me', { token })).toBe(200);

  // Exactly 15 minutes, so this also fixes the boundary: at that moment the token has already
  // ended.
  vi.advanceTimersByTime(15 * 60 * 1000);
  expect(await statusOf('GET', '/api/v1/auth/me', { token })).toBe(401);

  const byToken = await call('POST', '/api/v1/auth/refresh', {
    body: { refresh_token: refreshToken },
  });
  const renewed = ((await byToken.json()) as SessionGrant).access_token;
  // The cookie still works after a renewal by token, so one way of renewing does not use up the
  // other.
  expect(await statusOf('POST', '/api/v1/auth/refresh', { cookie, body: {} })).toBe(200);

  expect(await statusOf('POST', '/api/v1/auth/logout', { token: renewed })).toBe(200);
  expect(await statusOf('GET', '/api/v1/auth/me', { token: renewed })).toBe(401);
  // Signing out with the renewed token ends the whole session, and the older cookie can no longer
  // renew it.
  expect(await statusOf('POST', '/api/v1/auth/refresh', { cookie, body: {} })).toBe(401);
});

it('refuses a request that breaks the contract, and journals why without what it carried', async () => {
  const { token } = await signIn();
  // Method, path, body, and the part of the breach that the journal must name. The spaces around
  // the project's name are what breaks the second one.
  const breaches: [string, string, unknown, string][] = [
    ['POST', '/api/v1/auth/login', { email: 'a@b', password: 7 }, 'body.password'],
    ['POST', '/api/v1/projects', { name: ' Harbour ', secret: 'hunter2' }, 'body.name'],
    ['GET', '/api/v1/users/search?q=', undefined, 'query.q'],
    ['GET', '/api/v1/projects/dashboard?page=2', undefined, 'page'],
  ];
  for (const [method, path, body] of breaches)
    expect(await statusOf(method, path, { token, body })).toBe(422);
  expect(await statusOf('GET', '/api/v1/nowhere', { token })).toBe(404);

  // Read as text first, so that the last check can search the whole journal and not just the
  // breaches. Control calls are not journalled, so this request adds no entry.
  const journal = await (await call('GET', '/__control/journal')).text();
  const entries = JSON.parse(journal) as { breach: string | null }[];
  // Compares the full list in order: one sign-in, four breaches and the unknown path make six
  // entries.
  expect(entries.map(({ breach }) => breach)).toEqual([
    null, // the sign-in
    ...breaches.map(([, , , reason]) => expect.stringContaining(reason) as string),
    'No such endpoint',
  ]);
  expect(journal).not.toMatch(new RegExp(`${samplePassword}|${token}|hunter2`));
});

it('opens a new project to its members alone, and tells those who were added', async () => {
  const tom = await signIn();
  const created = await call('POST', '/api/v1/projects', {
    token: tom.token,
    body: {
      name: 'Night shift',
      workspace_category: 'operations',
      status: 'planning',
      members: [{ user_id: 'lena', role: 'member' }],
    },
  });
  const { id } = (await created.json()) as { id: string };

  const lena = await signIn('lena@velmio.example');
  const sam = await signIn('sam@velmio.example');
  expect(await statusOf('GET', `/api/v1/projects/${id}`, lena)).toBe(200);
  // An outsider gets 403 rather than 404.
  expect(await statusOf('GET', `/api/v1/projects/${id}`, sam)).toBe(403);

  const notifications = await (await call('GET', '/api/v1/notifications?limit=20', lena)).json();
  expect(notifications).toMatchObject({
    items: [{ type: 'project_member_added_self', project_id: id, actor_name: 'Tom Brandt' }],
    unread_count: 1,
  });
});

it('answers by a rule as often as the rule says', async () => {
  // The path has no exact flag and so also covers /api/v1/auth/me. The sign-in that follows must
  // not use the rule up, or fewer than two of the three answers would be 500.
  const rule = { method: 'GET', path: '/api/v1/auth', status: 500, detail: 'broken', times: 2 };
  await call('POST', '/__control/rules', { body: rule });
  const { token } = await signIn();
  const statuses = [];
  for (let count = 0; count < 3; count++)
    statuses.push(await statusOf('GET', '/api/v1/auth/me', { token }));
  expect(statuses).toEqual([500, 500, 200]);
});

it('can do as it is asked and then lose the answer', async () => {
  const { token } = await signIn();
  const path = '/api/v1/projects/board-game';
  // With afterwards the deletion is carried out before the answer is dropped. The client sees 503,
  // yet the project is gone, as the 404 below shows.
  const rule = { method: 'DELETE', path, exact: true, drop: true, afterwards: true, times: 1 };
  await call('POST', '/__control/rules', { body: rule });
  expect(await statusOf('DELETE', path, { token })).toBe(503);
  expect(await statusOf('GET', path, { token })).toBe(404);
});
