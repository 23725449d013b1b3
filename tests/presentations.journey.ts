import { expect, test } from './journey.ts';

const address = '/projects/detail?id=harbour-logistics&tab=presentation';
const decks = '/api/v1/projects/harbour-logistics/presentations';

test('a deck is made, played and shared, and a visitor needs its password', async ({
  page,
  context,
  browser,
  service,
}) => {
  await service.setWorkPace('held');
  await service.signIn(context);
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto(address);
  const cards = page.getByRole('article');
  const card = cards.filter({ hasText: '夜勤の引き継ぎ' });
  await cards.first().waitFor();
  await expect(card.getByText('Generating')).toBeVisible();
  await expect(card.getByRole('button', { name: 'Velmio presentation' })).toBeDisabled();
  await expect(cards).toHaveCount(9);
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('10-11 / 11')).toBeVisible();
  const sort = page.getByLabel('Sort presentations');
  await sort.selectOption('Name A-Z');
  await expect(page.getByText('1-9 / 11')).toBeVisible();
  await sort.selectOption('Latest');

  await service.endGeneration('夜勤の引き継ぎ', 'done');
  await expect(card.getByText('Done')).toBeVisible();
  const more = card.getByRole('button', { name: 'More actions' });
  await more.click();
  await page.getByRole('menuitem', { name: 'Slide Show' }).click();
  const show = page.getByRole('dialog');
  // Present is a slide only once the deck hears keys.
  const first = show.locator('section.present').getByRole('heading', { level: 1 });
  await expect(first).toContainText('夜勤の引き継ぎ');
  expect(await page.evaluate(() => document.fullscreenElement !== null)).toBe(true);
  await page.keyboard.press('ArrowRight');
  await expect(show.getByRole('heading', { name: '引き継ぎに四十分かかっています' })).toBeVisible();
  await show.getByRole('button', { name: 'Close' }).click();
  await expect(show).toHaveCount(0);
  await expect.poll(() => page.evaluate(() => document.fullscreenElement === null)).toBe(true);

  await more.click();
  await expect(page.getByRole('menuitem', { name: 'Copy link' })).toBeDisabled();
  await page.getByRole('menuitem', { name: 'Share' }).click();
  await service.answer({ method: 'POST', path: '/api/v1/presentations/', status: 500, times: 1 });
  const enable = show.getByRole('button', { name: 'Enable share link' });
  await show.getByLabel('Password (optional)').fill(' quay 4 ');
  await enable.click();
  await expect(show.getByRole('alert')).toHaveText(/Could not change sharing/);
  await enable.click();
  await expect(show.getByRole('img', { name: 'Share QR' })).toBeVisible();
  await expect(show.getByLabel('Password (optional)')).toHaveValue('');
  await show.getByRole('button', { name: 'Close' }).click();
  await more.click();
  await page.getByRole('menuitem', { name: 'Copy link' }).click();
  await expect(page.getByRole('menuitem', { name: 'Copied' })).toBeVisible();
  const link = await page.evaluate(() => navigator.clipboard.readText());

  const visitorContext = await browser.newContext({ viewport: { width: 390, height: 844 } });
  await service.admit(visitorContext);
  const visitor = await visitorContext.newPage();
  for (const someone of [visitor, page]) {
    await someone.goto(link);
    await expect(someone.getByText('4 slides')).toBeVisible();
    await someone.keyboard.type('quay 5');
    await someone.keyboard.press('Enter');
    await expect(someone.getByRole('alert')).toHaveText('Incorrect password.');
    await someone.getByLabel('Password').fill(' quay 4 ');
    await someone.keyboard.press('Enter');
    await expect(someone.getByRole('heading', { name: '夜勤の引き継ぎ' })).toBeVisible();
  }
  await visitorContext.close();

  // The member who mistyped is still signed in.
  await page.goto(address);
  await more.click();
  await page.getByRole('menuitem', { name: 'Share' }).click();
  await show.getByRole('button', { name: 'Disable sharing' }).click();
  await expect(show.getByText('Share link is not available yet.')).toBeVisible();
  await page.goto(link);
  await expect(page.getByRole('alert')).toHaveText('This presentation is not shared any more.');
});

test('decks that do not load say so, and a plain member shares none', async ({
  page,
  context,
  service,
}) => {
  await service.setWorkPace('held');
  await service.signIn(context, 'yuki@velmio.example');
  await service.answer({ method: 'GET', path: decks, status: 500, times: 1 });
  await page.goto(address);
  await page.getByRole('alert').waitFor();
  await expect(page.getByRole('alert')).toContainText('Could not load presentation.');
  await page.getByRole('button', { name: 'Try again' }).click();
  const card = page.getByRole('article').filter({ hasText: 'Kick-off' });
  await card.getByRole('button', { name: 'More actions' }).click();
  // A plain member plays decks, and shares none.
  await expect(page.getByRole('menuitem', { name: 'Share' })).toBeDisabled();
  await expect(page.getByRole('menuitem', { name: 'Slide Show' })).toBeEnabled();
  await service.answer({ method: 'GET', path: '/api/v1/presentations/', status: 500, times: 1 });
  await page.getByRole('menuitem', { name: 'Slide Show' }).click();
  const failure = page.getByRole('dialog').getByRole('alert');
  // The slides' own code comes at the same time, which keeps a busy machine for a while.
  await failure.waitFor();
  await expect(failure).toHaveText('Could not load presentation.');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // A network's own answer in place of the deck.
  await page.route('**/bundle', (route) =>
    route.fulfill({ json: { login: 'https://hotel.example' } }),
  );
  await card.getByRole('button', { name: 'More actions' }).click();
  await page.getByRole('menuitem', { name: 'Slide Show' }).click();
  await expect(failure).toHaveText('Could not load presentation.');
});

test('whoever leaves by the browser’s way back finds all as it was', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(address.replace('presentation', 'members'));
  await page.getByRole('link', { name: 'Presentation' }).click();
  const members = page.getByRole('heading', { name: 'Member list' });
  const leave = async () => {
    await page.goBack();
    await members.waitFor();
  };
  const card = page.getByRole('article').filter({ hasText: 'One board for two harbours' });
  await card.getByRole('button', { name: 'Velmio presentation' }).click();
  await page.getByRole('tab', { name: 'Content' }).click();
  await page.getByRole('button', { name: 'Edit HTML: Slide title' }).click({ delay: 50 });
  await page.keyboard.type('Open at six, ');
  await leave();
  await page.goForward();
  const words = page.getByRole('dialog', { name: 'Slide title' });
  await expect(words.locator('[contenteditable]')).toContainText('Open at six, ');
  await expect(page.getByRole('dialog')).toHaveCount(2);
  await words.getByRole('button', { name: 'Cancel' }).click({ delay: 50 });

  // A picture is taken meanwhile.
  const uploads = '/api/v1/presentations/';
  await page.getByRole('tab', { name: 'Style' }).click();
  await page.getByRole('button', { name: 'Upload background' }).click({ delay: 50 });
  const file = { name: 'yard.png', mimeType: 'image/png', buffer: Buffer.alloc(100) };
  await page.locator('input[type=file]').setInputFiles(file);
  await service.answer({ method: 'POST', path: uploads, delayMs: 1000, times: 1 });
  const taken = page.waitForResponse((response) => response.url().endsWith('/background'));
  await page.getByRole('button', { name: 'Use image' }).click({ delay: 50 });
  await leave();
  await taken;
  await page.goForward();
  await expect(page.getByRole('button', { name: 'Remove image' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await page.getByRole('button', { name: 'Save', exact: true }).click({ delay: 50 });
  await expect(page.getByText('Saved', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Close', exact: true }).click({ delay: 50 });

  await card.getByRole('button', { name: 'More actions' }).click({ delay: 50 });
  await page.getByRole('menuitem', { name: 'Slide Show' }).click({ delay: 50 });
  const shown = page.locator('section.present h1');
  await shown.waitFor();
  await leave();
  await expect.poll(() => page.evaluate(() => document.fullscreenElement === null)).toBe(true);
  await service.answer({ method: 'GET', path: uploads, status: 500 });
  await page.goForward();
  await expect(shown).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
  await page.keyboard.press('Escape');

  // A deck that is ordered is no unsaved work, though its dialog closes only on return.
  const create = page.getByRole('button', { name: 'Create presentation' });
  await create.click({ delay: 50 });
  await page.getByLabel('Presentation name').fill('Cranes at night');
  await service.answer({ method: 'POST', path: decks, delayMs: 1000, times: 1 });
  const ordered = page.waitForResponse((response) => response.url().endsWith('/generate'));
  await create.last().click({ delay: 50 });
  await leave();
  await ordered;
  // Tabs out of sight are drawn when there is time.
  await page.waitForTimeout(300);
  const questions: string[] = [];
  page.on('dialog', (question) => {
    questions.push(question.type());
    void question.accept();
  });
  await page.reload();
  expect(questions).toEqual([]);
});
