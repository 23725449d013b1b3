import { act, fireEvent, render, screen, within } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { LanguageProvider } from '../../../foundation/ui_language/LanguageProvider';
import { consumeBackPress, registerBackAction } from '../../../foundation/navigation/backActions';
import type { PresentationBundle, Slide } from '../../../foundation/records/presentation';
import { useStore } from '../../../foundation/stores/Store';
import { DeckEditor } from '../DeckEditor';
import type { DeckRequests } from '../deckEditorRequests';
import { PresentationPropertiesPanel } from './PresentationPropertiesPanel';

const slide: Slide = {
  index: 5,
  layout: 'timeline',
  type: 'Plan',
  title: 'Road',
  title_html: '<b>Road</b>',
  visual_items: ['One', 'Two: and more', 'Three', null, 'Four', 'Five'],
};

type Shown = {
  slides?: Slide[];
  canManage?: boolean;
  design?: PresentationBundle['design_config'];
};

function Panel({ editor, canManage = true }: { editor: DeckEditor; canManage?: boolean }) {
  const deck = useStore(editor.deck);
  const props = { editor, canManage, language: 'en' } as const;
  return deck.status === 'open' && <PresentationPropertiesPanel {...props} deck={deck} />;
}

/** The panel beside a deck, on the tab of that name. */
async function open(tab: string, { slides = [slide], canManage = true, design }: Shown = {}) {
  const bundle = { id: 'd1', title: 'Deck', slides, design_config: design ?? null };
  const loadAnew = vi.fn<() => Promise<PresentationBundle>>();
  const save = async () => loadAnew();
  const requests = { load: async () => bundle, loadAnew, save } as Partial<DeckRequests>;
  const editor = new DeckEditor(requests as DeckRequests);
  await editor.load();
  const held = () => {
    const deck = editor.deck.getSnapshot();
    if (deck.status !== 'open') throw new Error(deck.status);
    return { slide: deck.bundle.slides[0]!, design: deck.design.slides?.[slides[0]!.index] };
  };

  render(<Panel editor={editor} canManage={canManage} />, {
    wrapper: LanguageProvider,
  });
  fireEvent.click(screen.getByRole('tab', { name: tab }));
  return { editor, held, loadAnew };
}

const type = (name: string, value: string) =>
  fireEvent.change(screen.getByLabelText(name), { target: { value } });

it('gives up the formatting of a text with the first letter typed', async () => {
  const { editor, held } = await open('Content');
  const patches = vi.fn<() => void>();
  editor.deck.subscribe(patches);
  type('Slide title', ' ');
  expect(patches).toHaveBeenCalledOnce();
  expect(held().slide).toMatchObject({ title: ' ', title_html: null });
  expect(screen.getByText('A slide title is required.')).toBeDefined();
  // The browser counts as the server does: an emoji flag takes four.
  expect(screen.getByLabelText('Slide title').getAttribute('maxlength')).toBe('120');
});

it('stays one panel beside a deck without slides', async () => {
  const requests = { load: async () => ({ id: 'd1', title: 'Deck', slides: [] }) };
  const editor = new DeckEditor(requests as unknown as DeckRequests);
  await editor.load();
  const { container } = render(<Panel editor={editor} />, {
    wrapper: LanguageProvider,
  });
  expect(container.children).toHaveLength(1);
  expect(screen.getByRole('button', { name: 'Add slide' })).toHaveProperty('disabled', true);
});

it('offers the templates that suit the number of items', async () => {
  const { held } = await open('Content');
  const tiles = screen.getAllByRole('button', { name: /^(Template|Automatic)/ });
  const unsuited = tiles.filter((tile) => (tile as HTMLButtonElement).disabled);
  expect(unsuited.map((tile) => tile.getAttribute('aria-label'))).toEqual([
    'Template 1: not compatible with the current item count',
  ]);
  fireEvent.click(tiles[3]!);
  expect(held().slide.variant).toBe('alternating_timeline');
  fireEvent.click(tiles[0]!);
  expect(held().slide.variant).toBeNull();
});

it('makes a record of a plain text when it is edited, and leaves the others as they are', async () => {
  const { held } = await open('Content');
  const cards = within(screen.getAllByRole('article')[1]!);
  const field = cards.getByLabelText('Title');
  expect(field).toHaveProperty('value', 'Two');
  field.focus();
  fireEvent.change(field, { target: { value: 'Twice' } });
  expect(document.activeElement).toBe(field);
  const edited = { title: 'Twice', content: 'and more', title_html: null };
  const entries = () => held().slide.visual_items;
  expect(entries()).toEqual([
    'One',
    expect.objectContaining(edited),
    'Three',
    null,
    'Four',
    'Five',
  ]);

  fireEvent.click(cards.getByRole('button', { name: 'Move down' }));
  fireEvent.click(cards.getByRole('button', { name: 'Move down' }));
  expect(entries()).toEqual([
    'One',
    'Three',
    'Four',
    null,
    expect.objectContaining(edited),
    'Five',
  ]);
  fireEvent.click(cards.getByRole('button', { name: 'Remove item' }));
  expect(entries()).toEqual(['One', 'Three', 'Four', null, 'Five']);
});

it('lets a group that came with too many items keep them', async () => {
  const bullets = Array.from({ length: 7 }, (_, place) => `Point ${place}`);
  await open('Content', { slides: [{ ...slide, layout: 'closing', bullets }] });
  expect(screen.getByText('7/6')).toBeDefined();
  const [main, visual] = screen.getAllByRole('button', { name: 'Add item' });
  expect([main, visual].map((button) => (button as HTMLButtonElement).disabled)).toEqual([
    true,
    false,
  ]);
});

it('orders the steps of a slide, and forgets the order with the breakpoint', async () => {
  const { held } = await open('Breakpoint', {
    // What other hands may have stored.
    design: {
      slides: { 5: { revealMode: 'manual', itemOrder: [0, 'x', -3, 2.7, 9] as number[] } },
    },
  });
  const order = () =>
    screen
      .getAllByRole('combobox')
      .slice(1)
      .map((choice) => (choice as HTMLSelectElement).value);
  expect(order().slice(0, 5)).toEqual(['0', '2', '0', '2', '9']);
  fireEvent.change(screen.getByLabelText('Road'), { target: { value: '0' } });
  expect(held().design?.itemOrder?.slice(0, 5)).toEqual([0, 0, 0, 2, 9]);
  const box = screen.getByRole('checkbox');
  fireEvent.click(box);
  expect(held().design).toEqual({ revealMode: 'auto' });
  fireEvent.click(box);
  expect(held().design).toEqual({ revealMode: 'manual', itemOrder: [1, 2, 3, 4, 5, 6, 7] });
});

it('names the transition that a slide has without a choice', async () => {
  const { held } = await open('Animation', { slides: [{ ...slide, layout: 'cover' }] });
  const choice = screen.getByLabelText('Slide transition');
  expect(choice).toHaveProperty('value', 'zoom');
  fireEvent.change(choice, { target: { value: 'fade' } });
  expect(held().design).toEqual({ transition: 'fade' });
});

it('takes the pictures of all slides away where this one has none', async () => {
  const { editor } = await open('Style', {
    slides: [slide, { ...slide, index: 9 }],
    design: { slides: { 9: { backgroundImage: '/yard.png', textColor: '#ffffff' } } },
  });
  fireEvent.click(screen.getAllByRole('button', { name: 'Apply all' })[0]!);
  const deck = editor.deck.getSnapshot();
  expect(deck).toHaveProperty('design.slides', {
    5: { backgroundPreset: 'executive_navy' },
    9: { backgroundPreset: 'executive_navy', textColor: '#ffffff' },
  });
});

it.each(['Edit HTML: Slide title', 'Edit style: Slide title', 'Upload item image'])(
  'closes the dialog of "%s" by a back press, not the editor behind it',
  async (button) => {
    const closeEditor = vi.fn<() => void>();
    const forget = registerBackAction(closeEditor);
    await open('Content');
    fireEvent.click(screen.getAllByRole('button', { name: button })[0]!);
    expect(screen.getByRole('dialog')).toBeDefined();
    act(() => void consumeBackPress());
    expect(screen.queryByRole('dialog')).toBeNull();
    expect(closeEditor).not.toHaveBeenCalled();
    forget();
  },
);

it('keeps a dialog open while its slide gets another number, and closes it with the slide', async () => {
  const { editor, loadAnew } = await open('Content');
  const openDialog = () =>
    fireEvent.click(screen.getByRole('button', { name: 'Edit style: Slide title' }));
  openDialog();
  type('Font size', '31');
  const other: Slide = { index: 1, layout: 'cover', type: 'Start', title: 'Other' };
  /** Somebody else has made this of the deck. */
  const follow = (slides: Slide[]) => {
    loadAnew.mockResolvedValue({ id: 'd1', title: 'Deck', slides });
    return act(editor.savePresentationEdits);
  };
  await follow([other, { ...slide, index: 2, title_style: { text_color: '#ff0000' } }]);
  expect(screen.getByLabelText('Font size')).toHaveProperty('value', '31');
  fireEvent.click(screen.getByRole('button', { name: 'Save' }));
  expect(editor.deck.getSnapshot()).toMatchObject({
    bundle: { slides: [{}, { title_style: { font_size: 31, text_color: '#ff0000' } }] },
  });
  openDialog();
  act(() => editor.selectSlide(1));
  expect(screen.queryByRole('dialog')).toBeNull();

  act(() => editor.selectSlide(2));
  openDialog();
  await follow([other]);
  expect(screen.queryByRole('dialog')).toBeNull();
});

it('leaves the words of a deck to those who manage it', async () => {
  await open('Style', { canManage: false });
  expect(screen.getAllByRole('tab').map((tab) => tab.textContent)).toEqual([
    'Style',
    'Breakpoint',
    'Animation',
  ]);
  expect(screen.queryByRole('button', { name: /slide$/ })).toBeNull();
});
