import { expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import type { SessionGrant } from '../records/account';

const backend = fakeBackend();

const tom = { id: 'u1', name: 'Tom', email: 'tom@brandt.example' };
const grantFor = (id: string, token: string) =>
  ({ access_token: token, refresh_token: `${token}-r`, user: { ...tom, id } }) as SessionGrant;

async function openSession(stored: Record<string, string> = {}) {
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
  const { Session } = await import('./session');
  const { onUserChange } = await import('./userScopedState');
  const session = new Session();
  const forget = vi.fn<() => void>();
  onUserChange(forget);
  session.connect();
  return { session, forget };
}

it.each([
  ['no token', { velmio_user: JSON.stringify(tom) }, null, 0],
  ['a token and its user', { velmio_access_token: 't', velmio_user: JSON.stringify(tom) }, 'u1', 0],
  ['a token and a broken user', { velmio_access_token: 't', velmio_user: '{' }, 'u1', 1],
])('starts with %s', async (_name, stored, userId, requests) => {
  backend.reply = () => ({ status: 200, json: tom });
  const { session } = await openSession(stored);
  await vi.waitFor(() => expect(session.getSnapshot().isLoading).toBe(false));
  expect(session.getSnapshot().user?.id ?? null).toBe(userId);
  expect(backend.seen).toHaveLength(requests);
  expect(localStorage.getItem('velmio_user') === null).toBe(userId === null);
});

it('closes the session on the server although its token has expired, and stores nothing', async () => {
  const { session } = await openSession();
  session.applySession(grantFor('u1', 'old'));
  backend.reply = ({ path, authorization }) => {
    if (path.endsWith('/refresh')) return { status: 200, json: grantFor('u1', 'renewed') };
    // Somebody signs in while the former session is still being closed.
    if (authorization === 'Bearer old') session.applySession(grantFor('u2', 'next'));
    return { status: authorization === 'Bearer renewed' ? 204 : 401 };
  };
  await session.logout();
  // Whoever signs out need not wait for the server.
  expect(backend.seen).toEqual([]);
  await vi.waitFor(() =>
    expect(backend.seen.map(({ path, authorization }) => [path, authorization])).toEqual([
      ['/api/v1/auth/logout', 'Bearer old'],
      ['/api/v1/auth/refresh', undefined],
      ['/api/v1/auth/logout', 'Bearer renewed'],
    ]),
  );
  expect(localStorage.getItem('velmio_access_token')).toBe('next');
  expect(session.getSnapshot().user?.id).toBe('u2');
});

it.each([
  ['by its cookie, when that is all it has', false, ['logout', 'refresh', 'logout']],
  ["but never by the next user's cookie", true, ['logout']],
])('closes an expired session %s', async (_name, isNextSignedIn, calls) => {
  const { session } = await openSession();
  const { closeServerSession } = await import('../api/closeServerSession');
  backend.reply = ({ path, authorization }) => {
    if (path.endsWith('/refresh')) return { status: 200, json: { access_token: 'renewed' } };
    if (isNextSignedIn) session.applySession(grantFor('u2', 'next'));
    return { status: authorization === 'Bearer renewed' ? 204 : 401 };
  };
  await closeServerSession({ accessToken: 'old', refreshToken: null });
  expect(backend.seen.map(({ path }) => path.split('/').at(-1))).toEqual(calls);
});

it('forgets what belongs to a former user, and only then', async () => {
  const { session, forget } = await openSession();
  backend.reply = () => ({ status: 204 });
  session.applySession(grantFor('u1', 'a'));
  await session.logout();
  session.updateUser({ ...grantFor('u3', 'c').user });
  session.applySession(grantFor('u1', 'b'));
  expect(forget).not.toHaveBeenCalled();
  session.applySession(grantFor('u2', 'c'));
  expect(forget).toHaveBeenCalledOnce();
});

it.each([204, 200])(
  'keeps the user when a write is answered %i without an account',
  async (status) => {
    const { session } = await openSession();
    session.applySession(grantFor('u1', 'a'));
    const { apiClient } = await import('../api/apiClient');
    backend.reply = ({ method }) =>
      method === 'GET' ? { status: 200, json: { ...tom, name: 'Thomas' } } : { status };
    const { data } = await apiClient.patch('/api/v1/auth/me', { name: 'Thomas' });
    session.updateUser(data as never);
    expect(session.getSnapshot().user).toMatchObject(tom);
    await vi.waitFor(() => expect(session.getSnapshot().user?.name).toBe('Thomas'));
  },
);

it('shows whoever another tab has signed in or out', async () => {
  const { session, forget } = await openSession();
  const { sessionChanges } = await import('../api/storedSession');
  session.applySession(grantFor('u1', 'a'));
  const elsewhere = (key: string, value: string | null) => {
    if (value === null) localStorage.removeItem(key);
    else localStorage.setItem(key, value);
    window.dispatchEvent(Object.assign(new Event('storage'), { key }));
    const { user, takeovers } = session.getSnapshot();
    return [user && `${user.id} ${user.name}`, takeovers, sessionChanges()];
  };
  const began = sessionChanges();
  const mai = JSON.stringify({ ...tom, id: 'u2', name: 'Mai' });

  expect(elsewhere('velmio_access_token', 'renewed')).toEqual(['u1 Tom', 0, began]);
  const renamed = JSON.stringify({ ...tom, name: 'Thomas' });
  expect(elsewhere('velmio_user', renamed)).toEqual(['u1 Thomas', 0, began]);
  expect(elsewhere('velmio_user', mai)).toEqual(['u2 Mai', 1, began + 1]);
  expect(forget).toHaveBeenCalledOnce();
  expect(elsewhere('velmio_access_token', null)).toEqual([null, 1, began + 2]);
  expect(elsewhere('velmio_user', null)).toEqual([null, 1, began + 2]);
  expect(elsewhere('velmio_access_token', 'b')).toEqual([null, 1, began + 2]);
  expect(elsewhere('velmio_user', mai)).toEqual(['u2 Mai', 1, began + 3]);
});

it('tells a session that ran out, here or in another tab, from one that was closed', async () => {
  const { session } = await openSession();
  const { apiClient } = await import('../api/apiClient');
  const { clearStoredSession } = await import('../api/storedSession');
  const signIn = () => session.applySession(grantFor('u1', 'a'));
  const ending = () => {
    const { user, hasExpired } = session.getSnapshot();
    return user ? null : hasExpired;
  };
  backend.reply = () => ({ status: 401 });

  signIn();
  await apiClient.get('/api/v1/projects').catch(() => undefined);
  expect(ending()).toBe(true);
  signIn();
  await session.logout();
  // What was still to be asked for is refused, too.
  await apiClient.get('/api/v1/projects').catch(() => undefined);
  expect([ending(), localStorage.getItem('velmio_session_expired')]).toEqual([false, null]);
  signIn();
  clearStoredSession({ hasExpired: true });
  window.dispatchEvent(Object.assign(new Event('storage'), { key: 'velmio_access_token' }));
  expect(ending()).toBe(true);
});
