import { expect, it } from 'vitest';
import { DraftStore } from './DraftStore';

it('has the browser ask before it leaves the app, as long as something is written', () => {
  const drafts = new DraftStore<string>((text) => text.trim() !== '');
  const asks = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
  drafts.set('a', 'Half a');
  drafts.set('b', ' ');
  expect(asks()).toBe(true);
  drafts.remove('a');
  expect(asks()).toBe(false);
});
