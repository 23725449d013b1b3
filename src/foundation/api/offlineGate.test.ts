import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import { endFakePhone, fakePhone } from '../../../tests/fakeBridge';

const backend = fakeBackend();

const project = { id: 'p1', name: 'Harbour' };
const projectPath = '/api/v1/projects/p1';
const hit = { status: 200, data: project, headers: { 'x-velmio-offline-cache': 'hit' } };

let network = { onLine: true };
beforeEach(() => {
  vi.stubGlobal('indexedDB', new IDBFactory());
  network = { onLine: true };
  vi.stubGlobal('navigator', network);
  backend.reply = () => ({ status: 200, json: project });
});
afterEach(endFakePhone);

/** The client on a phone with a signed-in user, and the notices it raised. */
async function onPhone() {
  fakePhone('android');
  const client = await import('./apiClient');
  const { isCancelled } = await import('./failures');
  const { clearStoredSession, openStoredSession } = await import('./storedSession');
  const signIn = (id: string) =>
    openStoredSession({ access_token: `t-${id}`, user: { id } } as never);
  signIn('tom');
  const notices: string[] = [];
  window.addEventListener('velmio:offline-warning', (event) => {
    notices.push((event as CustomEvent<{ reason: string }>).detail.reason);
  });
  return { ...client, isCancelled, clearStoredSession, signIn, notices };
}

const blocked = (reason: string) => ({ name: 'OfflineRequestBlocked', reason });

it('answers a known read offline, whatever the order of its parameters', async () => {
  const { apiClient, notices } = await onPhone();
  const params = { status: 'open', page: 2, search: '' };
  await apiClient.get(projectPath, { params });
  network.onLine = false;
  const again = await apiClient.get(projectPath, { params: { page: 2, status: 'open' } });
  expect(again).toMatchObject(hit);
  expect(backend.seen).toHaveLength(1);
  expect(notices).toEqual([]);
});

it.each([
  [
    'an unknown read',
    'get',
    '/api/v1/projects/p2',
    {},
    'offline_cache_miss',
    ['offline_cache_miss'],
  ],
  [
    'a read that is never saved',
    'get',
    '/api/v1/auth/me',
    {},
    'offline_cache_miss',
    ['offline_cache_miss'],
  ],
  [
    'a read in the background',
    'get',
    '/api/v1/notifications',
    { background: true },
    'offline_cache_miss',
    [],
  ],
  ['a write', 'post', projectPath, {}, 'offline_action', ['offline_action']],
] as const)('refuses %s offline', async (_name, method, path, options, reason, expected) => {
  const { apiClient, notices } = await onPhone();
  network.onLine = false;
  const request =
    method === 'get' ? apiClient.get(path, options) : apiClient.post(path, {}, options);
  await expect(request).rejects.toMatchObject(blocked(reason));
  expect(backend.seen).toEqual([]);
  expect(notices).toEqual(expected);
});

it('falls back on the saved answer when the network fails, not when the server refuses', async () => {
  const { apiClient, notices } = await onPhone();
  await apiClient.get(projectPath);
  backend.reply = () => ({ status: 404 });
  await expect(apiClient.get(projectPath)).rejects.toMatchObject({ response: { status: 404 } });
  expect(notices).toEqual([]);
  backend.reply = () => 'drop';
  expect(await apiClient.get(projectPath)).toMatchObject(hit);
  expect(notices).toEqual(['network_error']);
  await expect(apiClient.post(projectPath, {})).rejects.toMatchObject({ name: 'ApiFailure' });
});

it.each([
  ['a refusal', 403, { json: { detail: 'You are no member.' } }, [false, false, true]],
  ['a page of some proxy', 403, { html: 'Blocked' }, [true, true, true]],
  ['a broken server', 500, { json: { detail: 'Sorry' } }, [true, true, true]],
])(
  'after %s still has the copies that it does not speak of',
  async (_name, status, answer, kept) => {
    const { apiClient } = await onPhone();
    const paths = [projectPath, `${projectPath}/documents`, `${projectPath}0`];
    await Promise.all(paths.map((path) => apiClient.get(path)));
    backend.reply = () => ({ status, ...answer });
    await apiClient.get(projectPath, { fresh: true }).catch(() => undefined);
    backend.reply = () => 'drop';
    const reads = await Promise.allSettled(paths.map((path) => apiClient.get(path)));
    expect(reads.map((read) => read.status === 'fulfilled')).toEqual(kept);
  },
);

it('gives no saved answer to a read that a write starts from', async () => {
  const { apiClient } = await onPhone();
  await apiClient.get(projectPath);
  backend.reply = () => 'drop';
  const read = () => apiClient.get(projectPath, { fresh: true });
  await expect(read()).rejects.toMatchObject({ name: 'ApiFailure' });
  network.onLine = false;
  await expect(read()).rejects.toMatchObject(blocked('offline_action'));
});

it('gives a cancelled read neither the saved answer nor a notice', async () => {
  const { apiClient, isCancelled, notices } = await onPhone();
  await apiClient.get(projectPath);
  for (const onLine of [true, false]) {
    network.onLine = onLine;
    const controller = new AbortController();
    const read = apiClient.get(projectPath, { signal: controller.signal });
    controller.abort();
    expect(isCancelled(await read.catch((error: unknown) => error))).toBe(true);
  }
  expect(notices).toEqual([]);
});

it('keeps users apart, drops an answer that comes after its user left, and forgets all', async () => {
  const { apiClient, clearStoredSession, signIn } = await onPhone();
  const readOffline = async () => {
    network.onLine = false;
    const answer = await apiClient.get(projectPath).catch((error: unknown) => error);
    network.onLine = true;
    return answer;
  };
  await apiClient.get(projectPath);
  signIn('mai');
  expect(await readOffline()).toMatchObject(blocked('offline_cache_miss'));

  backend.reply = () => {
    signIn('eva');
    return { status: 200, json: project };
  };
  await expect(apiClient.get(projectPath)).rejects.toMatchObject({ name: 'RequestCancelled' });
  expect(await readOffline()).toMatchObject(blocked('offline_cache_miss'));
  signIn('tom');
  expect(await readOffline()).toMatchObject(hit);

  clearStoredSession();
  signIn('tom');
  expect(await readOffline()).toMatchObject(blocked('offline_cache_miss'));
});

it('hands out answers while the database neither opens nor fails', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.stubGlobal('indexedDB', { open: () => new IDBOpenDBRequest() });
  const { apiClient } = await onPhone();
  const first = apiClient.get(projectPath);
  await vi.waitFor(() => expect(vi.getTimerCount()).toBeGreaterThan(0));
  await vi.runAllTimersAsync();
  expect(await first).toMatchObject({ data: project });
  // Only once does anybody wait for it.
  expect(await apiClient.get(projectPath)).toMatchObject({ data: project });
  vi.useRealTimers();

  vi.stubGlobal('indexedDB', new IDBFactory());
  await apiClient.get(projectPath);
  network.onLine = false;
  await vi.waitFor(async () => expect(await apiClient.get(projectPath)).toMatchObject(hit));
});
