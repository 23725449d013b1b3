/*
 * Checks what becomes of unsaved words when a page is left and its deck is opened again. A mocked
 * API client reads and writes one stored deck. Most tests leave an editor behind, often change
 * that deck as others would, and then open a new editor on the same id. What was left passes
 * between the editors through state outside of both, which also decides whether the page asks
 * before a reload.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import { clearStoredSession, storeTokens, storeUser } from '../../foundation/api/storedSession';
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

/** Saved slides come without their layouts. */
async function save(_path: string, { slides }: { slides?: Slide[] }) {
  // A save that sends no slides leaves the deck as it is, but is still answered with it.
  if (slides)
    stored = { ...stored, slides: slides.map((slide) => ({ ...slide, layout: 'split' })) };
  return { data: structuredClone(stored) };
}

beforeEach(() => {
  patch.mockClear();
  // Signed in before each test, since one of them ends as another user.
  storeTokens({ access_token: 'a', user: { id: 'tom' } as UserAccount });
  stored = { id: 'd1', title: 'Deck', slides: slidesOf('One', 'Two') };
  patch.mockImplementation(save as never);
});

afterAll(() => {
  vi.restoreAllMocks();
  clearStoredSession();
});

async function open({ canManage = true } = {}) {
  const { editor, load } = openDeckEditor({ ...deck, canManage }, () => {});
  await load();
  return editor;
}

/** Opens the deck, writes on a slide, and loses the page and its last save. */
async function leaveUnsaved() {
  const editor = await open();
  editor.updateContent(2, { title: 'Mine' });
  // Only the next request fails; later saves reach the stored deck again.
  patch.mockRejectedValueOnce(new ApiFailure('No line'));
  editor.autosave();
  await vi.waitFor(() => expect(editor.saving.getSnapshot().status).toBe('failed'));
  return editor;
}

const theirs = { bundle: { slides: [{ title: 'Theirs' }] } };

const titles = () => stored.slides.map(({ title }) => title);

/**
 * dispatchEvent gives false when a listener has called preventDefault, which is how a page has the
 * browser ask. So true means that something would be lost.
 */
const asksBeforeReload = () => !dispatchEvent(new Event('beforeunload', { cancelable: true }));

it('lays what a deck was left with over what others have made of it, and lets go of it', async () => {
  const left = await leaveUnsaved();
  left.requestDeleteSlide(stored.slides[0]!);
  // "Two", on which "Mine" was written, is number 3 from here on.
  stored = { ...stored, slides: slidesOf('New', 'One', 'Two') };
  expect(asksBeforeReload()).toBe(true);
  const editor = await open();
  expect(editor.dialog.getSnapshot()).toBeNull();
  expect([titles(), asksBeforeReload()]).toEqual([['New', 'One', 'Mine'], false]);
  // The opening before has stored "Mine", so nothing may be laid over this deck.
  stored = { ...stored, slides: slidesOf('Theirs') };
  expect((await open()).deck.getSnapshot()).toMatchObject(theirs);
});

it('keeps what the server refuses, from one opening to the next', async () => {
  await leaveUnsaved();
  // Meets the save that opening the deck sets off. The words must outlast this second failure and
  // go out with the opening after it.
  patch.mockRejectedValueOnce(new ApiFailure('Refused', { status: 403, data: null }));
  expect((await open({ canManage: false })).saving.getSnapshot().status).toBe('failed');
  await open({ canManage: false });
  expect([titles(), asksBeforeReload()]).toEqual([['One', 'Mine'], false]);
});

it('tries once more when the app goes out of sight, where phones end it', async () => {
  await leaveUnsaved();
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValueOnce('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.waitFor(() => expect(asksBeforeReload()).toBe(false));
  expect(titles()).toEqual(['One', 'Mine']);
});

it('lets the save of an earlier page end first, which must not write over newer words', async () => {
  const left = await open();
  left.updateContent(2, { title: 'Mine' });
  let answer = () => {};
  patch.mockImplementationOnce((async (...sent: Parameters<typeof save>) => {
    // The slides are written only once answer is called. It gets its real function when the
    // request is made, so calling it any earlier would leave the save hanging.
    await new Promise<void>((resolve) => (answer = resolve));
    return save(...sent);
  }) as never);
  left.autosave();
  await vi.waitFor(() => expect(patch).toHaveBeenCalledOnce());
  const { editor, load } = openDeckEditor(deck, () => {});
  const loading = load();
  // Written before loading has ended. Were it stored at once, the older "Mine" would be written
  // over it by answer().
  editor.updateContent(2, { title: 'Mine, too' });
  expect(editor.saving.getSnapshot().status).toBe('saving');
  answer();
  await loading;
  expect([titles(), asksBeforeReload()]).toEqual([['One', 'Mine, too'], false]);
});

it('saves the words of somebody who was allowed to write only after opening the deck', async () => {
  const editor = await open({ canManage: false });
  editor.updateSlide(1, { transition: 'zoom' });
  expect(await editor.savePresentationEdits()).toBe(true);
  editor.updateContent(1, { title: 'Mine' });
  expect(await editor.savePresentationEdits()).toBe(true);
  // The last part of the path tells the requests apart: a look alone goes to design, a text to
  // editor, even though the deck was opened without canManage.
  expect(patch.mock.calls.map(([path]) => path.split('/').at(-1))).toEqual(['design', 'editor']);
  expect(stored.slides[0]!.title).toBe('Mine');
});

it('keeps a text whose slide or dialog is gone until it was seen', async () => {
  (await open()).keepLostText('Mine');
  stored = { ...stored, slides: slidesOf('Theirs') };
  const editor = await open();
  expect(editor.deck.getSnapshot()).toMatchObject(theirs);
  // The slides are the others' by now, so it is the kept text that makes the page ask.
  expect([editor.lostText.getSnapshot(), asksBeforeReload()]).toEqual(['Mine', true]);
  editor.forgetLostText();
  expect([(await open()).lostText.getSnapshot(), asksBeforeReload()]).toEqual(['', false]);
});

it('saves as nobody else, and neither shows the next user anything of it nor asks them', async () => {
  const left = await leaveUnsaved();
  // Drops the failed save from the record, so that any call found below was made after the change
  // of user.
  patch.mockClear();
  storeUser({ id: 'minh' } as UserAccount);
  forgetFormerUser();
  // The editor left behind belongs to the former user, so none of these calls may send or keep
  // anything.
  left.forgetLostText();
  left.closePresentationPreview();
  left.keepLostText('In a dialog that went with the page');
  expect(await left.savePresentationEdits()).toBe(false);
  expect([patch.mock.calls, asksBeforeReload()]).toEqual([[], false]);
  expect((await open()).lostText.getSnapshot()).toBe('');
});
