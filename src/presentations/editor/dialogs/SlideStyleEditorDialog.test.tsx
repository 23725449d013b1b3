/*
 * Tests the style dialog through what a user sees: fields are found by their labels, changed, and
 * the saved value is read from a mock. Small helpers open the dialog and fill it in. A table
 * covers the editing of a bare style, one row per rule, and the tests after it cover the scopes of
 * an item, values that are shown without being stored, and the question before changes are lost.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import type { SlideItem, SlideTextStyle } from '../../../foundation/records/presentation';
import { LanguageProvider } from '../../../foundation/ui_language/LanguageProvider';
import { presentationPropertiesCopy } from '../presentationProperties.texts';
import type { ElementDefaults } from './elementStyle';
import type { SlideItemScope } from '../../editing/slideItems';
import { SlideStyleEditorDialog } from './SlideStyleEditorDialog';

const user = userEvent.setup();
/**
 * Throws unless exactly one field has the label, so the two fields named "Color" have to be
 * fetched another way.
 */
const field = (name: string) => screen.getByLabelText(name);
const press = (name: string) => user.click(screen.getByRole('button', { name }));
/**
 * A line break adds no text, so a preview of two lines reads "ContentContent" and is still found.
 */
const sample = () => screen.getByText(/^(Content)+$/);

/**
 * An empty text only clears the field.
 */
async function type(name: string, text: string) {
  await user.clear(field(name));
  if (text) await user.type(field(name), text);
}

/**
 * A colour input has no text to type into, so the value is set by an event. Waiting a frame inside
 * `act` lets work that was put off to the next frame be rendered first.
 */
async function pickColor(name: string, value: string) {
  fireEvent.change(field(name), { target: { value } });
  await act(() => new Promise(requestAnimationFrame));
}

type Opened = ElementDefaults & {
  style?: SlideTextStyle;
  item?: SlideItem;
  scope?: SlideItemScope;
};

/**
 * `scope` is taken out because the dialog calls it `initialScope`; whatever else a test gives is
 * spread last and wins over the props above it.
 */
function open({ scope = 'item', ...opened }: Opened) {
  // One mock stands for both ways of saving. Which one was used shows in the value: a whole item
  // or a bare style.
  const onSave = vi.fn<(saved: SlideItem | SlideTextStyle) => void>();
  const onClose = vi.fn<() => void>();
  render(
    <SlideStyleEditorDialog
      title="Title"
      initialScope={scope}
      previewBackgroundStyle={{}}
      copy={presentationPropertiesCopy('en')}
      disabled={false}
      error={null}
      onClose={onClose}
      onSaveItem={onSave}
      onSaveStyle={onSave}
      onUploadBackground={() => Promise.resolve(undefined)}
      {...opened}
    />,
    { wrapper: LanguageProvider },
  );
  return { onSave, onClose };
}

/**
 * Defaults that are shown but must not slip into the saved style: changing the width to 3 has to
 * save that width alone, without the default's line style and colour.
 */
const pill: ElementDefaults = {
  defaultBackgroundColor: 'rgba(15, 23, 42, 0.58)',
  defaultBorder: { width: 1, style: 'solid', color: 'rgba(148, 163, 184, 0.16)' },
  defaultTextColor: '#fb923c',
};

/**
 * Each row holds a name, what the dialog opens with, the change, and the whole style expected
 * after saving. In the row that gives up the default background, `rgba(15, 23, 42, 0.58)` becomes
 * `#0f172a`: 15, 23 and 42 are 0f, 17 and 2a, and the opacity is dropped.
 */
const changes: [string, Opened, () => Promise<void>, SlideTextStyle][] = [
  ['keeps what is typed beyond the bounds', {}, () => type('Font size', '150'), { font_size: 150 }],
  [
    'takes away what is cleared, and nothing else',
    { style: { font_size: 20, underline: true, font_style: 'italic', text_color: '#ff0000' } },
    async () => {
      await type('Font size', '');
      await user.click(field('Underline'));
      await user.selectOptions(field('Font style'), 'Default');
    },
    { text_color: '#ff0000' },
  ],
  [
    'stores weights as numbers',
    {},
    () => user.selectOptions(field('Font weight'), '800'),
    { font_weight: 800 },
  ],
  [
    'changes one field of a border that is there by default',
    pill,
    () => type('Width', '3'),
    { border: { width: 3 } },
  ],
  [
    'keeps the other fields of a shadow',
    { style: { text_shadow: { offset_x: 2, color: '#000000' } } },
    () => type('Y', '-4'),
    { text_shadow: { offset_x: 2, offset_y: -4, color: '#000000' } },
  ],
  [
    "takes the theme's colour when the default background is given up",
    pill,
    () => user.click(screen.getByRole('checkbox', { name: 'Default' })),
    { background_color: '#0f172a' },
  ],
  [
    'makes a transparent background white, then the colour that is picked',
    {},
    async () => {
      // The colour field is disabled while this box is ticked, so it has to be unticked before a
      // colour can be picked.
      await user.click(field('Transparent'));
      expect(field('Background color')).toHaveProperty('value', '#ffffff');
      await pickColor('Background color', '#00ff00');
    },
    { background_color: '#00ff00' },
  ],
  ['empties the style', { style: { font_size: 20 } }, () => press('Reset style'), {}],
];

it.each(changes)('%s', async (_name, opened, change, expected) => {
  const { onSave, onClose } = open(opened);
  await change();
  expect(onSave).not.toHaveBeenCalled();
  await press('Save');
  // Compares all calls at once, so a second save would fail, too. `toEqual` treats a property that
  // is undefined like one that is missing.
  expect(onSave.mock.calls).toEqual([[expected]]);
  expect(onClose).toHaveBeenCalledOnce();
});

const item: SlideItem = {
  id: 'main_1',
  title: 'Plan',
  content: '',
  style: { text_color: '#ff0000' },
  image: { url: '/uploads/a.png' },
};

it("shows and changes an item's title in the colour of the whole item", async () => {
  // The default is black so that red can only have come from the item's own style.
  const { onSave } = open({ item, scope: 'title', defaultTextColor: '#000000' });
  expect(field('Text color')).toHaveProperty('value', '#ff0000');
  expect(sample().style.color).toBe('#ff0000');
  await type('Line height', '2');
  expect(sample().textContent).toBe('ContentContent');
  await press('Save');
  // The red was merely shown: the title's saved style has the line height and no `text_color`.
  expect(onSave.mock.calls).toEqual([[{ ...item, title_style: { line_height: 2 } }]]);
});

it('shows border and shadow as they are drawn while only their text has a colour', () => {
  open({ style: { text_color: '#ff0000', border: { style: 'dashed' } } });
  // The label has to match in full, so "Text color" is not among these. The order is border width,
  // border colour, shadow colour.
  const drawn = [field('Width'), ...screen.getAllByLabelText('Color')];
  const values = drawn.map((input) => (input as HTMLInputElement).value);
  expect(values).toEqual(['1', '#ff0000', '#ff0000']);
});

it('ticks the background of a picture to have one', async () => {
  const { onSave } = open({ item, scope: 'image' });
  // Here a tick means that there is a colour; in the text fields the box is ticked while there is
  // none.
  const box = screen.getByRole('checkbox', { name: 'Background color' });
  expect(box).toHaveProperty('checked', false);
  await user.click(box);
  await user.selectOptions(field('Image fit'), 'Cover');
  expect(screen.getByRole('img', { name: 'Plan' }).style.objectFit).toBe('cover');
  await press('Save');
  const style = { background_color: '#ffffff', fit: 'cover' };
  expect(onSave.mock.calls).toEqual([[{ ...item, image: { url: '/uploads/a.png', style } }]]);
});

it('asks before a changed style is lost', async () => {
  const { onClose } = open({});
  await type('Font size', '30');
  // Escape must bring up the question instead of closing, since the font size differs from what
  // was opened.
  await user.keyboard('{Escape}');
  expect(onClose).not.toHaveBeenCalled();
  await press('Discard changes');
  expect(onClose).toHaveBeenCalledOnce();
});
