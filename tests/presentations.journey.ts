/*
 * Walks through a project's presentation tab: a deck is generated, played, shared behind a
 * password and opened by a visitor, loads fail and are tried again, and the browser's Back closes
 * what is open. The service fixture signs members in, holds generation until it is told to end,
 * and makes chosen requests fail. Locators such as card, more and show are looked up again at each
 * use, so they survive page loads, and show stands for whichever dialog is open at the time.
 */
import { expect, test } from './journey.ts';

const address = '/projects/detail?id=harbour-logistics&tab=presentation';
const decks = '/api/v1/projects/harbour-logistics/presentations';

test('a deck is made, played and shared, and a visitor needs its password', async ({
  page,
  context,
  browser,
  service,
}) => {
  // With work held, the deck stays at Generating until endGeneration is called, so the checks on
  // the unfinished card do not race against it.
  await service.setWorkPace('held');
  await service.signIn(context);
  // Without these permissions the readText call further down would be refused.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto(address);
  const cards = page.getByRole('article');
  const card = cards.filter({ hasText: '夜勤の引き継ぎ' });
  await cards.first().waitFor();
  await expect(card.getByText('Generating')).toBeVisible();
  await expect(card.getByRole('button', { name: 'Velmio presentation' })).toBeDisabled();
  // A page holds nine of the eleven decks, so Next shows 10-11.
  await expect(cards).toHaveCount(9);
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('10-11 / 11')).toBeVisible();
  const sort = page.getByLabel('Sort presentations');
  // A new order has to lead back to the first page: the range goes from 10-11 to 1-9.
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
  // Leaving full screen takes effect some time after the dialog has gone, so this is polled and
  // not read once.
  await expect.poll(() => page.evaluate(() => document.fullscreenElement === null)).toBe(true);

  await more.click();
  // There is no link to copy until sharing has been enabled.
  await expect(page.getByRole('menuitem', { name: 'Copy link' })).toBeDisabled();
  await page.getByRole('menuitem', { name: 'Share' }).click();
  // Only one POST fails, so the first press of the button shows the alert and the second one
  // succeeds with the password still in the field.
  await service.answer({ method: 'POST', path: '/api/v1/presentations/', status: 500, times: 1 });
  const enable = show.getByRole('button', { name: 'Enable share link' });
  // The spaces at both ends belong to the check: the same string is entered at the link later,
  // which would fail if only one side trimmed it.
  await show.getByLabel('Password (optional)').fill(' quay 4 ');
  await enable.click();
  await expect(show.getByRole('alert')).toHaveText(/Could not change sharing/);
  await enable.click();
  await expect(show.getByRole('img', { name: 'Share QR' })).toBeVisible();
  // The password does not stay in the field once the link exists.
  await expect(show.getByLabel('Password (optional)')).toHaveValue('');
  await show.getByRole('button', { name: 'Close' }).click();
  await more.click();
  await page.getByRole('menuitem', { name: 'Copy link' }).click();
  await expect(page.getByRole('menuitem', { name: 'Copied' })).toBeVisible();
  const link = await page.evaluate(() => navigator.clipboard.readText());

  // A new context shares no cookies with the first, so this visitor is not signed in. It also has
  // the size of a phone.
  const visitorContext = await browser.newContext({ viewport: { width: 390, height: 844 } });
  await service.admit(visitorContext);
  const visitor = await visitorContext.newPage();
  // The signed-in member goes through the same steps as the visitor, since being a member does not
  // spare anyone the password.
  for (const someone of [visitor, page]) {
    await someone.goto(link);
    await expect(someone.getByText('4 slides')).toBeVisible();
    // Nothing is clicked before typing, so this passes only if the password field has the focus as
    // soon as the page is ready.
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
  // The address copied earlier still opens a page, but that page now says that the sharing has
  // ended.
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
  // Only the first request for the list fails, so Try again gets the real decks.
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
  // Set only after the list has loaded, so that the single failure is spent on opening the slide
  // show.
  await service.answer({ method: 'GET', path: '/api/v1/presentations/', status: 500, times: 1 });
  await page.getByRole('menuitem', { name: 'Slide Show' }).click();
  const failure = page.getByRole('dialog').getByRole('alert');
  // The slides' own code comes at the same time, which keeps a busy machine for a while.
  await failure.waitFor();
  await expect(failure).toHaveText('Could not load presentation.');
  await page.keyboard.press('Escape');
  // The failure locator is used again below, so the first dialog must be gone, or its old alert
  // would satisfy the second check.
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // A network's own answer in place of the deck.
  await page.route('**/bundle', (route) =>
    route.fulfill({ json: { login: 'https://hotel.example' } }),
  );
  await card.getByRole('button', { name: 'More actions' }).click();
  await page.getByRole('menuitem', { name: 'Slide Show' }).click();
  await expect(failure).toHaveText('Could not load presentation.');
});

test('the browser’s way back closes what is open, and asks before words are lost', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  // Starting at the members tab puts an entry behind the presentation tab, which the last goBack
  // of this test returns to.
  await page.goto(address.replace('presentation', 'members'));
  await page.getByRole('link', { name: 'Presentation' }).click();
  const card = page.getByRole('article').filter({ hasText: 'One board for two harbours' });
  await card.getByRole('button', { name: 'Velmio presentation' }).click();
  await page.getByRole('tab', { name: 'Content' }).click();
  await page.getByRole('button', { name: 'Edit HTML: Slide title' }).click({ delay: 50 });
  await page.keyboard.type('Open at six, ');
  await page.goBack();
  const discard = page.getByRole('dialog', { name: 'Discard unsaved changes?' });
  // Cancel has to keep both the editor and the words typed so far, although Back has already been
  // pressed.
  await discard.getByRole('button', { name: 'Cancel' }).click({ delay: 50 });
  const words = page.getByRole('dialog', { name: 'Slide title' });
  await expect(words.locator('[contenteditable]')).toContainText('Open at six, ');
  // This saves the words into the open deck only. The deck itself still has unsaved changes, so
  // the next Back brings a second question.
  await words.getByRole('button', { name: 'Save' }).click({ delay: 50 });

  await page.goBack();
  const question = page.getByRole('dialog', { name: 'Save changes before closing?' });
  await question.getByRole('button', { name: 'Save and close' }).click({ delay: 50 });
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await card.getByRole('button', { name: 'More actions' }).click({ delay: 50 });
  await page.getByRole('menuitem', { name: 'Slide Show' }).click({ delay: 50 });
  // The words show up in the slide show, which proves that Save and close kept them.
  await expect(page.locator('section.present h1')).toContainText('Open at six, ');
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect.poll(() => page.evaluate(() => document.fullscreenElement === null)).toBe(true);
  // With nothing left open, Back changes the page again. Had the dialogs left entries behind in
  // the history, it would not reach the member list here.
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Member list' })).toBeVisible();
});
