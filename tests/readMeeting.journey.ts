/*
 * Follows a reader through one recorded meeting on a phone-sized window: the transcript, its
 * search, stars, notes, speakers, summary, download and deletion. Before a test starts, the
 * context is signed in and the meeting is open with its first words visible, so the tests begin
 * with the first action. Later ones provoke refusals and a lost connection, or change the window
 * size, and check that typed text and the reading position survive. The small helpers hide the
 * menu, the tabs and the scrolling through a transcript that arrives in pages.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { expect, test } from './journey.ts';

const id = 'harbour-rehearsal';
const path = `/api/v1/recordings/${id}`;
const segments = `${path}/transcript-segments`;
/** What people say of it first and last. */
const firstWords = 'Good morning, everyone.';
/**
 * Serves both as the number shown on the transcript's tab and as the number of the last row.
 */
const rowCount = 300;

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

test.beforeEach(async ({ page, context, service }) => {
  await service.signIn(context);
  await page.goto(recordingDetailHref(id));
  await expect(page.getByText(firstWords)).toBeVisible();
});

const choose = async (page: Page, option: string) => {
  await page.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('dialog').getByRole('button', { name: option }).click();
};

const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();

/**
 * The match has to be exact, as "Segment 1" would otherwise also find "Segment 10" and "Segment
 * 100".
 */
const rowAt = (page: Page, number: number) => page.getByTitle(`Segment ${number}`, { exact: true });

/** Scrolls on until the last page has come. */
const readOn = (page: Page, lastNumber: number) =>
  expect(async () => {
    // A try scrolls to the end as it is at that moment. If this brings another page, the end moves
    // down and the next try, 50 milliseconds later, goes further.
    await page.getByRole('tabpanel').evaluate((panel) => panel.scrollTo(0, panel.scrollHeight));
    await expect(rowAt(page, lastNumber)).toBeInViewport({ timeout: 100 });
  }).toPass({ intervals: [50] });

test('a long transcript comes page by page in both orders, and is searched as a whole', async ({
  page,
  service,
}) => {
  await expect(page.getByRole('tab', { name: `Transcript ${rowCount}` })).toBeVisible();
  const requests = await service.journal();
  // The tab already shows 300, yet one page request has been made: the total is known without
  // loading all the rows.
  expect(requests.filter(({ path: asked }) => asked === `${segments}/page`)).toHaveLength(1);
  await readOn(page, rowCount);

  await choose(page, 'Display settings');
  await page.getByRole('button', { name: 'At the top' }).click();
  await page.getByRole('button', { name: 'Cancel' }).first().click();
  // With the latest on top, the last row must be in view without scrolling, and reading on now
  // leads down to row 1.
  await expect(rowAt(page, rowCount)).toBeInViewport();
  await readOn(page, 1);

  await choose(page, 'Search');
  const search = page.getByRole('searchbox');
  await expect(search).toBeFocused();
  await search.fill('point of no return');
  await search.press('Enter');
  const found = page.getByText('So the point of no return is 2:00.');
  await expect(found).toBeInViewport();
  // Each row shown has a star button, so a single one means that the search left a single row.
  await expect(page.getByRole('button', { name: 'Mark important' })).toHaveCount(1);
  await search.fill('unheard of');
  await search.press('Enter');
  await expect(page.getByText('No transcript matches this filter.')).toBeVisible();
  await page.getByRole('button', { name: 'Clear search' }).click();
  // Asks whether the row is back in the document, not whether it can be seen.
  await expect(page.getByText(firstWords)).toBeAttached();
});

test('the reader stars, writes notes, renames and takes the meeting along, then deletes it', async ({
  page,
  context,
}) => {
  // The check of the copied summary reads the clipboard, which the browser refuses without this
  // permission.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.getByRole('button', { name: 'Mark important' }).first().click();
  await openTab(page, 'Important');
  // The button in the list of important rows must lead back to the transcript, with the row
  // scrolled into view.
  await page.getByRole('listitem').filter({ hasText: firstWords }).getByRole('button').click();
  await expect(page.getByText(firstWords)).toBeInViewport();

  await openTab(page, 'Notes');
  await page.getByRole('button', { name: 'Add note' }).click();
  await page.getByRole('dialog').getByRole('textbox').fill('Buy glass');
  await page.getByRole('button', { name: 'Save note' }).click();
  // The locator is looked up anew at each use. It still finds the note after the change, because
  // the new text also begins with "Buy glass".
  const note = page.getByRole('listitem').filter({ hasText: 'Buy glass' });
  await note.getByRole('button', { name: 'Edit note' }).click();
  await page.getByRole('dialog').getByRole('textbox').fill('Buy glass for two screens');
  await page.getByRole('button', { name: 'Save note' }).click();
  await expect(note).toContainText('for two screens');
  await note.getByRole('button', { name: 'Delete note' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete note' }).click();
  await expect(note).toHaveCount(0);

  await openTab(page, 'Speaker');
  const speaker = page.getByRole('listitem').filter({ hasText: 'Speaker 5' });
  await speaker.getByRole('button').click();
  // The keys go to whatever has the focus, so this also checks that the field for the name takes
  // it after the click.
  await page.keyboard.type('Vy Phạm');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('listitem').filter({ hasText: 'Vy Phạm' })).toBeVisible();

  await openTab(page, 'Summary');
  await page.getByRole('button', { name: 'Copy' }).click();
  await expect(page.getByRole('button', { name: 'Copied' })).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('cutover weekend');

  await choose(page, 'Rename meeting');
  // Selects the old name first, so that typing replaces it and does not add to it.
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type('Cutover: last check');
  await page.getByRole('button', { name: 'Save meeting name' }).click();
  await expect(page.getByRole('heading', { name: 'Cutover: last check' })).toBeVisible();

  // The wait is set up before the menu is used, since the download could start before a later wait
  // began.
  const downloading = page.waitForEvent('download');
  await choose(page, 'Download transcript');
  const download = await downloading;
  // The colon and the space after it each become an underscore, hence the two in
  // "Cutover__last_check". Ten digits or hyphens follow, the length of a date such as 2000-01-31.
  expect(download.suggestedFilename()).toMatch(/^Cutover__last_check_[\d-]{10}\.txt$/);
  expect(await readFile(await download.path(), 'utf8')).toContain(firstWords);

  await choose(page, 'Delete meeting');
  const question = page.getByRole('dialog', { name: 'Are you sure' });
  await question.getByRole('button', { name: 'Delete meeting' }).click();
  await expect(page.getByText('Meeting deleted.')).toBeVisible();
  // The deleted meeting has no page any more, so the reader must land in the meetings of its
  // project, where another meeting is listed and this one is not.
  await expect(page).toHaveURL(/projects\/detail\?id=harbour-logistics&tab=meetings/);
  await expect(page.getByText('Round of the new screens')).toBeVisible();
  await expect(page.getByText('Cutover: last check')).toHaveCount(0);
});

test('what is refused says why, and nothing typed is lost', async ({ page, service, context }) => {
  const alert = page.getByRole('alert');
  const star = page.getByRole('button', { name: 'Mark important' }).first();
  // The refusal holds for one request. The alert must show the reason given by the service, and
  // the star must be off again, as nothing was saved.
  await service.answer({
    method: 'PATCH',
    path: segments,
    status: 409,
    detail: 'Somebody is changing this transcript.',
    times: 1,
  });
  await star.click();
  await expect(alert).toHaveText('Somebody is changing this transcript.');
  await expect(star).toHaveAttribute('aria-pressed', 'false');

  await service.answer({ method: 'GET', path: `${segments}/page`, status: 500, times: 1 });
  await choose(page, 'Search');
  const search = page.getByRole('searchbox');
  await search.fill('glass');
  await search.press('Enter');
  await expect(alert).toHaveText('Could not search the transcript.');
  // The failed search must leave the word in the field, so that it can be sent again without
  // typing.
  await expect(search).toHaveValue('glass');

  // The first page of the transcript uses the same path as the search, so the same kind of rule
  // now makes the opening of the meeting fail once and lets the retry succeed.
  await service.answer({ method: 'GET', path: `${segments}/page`, status: 500, times: 1 });
  await page.reload();
  await expect(alert).toHaveText('Could not load meeting detail.');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText(firstWords)).toBeVisible();
  await expect(alert).toHaveCount(0);

  await context.setOffline(true);
  await choose(page, 'Rename meeting');
  const name = page.getByRole('textbox', { name: 'Rename meeting' });
  await name.fill('Last check');
  await name.press('Enter');
  await expect(alert).toHaveText('Could not update meeting name.');
  await context.setOffline(false);
  // The name is not typed again: the field must have stayed open with "Last check" in it, so that
  // Enter alone sends it once the connection is back.
  await name.press('Enter');
  await expect(page.getByRole('heading', { name: 'Last check' })).toBeVisible();
  await expect(alert).toHaveCount(0);
});

test('a change between phone and wide window keeps search, drafts and dialogs', async ({
  page,
}) => {
  // Three pieces of unsaved input are left in different places: a search not sent, a chat message
  // and an open note. Nothing is submitted, so they can survive the resizing only in the page
  // itself.
  await choose(page, 'Search');
  await page.getByRole('searchbox').fill('gla');
  await openTab(page, 'AI chat');
  await page.getByRole('textbox').fill('Who buys');
  await openTab(page, 'Notes');
  await page.getByRole('button', { name: 'Add note' }).click();
  // Named by role alone, the field is found again at any width, even if the layout around it is
  // built anew.
  const note = page.getByRole('dialog').getByRole('textbox');
  await note.fill('Buy');

  await page.setViewportSize({ width: 1440, height: 900 });
  await expect(page.getByPlaceholder('Search transcript...')).toHaveValue('gla');
  await expect(note).toHaveValue('Buy');
  await page.setViewportSize({ width: 768, height: 900 });
  await expect(note).toHaveValue('Buy');
  await note.press('End');
  // The note's dialog is closed before the tabs are used to look for the other two drafts.
  await page.getByRole('button', { name: 'Cancel' }).click();
  await openTab(page, 'AI chat');
  await expect(page.getByRole('textbox')).toHaveValue('Who buys');
  await openTab(page, 'Transcript');
  await expect(page.getByRole('searchbox')).toHaveValue('gla');
});

test('whoever turns the phone near the end of a transcript reads on where they were', async ({
  page,
}) => {
  await readOn(page, rowCount);
  const topRow = () =>
    page.evaluate(() => {
      // The rows may scroll in the tab panel or in a list of their own, depending on the layout,
      // so the nearest of the two around the first row is taken.
      const rows = [...document.querySelectorAll('[data-row]')];
      const list = rows[0]?.closest('[role="tabpanel"], .TranscriptPanel-rows');
      const top = list?.getBoundingClientRect().top ?? 0;
      return rows
        .find((row) => row.getBoundingClientRect().bottom > top + 2)
        ?.getAttribute('data-row');
    });
  await page.getByRole('tabpanel').hover();
  // Moves up from the very end, where the place would be set by the end of the list and not by the
  // row being read. The pause lets the scrolling settle before the row is noted.
  await page.mouse.wheel(0, -500);
  await page.waitForTimeout(400);
  const row = await topRow();
  // Turning three times, back and forth, would reveal a place that drifts a little with each turn.
  // The row is always compared with the one from before the first turn.
  for (const [width, height] of [
    [844, 390],
    [390, 844],
    [844, 390],
  ] as const) {
    await page.setViewportSize({ width, height });
    await expect.poll(topRow).toBe(row);
  }
});
