/*
 * Runs the real client against a fake backend and checks how requests, token renewal and the
 * stored session affect each other. Each test signs a user in through localStorage, sets
 * backend.reply to decide the answers, and then looks at the result, at backend.seen and at what
 * is left in storage. Several replies change the storage while a request is still open; that is
 * how sign-ins, sign-outs and other tabs get between a request and its answer. Modules are
 * imported inside the tests, so that mocks and resets can come before them.
 */
import { expect, it, vi } from 'vitest';
import { fakeBackend, type SeenRequest } from '../../../tests/fakeBackend';

const backend = fakeBackend();

const user = { id: 'u1', name: 'Tom', email: 'tom@brandt.example' };
const other = { id: 'u2', name: 'Mai', email: 'mai@brandt.example' };

/** The client with a signed-in user, and a count of sessions that ended by themselves. */
async function signedIn() {
  // The storage is filled before the client is loaded, so the client finds a session from the
  // start.
  localStorage.setItem('velmio_access_token', 'old');
  localStorage.setItem('velmio_refresh_token', 'r1');
  localStorage.setItem('velmio_user', JSON.stringify(user));
  const client = await import('./apiClient');
  const onExpired = vi.fn<() => void>();
  window.addEventListener('velmio:auth-expired', onExpired);
  return { ...client, onExpired };
}

const isRefresh = ({ path }: SeenRequest) => path === '/api/v1/auth/refresh';
/**
 * Answers 200 to the given bearer token alone and 401 to everything else, so a 200 proves which
 * token was sent.
 */
const needsToken =
  (token: string) =>
  ({ authorization }: SeenRequest) => ({ status: authorization === `Bearer ${token}` ? 200 : 401 });

// All three reads leave with the old token and get a 401, but only one refresh request may be
// seen. Its answer holds no new refresh token, so r1 has to stay stored.
it('renews once for several expired reads and sends each again', async () => {
  const { apiClient } = await signedIn();
  backend.reply = (request) =>
    isRefresh(request)
      ? { status: 200, json: { access_token: 'new' } }
      : needsToken('new')(request);
  const answers = await Promise.all(['/a', '/b', '/c'].map((path) => apiClient.get(path)));
  expect(answers.map(({ status }) => status)).toEqual([200, 200, 200]);
  expect(backend.seen.filter(isRefresh).map(({ body }) => body)).toEqual([
    '{"refresh_token":"r1"}',
  ]);
  expect(localStorage.getItem('velmio_refresh_token')).toBe('r1');
});

// Only a refusal by the server ends the session: 403 removes the token and fires the event once. A
// dropped connection says nothing about the session, so the old token stays. In both cases the
// caller gets the 401 of its own request.
it.each([
  ['a refused renewal ends the session', { status: 403 }, null, 1],
  ['a lost network does not', 'drop' as const, 'old', 0],
])('%s', async (_name, renewal, storedToken, expiries) => {
  const { apiClient, onExpired } = await signedIn();
  backend.reply = (request) => (isRefresh(request) ? renewal : { status: 401 });
  await expect(apiClient.get('/a')).rejects.toMatchObject({ response: { status: 401 } });
  expect(localStorage.getItem('velmio_access_token')).toBe(storedToken);
  expect(onExpired).toHaveBeenCalledTimes(expiries);
});

it('leaves a session alone that was opened while the former one was being renewed', async () => {
  const { apiClient, onExpired } = await signedIn();
  const { refreshAccessToken } = await import('./renewal');
  const { openStoredSession } = await import('./storedSession');
  backend.reply = (request) => {
    if (!isRefresh(request)) return { status: 401 };
    // The other user signs in while the refresh is still unanswered, so its answer belongs to a
    // session that is gone and must not be stored.
    openStoredSession({ access_token: 'mai', user: other } as never);
    return { status: 200, json: { access_token: 'late', refresh_token: 'late', user } };
  };
  const renewal = refreshAccessToken();
  await expect(apiClient.get('/a')).rejects.toMatchObject({ response: { status: 401 } });
  expect(await renewal).toBeNull();
  expect(localStorage.getItem('velmio_access_token')).toBe('mai');
  // Tom's renewal token would sign Tom in again in Mai's place.
  expect(localStorage.getItem('velmio_refresh_token')).toBeNull();
  expect(onExpired).not.toHaveBeenCalled();
});

// Opening a session counts as a change of session, storing a renewed token does not. A request
// that carries a secret is not tied to the session, so its answer is given even after another user
// signs in.
it.each([
  ['drops', 'an answer', 'somebody else signs in', {}, { status: 200 }],
  ['drops', 'a failure', 'somebody else signs in', {}, 'drop' as const],
  ['gives', 'an answer', 'the token is renewed', {}, { status: 200 }],
  ['gives', "a guest's answer", 'somebody else signs in', { carriesSecret: true }, { status: 200 }],
])('%s %s that comes after %s', async (fate, _what, event, options, reply) => {
  const { apiClient } = await signedIn();
  const { openStoredSession, storeTokens } = await import('./storedSession');
  backend.reply = () => {
    if (event === 'the token is renewed') storeTokens({ access_token: 'new' });
    else openStoredSession({ access_token: 'mai', user: other } as never);
    return reply;
  };
  // The failure is turned into a value, so that one matcher serves both fates.
  const answer = await apiClient.get('/a', options).catch((failure: unknown) => failure);
  expect(answer).toMatchObject(fate === 'gives' ? { status: 200 } : { name: 'RequestCancelled' });
});

it('renews once for two tabs, or takes over what the other one has stored', async () => {
  const first = await signedIn();
  // The second import gets fresh modules with a state of their own, while localStorage stays
  // shared, just as between two tabs.
  vi.resetModules();
  const second = await signedIn();
  const spent = new Set<string>();
  backend.reply = async (request) => {
    if (!isRefresh(request)) return needsToken('new')(request);
    // A refresh token works once here. The second use is refused at once, while the first is
    // answered after 50 ms, so a refused tab must not end the session the other is about to renew.
    if (spent.has(request.body)) return { status: 401 };
    spent.add(request.body);
    // The refusal of the other tab comes first.
    await new Promise((resolve) => setTimeout(resolve, 50));
    return { status: 200, json: { access_token: 'new', refresh_token: 'r2' } };
  };
  const answers = await Promise.all([first, second].map((tab) => tab.apiClient.get('/a')));
  expect(answers.map(({ status }) => status)).toEqual([200, 200]);
  expect(localStorage.getItem('velmio_refresh_token')).toBe('r2');
});

it.each(['before the renewal', 'during the renewal'])(
  'does not sign in again whom another tab signed out %s',
  async (moment) => {
    const { apiClient } = await signedIn();
    backend.reply = (request) => {
      // The list already holds the current request when the reply runs, so a length of 1 means the
      // first read.
      const isFirst = backend.seen.length === 1;
      if (moment === 'before the renewal' ? isFirst : isRefresh(request)) localStorage.clear();
      // The backend would still renew the session, so only the client's own check of the storage
      // can keep the user signed out.
      return isRefresh(request)
        ? { status: 200, json: { access_token: 'by cookie', user } }
        : needsToken('by cookie')(request);
    };
    await expect(apiClient.get('/a')).rejects.toMatchObject({ response: { status: 401 } });
    expect(localStorage.getItem('velmio_access_token')).toBeNull();
  },
);

// With a good session the token is renewed and the request sent again, which makes two attempts;
// the second 401 then speaks of the secret. With a refused renewal there is one attempt, and the
// session still stays, because the request carried a secret.
it.each([
  ['a good session', { status: 200, json: { access_token: 'new' } }, 2],
  ['a session that is over', { status: 401 }, 1],
])('keeps %s when the secret that was sent is wrong', async (_name, renewal, attempts) => {
  const { apiClient, onExpired } = await signedIn();
  backend.reply = (request) => (isRefresh(request) ? renewal : { status: 401 });
  const change = apiClient.post('/password', { current: 'wrong' }, { carriesSecret: true });
  await expect(change).rejects.toMatchObject({ response: { status: 401 } });
  expect(backend.seen.filter(({ path }) => path === '/password')).toHaveLength(attempts);
  expect(localStorage.getItem('velmio_access_token')).not.toBeNull();
  expect(onExpired).not.toHaveBeenCalled();
});

it('takes a wrong password for what it is', async () => {
  const { apiClient } = await signedIn();
  backend.reply = () => ({ status: 401, json: { detail: 'invalid_credentials' } });
  for (const path of ['login', 'register', 'delete-pending-account']) {
    await expect(apiClient.post(`/api/v1/auth/${path}`, {})).rejects.toMatchObject({
      response: { status: 401, data: { detail: 'invalid_credentials' } },
    });
  }
  // No refresh may be tried for these paths, as a new token would not make the password right.
  expect(backend.seen.some(isRefresh)).toBe(false);
  expect(localStorage.getItem('velmio_access_token')).toBe('old');
});

it('sends forms whole, bodies with deletions, and its token to no other host', async () => {
  const { apiClient } = await signedIn();
  backend.reply = () => ({ status: 200 });
  const form = new FormData();
  form.append('name', 'Hải Phòng');
  await apiClient.post('/form', form, { headers: { 'Content-Type': 'multipart/form-data' } });
  await apiClient.delete('/account', { data: { password: 'p' } });
  // Another host name counts as another host, even if it leads to the same machine, so no
  // Authorization header may go there.
  await apiClient.get(backend.address.replace('127.0.0.1', 'localhost') + '/elsewhere');
  const [sentForm, deletion, elsewhere] = backend.seen;
  // The header the caller gave has no boundary. The one sent must name the boundary that really
  // separates the parts in the body, or the form could not be read.
  const boundary = /boundary=(.+)$/.exec(sentForm?.contentType ?? '')?.[1];
  expect(sentForm?.body).toContain(`--${boundary}`);
  expect(sentForm?.body).toContain('Hải Phòng');
  expect(deletion?.body).toBe('{"password":"p"}');
  expect([deletion?.authorization, elsewhere?.authorization]).toEqual(['Bearer old', undefined]);
});

// The status is 200, yet the call must fail without a response, as it does when the network is
// lost.
it('takes a web page in place of an answer for a network that leads elsewhere', async () => {
  const { apiClient } = await signedIn();
  backend.reply = () => ({ status: 200, html: '<h1>Welcome to our hotel</h1>' });
  await expect(apiClient.get('/list')).rejects.toMatchObject({
    name: 'ApiFailure',
    response: undefined,
  });
});

// The error body has to be readable as JSON even though a blob was asked for.
it('tells why a download was refused', async () => {
  const { apiClient } = await signedIn();
  backend.reply = () => ({ status: 409, json: { detail: 'still_processing' } });
  await expect(apiClient.get('/file', { responseType: 'blob' })).rejects.toMatchObject({
    response: { status: 409, data: { detail: 'still_processing' } },
  });
});

it('gives up a request without an answer, but waits for a file', async () => {
  // doMock affects only imports that come after it, so the client has to be loaded between this
  // call and doUnmock.
  vi.doMock('./timeLimits', () => ({ usualLimitMs: 50 }));
  const { apiClient } = await signedIn();
  vi.doUnmock('./timeLimits');
  // Both answers take 200 ms, well over the limit of 50, so only the request with a form may
  // outlast it.
  backend.reply = () => new Promise((answer) => setTimeout(answer, 200, { status: 200 }));
  const asked = [apiClient.post('/a'), apiClient.post('/form', new FormData())];
  const ends = await Promise.allSettled(asked);
  expect(ends.map(({ status }) => status)).toEqual(['rejected', 'fulfilled']);
});

it('reports a cancelled request as cancelled, not as a failed network', async () => {
  const { apiClient } = await signedIn();
  const { isCancelled } = await import('./failures');
  const controller = new AbortController();
  backend.reply = () => {
    controller.abort();
    return { status: 200 };
  };
  const error = await apiClient.get('/a', { signal: controller.signal }).catch((e: unknown) => e);
  expect(isCancelled(error)).toBe(true);
});

// Refused are paths with a segment of two dots, also when dots or slashes are percent-encoded, or
// hidden by a tab and a backslash, which URL parsing drops and reads as a slash. Dots within a
// longer name or after the question mark are harmless.
it.each([
  ['/projects/../auth/me', false],
  ['/projects/..%2Fauth%2Fme', false],
  ['/projects/x/%2E%2e', false],
  ['/projects/.\t.\\auth', false],
  ['/projects/..x/a.b?next=/../home', true],
])('asks for %j: %j', async (path, isAsked) => {
  const { apiClient } = await signedIn();
  backend.reply = () => ({ status: 404 });
  const failure: unknown = await apiClient.get(path).catch((error: unknown) => error);
  expect(failure).toMatchObject({ response: { status: 404 } });
  // A refused path fails with a 404 just like the backend's own answer, so only the number of
  // requests seen tells them apart.
  expect(backend.seen).toHaveLength(isAsked ? 1 : 0);
});
