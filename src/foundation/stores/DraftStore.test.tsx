import { expect, it, vi } from 'vitest';
import { DraftStore } from './DraftStore';

it('has the browser ask before it leaves the app, as long as something is written', () => {
  const listen = vi.spyOn(window, 'addEventListener');
  const drafts = new DraftStore<string>((text) => text.trim() !== '');
  drafts.set('a', 'Half a');
  drafts.set('b', ' ');
  // Its own answer: drafts of other tests may still ask, too.
  const ask = listen.mock.calls.find(([type]) => type === 'beforeunload')?.[1] as EventListener;
  const asks = () => {
    const event = new Event('beforeunload', { cancelable: true });
    ask(event);
    return event.defaultPrevented;
  };
  expect(asks()).toBe(true);
  drafts.remove('a');
  expect(asks()).toBe(false);
  listen.mockRestore();
});
