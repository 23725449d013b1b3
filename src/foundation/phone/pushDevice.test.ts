/*
 * Checks which requests registering and unregistering a phone for push messages send, and which
 * device id is left in local storage. A fake backend records the requests and answers as each test
 * decides.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import { endFakePhone, fakePhone } from '../../../tests/fakeBridge';

const backend = fakeBackend();
const devices = '/api/v1/notifications/devices';

// Replaces the whole navigator, so code under test finds nothing on it but onLine.
beforeEach(() => void vi.stubGlobal('navigator', { onLine: true }));
afterEach(endFakePhone);

const requests = () => backend.seen.map(({ method, path }) => `${method} ${path}`);

it('replaces the former registration, also when the server no longer knows it', async () => {
  fakePhone('ios');
  const { registerPushDevice } = await import('./pushDevice');
  let id = 'd1';
  backend.reply = ({ method }) =>
    method === 'POST' ? { status: 200, json: { id } } : { status: 404 };
  await registerPushDevice('token-1', 'ja');
  await registerPushDevice('token-2', 'ja');
  id = 'd2';
  await registerPushDevice('token-3', 'ja');
  // The second POST returns d1 again, so nothing is deleted. The third returns d2, and only then
  // is d1 deleted; the 404 for it does not keep d2 from being stored.
  expect(requests()).toEqual([...Array<string>(3).fill(`POST ${devices}`), `DELETE ${devices}/d1`]);
  expect(JSON.parse(backend.seen[0]?.body ?? '')).toEqual({
    token: 'token-1',
    platform: 'ios',
    locale: 'ja',
    timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  });
  expect(localStorage.getItem('velmio_mobile_push_device_id')).toBe('d2');
});

it('forgets the phone although neither the server nor the push service lets go', async () => {
  fakePhone('android');
  const { unregisterPushDevice } = await import('./pushDevice');
  localStorage.setItem('velmio_mobile_push_device_id', 'd1');
  backend.reply = () => ({ status: 500 });
  // Has to resolve despite the 500, or the test would fail right here.
  await unregisterPushDevice();
  expect(requests()).toEqual([`DELETE ${devices}/d1`]);
  expect(localStorage.getItem('velmio_mobile_push_device_id')).toBeNull();
});

it('takes back a registration that was still on its way, and makes no other one', async () => {
  fakePhone('android');
  const { registerPushDevice, unregisterPushDevice } = await import('./pushDevice');
  let answer = () => {};
  // Holds the POST open until answer is called, so that unregistering begins while the
  // registration is under way.
  backend.reply = ({ method }) =>
    method === 'POST'
      ? new Promise((resolve) => (answer = () => resolve({ status: 200, json: { id: 'd1' } })))
      : { status: 200 };
  const registered = registerPushDevice('token', 'ja');
  // Before the POST has gone out, answer is still the empty function and would release nothing.
  await vi.waitFor(() => expect(backend.seen).toHaveLength(1));
  const unregistered = unregisterPushDevice();
  answer();
  await Promise.all([registered, unregistered]);
  // Comes after unregistering and must send nothing, so the list below holds a single POST.
  await registerPushDevice('token', 'en');
  expect(requests()).toEqual([`POST ${devices}`, `DELETE ${devices}/d1`]);
  expect(localStorage.getItem('velmio_mobile_push_device_id')).toBeNull();
});
