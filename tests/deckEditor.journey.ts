/*
 * Checks the deck editor from the outside: changes show at once, save themselves, and outlast
 * refused saves, ended sessions and other people's edits. Each test signs in before it opens a
 * deck and then compares what the slide shows with the state text and, in some tests, with the
 * requests in the service's journal. Tests that wait for the automatic save install Playwright's
 * clock before the editor is opened and move it thirty seconds ahead. Two small observers of
 * behaviour, blinks and saves, catch what a look at the final page would not tell.
 */
import type { BrowserContext, Page } from '@playwright/test';
import { sampleEmail, samplePassword } from '../local_service/seed/people.ts';
import { expect, type ServiceControl, test } from './journey.ts';

const presentations = '/projects/detail?id=harbour-logistics&tab=presentation';
/**
 * Serves both as the path whose answers are replaced and as the prefix by which the deck's saves
 * are recognised.
 */
const board = '/api/v1/presentations/one-board';

/**
 * Loads the page afresh, so a deck opened this way a second time shows what was stored and not
 * what the editor still held.
 */
async function openDeck(page: Page, title: string) {
  await page.goto(presentations);
  await openCard(page, title);
}

/** Opens a deck by its cover. */
async function openCard(page: Page, title: string) {
  const card = page.getByRole('article').filter({ hasText: title });
  await card.getByRole('button', { name: 'Velmio presentation' }).click();
  // A cover that is not there yet also counts as detached, so the picker has to be awaited first.
  // Afterwards the slides can be used.
  await page.getByLabel('Editing slide').waitFor();
  await page.locator('.velmio-presentation-cover').waitFor({ state: 'detached' });
}

/**
 * Resolved at each use, so a locator kept in a variable moves along with the deck from slide to
 * slide.
 */
const onSlide = (page: Page) => page.locator('section.present');
const state = (page: Page) => page.locator('.DeckEditor-state');
const titleField = (page: Page) => page.getByRole('textbox', { name: 'Slide title' });
/**
 * The label is the whole text of the option, such as 02 - One desk, and so changes with the
 * slide's title. Tests that need a place regardless of its title select by value instead.
 */
const pickSlide = (page: Page, label: string) =>
  page.getByLabel('Editing slide').selectOption({ label });
const closeEditor = (page: Page) =>
  page.getByRole('dialog').getByRole('button', { name: 'Close', exact: true }).click();

/** A deck that begins anew shows its cover first. */
const watchForBlinks = (page: Page) =>
  page.evaluate(() => {
    // The editor has to be open already, as there would otherwise be no element to observe.
    const editor = document.querySelector('.DeckEditor-deck')!;
    // The mark stays once it is set, so a cover that appears for a moment is still found at the
    // end of a test.
    new MutationObserver(() => {
      if (editor.querySelector('.velmio-presentation-cover'))
        editor.setAttribute('data-blinked', '');
    }).observe(editor, { childList: true, subtree: true });
  });

/**
 * Gives the rest of the path for each PATCH to the deck, in the journal's order. A request to
 * /api/v1/presentations/one-board/editor becomes /editor, and one to the deck's own path becomes
 * an empty text.
 */
const saves = async (service: ServiceControl) =>
  (await service.journal())
    .filter(({ method, path }) => method === 'PATCH' && path.startsWith(board))
    .map(({ path }) => path.slice(board.length));

/**
 * The pace is set before anybody is signed in. Without an email the choice of the person is left
 * to the service.
 */
async function signIn(service: ServiceControl, context: BrowserContext, email?: string) {
  await service.setWorkPace('held');
  await service.signIn(context, email);
}

test('what is changed shows at once, saves itself and is there again', async ({
  page,
  context,
  service,
}) => {
  await signIn(service, context);
  // Installed before the page loads, so that the timers the editor sets are under the test's
  // control.
  await page.clock.install();
  await openDeck(page, 'One board for two harbours');
  await pickSlide(page, '02 - Two desks, two versions of the truth');
  const slide = onSlide(page);
  await page.getByRole('button', { name: 'Warm paper' }).click();
  await expect(slide.locator('[data-velmio-tone=light]')).toBeVisible();
  await page.getByLabel('Icon color').fill('#0f766e');
  // The computed value of a custom property keeps its written form, so the colour is compared as
  // hex and not as rgb.
  await expect(slide.locator('.velmio-template-slide')).toHaveCSS('--velmio-icon', '#0f766e');

  await page.getByRole('tab', { name: 'Content' }).click();
  await page.getByRole('button', { name: 'Template 2', exact: true }).click();
  await expect(slide.locator('.velmio-variant-editorial_stack')).toBeVisible();
  await titleField(page).fill('One desk');
  await expect(slide.getByRole('heading', { name: 'One desk' })).toBeVisible();
  await page.getByRole('tab', { name: 'Breakpoint' }).click();
  await page.getByRole('checkbox').check();
  await page.getByLabel('One desk').selectOption('0');
  await page.getByRole('tab', { name: 'Animation' }).click();
  await page.getByLabel('Slide transition').selectOption('Convex');
  await expect(slide).toHaveAttribute('data-transition', 'convex');
  await expect(state(page)).toHaveText('Unsaved changes');
  // All the changes above were visible without a single request, so they were shown by the page
  // itself and not after a round trip.
  expect(await saves(service)).toEqual([]);

  // Opening a deck shows its cover quite rightly, so the watch begins only after that and covers
  // the automatic save.
  await watchForBlinks(page);
  await page.clock.fastForward(30_000);
  await expect(state(page)).toHaveText('Saved');
  // Design, template, title, break and transition together have to make one request and not one
  // for each change.
  expect(await saves(service)).toEqual(['/editor']);
  await expect(page.locator('[data-blinked]')).toHaveCount(0);

  await closeEditor(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await openDeck(page, 'One board for two harbours');
  // The new title is part of the option's label, so finding it here already shows that the title
  // was stored.
  await pickSlide(page, '02 - One desk');
  await expect(slide.locator('.velmio-variant-editorial_stack')).toBeVisible();
  await page.getByRole('tab', { name: 'Breakpoint' }).click();
  await expect(page.getByLabel('One desk')).toHaveValue('0');
});

// Leaving a field can redraw the panel while the mouse button is still down. If the button under
// the pointer moved or was replaced then, its click would be lost. The test leaves fields by
// pressing other buttons and counts what each press did.
test('no press is lost that leaves a title or a type, and the deck never blinks', async ({
  page,
  context,
  service,
}) => {
  await signIn(service, context);
  await openDeck(page, 'One board for two harbours');
  await page.getByRole('tab', { name: 'Content' }).click();
  await watchForBlinks(page);
  const picker = page.getByLabel('Editing slide');
  // The place counts from 0 while the deck starts on slide 1, so the three presses have to lead to
  // 2, 3 and 4. A lost press would leave the picker one behind.
  for (const [place, name] of ['Slide type', 'Slide title', 'Slide type'].entries()) {
    await page.getByRole('textbox', { name }).pressSequentially(' and more');
    // The delay is the time between pressing and releasing. The field loses its focus on the
    // press, so whatever follows from that happens before the release.
    await page.getByRole('button', { name: 'Next slide' }).click({ delay: 80 });
    await expect(picker).toHaveValue(`${place + 2}`);
  }
  // Another title can mean another template, whose fields stand elsewhere: not before the press is over.
  await page.setViewportSize({ width: 1440, height: 1800 });
  await pickSlide(page, '06 - The night shift at a glance');
  const items = page.locator('.ItemCard');
  // Starts from four cards: with places 0, 1 and 2 the count has to fall to 3, 2 and 1. A new
  // title each time makes every press leave a freshly changed field.
  for (const [place, title] of ['Where we are', 'One desk', 'Next'].entries()) {
    await titleField(page).fill(title);
    await page
      .getByRole('button', { name: 'Remove item', exact: true })
      .last()
      .click({ delay: 80 });
    await expect(items).toHaveCount(3 - place);
  }
  await expect(page.locator('[data-blinked]')).toHaveCount(0);
});

test('in a window of middle width no text covers another', async ({ page, context, service }) => {
  await signIn(service, context);
  await page.setViewportSize({ width: 900, height: 900 });
  await openDeck(page, 'One board for two harbours');
  await page.getByRole('tab', { name: 'Content' }).click();
  // Text that is wider than its box has a scrollWidth above the clientWidth. The function is sent
  // to the browser, so it must not use anything from around it.
  const isWhole = (texts: Element) => texts.scrollWidth <= texts.clientWidth;
  expect(await page.locator('.Tile[aria-pressed=true] .Tile-label').evaluate(isWhole)).toBe(true);

  // Four times 53 characters, less the last space, make a message of 211 characters, which has to
  // stand beside the title without squeezing it.
  const detail = 'Two pictures of slide 4 are no longer on the server. '.repeat(4).trim();
  await service.answer({ method: 'PATCH', path: board, status: 422, detail, times: 1 });
  await titleField(page).fill('Harbours');
  await page.getByRole('button', { name: 'Save', exact: true }).click({ delay: 50 });
  await expect(state(page)).toHaveText(detail);
  expect(await page.locator('.DeckEditor-title').evaluate(isWhole)).toBe(true);
});

test('nothing typed is lost, whatever becomes of a save', async ({ page, context, service }) => {
  await signIn(service, context);
  await openDeck(page, 'One board for two harbours');
  await page.getByRole('tab', { name: 'Content' }).click();
  const title = titleField(page);
  const save = page.getByRole('button', { name: 'Save', exact: true });

  // Holds the first save back for four seconds, which leaves time to type on while it is still
  // under way.
  await service.answer({ method: 'PATCH', path: board, delayMs: 4000, times: 1 });
  await title.fill('First');
  await save.click();
  await expect(state(page)).toHaveText('Saving...');
  await title.fill('First and second');
  // Text typed during a save is not part of it, so the state has to fall back to unsaved instead
  // of waiting for the answer.
  await expect(state(page)).toHaveText('Unsaved changes');

  const detail = 'The title is too long for this deck.';
  // Two refusals are needed: one for the press of Save here and one for the first Save and close.
  // The second Save and close then gets through.
  await service.answer({ method: 'PATCH', path: board, status: 422, detail, times: 2 });
  await save.click();
  await expect(state(page)).toHaveText(detail);
  await expect(title).toHaveValue('First and second');

  const questions: string[] = [];
  // Once a listener is set, Playwright no longer dismisses dialogs by itself, so each has to be
  // answered here or the page would stand still.
  page.on('dialog', (dialog) => {
    questions.push(dialog.type());
    void dialog.dismiss();
  });
  // Dismissing the browser's question keeps the page, so the reload never finishes. The short
  // timeout ends the wait, and its error is expected and dropped.
  await page.reload({ timeout: 2000 }).catch(() => undefined);
  expect(questions).toEqual(['beforeunload']);

  await closeEditor(page);
  // This question is part of the page and not a dialog of the browser, so the listener above does
  // not meet it.
  const question = page.getByRole('dialog', { name: 'Save changes before closing?' });
  await question.getByRole('button', { name: 'Save and close' }).click();
  await expect(question.getByRole('alert')).toHaveText(detail);
  await question.getByRole('button', { name: 'Keep editing' }).click();
  // Neither the refused save nor the return from the question may have changed the text in the
  // field.
  await expect(title).toHaveValue('First and second');
  await closeEditor(page);
  await question.getByRole('button', { name: 'Save and close' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await openDeck(page, 'One board for two harbours');
  await expect(page.getByLabel('Editing slide').locator('option').first()).toHaveText(
    '01 - First and second',
  );
  await page.getByRole('button', { name: 'Pearl rose' }).click();
  await closeEditor(page);
  // Taken before the answer, so that the comparison below shows whether declining to save has sent
  // anything after all.
  const sent = await saves(service);
  await question.getByRole('button', { name: 'Do not save' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await saves(service)).toEqual(sent);
});

test('an ended session loses no word of a deck, nor of a dialog over it', async ({
  page,
  context,
  service,
}) => {
  await signIn(service, context);
  await page.clock.install();
  await openDeck(page, 'One board for two harbours');
  await page.getByRole('tab', { name: 'Content' }).click();
  await titleField(page).fill('Typed too late');
  // Leaves the title changed and opens a dialog over it, so that two unsaved texts exist when the
  // session ends: one in the deck and one in the dialog.
  await page.getByRole('button', { name: 'Edit HTML: Slide title' }).click({ delay: 50 });
  await page.keyboard.type('Open at six, ');
  await service.expireTokens();
  // Set up before the clock moves. The automatic save then meets expired tokens and the attempt to
  // renew them is refused, so the login form appears.
  await service.answer({ method: 'POST', path: '/api/v1/auth/refresh', status: 401, times: 1 });
  await page.clock.fastForward(30_000);
  await page.getByLabel('Email').fill(sampleEmail);
  await page.getByLabel('Password', { exact: true }).fill(samplePassword);
  await page.keyboard.press('Enter');

  // Goes back through the app's own links and not by openDeck, which would load the page anew.
  for (const name of [/Harbour logistics/, 'Presentation'])
    await page.getByRole('link', { name }).first().click();
  await openCard(page, 'One board for two harbours');
  // The two texts fare differently. The words from the unfinished dialog are handed back in this
  // message, while the title is in the deck again and gets saved.
  const loss = page.getByRole('dialog', { name: 'Your text was not saved' });
  await expect(loss).toContainText('Open at six, ');
  await loss.getByRole('button', { name: 'Close' }).click({ delay: 50 });
  await expect(state(page)).toHaveText('Saved');
  await expect(onSlide(page).getByRole('heading', { name: 'Typed too late' })).toBeVisible();
});

test('slides come and go without taking along what was typed', async ({
  page,
  context,
  service,
}) => {
  await signIn(service, context);
  await page.goto(presentations);
  await page.getByLabel('Sort presentations').selectOption('Oldest');
  const card = page.getByRole('article').filter({ hasText: 'Everything a deck can hold' });
  await card.getByRole('button', { name: 'Velmio presentation' }).click();
  const picker = page.getByLabel('Editing slide');
  // Reads the number at the head of the chosen option's label, so 04 - Timeline would give 04.
  // That is the shown place, which may differ from the option's value.
  const shown = async () => (await picker.locator('option:checked').innerText()).slice(0, 2);
  // This deck counts 1, 2, 5, 6 …
  await picker.selectOption('5');
  await page.getByRole('tab', { name: 'Content' }).click();
  await titleField(page).fill('Typed before');
  await page.getByRole('button', { name: 'Add slide' }).click();
  const adding = page.getByRole('dialog', { name: 'Add slide' });
  await expect(adding.getByRole('button', { name: 'Content' })).toBeFocused();
  await expect(adding).toContainText('Slide 05 - Typed before');
  await adding.getByRole('button', { name: 'Timeline' }).click();
  await adding.getByRole('button', { name: 'Template 4' }).click();
  // The first attempt fails once. The dialog has to stay open with the chosen type and template,
  // so that pressing again is enough.
  await service.answer({ method: 'POST', path: '/api/v1/presentations/', status: 500, times: 1 });
  await adding.getByRole('button', { name: 'Add slide' }).click();
  await expect(adding.getByRole('alert')).toHaveText('Could not add the slide.');
  await adding.getByRole('button', { name: 'Add slide' }).click();
  await expect(adding).toHaveCount(0);
  await expect(onSlide(page).getByRole('heading', { name: '新しいスライド' })).toBeVisible();
  await expect(onSlide(page).locator('.velmio-variant-photo_chronicle')).toBeVisible();
  // The slide picked by the value 5 was the third of the deck, after 1 and 2. The new one stands
  // behind it and is the fourth, as the labels now count without a gap.
  expect(await shown()).toBe('04');

  await titleField(page).fill('Typed on the new one');
  // The renumbered third slide is the one with Typed before, so the text on the new slide is left
  // behind unsaved on purpose.
  await picker.selectOption('3');
  await page.getByRole('button', { name: 'Delete slide' }).click();
  const deleting = page.getByRole('dialog', { name: 'Delete this slide?' });
  await expect(deleting).toContainText('Typed before');
  await deleting.getByRole('button', { name: 'Delete slide' }).click();
  await expect(deleting).toHaveCount(0);
  await expect(onSlide(page).getByRole('heading', { name: 'Typed on the new one' })).toBeVisible();
  // With the third slide gone the fourth moves up, so the same words are now shown under 03.
  expect(await shown()).toBe('03');
  await expect(state(page)).toHaveText('Saved');
  await closeEditor(page);
  // One slide was added and one deleted, so the deck ends with as many as it had.
  await expect(card.getByText('12 slides')).toBeVisible();
});

// Both pages come from one context and so share a session, yet each has an editor with its own
// state. Both open the deck before either changes it, so each later save has to take in what the
// other page has done.
test('two people work in one deck, and each keeps what they wrote', async ({
  page,
  context,
  service,
}) => {
  await signIn(service, context);
  const other = await context.newPage();
  const save = (editor: Page) =>
    editor.getByRole('button', { name: 'Save', exact: true }).click({ delay: 50 });
  for (const editor of [page, other]) {
    await openDeck(editor, 'One board for two harbours');
    await editor.getByRole('tab', { name: 'Content' }).click();
  }
  await page.getByLabel('Editing slide').selectOption('3');
  // The first slide is renamed and a new one is put behind it, which moves every later slide on by
  // one in the stored deck.
  await titleField(other).fill('Theirs');
  await other.getByRole('button', { name: 'Add slide' }).click();
  const adding = other.getByRole('dialog', { name: 'Add slide' });
  await adding.getByRole('button', { name: 'Add slide' }).click({ delay: 50 });
  await expect(adding).toHaveCount(0);

  await titleField(page).fill('Mine');
  await save(page);
  await expect(state(page)).toHaveText('Saved');
  const picker = page.getByLabel('Editing slide');
  // The page was on slide 3 and has now learnt of the slide added before it, so the same slide has
  // become number 4 and stays the chosen one.
  await expect(picker).toHaveValue('4');
  await expect(picker.locator('option').first()).toHaveText('01 - Theirs');
  await expect(onSlide(page).getByRole('heading', { name: 'Mine' })).toBeVisible();
  // Typing has to go on reaching the slide at its new place after the two versions have been
  // joined.
  await titleField(page).fill('Mine, too');
  await expect(onSlide(page).getByRole('heading', { name: 'Mine, too' })).toBeVisible();

  await titleField(other).fill('Their new one');
  await save(other);
  await expect(state(other)).toHaveText('Saved');
  // Index 3 is the fourth option. The other page still worked on its new slide and receives this
  // title through its own save.
  await expect(other.getByLabel('Editing slide').locator('option').nth(3)).toHaveText('04 - Mine');
});

test('a slide is deleted on which somebody writes, and the words stay theirs', async ({
  page,
  context,
  browser,
  service,
}) => {
  await signIn(service, context);
  // Needed for reading the clipboard back below, which the page would otherwise not be allowed to
  // do.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.clock.install();
  const other = await service.openAs(browser);
  for (const editor of [page, other]) {
    await openDeck(editor, 'One board for two harbours');
    await editor.getByRole('tab', { name: 'Content' }).click();
    await editor.getByLabel('Editing slide').selectOption('3');
  }
  const title = titleField(page);
  // The label of the fourth slide, read before the deletion. It is the slide that moves up into
  // the place of the deleted one.
  const next = await page.getByLabel('Editing slide').locator('option').nth(3).innerText();
  await title.fill('');
  await title.pressSequentially('Cranes at night');
  // Deletes the slide on the other page and then lets thirty seconds pass on this one, so that its
  // automatic save meets a deck without the slide.
  const deleteSlide = async () => {
    await other.getByRole('button', { name: 'Delete slide' }).click({ delay: 50 });
    const deleting = other.getByRole('dialog', { name: 'Delete this slide?' });
    await deleting.getByRole('button', { name: 'Delete slide' }).click({ delay: 50 });
    await expect(deleting).toHaveCount(0);
    await page.clock.fastForward(30_000);
  };
  await deleteSlide();
  const loss = page.getByRole('dialog', { name: 'Your text was not saved' });
  await expect(loss).toContainText('Cranes at night');
  // The member may still be typing when the message appears. Neither the letters, the line break
  // nor Escape may close it or change the text that it keeps.
  await page.keyboard.type(' and more\n');
  await page.keyboard.press('Escape');
  await loss.getByRole('button', { name: 'Copy text' }).click({ delay: 50 });
  await expect(loss.getByRole('button', { name: 'Copied' })).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('Cranes at night');
  await loss.getByRole('button', { name: 'Close' }).click({ delay: 50 });
  await expect(loss).toHaveCount(0);
  // Keys typed after the message has closed must not land in the title of the slide that moved up.
  await page.keyboard.type('more');
  // The first five characters are the number and its dash, as in 04 - , so the slice leaves the
  // bare title.
  await expect(title).toHaveValue(next.slice(5));
  await expect(state(page)).toHaveText('Saved');

  // The second round has the words in the dialog for HTML and not in the title field, and they
  // have to be handed back in the same way.
  await title.fill('Gates');
  await page.getByRole('button', { name: 'Edit HTML: Slide title' }).click({ delay: 50 });
  await page.keyboard.type('Open at six, ');
  await deleteSlide();
  await expect(loss).toContainText('Open at six, ');
});

test('a failed download leaves the deck open with all that is unsaved', async ({
  page,
  context,
  service,
}) => {
  await signIn(service, context);
  await openDeck(page, 'One board for two harbours');
  await page.getByRole('button', { name: 'Warm paper' }).click();
  // Cuts off whatever is requested under this name, so the download fails while the rest of the
  // editor goes on working.
  await page.route(/exportDeckToPptx/, (route) => route.abort());
  await page.getByRole('button', { name: 'Download PPTX' }).click();
  await expect(page.getByRole('alert')).toHaveText('Could not load presentation.');
  await expect(state(page)).toHaveText('Unsaved changes');

  await page.getByRole('button', { name: 'Slide Show' }).click();
  const show = page.getByRole('dialog').last();
  // The slide show has to show the unsaved tone. It lies over the editor, which is why the last
  // dialog is taken.
  await expect(show.locator('.present [data-velmio-tone=light]')).toBeVisible();
  await show.getByRole('button', { name: 'Close' }).click();
  await expect(state(page)).toHaveText('Unsaved changes');
});

test('the panel works by keyboard beside the deck', async ({ page, context, service }) => {
  await signIn(service, context);
  await openDeck(page, 'One board for two harbours');
  const number = onSlide(page).locator('.velmio-page-num');
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  await tab('Style').focus();
  // Two steps lead from Style past Content to Breakpoint, so the focus has to move along with the
  // chosen tab.
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('ArrowRight');
  await expect(tab('Breakpoint')).toBeFocused();
  await page.getByRole('checkbox').focus();
  await page.keyboard.press('Space');
  await expect(page.getByRole('checkbox')).toBeChecked();
  const order = page.getByLabel('Velmio Presentation');
  await order.focus();
  // The arrow changes the value of the focused list and nothing else: the deck has to stay on its
  // first slide.
  await page.keyboard.press('ArrowDown');
  await expect(order).toHaveValue('2');
  await expect(number).toHaveText('01 / 12');

  await page.getByRole('checkbox').uncheck();
  // With the focus on the deck itself an arrow key does turn the slide, and the picker has to
  // follow.
  await page.getByRole('application').focus();
  await page.keyboard.press('ArrowRight');
  await expect(number).toHaveText('02 / 12');
  await expect(page.getByLabel('Editing slide')).toHaveValue('2');

  await pickSlide(page, '06 - The night shift at a glance');
  await tab('Content').click();
  const items = page.locator('.ItemCard');
  const first = await items.first().getByRole('textbox').first().inputValue();
  await items.first().getByRole('button', { name: 'Move down' }).focus();
  // The focus is set once, before the loop. It has to travel with the card, so that two presses
  // take the same item from place 0 to 1 and then to 2.
  for (let press = 0; press < 2; press++) {
    // A focused button acts when Space is released, so the delay keeps the key down for a moment,
    // as a finger would.
    await page.keyboard.press('Space', { delay: 60 });
    await page.waitForTimeout(100);
  }
  await expect(items.nth(2).getByRole('textbox').first()).toHaveValue(first);
});

test('a plain member changes looks, not words', async ({ page, context, service }) => {
  await signIn(service, context, 'yuki@velmio.example');
  await openDeck(page, 'One board for two harbours');
  // A list of texts has to match in number and order, so this also shows that there is no Content
  // tab.
  await expect(page.getByRole('tab')).toHaveText(['Style', 'Breakpoint', 'Animation']);
  await page.getByRole('button', { name: 'Mint white' }).click();
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(state(page)).toHaveText('Saved');
  // The change goes to the path for the design alone, where the first test's edits were sent to
  // /editor.
  expect(await saves(service)).toEqual(['/design']);
});
