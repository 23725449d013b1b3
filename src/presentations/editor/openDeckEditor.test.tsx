import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import { clearStoredSession, storeUser } from '../../foundation/api/storedSession';
import type { UserAccount } from '../../foundation/records/account';
import type { PresentationBundle, Slide } from '../../foundation/records/presentation';
import { forgetFormerUser } from '../../foundation/session/userScopedState';
import { DeckViewer } from '../decks/DeckStage';
import { openDeckEditor } from './openDeckEditor';

const deck = { projectId: 'p', deckId: 'd1', canManage: true };

let stored: PresentationBundle;
const patch = vi.spyOn(apiClient, 'patch');
vi.spyOn(apiClient, 'get').mockImplementation((async () => ({
  data: structuredClone(stored),
})) as never);
vi.spyOn(DeckViewer, 'preload').mockResolvedValue(undefined as never);

const slidesOf = (...titles: string[]): Slide[] =>
  titles.map((title, place) => ({ index: place + 1, layout: 'split', type: 'Idea', title }));

beforeEach(() => {
  patch.mockClear();
  storeUser({ id: 'tom' } as UserAccount);
  stored = { id: 'd1', title: 'Deck', slides: slidesOf('One', 'Two') };
  patch.mockImplementation((async (_path: string, { slides }: { slides?: Slide[] }) => {
    if (slides) stored = { ...stored, slides };
    return { data: structuredClone(stored) };
  }) as never);
});

afterAll(() => {
  vi.restoreAllMocks();
  clearStoredSession();
});

/** Opens the deck, writes on a slide, and leaves the page without a line. */
async function leaveUnsaved() {
  const editor = openDeckEditor(deck);
  await editor.load();
  editor.updateContent(2, { title: 'Mine' });
  patch.mockRejectedValueOnce(new ApiFailure('No line'));
  editor.autosave();
  await vi.waitFor(() => expect(editor.saving.getSnapshot().status).toBe('failed'));
  return editor;
}

it('saves what a deck was left with when it is opened again, and undoes nothing of others', async () => {
  const left = await leaveUnsaved();
  stored = { ...stored, slides: slidesOf('New', 'One', 'Two') };
  const editor = openDeckEditor(deck);
  await vi.waitFor(() => expect(editor.saving.getSnapshot().status).toBe('saved'));
  expect(stored.slides.map(({ title }) => title)).toEqual(['New', 'One', 'Mine']);
  expect(openDeckEditor(deck)).not.toBe(left);
});

it('saves the words of somebody who was allowed to write only after opening the deck', async () => {
  const editor = openDeckEditor({ ...deck, canManage: false });
  await editor.load();
  editor.updateSlide(1, { transition: 'zoom' });
  expect(await editor.savePresentationEdits()).toBe(true);
  editor.updateContent(1, { title: 'Mine' });
  expect(await editor.savePresentationEdits()).toBe(true);
  expect(patch.mock.calls.map(([path]) => path.split('/').at(-1))).toEqual(['design', 'editor']);
  expect(stored.slides[0]!.title).toBe('Mine');
});

it('keeps a text whose slide is gone until it was seen', async () => {
  await leaveUnsaved();
  stored = { ...stored, slides: slidesOf('One') };
  const editor = openDeckEditor(deck);
  await vi.waitFor(() => expect(editor.saving.getSnapshot().status).toBe('saved'));
  expect(openDeckEditor(deck).lostText.getSnapshot()).toBe('Mine');
  editor.forgetLostText();
  expect(openDeckEditor(deck)).not.toBe(editor);
});

it('saves as nobody else, and shows the next user nothing of it', async () => {
  const left = await leaveUnsaved();
  patch.mockClear();
  storeUser({ id: 'minh' } as UserAccount);
  expect(await left.savePresentationEdits()).toBe(false);
  expect(patch).not.toHaveBeenCalled();
  forgetFormerUser();
  expect(openDeckEditor(deck)).not.toBe(left);
});

it('shows the next user no text that comes late from a page of the former one', async () => {
  const left = openDeckEditor(deck);
  await left.load();
  storeUser({ id: 'minh' } as UserAccount);
  forgetFormerUser();
  left.keepLostText('In a dialog that went with the page');
  expect(openDeckEditor(deck)).not.toBe(left);
});

it('forgets what its user chose not to save', async () => {
  const left = await leaveUnsaved();
  left.closePresentationPreview();
  left.keepLostText('In a dialog that closes with the editor');
  expect(openDeckEditor(deck)).not.toBe(left);
});
