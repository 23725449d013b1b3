/*
 * Runs the QR sign-in against a scripted server on a fake clock, so that a minute of polling takes
 * no real time. `scan` hands the login a post function that takes its answers from a list, notes
 * when each call came, and starts a first attempt at once. The tests then move the clock on and
 * look at the snapshot, the calls and the grants. The clock has to be fake before `scan` runs,
 * because it reads the start time and the pauses between polls are timers.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ApiFailure } from '../foundation/api/failures';
import type { SessionGrant } from '../foundation/records/account';
import { QrLogin } from './QrLogin';

/**
 * A failure is thrown, and a promise is awaited, so a test can settle it whenever it likes; any
 * other object becomes the data of a 200 answer.
 */
type Answer = object | ApiFailure | Promise<object>;

const refused = (status: number) => new ApiFailure('', { status, data: {} });
const claimed = { request_id: 'r1', poll_secret: 's1' };
const auth = { access_token: 'granted' } as SessionGrant; // the rest is only passed on
const pending = { status: 'pending' };

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** A server that answers a claim at once and each poll from the list; what is left open stays pending. */
function scan(claim: Answer, polls: Answer[] = []) {
  const startedAt = Date.now();
  const calls: string[] = [];
  const grants: SessionGrant[] = [];
  const login = new QrLogin(async (path, body) => {
    const isClaim = path.endsWith('/claim');
    calls.push(`${(Date.now() - startedAt) / 1000} s ${path} ${JSON.stringify(body)}`);
    const data = await (isClaim ? claim : (polls.shift() ?? pending));
    if (data instanceof ApiFailure) throw data;
    return { data: data as never, status: 200, statusText: '', headers: {} };
  });
  const start = (token: string) => void login.start(token, (grant) => grants.push(grant));
  start('first');
  return { login, calls, grants, start };
}

it.each<[string, Answer, Answer[], string]>([
  ['a code that is not valid', refused(400), [], 'invalid'],
  ['a claim without an answer', new ApiFailure('Network Error'), [], 'error'],
  ['a rejection', claimed, [pending, { status: 'rejected' }], 'rejected'],
  ['an expired request', claimed, [{ status: 'expired' }], 'expired'],
  ['a poll that fails, also with 400', claimed, [refused(400)], 'error'],
])('%s ends the attempt', async (_name, claim, polls, reason) => {
  // Six seconds cover the claim at 0 s and polls at 3 s and 6 s, which the rejection needs, as it
  // comes with the second poll.
  const { login, calls } = scan(claim, polls);
  await vi.advanceTimersByTimeAsync(6000);
  expect(login.getSnapshot()).toEqual({ phase: 'failed', reason });
  const callsSoFar = calls.length;
  // A loop still alive would poll about twenty more times in this minute.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(calls).toHaveLength(callsSoFar);
});

it('polls every three seconds until an approval brings the session', async () => {
  // The second answer says "approved" but carries no `auth`, so it must not end the polling; the
  // session comes with the third, at 9 s.
  const { login, calls, grants } = scan(claimed, [
    pending,
    { status: 'approved' },
    { status: 'approved', auth },
  ]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(calls).toEqual([
    '0 s /api/v1/auth/qr-login/claim {"token":"first"}',
    '3 s /api/v1/auth/qr-login/r1/poll {"poll_secret":"s1"}',
    '6 s /api/v1/auth/qr-login/r1/poll {"poll_secret":"s1"}',
    '9 s /api/v1/auth/qr-login/r1/poll {"poll_secret":"s1"}',
  ]);
  expect(grants).toEqual([auth]);
  expect(login.getSnapshot()).toEqual({ phase: 'waiting' });
});

it('signs nobody in when the approval arrives after a cancel', async () => {
  let approve = (_answer: object) => {};
  const { login, calls, grants } = scan(claimed, [new Promise((resolve) => (approve = resolve))]);
  // The first poll has just been sent and hangs on the open promise, so the cancel meets a request
  // under way.
  await vi.advanceTimersByTimeAsync(3000);
  login.cancel();
  approve({ status: 'approved', auth });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(calls).toHaveLength(2);
  expect(grants).toEqual([]);
  expect(login.getSnapshot()).toEqual({ phase: 'idle' });
});

it('goes on with the second code alone when another one is scanned', async () => {
  const { calls, start } = scan(claimed);
  start('second');
  await vi.advanceTimersByTimeAsync(6000);
  // Both claims leave at 0 s. The first attempt wakes at 3 s, finds its signal aborted and sends
  // nothing, so one poll is left for each interval.
  expect(calls.map((call) => call.split(' ')[0])).toEqual(['0', '0', '3', '6']);
});
