/*
 * Checks the page of a single issue: comments that survive failures, edits by two people, long
 * conversations, drafts, and the ways between issues and tasks. Most tests open the issue straight
 * from its address and then disturb the page with delayed, lost or refused answers from the
 * service. The common question is what the user keeps and what the service receives: a comment
 * must arrive once, a draft must stay with its issue, and an edit must send no more than was
 * changed.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

const project = 'harbour-logistics';
const tab = `/projects/detail?id=${project}&tab=schedule`;
const issueId = (number: number) => `${project}-issue-${number}`;
const pageOf = (number: number) => `${tab}&issue=${issueId(number)}`;
const apiOf = (number: number) => `/api/v1/projects/${project}/issues/${issueId(number)}`;

const insurers = { number: 43, title: 'Can insurers read the board?' };
/** Its task stands in a column that it leaves only by a comment, and Tom may write it. */
const cables = { number: 56, task: 'Kéo cáp và lắp màn hình' };
/**
 * The number of an issue with 75 comments, enough for three loads.
 */
const longTalk = 35;

/**
 * Exact names matter here, as a task's or an issue's title can be the name of a button too.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const composer = (page: Page) => page.getByRole('region', { name: 'Write a comment' });
const text = (page: Page) => page.getByRole('textbox', { name: 'Write a comment' });
const comments = (page: Page) =>
  page.getByRole('region', { name: 'Comments' }).getByRole('article');
/**
 * The file exists only in memory, and all of them have the same content, so tests tell them apart
 * by name.
 */
const textFile = (name: string) => ({ name, mimeType: 'text/csv', buffer: Buffer.from('bay,7') });

test.beforeEach(({ context, service }) => service.signIn(context));

test('a comment arrives once, with all its files, however often something fails', async ({
  page,
  context,
  service,
}) => {
  const api = apiOf(insurers.number);
  await page.goto(pageOf(insurers.number));
  await composer(page)
    .locator('input[type=file]')
    .setInputFiles([textFile('day.csv'), textFile('night.csv')]);
  let uploads = 0;
  await page.route(`**${api}/attachments`, async (route) => {
    if (route.request().method() === 'POST') uploads += 1;
    // Refuses the second upload and passes on everything else, including requests that are not
    // uploads. The extra step to 3 makes sure that no later request meets the value 2 again.
    if (uploads !== 2) return route.fallback();
    uploads += 1;
    return route.fulfill({ status: 422, json: { detail: { code: 'attachment_invalid' } } });
  });
  await text(page).fill('Both lists.');
  await button(page, 'Post comment').click();
  await expect(page.getByRole('alert')).toContainText('file type or filename is not supported');
  await button(page, 'Post comment').click();
  await expect(comments(page)).toHaveCount(1);
  await expect(comments(page)).toContainText(['Both lists.']);
  await expect(comments(page).getByRole('button', { name: /^Download: / })).toHaveCount(2);
  // The first file counts 1, the refused one 2 and then 3, and its repetition 4. Sending the first
  // file again as well would give 5.
  expect(uploads).toBe(4);

  await context.setOffline(true);
  await text(page).fill('Written on the train.');
  await button(page, 'Post comment').click();
  await expect(page.getByRole('alert')).toContainText('Check your connection');
  // Without a connection the words can still be changed before the next try. That differs from the
  // lost answer below, where the field is locked.
  await text(page).fill('Written on the train to Osaka.');
  await context.setOffline(false);

  const path = `${api}/comments`;
  await service.answer({ method: 'POST', path, drop: true, afterwards: true, times: 1 });
  await button(page, 'Post comment').click();
  await expect(page.getByRole('alert')).toContainText('The post result is uncertain');
  // The page cannot know whether the comment arrived, so the words stay as they were sent until
  // Retry settles it. The count of two afterwards shows that it was not posted twice.
  await expect(text(page)).toBeDisabled();
  await button(page, 'Retry').click();
  await expect(text(page)).toHaveValue('');
  await expect(comments(page)).toHaveCount(2);

  await text(page).fill('Who has the third?');
  // The delay leaves time to write the next comment while this one is on its way.
  const late = { method: 'POST', path, delayMs: 1500, times: 1 } as const;
  await service.answer({ ...late, drop: true, afterwards: true });
  await button(page, 'Post comment').click({ delay: 50 });
  await text(page).click({ delay: 50 });
  // Begins a new comment during the post. The failure must not take the focus away, since the rest
  // is typed further down without another click.
  await page.keyboard.type('Found', { delay: 15 });
  await button(page, 'Retry').waitFor();
  await page.keyboard.type(' it.', { delay: 15 });
  await service.answer(late);
  await button(page, 'Retry').click({ delay: 50 });
  // Retry sends the earlier comment and leaves the new words alone, both those typed before the
  // failure and those typed after it.
  await expect(text(page)).toHaveValue('Found it.');
  await expect(comments(page)).toHaveCount(3);
  await text(page).fill('');
  await page.reload();
  await comments(page).first().waitFor();
  // Counted again after a reload, so the number comes from the service and not from what the page
  // remembered.
  await expect(comments(page)).toHaveCount(3);
});

test('of two people who edit, the second is told, and changes only what he means to', async ({
  page,
  service,
}) => {
  const { number, title } = insurers;
  await page.goto(pageOf(number));
  await button(page, 'Edit').first().click();
  const dialog = page.getByRole('dialog', { name: `Edit · #${number}` });
  await expect(dialog.getByLabel('Title')).toBeFocused();
  // Changes the title behind the open form, which therefore still holds the older state when it is
  // saved.
  await service.changePlan(project, 'issue', title, { title: 'May insurers read the board?' });
  await dialog.getByLabel('Title').fill('May insurers?');
  await dialog.getByLabel('Title').press('Enter');
  await expect(dialog.getByRole('alert')).toContainText('This data has changed');
  await button(page, 'Load latest and replace draft').click();
  // The field takes over the other person's title, while the user's own words stay readable beside
  // it instead of being lost.
  await expect(dialog.getByLabel('Title')).toHaveValue('May insurers read the board?');
  await expect(dialog.getByText('Title: May insurers?')).toBeVisible();
  await dialog.getByLabel('Issue type').selectOption('Bug');
  // The wait is set up before the click, or the request could be gone before anyone looks for it.
  const saved = page.waitForRequest((request) => request.method() === 'PATCH');
  await button(page, 'Save changes').click();
  // Only the changed field is sent, with the two entries that go along with it. The title is
  // absent, so this save cannot overwrite the one that somebody else wrote.
  expect(Object.keys((await saved).postDataJSON() as object)).toEqual([
    'issue_type',
    'expected_revision',
    'request_id',
  ]);
  await expect(dialog).toHaveCount(0);
  await expect(page.getByText('Issue type: Question → Bug')).toBeVisible();
  await button(page, 'Back to issues').click();
  await expect(page.getByRole('listitem').filter({ hasText: 'May insurers' })).toContainText('Bug');

  // The form opens with what the list knows, and goes with the issue.
  const gone = { method: 'GET', path: apiOf(number), exact: true, status: 404 } as const;
  // Holds the reading of the issue for a moment and then reports it as gone. The match is exact,
  // so requests below the same path, such as comments, are not touched.
  await service.answer({ ...gone, delayMs: 1500, times: 1 });
  await button(page, 'May insurers read the board?').click();
  // Pressed while the answer is still held back; when the 404 arrives, the open form has to vanish
  // with the issue.
  await button(page, 'Edit').first().click();
  await dialog.waitFor();
  await expect(page.getByRole('alert')).toContainText('no longer available');
  await expect(dialog).toHaveCount(0);
  await page.getByRole('alert').getByRole('button').click();
  await expect(button(page, 'Edit').first()).toBeVisible();
  await expect(dialog, 'stays closed when the issue is back').toHaveCount(0);
});

test('a long conversation is read backwards, and what is typed is not lost on the way', async ({
  page,
  service,
}) => {
  const path = `${apiOf(longTalk)}/comments`;
  await service.answer({ method: 'GET', path, delayMs: 1500, times: 1 });
  await page.goto(pageOf(longTalk));
  // The field is in use before the comments arrive. Thirty of them then appear on the page, and
  // the field must still be in view.
  await text(page).click({ delay: 50 });
  await comments(page).first().waitFor();
  await expect(comments(page)).toHaveCount(30);
  await expect(text(page)).toBeInViewport();
  // Without a number of times this rule holds for every reading of comments until the rules are
  // forgotten.
  await service.answer({ method: 'GET', path, status: 503 });
  await button(page, 'Load more').click();
  await expect(page.getByRole('alert')).toHaveCount(1);
  await comments(page).last().getByRole('button', { name: 'Delete' }).click();
  const deletion = page.getByRole('dialog', { name: 'Delete this comment?' });
  await expect(deletion).toBeVisible();
  // The failed loading left its alert on the page, and the dialog for deleting must not show it as
  // its own.
  await expect(deletion.getByRole('alert'), 'tells of its own failures alone').toHaveCount(0);
  await deletion.getByRole('button', { name: 'Cancel' }).click();
  await service.forgetRules();
  await button(page, 'Load more').click();
  await expect(comments(page)).toHaveCount(60);
  await button(page, 'Load more').click();
  // Two full loads of 30 and a last one of 15.
  await expect(comments(page)).toHaveCount(75);
  // Older comments are put above the newer ones, so the very first appears at the top only after
  // the last load.
  await expect(comments(page).first()).toContainText('Please write down every hour');

  const question = page.getByRole('dialog', { name: 'Discard unsaved changes?' });
  await text(page).fill('One more week?');
  // An unsent comment blocks closing. The button works again further down, once the draft has been
  // discarded.
  await expect(button(page, 'Close issue')).toBeDisabled();
  await button(page, 'Back to issues').click();
  await question.getByRole('button', { name: 'Cancel' }).click();

  // Another issue takes the page's place.
  await button(page, 'Kanban').click();
  await button(page, `View details ${cables.task}`).click();
  await page.getByRole('dialog').getByRole('button', { name: '[Yard test]' }).click();
  // Drafts belong to their issue: the words typed for the other one must not show up here.
  await expect(text(page)).toHaveValue('');
  await button(page, 'Back to issues').click();
  await page.getByRole('searchbox', { name: 'Search title' }).fill(`#${longTalk}`);
  await button(page, 'How many trucks wait at the Osaka gate at night?').click();
  // The way through the board and another issue kept the draft, since nobody chose to discard it.
  await expect(text(page)).toHaveValue('One more week?');

  await button(page, 'Back to issues').click();
  await question.getByRole('button', { name: 'Discard changes' }).click();
  await button(page, 'How many trucks wait at the Osaka gate at night?').click();
  await expect(text(page)).toHaveValue('');
  await button(page, 'Close issue').click();
  await expect(button(page, 'Reopen issue')).toBeEnabled();
  await expect(page.getByText('Status: Open → Closed')).toBeVisible();
});

test('a comment moves the task, and a finished one goes back to work where it was', async ({
  page,
}) => {
  await page.goto(pageOf(cables.number));
  const status = composer(page).getByRole('combobox', { name: 'Task status' });
  // Stands for whichever column holds the task at the moment, so the same locator follows it from
  // one to the next.
  const card = page.locator('.KanbanColumn', { hasText: cables.task });

  async function moveTo(column: string) {
    // No text is written, so the post consists of the new status alone.
    await status.selectOption(column);
    await button(page, 'Post comment').click();
    await expect(page.getByText(`Task status: ${column}`)).toBeVisible();
    // Ends on the board, which is why the issue has to be opened again before the next move.
    await button(page, 'Kanban').click();
    await expect(card).toContainText(column);
  }

  await moveTo('Sign-off');
  await button(page, 'Issue').click();
  await moveTo('Done');
  await button(page, 'Issue').click();
  await moveTo('In progress');
  await button(page, `View details ${cables.task}`).click();
  // Having passed through Done must not leave the task at its finished value: back in progress it
  // stands at 80.
  await expect(page.getByRole('spinbutton', { name: 'Progress (%)' })).toHaveValue('80');
});

test('tasks and issues lead to each other, also across versions of the plan', async ({ page }) => {
  const linked = `&task=${project}-plan-2-task-12`;
  // Found by the number, which stays the same whatever the title is changed to.
  const title = page.getByRole('heading', { name: `#${insurers.number}` });
  const dialog = page.getByRole('dialog');
  await page.goto(`${tab}${linked}`);
  await dialog.waitFor();
  await expect(dialog).toHaveAccessibleName(/Night shift follows/);
  // The address names both an issue and a task. The task opens on top, and after Escape the issue
  // must still be there behind the board.
  await page.goto(`${pageOf(insurers.number)}${linked}`);
  await dialog.waitFor();
  await expect(dialog).toHaveAccessibleName(/Night shift follows/);
  await page.keyboard.press('Escape');
  await button(page, 'Issue').click();
  await expect(title).toBeVisible();

  await button(page, 'Edit').first().click();
  // A single blank is not a title, so saving has to be refused and the focus returned to the
  // field.
  await dialog.getByLabel('Title').fill(' ');
  await button(page, 'Save changes').click();
  await expect(dialog.getByRole('alert')).toHaveText('Enter a title.');
  await expect(dialog.getByLabel('Title')).toBeFocused();
  await dialog.getByLabel('Title').fill(insurers.title);
  // The last group of the list offers the tasks of another version of the plan. The text of its
  // first option is kept, because the link on the issue page is found by it later.
  const formerTask = dialog.getByLabel('Related task').locator('optgroup').last().locator('option');
  const name = (await formerTask.first().textContent()) ?? '';
  await dialog
    .getByLabel('Related task')
    .selectOption((await formerTask.first().getAttribute('value')) ?? '');
  await button(page, 'Save changes').click();
  await button(page, name).click();
  await expect(dialog).toHaveAccessibleName(new RegExp(name));
  // The task opens over the issue and does not replace it.
  await expect(title).toBeVisible();
});
