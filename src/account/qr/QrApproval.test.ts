import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import { QrApproval, type QrLoginPendingRequest } from './QrApproval';

const refused = (status: number) => new ApiFailure('', { status, data: {} });
const noAnswer = new ApiFailure('Network Error');
const device = (id: string): QrLoginPendingRequest => ({ id, device: '', ip_address: '' });

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** A server that can be told what to answer, and the journal of what it was asked. */
function openView() {
  const startedAt = Date.now();
  const calls: string[] = [];
  const server = {
    code: (): unknown => ({ token: `code${calls.length}`, expires_in: 120 }),
    waiting: [] as QrLoginPendingRequest[],
    decision: (): unknown => ({}),
  };
  const answer = async (path: string, give: () => unknown) => {
    calls.push(
      `${(Date.now() - startedAt) / 1000} s ${path.replace('/api/v1/auth/qr-login/', '')}`,
    );
    const data = await Promise.resolve().then(give);
    if (data instanceof ApiFailure) throw data;
    return { data: data as never, status: 200, statusText: '', headers: {} };
  };
  const api: Pick<typeof apiClient, 'get' | 'post'> = {
    get: (path) => answer(path, () => server.waiting),
    post: (path) =>
      answer(path, () => (path.endsWith('/tokens') ? server.code() : server.decision())),
  };
  const approval = new QrApproval({ api, draw: async (text) => `picture of ${text}` });
  const close = approval.open();
  const codesAsked = () => calls.filter((call) => call.endsWith('tokens'));
  return { approval, server, calls, codesAsked, close, state: approval.getSnapshot };
}

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

it('counts a code down, renews it when it runs out, and is silent once closed', async () => {
  const { state, codesAsked, calls, close } = openView();
  expect(state()).toMatchObject({ image: null, secondsLeft: 0 });
  await pass(0);
  expect(state()).toMatchObject({
    image: 'picture of velmio://qr-login?token=code1',
    secondsLeft: 120,
  });
  await pass(119_000);
  expect(state().secondsLeft).toBe(1);
  await pass(1000);
  expect(state().secondsLeft).toBe(120);
  expect(codesAsked()).toEqual(['0 s tokens', '120 s tokens']);

  close();
  const callsSoFar = calls.length;
  await pass(300_000);
  expect(calls).toHaveLength(callsSoFar);
});

it('renews a code in time although the device has been set back', async () => {
  const { state } = openView();
  await pass(0);
  vi.setSystemTime(Date.now() - 600_000);
  await pass(119_000);
  expect(state()).toMatchObject({ image: 'picture of velmio://qr-login?token=code1' });
  await pass(1000);
  expect(state().image).not.toContain('code1');
});

it('asks again for a first code only when told to, and each second for the next one', async () => {
  const { approval, server, state, codesAsked } = openView();
  const giveCode = server.code;
  server.code = () => noAnswer;
  await pass(60_000);
  expect(state()).toMatchObject({ image: null, hasFailed: true });
  expect(codesAsked()).toHaveLength(1);

  server.code = giveCode;
  approval.regenerate();
  approval.regenerate();
  expect(state().hasFailed).toBe(false);
  await pass(0);
  const { image } = state();
  expect(codesAsked()).toHaveLength(2);

  server.code = () => refused(503);
  await pass(122_000);
  expect(codesAsked().slice(2)).toEqual(['180 s tokens', '181 s tokens', '182 s tokens']);
  expect(state()).toMatchObject({ image, hasFailed: true, secondsLeft: 0 });

  // One that is slow to come is not asked for a second time.
  server.code = () => new Promise(() => {});
  await pass(10_000);
  expect(codesAsked()).toHaveLength(6);
});

it('keeps the device on screen for as long as it is listed, then shows the next', async () => {
  const { server, state, codesAsked } = openView();
  const shown = () => state().request?.id;
  server.waiting = [device('a'), device('b')];
  await pass(3000);
  expect(shown()).toBe('a');
  server.waiting = [device('c'), device('a')];
  await pass(3000);
  expect(shown()).toBe('a');
  server.waiting = [device('c')];
  await pass(3000);
  expect(shown()).toBe('c');

  await pass(180_000);
  expect(codesAsked()).toHaveLength(1);
  server.waiting = [];
  await pass(3000);
  expect(shown()).toBeUndefined();
  expect(codesAsked()).toHaveLength(2);
});

it.each([
  ['an answer', {}, true],
  ['a request that is gone', refused(404), true],
  ['no answer', noAnswer, false],
  ['a server in trouble', refused(502), false],
])('%s settles a decision or leaves it open', async (_name, answer, isSettled) => {
  const { approval, server, state, calls } = openView();
  server.waiting = [device('a')];
  await pass(3000);
  server.decision = () => answer;
  const decisions = [approval.decide('a', 'approve'), approval.decide('a', 'reject')];
  expect(state().decision).toBe('sending');
  expect(await Promise.all(decisions)).toEqual([isSettled, false]);
  expect(calls.filter((call) => /approve|reject/.test(call))).toEqual(['3 s a/approve']);
  expect(state()).toMatchObject({
    request: device('a'),
    decision: isSettled ? 'settled' : 'failed',
  });
  // Where the user stays on the page, an old list doesn't bring the device back.
  await pass(3000);
  expect(state().request).toEqual(isSettled ? null : device('a'));
});
