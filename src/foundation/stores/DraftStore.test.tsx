/*
 * Checks when unsaved drafts make the browser ask before leaving, and which drafts go when a
 * project is forgotten. `write` fills a store and catches the `beforeunload` handler that this
 * store registers, so that each test can put its event to that handler alone. Tokens are stored
 * before each test, because the answer also depends on the session.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clearStoredSession, storeTokens } from '../api/storedSession';
import { DraftStore, forgetDrafts } from './DraftStore';

beforeEach(() => storeTokens({ access_token: 'a' }));
afterEach(() => {
  clearStoredSession();
  vi.restoreAllMocks();
});

/** A store with two half-written texts, and whether the browser would ask before it leaves them. */
function write() {
  // Must come before the first `set`, which is where the store adds its listener.
  const listen = vi.spyOn(window, 'addEventListener');
  const drafts = new DraftStore<string>((text) => text.trim() !== '');
  drafts.set('p1/a', 'Half a');
  // A blank text is held but doesn't count as written, so "p1/a" alone decides the answer.
  drafts.set('p2', ' ');
  // Its own answer: drafts of other tests may still ask, too.
  const ask = listen.mock.calls.find(([type]) => type === 'beforeunload')?.[1] as EventListener;
  const asks = () => {
    // Without `cancelable`, `preventDefault` would have no effect and `defaultPrevented` would
    // stay false.
    const event = new Event('beforeunload', { cancelable: true });
    ask(event);
    return event.defaultPrevented;
  };
  return { drafts, asks };
}

it('has the browser ask before it leaves the app, as long as something is written', () => {
  const { drafts, asks } = write();
  expect(asks()).toBe(true);
  drafts.remove('p1/a');
  expect(asks()).toBe(false);
});

it('asks while a session that ran out may go on, but nobody who has signed out', () => {
  const { asks } = write();
  clearStoredSession({ hasExpired: true });
  expect(asks()).toBe(true);
  clearStoredSession();
  expect(asks()).toBe(false);
});

it('forgets what was written in one project, in all stores', () => {
  const { drafts, asks } = write();
  const others = new DraftStore<string>(Boolean);
  // "p10" only shares its first letters with "p1", and "p2/p1" has it behind the slash; neither
  // may be taken for a draft of "p1".
  for (const id of ['p1', 'p10', 'p2/p1']) others.set(id, id);
  forgetDrafts('p1');
  expect([asks(), drafts.values(), others.values()]).toEqual([false, [' '], ['p10', 'p2/p1']]);
});
