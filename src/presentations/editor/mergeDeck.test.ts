/*
 * Checks that decks changed by several people come together without loss, first on the merging
 * functions and then through whole editors. Short texts such as "Berths: cranes, ships" are turned
 * into slides, merged, and turned back for comparing. The later tests open editors on a small
 * server in memory, whose one deck they all load, save and change. As an editor hears of others'
 * work from that server alone, the order of saves is what these tests are about.
 */
import { expect, it, vi } from 'vitest';
import { ApiFailure } from '../../foundation/api/failures';
import type {
  DesignConfig,
  PresentationBundle,
  Slide,
} from '../../foundation/records/presentation';
import { slideItemLabel } from '../slides/slideItemText';
import { DeckEditor } from './DeckEditor';
import type { DeckRequests } from './deckEditorRequests';
import { matchSlides, mergeDeck } from './mergeDeck';
import type { OpenDeck } from './OpenDeck';
import { groupItems, moveItem, patchItem } from './slideGroups';

/** Slides by their titles, with an item or two: "Berths: cranes, ships". */
const slidesOf = (...texts: string[]): Slide[] =>
  texts.map((text, place) => {
    const [title = '', items = ''] = text.split(': ');
    const bullets = items.split(', ').filter(Boolean);
    // With the same layout and type everywhere, "Idea" is a text that slides share and weighs 1 in
    // matchSlides, while a title that no other slide has weighs a million.
    return { index: place + 1, layout: 'idea_cards', type: 'Idea', title, bullets };
  });

const deckOf = (slides: Slide[], designs: DesignConfig['slides'] = {}): OpenDeck => ({
  status: 'open',
  bundle: { id: 'd1', title: 'Deck', slides },
  design: { slides: designs },
});

const shown = (slides: readonly Slide[]) =>
  slides.map(({ title, bullets }) =>
    [title, bullets?.map(slideItemLabel).join(', ')].filter(Boolean).join(': '),
  );

const base = ['Cover', 'Berths: cranes, ships', 'Night: lamps, radio', 'End: thanks'];

// Each row gives the deck as written here, as others left it, and the outcome. In the last row
// both have four slides, though the first went and one came at the end, so "Berths" at place 1
// must be found at place 0 without help from the count.
it.each<[string, string[], string[], string[]]>([
  ['nothing', base, base, base],
  [
    'another slide',
    base.with(2, 'Night shift'),
    base.with(1, 'Quay: cranes'),
    ['Cover', 'Quay: cranes', 'Night shift', 'End: thanks'],
  ],
  [
    'the same slide',
    base.with(1, 'Mine: ships'),
    base.with(1, 'Theirs: ships'),
    base.with(1, 'Mine: ships'),
  ],
  [
    'every word of the same slide',
    base.with(1, 'Mine'),
    base.with(1, 'Theirs'),
    base.with(1, 'Mine'),
  ],
  [
    'a new slide before it',
    base.with(2, 'Mine: radio'),
    base.toSpliced(1, 0, 'New'),
    ['Cover', 'New', 'Berths: cranes, ships', 'Mine: radio', 'End: thanks'],
  ],
  [
    'a slide before it, which went',
    base.with(2, 'Mine: radio'),
    base.toSpliced(1, 1),
    ['Cover', 'Mine: radio', 'End: thanks'],
  ],
  ['the slide, which went', base.with(1, 'Mine'), base.toSpliced(1, 1), base.toSpliced(1, 1)],
  [
    'one slide for another',
    base.with(2, 'Mine: radio'),
    [...base.toSpliced(0, 1), 'New'],
    ['Berths: cranes, ships', 'Mine: radio', 'End: thanks', 'New'],
  ],
])('lays changes over a deck in which others have changed %s', (_what, mine, theirs, expected) => {
  const before = deckOf(slidesOf(...base));
  const { bundle: stored } = deckOf(slidesOf(...theirs));
  // Matched from the deck before the changes: a slide rewritten here in every word would have only
  // its type left to be known by.
  const places = matchSlides(before.bundle.slides, stored.slides);
  const { slides } = mergeDeck([before], deckOf(slidesOf(...mine)), stored, places).bundle;
  expect(shown(slides)).toEqual(expected);
  // Numbers come from the stored deck: behind a new slide, "Mine" goes from 3 to 4.
  expect(slides.map(({ index }) => index)).toEqual(expected.map((_, place) => place + 1));
});

// Looks are kept under slide numbers, so 1 and 2 here are compared with 2 and 3 there. Slide One
// was left alone here, so all that others did to it stands. On slide Two the text colour goes and
// the icon colour comes, as done here, but "slide" stays, since "fade" was no change.
it('lays only those looks over the others’ that were changed, where their slide stands by now', () => {
  const before = deckOf(slidesOf('One', 'Two'), {
    1: { transition: 'zoom', itemOrder: [0] },
    2: { textColor: '#111111', transition: 'fade' },
  });
  const here = deckOf(before.bundle.slides, {
    1: { transition: 'zoom', itemOrder: [0] },
    2: { transition: 'fade', iconColor: '#222222' },
  });
  const stored: PresentationBundle = {
    ...deckOf(slidesOf('New', 'One', 'Two')).bundle,
    design_config: {
      version: 2,
      slides: { 2: { transition: 'none' }, 3: { textColor: '#111111', transition: 'slide' } },
    },
  };
  const places = matchSlides(before.bundle.slides, stored.slides);
  expect(mergeDeck([before], here, stored, places).design).toEqual({
    version: 2,
    slides: { 2: { transition: 'none' }, 3: { transition: 'slide', iconColor: '#222222' } },
  });
});

/** Keeps one deck as the server does, which refuses slides with other numbers than its own. */
function deckServer(...titles: string[]) {
  // Cloned whenever it is handed out, so that no editor can change it by writing to its own copy.
  let stored = deckOf(slidesOf(...titles)).bundle;
  let lost: 'request' | 'answer' | null = null;
  const replace = (slides: Slide[]) => {
    // Counts anew from 1, so slides behind the change get other numbers without any other editor
    // being told.
    stored = { ...stored, slides: slides.map((slide, place) => ({ ...slide, index: place + 1 })) };
    return structuredClone(stored);
  };
  const read = async () => structuredClone(stored);
  const open = async () => {
    const onClose = vi.fn<() => void>();
    const requests: DeckRequests = {
      load: read,
      loadAnew: read,
      save: async (slides, design_config) => {
        // An editor that has missed a slide coming or going is refused here. A loss that was set
        // is not used up by that and waits for the next save.
        if (slides?.length !== stored.slides.length)
          throw new ApiFailure('Other slides', { status: 422, data: null });
        // Cleared before anything is thrown, so that one loss hits one save and a retry gets
        // through.
        const isLost = lost;
        lost = null;
        // A lost request leaves the stored deck as it was, a lost answer has already changed it.
        // The editor gets the same failure for both.
        if (isLost !== 'request')
          stored = structuredClone({ ...stored, slides: [...slides], design_config });
        if (isLost) throw new ApiFailure('No line');
        return read();
      },
      addSlide: async ({ after_index: place }) =>
        replace(stored.slides.toSpliced(place, 0, ...slidesOf('New: point, detail'))),
      deleteSlide: async (index) => replace(stored.slides.toSpliced(index - 1, 1)),
    };
    const editor = new DeckEditor(requests, {}, onClose);
    await editor.load();
    const slides = () => {
      const deck = editor.deck.getSnapshot();
      return deck.status === 'open' ? deck.bundle.slides : [];
    };
    return { editor, onClose, slides, save: editor.savePresentationEdits };
  };
  return {
    open,
    deck: () => stored,
    titles: () => stored.slides.map(({ title }) => title),
    /** The next save fails, and has arrived only if its answer alone is lost. */
    lose: (what: 'request' | 'answer') => (lost = what),
  };
}

// Both load before either saves, so Tom's save must not put "Two" back over Minh's title.
it('lets two people work in one deck, and undoes nothing of either', async () => {
  const server = deckServer('One', 'Two', 'Three');
  const [tom, minh] = [await server.open(), await server.open()];
  minh.editor.updateContent(2, { title: 'Minh’s' });
  expect(await minh.save()).toBe(true);
  tom.editor.updateContent(3, { title: 'Tom’s' });
  expect(await tom.save()).toBe(true);
  expect(server.titles()).toEqual(['One', 'Minh’s', 'Tom’s']);
  expect(tom.slides()[1]!.title).toBe('Minh’s');

  // Tom is about to delete his slide, which gets another number meanwhile.
  tom.editor.selectSlide(3);
  tom.editor.requestDeleteSlide(tom.slides()[2]!);
  minh.editor.requestAddSlide(minh.slides()[0]!);
  await minh.editor.addPresentationSlide('idea_cards', null);
  expect(server.titles()).toEqual(['One', 'New', 'Minh’s', 'Tom’s']);
  // Saving this tells Tom's editor of the new slide. His selection and his open question must both
  // move from 3 to 4, as deleting by the old number would hit Minh's slide.
  tom.editor.updateContent(1, { title: 'First' });
  expect(await tom.save()).toBe(true);
  expect(tom.editor.selectedSlide.getSnapshot()).toBe(4);
  await tom.editor.deletePresentationSlide();
  expect(server.titles()).toEqual(['First', 'New', 'Minh’s']);
});

it.each([
  ['plain text', false],
  ['item', true],
])('changes the %s that was meant, though others have moved it', async (_what, isEdited) => {
  const server = deckServer('Berths: cranes, ships');
  const minh = await server.open();
  const itemsOf = ({ slides }: typeof minh) =>
    groupItems(slides()[0]!, 'bullets').map(({ item }) => item);
  for (const { id } of isEdited ? itemsOf(minh) : [])
    minh.editor.updateContent(1, patchItem('bullets', id, { content: 'At night' }));
  await minh.save();
  const tom = await server.open();
  // Taken before the move and used after it: "ships" goes from second to first, where its former
  // place would lead to "cranes".
  const { id } = itemsOf(tom)[1]!;
  minh.editor.updateContent(1, moveItem('bullets', id, -1));
  await minh.save();
  await tom.save();
  tom.editor.updateContent(1, patchItem('bullets', id, { title: 'boats' }));
  expect(itemsOf(tom).map(({ title }) => title)).toEqual(['boats', 'cranes']);
});

it('asks nobody to delete a slide that has gone, and takes no other in its place', async () => {
  const server = deckServer('One', 'Two', 'Three');
  const [tom, minh] = [await server.open(), await server.open()];
  for (const { editor, slides } of [tom, minh]) {
    // When Minh's turn comes, "Two" is still number 2 in that editor, but on the server this
    // number belongs to "Three" by then.
    editor.requestDeleteSlide(slides()[1]!);
    await editor.deletePresentationSlide();
    expect(editor.dialog.getSnapshot()).toBeNull();
  }
  expect(server.titles()).toEqual(['One', 'Three']);
});

// All slides have the same bullets, so only titles tell them apart. Tom loaded his second slide as
// "New" and made it "Cranes"; then Minh adds a fresh "New".
it.each([false, true])('tells slides apart that began alike (lost answer: %s)', async (isLost) => {
  const server = deckServer(...['Ships', 'New', 'Gates'].map((title) => `${title}: point, detail`));
  const [tom, minh] = [await server.open(), await server.open()];
  tom.editor.updateContent(2, { title: 'Cranes' });
  if (isLost) server.lose('answer');
  await tom.save();

  minh.editor.requestDeleteSlide(minh.slides()[0]!);
  await minh.editor.deletePresentationSlide();
  minh.editor.requestAddSlide(minh.slides()[0]!);
  await minh.editor.addPresentationSlide('idea_cards', null);
  expect(server.titles()).toEqual(['Cranes', 'New', 'Gates']);

  tom.editor.updateContent(3, { title: 'Gates at night' });
  // This is "Cranes". Were the fresh "New" taken for it because Tom had once loaded that title,
  // the wrong slide would go. Both decks have three slides, so the count gives no hint.
  tom.editor.requestDeleteSlide(tom.slides()[1]!);
  await tom.editor.deletePresentationSlide();
  expect(server.titles()).toEqual(['New', 'Gates at night']);
});

it.each([false, true])(
  'closes no deck before a text was seen whose slide has gone (failed save: %s)',
  async (hasFailed) => {
    const server = deckServer('One', 'Two', 'Three');
    const [tom, minh] = [await server.open(), await server.open()];
    tom.editor.updateContent(2, { title: 'Mine', notes: 'Mine, too' });
    // With the request lost, these words exist in Tom's editor alone when the slide goes.
    if (hasFailed) server.lose('request');
    if (hasFailed) await tom.save();
    minh.editor.requestDeleteSlide(minh.slides()[1]!);
    await minh.editor.deletePresentationSlide();

    tom.editor.requestClosePreview();
    await tom.editor.saveAndClosePreview();
    expect(tom.editor.lostText.getSnapshot()).toBe('Mine\nMine, too');
    expect(tom.onClose).not.toHaveBeenCalled();
    tom.editor.forgetLostText();
    await tom.editor.saveAndClosePreview();
    expect(tom.onClose).toHaveBeenCalledOnce();
  },
);

// After the lost answer the server may hold "One" or "Wrong". Measured against "One" alone, the
// title would seem unchanged and the stored "Wrong" would win, so both decks have to count as
// bases.
it('keeps a word that was taken back after its save had lost the answer', async () => {
  const server = deckServer('One', 'Two');
  const { editor, save } = await server.open();
  editor.updateContent(1, { title: 'Wrong' });
  server.lose('answer');
  expect(await save()).toBe(false);
  editor.updateContent(1, { title: 'One' });
  expect(await save()).toBe(true);
  expect(server.titles()).toEqual(['One', 'Two']);
});

/** Fields that both write in at once, each in their own. */
const fieldsOf = {
  tom: ['title', 'visual_title', 'item title'],
  minh: ['notes', 'subtitle', 'item content'],
};

// The two never write in the same field and only Tom moves items, so there is one right answer for
// each field and for the order.
it('loses no word of two people on the same slides, nor an order, whoever saves when', async () => {
  for (let seed = 1; seed <= 80; seed++) {
    let state = seed;
    // The same seed gives the same run, and the product stays below 2 to the 53rd, so it is exact.
    // Seed 1 becomes 48271, which is odd, so its first step is Tom's.
    const roll = (count: number) => (state = (state * 48_271) % 2_147_483_647) % count;
    const server = deckServer('One: cranes, ships, lamps', 'Two: radio, gates');
    const people = { tom: await server.open(), minh: await server.open() };
    const words = new Map<string, string>();
    const orderOf = ([slide]: readonly Slide[]) =>
      groupItems(slide!, 'bullets').map(({ item }) => item.id);
    let order = orderOf(people.tom.slides());
    for (let step = 1; step <= 30; step++) {
      const name = roll(2) ? 'tom' : 'minh';
      const { editor, slides, save } = people[name];
      const slide = slides()[roll(2)]!;
      const items = groupItems(slide, 'bullets');
      const { id } = items[roll(items.length)]!.item;
      const field = fieldsOf[name][roll(3)]!;
      const word = `${name}’s word ${step}`;
      const [, itemField] = field.split(' ');
      // A later word in the same field of the same slide or item replaces the earlier one, which
      // need not be found any more. Slide numbers can serve as keys, since no slide comes or goes
      // here.
      words.set(`${slide.index} ${field} ${itemField ? id : ''}`, word);
      editor.updateContent(
        slide.index,
        itemField ? patchItem('bullets', id, { [itemField]: word }) : { [field]: word },
      );
      if (name === 'tom') {
        editor.updateContent(slide.index, moveItem('bullets', id, 1));
        // The order on the first slide, whichever slide the move was on.
        order = orderOf(slides());
      }
      // Waits at the server for the next save, whoever makes it.
      if (roll(8) === 0) server.lose(roll(2) ? 'answer' : 'request');
      if (roll(3) === 0) await save();
    }
    // Tom saves again at the end to fetch what Minh stored after him. Each save is repeated until
    // it succeeds, as a loss may still be waiting.
    for (const { save } of [people.tom, people.minh, people.tom]) while (!(await save()));
    const stored = JSON.stringify(server.deck());
    // The quotation marks matter: without them "word 1" would be found within "word 12".
    const lost = [...words.values()].filter((word) => !stored.includes(`"${word}"`));
    const stands = orderOf(server.deck().slides);
    expect({ seed, lost, order: stands }).toEqual({ seed, lost: [], order });
    expect(people.tom.slides()).toEqual(people.minh.slides());
  }
});
