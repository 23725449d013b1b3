/*
 * Edits slides through the dialogs beside a deck and checks what reaches the slide, the service
 * and the focus. editSlide opens the project anew and returns the properties panel, from which a
 * test opens a text, style or picture dialog. A dialog hands its result to the panel; in the first
 * test the page's own Save then stores it, and a second call of editSlide shows what was kept.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

/** Opens a deck of the sample project beside the words of one of its slides. */
async function editSlide(page: Page, deck: string, slide: string) {
  await page.goto('/projects/detail?id=harbour-logistics&tab=presentation');
  const sort = page.getByLabel('Sort presentations');
  await sort.selectOption('Name A-Z');
  await page
    .getByRole('article')
    .filter({ hasText: deck })
    .getByRole('button', { name: 'Velmio presentation' })
    .click();
  await page.getByLabel('Editing slide').selectOption(slide);
  await page.getByRole('tab', { name: 'Content' }).click();
  return page.getByRole('complementary', { name: 'Properties' });
}

test('a formatted text keeps its lines and formats, and nothing behind it changes', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const panel = await editSlide(page, 'One board for two harbours', '2');
  const subtitle = panel.getByLabel('Subtitle', { exact: true });
  await subtitle.fill('Planned');
  // Typed key by key, so that the browser's undo history holds steps that belong to the subtitle.
  await subtitle.pressSequentially(' twice');

  const dialog = page.getByRole('dialog', { name: 'Slide title' });
  const text = dialog.getByRole('textbox', { name: 'Slide title' });
  const open = panel.getByRole('button', { name: 'Edit HTML: Slide title' });
  const save = dialog.getByRole('button', { name: 'Save' });
  const press = (name: string) => dialog.getByRole('button', { name, exact: true }).click();
  await open.click();
  await expect(text).toBeFocused();

  // The browser has one history for the page, and the last step in it lies in the subtitle.
  await page.keyboard.press('ControlOrMeta+z');
  await press('Undo');
  await press('Redo');
  await expect(text).toBeFocused();
  await expect(subtitle).toHaveValue('Planned twice');

  // Typed without a click, the mark lands at the end, so undo and redo have left both the text and
  // a caret behind its last word.
  await page.keyboard.type('!');
  await expect(text).toHaveText('Two desks, two versions of the truth!');
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.press('Delete');
  await save.click();
  await expect(dialog.getByRole('alert')).toHaveText('This content is required.');
  await text.focus();
  // The limit counts UTF-16 units. A flag is two code points of two units each, so 30 flags and
  // the exclamation mark make 30 × 4 + 1 = 121, one more than the 120 allowed, though a reader
  // sees 31 characters.
  await page.keyboard.insertText('🇯🇵'.repeat(30) + '!');
  await save.click();
  await expect(dialog.getByRole('alert')).toHaveText(
    'The content exceeds the allowed character limit. (121/120)',
  );

  await page.keyboard.press('Escape');
  const question = page.getByRole('dialog', { name: 'Discard unsaved changes?' });
  await question.getByRole('button', { name: 'Cancel' }).click();
  await text.press('ControlOrMeta+a');
  await page.keyboard.type('Two desks');
  await expect(dialog.getByRole('alert')).toHaveCount(0);
  await page.keyboard.press('Enter');
  // Both clipboard forms carry the same words, but the HTML brings a list and a heading. What the
  // test expects of them in the end is one and truth on lines of their own.
  await page.evaluate(() =>
    navigator.clipboard.write([
      new ClipboardItem({
        'text/plain': 'one\ntruth',
        'text/html': '<ul><li>one</li><li><h1>truth</h1></li></ul>',
      }),
    ]),
  );
  await page.keyboard.press('ControlOrMeta+v');
  // After the paste the caret stands at the end, so this selects the last line alone, truth.
  // Colour and underline apply to that one word.
  await page.keyboard.press('Shift+Home');
  const color = dialog.getByLabel('Text color');
  await color.click({ delay: 50 });
  await expect(text.locator('span')).toHaveCSS('color', 'rgb(37, 99, 235)');
  // The dialog must outlast this Escape, as its colour field and buttons are used next.
  await page.keyboard.press('Escape');
  await color.fill('#00ff00');
  await press('Underline');
  await expect(dialog.getByRole('button', { name: 'Underline' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
  await save.click();
  await expect(open).toBeFocused();
  await expect(panel.getByLabel('Slide title', { exact: true })).toHaveValue('Two desks one truth');
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByText('Saved', { exact: true })).toBeVisible();

  await editSlide(page, 'One board for two harbours', '2');
  const title = page.getByRole('heading', { name: /^Two desks/ });
  await expect(title.locator('u')).toHaveText('truth');
  await expect(title.locator('u')).toHaveCSS('color', 'rgb(0, 255, 0)');
  // innerText keeps rendered line breaks, which toHaveText would fold into spaces.
  expect(await title.innerText()).toBe('Two desks\none\ntruth');
});

test('pictures come from the device and the web, and markup that came with a deck never runs', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const panel = await editSlide(page, 'Sampler', '7');
  // Dialogs can lie on top of each other, and the last in the document is taken for the topmost.
  // The locator is resolved at each use, so the same name later means the picture chooser.
  const dialog = page.getByRole('dialog').last();
  await panel.getByRole('button', { name: 'Edit HTML: Slide title' }).click();
  await expect(dialog.getByRole('textbox', { name: 'Slide title' })).toHaveText(
    'Bold, coloured and harmless',
  );
  await page.keyboard.press('Escape');
  expect(await page.evaluate(() => 'wasHarmed' in window)).toBe(false);

  const group = panel.getByRole('region', { name: 'Visual content' });
  await group.getByRole('button', { name: 'Add item' }).click();
  const item = group.getByRole('article').last();
  await item.getByLabel('Title', { exact: true }).fill('The yard');
  await item.getByRole('button', { name: 'Upload item image' }).click();
  const use = dialog.getByRole('button', { name: 'Use image' });
  // The wait for the chooser starts before the click that opens it. The file is nothing but zero
  // bytes under a PNG name and type, so size is what sets the two picks apart: 10,485,761 bytes
  // are one too many, 100 are fine.
  const pick = async (size: number) => {
    const chooser = page.waitForEvent('filechooser');
    await dialog.getByRole('button', { name: 'Choose image file' }).click();
    const file = { name: 'yard.png', mimeType: 'image/png', buffer: Buffer.alloc(size) };
    await (await chooser).setFiles(file);
  };
  await pick(10 * 1024 * 1024 + 1);
  await expect(dialog.getByRole('alert')).toHaveText(
    'Choose a PNG, JPEG, WebP, or GIF up to 10 MB.',
  );
  await expect(use).toBeDisabled();
  await pick(100);

  // Nothing closes it while the picture is on its way; a refusal keeps the choice.
  const uploads = '/api/v1/presentations/';
  const detail = 'The storage is full.';
  // The refusal is spent on one upload, so the second click on Use image goes through with the
  // same file. The delay of 1.5 seconds leaves time to try Escape and a click outside the dialog.
  await service.answer({
    method: 'POST',
    path: uploads,
    status: 507,
    detail,
    delayMs: 1500,
    times: 1,
  });
  await use.click();
  await page.keyboard.press('Escape');
  await page.mouse.click(5, 5);
  await expect(dialog.getByRole('alert')).toHaveText(detail);
  await use.click();
  await expect(item.getByRole('img', { name: 'The yard' })).toBeVisible();
  await expect(page.getByRole('dialog', { name: 'Choose an image' })).toHaveCount(0);

  await item.getByRole('button', { name: 'Edit style: Whole item' }).click();
  const looks = page.getByRole('dialog', { name: 'Visual content' });
  const upload = looks.getByRole('button', { name: 'Upload background' });
  await upload.click();
  await page.keyboard.press('Escape');
  // Escape closes the chooser and leaves the dialog under it open, with the focus back on the
  // button, so Enter can open the chooser again.
  await expect(upload).toBeFocused();
  await page.keyboard.press('Enter');
  await dialog.getByRole('button', { name: 'Image URL' }).click();
  await page.keyboard.type('ftp://example.com/a.png');
  await page.keyboard.press('Enter');
  await expect(dialog.getByRole('alert')).toBeVisible();
  await dialog.getByLabel('Public image URL').fill(' https://example.com/a.png ');
  await page.keyboard.press('Enter');
  await expect(dialog.getByRole('img', { name: 'Preview' })).toBeVisible();
  await use.click();
  await expect(looks.getByRole('button', { name: 'Remove image' })).toBeVisible();
  // The server had stored the one from the web for its preview.
  const sent = (await service.journal()).filter(({ path }) => path.includes('/images/'));
  // The journal lists the refused upload, its repetition and the background. Using the previewed
  // picture therefore causes no second upload of it.
  expect(sent.map(({ path }) => path.split('/').at(-1))).toEqual([
    'content',
    'content',
    'item_background',
  ]);
  await looks.getByRole('button', { name: 'Save' }).click();
  await expect(
    item.getByRole('button', { name: 'Edit style: Whole item', pressed: true }),
  ).toBeFocused();
});
