/*
 * Two things are tested here: the whole life of a sign-in code against a test world, and the short
 * device names read from user-agent strings. The first test runs as one story in which later steps
 * depend on earlier ones: a code is shown, claimed, approved and polled, and then two fresh codes
 * run out of time. The second test is a plain table of inputs and expected names.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { describeDevice } from './describeDevice.ts';
import { testWorld } from './testWorld.ts';

// The clock must be real again even when a test fails halfway, or the frozen date would leak into
// the next one.
afterEach(() => {
  vi.useRealTimers();
});

it('lets a device in once, by the person whose code it scanned, within two minutes', async () => {
  // Only `Date` is replaced. Real timers and promises keep running, so awaited requests still
  // finish while the time of day stands still.
  vi.useFakeTimers({ toFake: ['Date'] });
  const { call, visitPath } = testWorld();
  const base = '/api/v1/auth/qr-login';
  const tom = await visitPath(base);
  const lena = await visitPath(base, 'lena@velmio.example');
  const showCode = async () => {
    const answer = await tom.request('POST', '/tokens');
    return ((await answer.json()) as { token: string }).token;
  };
  const claim = (token: string) => call('POST', `${base}/claim`, { body: { token } });

  const token = await showCode();
  const { request_id, poll_secret } = (await (await claim(token)).json()) as Record<string, string>;
  // The first claim moved the code from "shown" to "pending", so the same token no longer opens
  // anything.
  expect((await claim(token)).status).toBe(400);
  expect(await tom.get('/pending')).toEqual([{ id: request_id, device: '', ip_address: '' }]);
  expect(await lena.get('/pending')).toEqual([]);
  // Someone else's request looks like one that does not exist: 404, and it stays undecided for
  // Tom.
  expect((await lena.request('POST', `/${request_id}/approve`)).status).toBe(404);
  expect((await tom.request('POST', `/${request_id}/approve`)).status).toBe(200);
  const poll = () => call('POST', `${base}/${request_id}/poll`, { body: { poll_secret } });
  expect(await (await poll()).json()).toMatchObject({ status: 'approved', auth: { user: {} } });
  // The first poll used up the approval, so a device that asks again gets no second session.
  expect(await (await poll()).json()).toEqual({ status: 'expired' });

  const late = await showCode();
  const forgotten = await showCode();
  await claim(forgotten);
  // Exactly the life of a code. The clock stood still since both were made, so the time now equals
  // their `expiresAt`, which already counts as expired, for the unclaimed code and the claimed one
  // alike.
  vi.advanceTimersByTime(120_000);
  expect((await claim(late)).status).toBe(400);
  expect(await tom.get('/pending')).toEqual([]);
});

// The strings overlap on purpose: Edge also names Chrome and Safari, the iPhone mentions Mac OS X,
// and Android mentions Linux. The more specific name has to win, and an unknown agent gives an
// empty text.
it.each([
  [
    'Mozilla/5.0 (Windows NT 10.0; Win64; x64) Chrome/140.0 Safari/537.36 Edg/140.0',
    'Edge, Windows',
  ],
  [
    'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) Version/18.0 Safari/604.1',
    'Safari, iPhone',
  ],
  ['Mozilla/5.0 (Linux; Android 15; Pixel 9) Chrome/140.0 Mobile Safari/537.36', 'Chrome, Android'],
  ['curl/8.0', ''],
])('describes the device behind %s', (userAgent, device) => {
  expect(describeDevice(userAgent)).toBe(device);
});
