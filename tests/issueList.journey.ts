/*
 * Works through the issue list of one project: search, filters, paging, keyboard focus, new
 * issues, links and milestones edited by two people. The tests lean on the same starting numbers,
 * 29 open and 31 closed issues shown 25 to a page, and check how each step changes them. Where the
 * screen cannot tell enough, the service's journal gives the number of requests, and its rules
 * make an issue late or unreadable.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

const project = 'harbour-logistics';
const plan = `/projects/detail?id=${project}&tab=schedule`;
/**
 * Without a slash at the end this is the list; with one it leads to single issues. A rule below
 * depends on that difference.
 */
const issues = `/api/v1/projects/${project}/issues`;

const rows = (page: Page) => page.locator('.IssueRow');
/**
 * Matches a part of the row's text, so the beginning of a title is enough.
 */
const row = (page: Page, title: string) => rows(page).filter({ hasText: title });
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

test.beforeEach(({ context, service }) => service.signIn(context));

test('a search by number waits for the pause and costs no second request', async ({
  page,
  service,
}) => {
  await page.goto(plan);
  await press(page, 'Issue');
  await expect(rows(page)).toHaveCount(25);
  const search = page.getByRole('searchbox', { name: 'Search title or content' });
  // Typed key by key, because filling the box at once would not show whether each key sends a
  // request of its own.
  await search.pressSequentially('#60');
  await expect(rows(page)).toHaveCount(1);
  await expect(page.getByText('Results: 1–1 / 1')).toBeVisible();
  await page.getByRole('button', { name: 'Clear search' }).click();
  await expect(rows(page)).toHaveCount(25);
  await expect(search).toBeFocused();
  await page.getByRole('button', { name: 'Next page' }).click();
  await expect(page.getByText('Results: 26–29 / 29')).toBeVisible();

  const asked = (await service.journal()).filter(({ path }) => path.endsWith('/issues'));
  // One request for the first list, one for the search and one for the second page. That leaves
  // none for the single keys or for going back to the full list after clearing.
  expect(asked).toHaveLength(3);
});

test('filters stand behind a button that counts them, and go all at once', async ({ page }) => {
  await page.goto(plan);
  await press(page, 'Issue');
  await expect(rows(page)).toHaveCount(25);
  const clear = page.getByRole('button', { name: 'Clear filters' });
  await expect(clear).toHaveCount(0);
  // Only the beginning of the name is matched, since the number of active filters is added to it
  // later.
  const filters = page.getByRole('button', { name: /^Filters/ });
  await filters.click();
  await page.getByLabel('Milestone').selectOption('Osaka live');
  await page.getByLabel('Issue type').selectOption('Bug');
  // The label and the count of two filters run together in the text.
  await expect(filters).toHaveText('Filters2');
  await expect(rows(page)).toHaveCount(3);
  await clear.press('Enter');
  await expect(rows(page)).toHaveCount(25);
  await expect(clear).toHaveCount(0);
  // The pressed button disappears together with the filters, so the focus has to be handed to
  // another one or a keyboard user would lose his place.
  await expect(page.getByRole('button', { name: /^Open 29/ })).toBeFocused();
});

test('by keyboard, an issue takes the focus and gives it back to its row', async ({ page }) => {
  await page.goto(plan);
  await press(page, 'Issue');
  // Looked up anew at each use as the third row, so the last check holds only if the list comes
  // back in the same order.
  const title = rows(page).nth(2).getByRole('button');
  await title.press('Enter');
  await expect(page.locator('.IssueHeader-title')).toBeFocused();
  await page.getByRole('button', { name: 'Back to issues' }).press('Enter');
  await expect(title).toBeFocused();
});

test('an issue made by a move stands in the list once, and one that cannot be read hides nothing', async ({
  page,
  service,
}) => {
  await page.goto(plan);
  await press(page, 'Issue');
  await expect(rows(page)).toHaveCount(25);

  /** To the column that makes an issue. */
  async function move(taskTitle: string) {
    await press(page, 'Kanban');
    await page.getByRole('button', { name: `View details ${taskTitle}` }).click();
    await page.getByRole('combobox', { name: 'Change status' }).selectOption('Yard test');
    const dialog = page.getByRole('dialog', { name: taskTitle });
    await dialog.getByRole('checkbox', { name: 'Aiko Tanaka' }).check();
    await dialog.getByRole('button', { name: 'Confirm' }).click();
    // The dialog shows the new column only when the move has gone through, so it is not closed
    // before that.
    await expect(dialog.getByText('Yard test', { exact: true })).toBeVisible();
    await dialog.getByRole('button', { name: 'Close' }).click();
    await press(page, 'Issue');
  }

  await move('Night shift follows');
  await expect(row(page, 'Night shift follows')).toHaveCount(1);
  // The move made one issue, 29 + 1, and it must not appear a second time when the list is loaded
  // again.
  await expect(page.getByText('Results: 1–25 / 30')).toBeVisible();

  await service.holdNextIssue(project);
  // The slash keeps this rule off the list itself: only the reading of a single issue gets the
  // 404. The move still succeeds, and the list has to stay at 30 with all its rows and without an
  // alert.
  await service.answer({ method: 'GET', path: `${issues}/`, status: 404, times: 1 });
  await move('Measure waiting times for a week');
  await expect(page.getByText('Results: 1–25 / 30')).toBeVisible();
  await expect(rows(page)).toHaveCount(25);
  await expect(page.getByRole('alert')).toHaveCount(0);

  await service.holdNextIssue(project);
  // The third move brings the missing issue along with its own, so the total goes from 30 to 32.
  await move('Cold storage: plugs and temperature readings');
  await expect(row(page, 'Cold storage: plugs')).toHaveCount(1);
  await expect(row(page, 'Measure waiting times')).toHaveCount(1);
  await expect(page.getByText('Results: 1–25 / 32')).toBeVisible();
});

test('an issue is written with a new label, found by its number and closed, and all lists follow', async ({
  page,
}) => {
  await page.goto(plan);
  await press(page, 'Issue');
  await expect(rows(page)).toHaveCount(25);
  await press(page, 'Create issue');
  // Finds whichever dialog is open at the time, so the same name serves for the catalog at the end
  // of this test.
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Title').fill('The gate horn is too loud');
  const milestone = dialog.getByRole('group', { name: 'Milestone · Optional' });
  await milestone.getByRole('button', { name: 'Choose from catalog' }).click();
  await milestone.getByRole('checkbox', { name: 'Osaka live' }).check();
  const labels = dialog.getByRole('group', { name: 'Labels · Optional' });
  await labels.getByRole('button', { name: 'Choose from catalog' }).click();
  await labels.getByRole('searchbox').fill('noise');
  // The search has no such label to offer, so it can be created on the spot, and the next line
  // expects it to be selected already.
  await labels.getByRole('button', { name: 'Create label “noise”' }).click();
  await expect(labels.getByRole('button', { name: 'Remove selection: noise' })).toBeVisible();
  await dialog.getByRole('button', { name: 'Create issue' }).click();
  await expect(page.getByRole('heading', { name: 'The gate horn is too loud #61' })).toBeVisible();
  // The address is read once without waiting, which works because the heading of the new issue has
  // been awaited.
  expect(new URL(page.url()).searchParams.get('issue')).toBeTruthy();

  const back = page.getByRole('button', { name: 'Back to issues' });
  const gate = row(page, 'The gate horn');
  await back.click();
  await expect(gate).toContainText('noise');
  await expect(page.getByText('Results: 1–25 / 30')).toBeVisible();
  // Leaving the issue has to take it out of the address too, or a reload would open it again.
  expect(new URL(page.url()).searchParams.has('issue')).toBe(false);

  await page.getByRole('searchbox').fill('#61');
  await expect(rows(page)).toHaveCount(1);
  await gate.getByRole('button').click();
  await press(page, 'Close issue');
  await expect(page.getByRole('button', { name: 'Reopen issue' })).toBeVisible();
  await back.click();
  // The search for #61 is still on, but the list shows open issues, and this one has just been
  // closed.
  await expect(rows(page)).toHaveCount(0);
  // The number on the button follows the search, so it is 1 here and 32 once the search is
  // cleared.
  await page.getByRole('button', { name: 'Closed 1' }).click();
  await expect(gate).toContainText('Closed');
  await press(page, 'Clear filters');
  // Clearing drops the search as well. Of 61 issues 29 are open again, and the closed ones went
  // from 31 to 32.
  await expect(page.getByRole('button', { name: 'Open 29' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Closed 32' })).toBeVisible();
  await press(page, 'Milestones and labels');
  // The new issue was given this milestone and is its only closed one: 1 of 8 is 12.5 percent,
  // shown as 13.
  await expect(dialog.getByRole('listitem').filter({ hasText: 'Osaka live' })).toContainText(
    'Closed: 1/8 · 13%',
  );
});

test('a link opens its issue once', async ({ page }) => {
  await page.goto(`${plan}&issue=${project}-issue-60`);
  const back = page.getByRole('button', { name: 'Back to issues' });
  await back.waitFor();
  await expect(page.getByRole('heading', { name: /^A truck that turns back/ })).toBeVisible();
  await expect(page.getByRole('link', { name: 'Schedule' })).toHaveAttribute(
    'aria-current',
    'page',
  );
  await back.click();
  await expect(rows(page)).toHaveCount(25);
  // The address that was opened named an issue. Leaving the tab and coming back must show the list
  // and not open that issue a second time.
  await page.getByRole('link', { name: 'Members' }).click();
  await page.getByRole('link', { name: 'Schedule' }).click();
  await expect(rows(page)).toHaveCount(25);
  await expect(back).toHaveCount(0);

  await row(page, 'What do we tell the customers').getByRole('button').click();
  // An issue opened from its row is kept in the address, so a reload has to return to it.
  await page.reload();
  await back.waitFor();
  await expect(page.getByRole('heading', { name: /^What do we tell/ })).toBeVisible();
});

test('two people change a milestone: the second is told, and undoes nothing', async ({
  page,
  browser,
  service,
}) => {
  const colleague = await service.openAs(browser, 'minh@velmio.example');

  // Both forms are open before either is saved, so each starts from the same state of the
  // milestone.
  for (const person of [page, colleague]) {
    await person.goto(plan);
    await press(person, 'Issue');
    await press(person, 'Milestones and labels');
    const entry = person.getByRole('listitem').filter({ hasText: 'Osaka live' });
    await entry.getByRole('button', { name: 'Edit' }).click();
  }
  await colleague.getByLabel('Description').fill('Without the old board.');
  await press(colleague, 'Save changes');
  // Waits until the first change is stored; only then is the other save certain to be the second.
  await expect(colleague.getByText('Without the old board.')).toBeVisible();

  await page.getByLabel('Name').fill('Osaka alone');
  await press(page, 'Save changes');
  await expect(page.getByRole('alert')).toContainText('This data has changed.');
  await press(page, 'Reload data');
  // Reloading brings in the colleague's description but keeps the name already typed: it is not
  // filled in again, yet the saved entry carries it.
  await expect(page.getByLabel('Description')).toHaveValue('Without the old board.');
  await press(page, 'Save changes');
  const saved = page.getByRole('dialog').getByRole('listitem').filter({ hasText: 'Osaka alone' });
  await expect(saved).toContainText('Without the old board.');
});
