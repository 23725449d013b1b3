import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import { unanswered } from '../../foundation/api/unanswered.fixture';
import type { PresentationBundle, Slide } from '../../foundation/records/presentation';
import { pickSlideVariant } from '../slides/pickSlideVariant';
import { DeckEditor } from './DeckEditor';
import { deckEditorRequests, type DeckRequests } from './deckEditorRequests';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const pass = (seconds = 0) => vi.advanceTimersByTimeAsync(seconds * 1000);

const slide = (index: number): Slide => ({
  index,
  layout: 'idea_cards',
  type: 'Idea',
  title: `Slide ${index}`,
});

const deckOf = (...indexes: number[]): PresentationBundle => ({
  id: 'd1',
  title: 'Plan',
  slides: indexes.map(slide),
});

/** A deck on the screen; each request waits for the test's answer. */
async function openDeck(bundle: PresentationBundle = deckOf(1, 2, 3)) {
  const sent: { name: string; what: unknown; signal?: AbortSignal; turn: Turn }[] = [];
  type Turn = { answer: (bundle: PresentationBundle) => void; fail: (failure: Error) => void };
  const ask = (name: string, what: unknown, signal?: AbortSignal) =>
    new Promise<PresentationBundle>((answer, fail) => {
      sent.push({ name, what, ...(signal && { signal }), turn: { answer, fail } });
      signal?.addEventListener('abort', () => fail(new Error('aborted')));
    });
  let stored = bundle;
  const load = vi.fn<() => Promise<PresentationBundle>>(async () => stored);
  const requests: DeckRequests = {
    load,
    loadAnew: load,
    save: (slides, design, signal) => ask('save', { slides, design }, signal),
    addSlide: (order) => ask('add', order),
    deleteSlide: (index) => ask('delete', index),
  };
  const onClose = vi.fn<() => void>();
  const editor = new DeckEditor(requests, {}, onClose);
  await editor.load();
  const held = () => {
    const deck = editor.deck.getSnapshot();
    if (deck.status !== 'open') throw new Error(deck.status);
    return deck;
  };
  return {
    editor,
    onClose,
    load,
    sent,
    held,
    names: () => sent.map(({ name }) => name),
    last: () => sent.at(-1)!.turn,
    state: () => editor.saving.getSnapshot().status,
    /** The server answers with what it was sent. */
    confirm: async () => {
      const { bundle: now, design } = held();
      stored = structuredClone({ ...now, design_config: design });
      sent.at(-1)!.turn.answer(stored);
      await pass();
    },
  };
}

it('saves 30 seconds after the last change', async () => {
  const { editor, names, state, confirm } = await openDeck();
  await pass(60);
  editor.updateSlide(1, { textColor: '#ffffff' });
  await pass(20);
  editor.updateContent(2, { title: 'New' });
  await pass(29.9);
  expect([names(), state()]).toEqual([[], 'dirty']);
  await pass(0.1);
  expect([names(), state()]).toEqual([['save'], 'saving']);
  await confirm();
  expect(state()).toBe('saved');
  await pass(90);
  expect(names()).toEqual(['save']);
});

it('keeps an edit made while a save runs, and saves it later', async () => {
  const { editor, sent, held, state, last, confirm } = await openDeck();
  editor.updateContent(1, { title: 'One' });
  await pass(30);
  editor.updateContent(1, { title: 'One and more' });
  last().answer({ ...deckOf(1, 2, 3), title: 'Old' });
  await pass();
  expect(state()).toBe('dirty');
  expect(held().bundle.slides[0]!.title).toBe('One and more');
  await pass(30);
  expect(sent).toHaveLength(2);
  // An edit taken back is none.
  editor.updateContent(1, { title: 'x' });
  editor.updateContent(1, { title: 'One and more' });
  await confirm();
  expect(state()).toBe('saved');
});

it('sends no save before the one under way has ended', async () => {
  const { editor, names, state, last, confirm } = await openDeck();
  editor.updateSlide(1, { transition: 'zoom' });
  void editor.savePresentationEdits();
  await pass();
  editor.updateSlide(1, { transition: 'none' });
  await pass(45);
  expect(names()).toEqual(['save']);
  last().fail(new Error('No line'));
  await pass();
  expect(names()).toEqual(['save', 'save']);
  await confirm();
  expect(state()).toBe('saved');
});

it('gives up a save that is never answered, and sends the next one', async () => {
  const patch = vi
    .spyOn(apiClient, 'patch')
    .mockImplementationOnce((_path, _body, options) => unanswered(options))
    .mockResolvedValue({ data: deckOf(1), status: 200, statusText: '', headers: {} });
  const requests = deckEditorRequests({ projectId: 'p', deckId: 'd1', canManage: true });
  const editor = new DeckEditor({
    ...requests,
    load: async () => deckOf(1),
    loadAnew: async () => deckOf(1),
  });
  await editor.load();
  editor.updateContent(1, { title: 'New' });
  void editor.savePresentationEdits();
  await pass(60);
  expect(editor.saving.getSnapshot().status).toBe('failed');
  void editor.savePresentationEdits();
  await pass();
  expect([patch.mock.calls.length, editor.saving.getSnapshot().status]).toEqual([2, 'saved']);
});

it('keeps everything when a save fails', async () => {
  const { editor, held, names, last } = await openDeck();
  editor.updateContent(2, { title: 'Mine' });
  const isSaved = editor.savePresentationEdits();
  await pass();
  const failure = new ApiFailure('Refused', { status: 422, data: { detail: 'Too long' } });
  last().fail(failure);
  expect(await isSaved).toBe(false);
  expect(editor.saving.getSnapshot()).toEqual({ status: 'failed', failure });
  expect(held().bundle.slides[1]!.title).toBe('Mine');
  await pass(60);
  editor.updateContent(2, { subtitle: 'More' });
  await pass(30);
  expect(names()).toEqual(['save', 'save']);
});

it('takes over what the server made of the deck, but nothing under the fingers of its user', async () => {
  const { editor, held, last } = await openDeck();
  const item = { id: 'main_1', title: 'Ships ', content: '' };
  editor.updateContent(1, { title: 'Berths and ', bullets: [item] });
  await pass(30);
  const [first, ...others] = held().bundle.slides;
  last().answer({
    ...deckOf(1, 2, 3),
    slides: [
      {
        ...first!,
        title: 'Berths and',
        subtitle: 'Added',
        bullets: [{ ...item, id: 'x7', title: 'Ships' }],
      },
      ...structuredClone(others),
    ],
  });
  await pass();
  expect(held().bundle.slides[0]).toEqual({ ...first, subtitle: 'Added' });
  // Slides that did not change are not drawn again.
  expect(held().bundle.slides[1]).toBe(others[0]);
});

it('asks before it closes with changes, and gives up a save under way', async () => {
  const { editor, onClose, sent, names, state, confirm } = await openDeck();
  editor.updateSlide(1, { transition: 'zoom' });
  await pass(30);
  editor.requestClosePreview();
  expect(sent[0]!.signal!.aborted).toBe(true);
  expect([editor.dialog.getSnapshot(), state()]).toEqual([{ kind: 'unsaved' }, 'dirty']);
  await pass(90);
  expect(names()).toEqual(['save']);

  void editor.saveAndClosePreview();
  await pass();
  sent.at(-1)!.turn.fail(new Error('No line'));
  await pass();
  expect(state()).toBe('failed');
  expect(onClose).not.toHaveBeenCalled();
  void editor.saveAndClosePreview();
  await pass();
  await confirm();
  expect(onClose).toHaveBeenCalledOnce();
});

it('closes without saving, also when a save is still waiting for its turn', async () => {
  const { editor, onClose, names } = await openDeck();
  editor.requestClosePreview();
  expect(onClose).toHaveBeenCalledOnce();
  editor.updateSlide(1, { transition: 'zoom' });
  void editor.savePresentationEdits();
  void editor.savePresentationEdits();
  await pass();
  editor.closePresentationPreview();
  await pass(90);
  expect(names()).toEqual(['save']);
});

it('saves at once what is unsaved when the editor goes out of sight', async () => {
  const { editor, names } = await openDeck();
  editor.autosave();
  await pass();
  expect(names()).toEqual([]);
  editor.updateSlide(1, { transition: 'zoom' });
  editor.requestAddSlide(slide(1));
  await pass(60);
  expect(names()).toEqual([]);
  editor.autosave();
  await pass();
  expect(names()).toEqual(['save']);
});

it('saves, adds a slide and shows it, whatever the viewer still says of the old ones', async () => {
  const { editor, sent, names, held, last, confirm } = await openDeck();
  editor.updateContent(3, { title: 'Typed' });
  editor.requestAddSlide(held().bundle.slides[2]!);
  void editor.addPresentationSlide('timeline', null);
  void editor.addPresentationSlide('timeline', null);
  await pass();
  await confirm();
  expect(sent[1]!.what).toEqual({ after_index: 3, layout: 'timeline', variant: null });
  editor.autosave();
  last().answer({ ...deckOf(1, 2, 3, 4), design_config: { slides: { 4: {} } }, slide_count: 4 });
  await pass();
  expect(names()).toEqual(['save', 'add']);
  expect(held().design).toEqual({ slides: { 4: {} } });
  expect([editor.dialog.getSnapshot(), editor.selectedSlide.getSnapshot()]).toEqual([null, 4]);
  const seen = [3, 4, 2].map((reported) => {
    editor.followViewer(reported);
    return editor.selectedSlide.getSnapshot();
  });
  expect(seen).toEqual([4, 4, 2]);
});

it('adds nothing to a deck that could not be saved', async () => {
  const { editor, names, last } = await openDeck();
  editor.requestAddSlide(slide(1));
  void editor.addPresentationSlide('split', null);
  await pass();
  last().fail(new Error('No line'));
  await pass();
  expect(names()).toEqual(['save']);
  expect(editor.dialog.getSnapshot()).toMatchObject({ kind: 'add', isBusy: false });
  expect(editor.dialog.getSnapshot()).toHaveProperty('failure', expect.any(Error));
});

const line = new Error('No line');

/** Asks for a slide behind that one, and hears nothing of it. */
async function addWithoutAnswer(opened: Awaited<ReturnType<typeof openDeck>>, behind: number) {
  const { editor, load, last, confirm } = opened;
  editor.requestAddSlide(slide(behind));
  void editor.addPresentationSlide('split', null);
  await pass();
  await confirm();
  load.mockRejectedValueOnce(line);
  last().fail(line);
  await pass();
}

it('keeps what is typed after a slide was added without an answer, at its new place', async () => {
  const design_config = { slides: { 1: { transition: 'zoom' }, 3: { transition: 'none' } } };
  const opened = await openDeck({ ...deckOf(1, 2, 3), design_config });
  const { editor, load, sent } = opened;
  await addWithoutAnswer(opened, 1);
  expect(editor.dialog.getSnapshot()).toMatchObject({ isBusy: false, failure: line });

  editor.closeDialog();
  editor.selectSlide(3);
  editor.updateContent(3, { title: 'Typed' });
  load.mockResolvedValueOnce({
    ...deckOf(1, 2, 3, 4),
    slides: [
      slide(1),
      { ...slide(2), title: 'New' },
      { ...slide(2), index: 3 },
      { ...slide(3), index: 4 },
    ],
    design_config: { slides: { 1: { transition: 'zoom' }, 4: { transition: 'none' } } },
  });
  await pass(30);
  const { slides, design } = sent.at(-1)!.what as { slides: Slide[]; design: unknown };
  expect(slides.map(({ index, title }) => [index, title])).toEqual([
    [1, 'Slide 1'],
    [2, 'New'],
    [3, 'Slide 2'],
    [4, 'Typed'],
  ]);
  expect(design).toEqual({ slides: { 1: { transition: 'zoom' }, 4: { transition: 'none' } } });
  expect(editor.selectedSlide.getSnapshot()).toBe(4);
});

it.each([
  ['at once', false],
  ['when it is pressed again', true],
])('deletes one slide alone when the answer is lost, and finds out %s', async (_when, isCut) => {
  const { editor, load, names, held, last, confirm } = await openDeck();
  editor.requestDeleteSlide(slide(2));
  void editor.deletePresentationSlide();
  await pass();
  await confirm();
  load.mockResolvedValue({ ...deckOf(1), slides: [slide(1), { ...slide(3), index: 2 }] });
  if (isCut) load.mockRejectedValueOnce(line);
  last().fail(line);
  await pass();
  if (isCut) await editor.deletePresentationSlide();
  expect(names()).toEqual(['save', 'delete']);
  expect(held().bundle.slides.map(({ title }) => title)).toEqual(['Slide 1', 'Slide 3']);
  expect([editor.dialog.getSnapshot(), editor.selectedSlide.getSnapshot()]).toEqual([null, 2]);
});

it('deletes no slide of which its user has only seen the question', async () => {
  const { editor, load, names, held, confirm } = await openDeck();
  editor.requestDeleteSlide(slide(2));
  // A colleague is quicker.
  load.mockResolvedValue({ ...deckOf(1), slides: [slide(1), { ...slide(3), index: 2 }] });
  void editor.deletePresentationSlide();
  await pass();
  expect(editor.dialog.getSnapshot()).toBeNull();
  editor.requestDeleteSlide(held().bundle.slides[1]!);
  await confirm();
  expect(names()).toEqual(['save']);
});

it('deletes a slide though another was added before without an answer, and given up', async () => {
  const opened = await openDeck();
  const { editor, load, sent, names, held, confirm } = opened;
  await addWithoutAnswer(opened, 1);
  editor.closeDialog();

  editor.requestDeleteSlide(held().bundle.slides[2]!);
  load.mockResolvedValue({
    ...deckOf(1, 2, 3, 4),
    slides: [
      slide(1),
      { ...slide(2), title: 'New' },
      ...[2, 3].map((index) => ({ ...slide(index), index: index + 1 })),
    ],
  });
  void editor.deletePresentationSlide();
  await pass();
  await confirm();
  expect(names()).toEqual(['save', 'add', 'save', 'delete']);
  expect(sent.at(-1)?.what).toBe(4);
});

it.each([
  ['the last one', [1, 2, 3, 4, 5], 5, [1, 2, 3, 4], 4],
  ['one in the middle', [1, 2, 3, 4, 5], 2, [1, 2, 3, 4], 2],
  ['one behind gaps', [2, 5, 9], 5, [1, 2], 2],
])('selects the neighbour after deleting %s', async (_name, before, gone, after, selected) => {
  const { editor, last, confirm } = await openDeck(deckOf(...before));
  expect(editor.selectedSlide.getSnapshot()).toBe(before[0]);
  editor.requestDeleteSlide(slide(gone));
  void editor.deletePresentationSlide();
  await pass();
  await confirm();
  last().answer(deckOf(...after));
  await pass();
  expect(editor.selectedSlide.getSnapshot()).toBe(selected);
});

it('keeps the template on screen while a title is written', async () => {
  const { editor, held } = await openDeck();
  const [first] = held().bundle.slides;
  const shown = () => editor.shownSlides.getSnapshot()[0]!;
  const template = pickSlideVariant(first!, 'Plan');
  let title = '';
  const letters = 'A board for all'.split('').map((letter) => {
    editor.beginWriting(held().bundle.slides[0]!);
    editor.updateContent(1, { title: (title += letter), type: title });
    return [shown().title === title, shown().type === title, pickSlideVariant(shown(), 'Plan')];
  });
  expect(new Set(letters.map(String))).toEqual(new Set([String([true, true, template])]));
  expect(editor.shownSlides.getSnapshot()[1]).toBe(held().bundle.slides[1]);
  editor.endWriting();
  expect(shown()).toBe(held().bundle.slides[0]);
});
