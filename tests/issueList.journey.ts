import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

const project = 'harbour-logistics';
const plan = `/projects/detail?id=${project}&tab=schedule`;
const issues = `/api/v1/projects/${project}/issues`;

const rows = (page: Page) => page.locator('.IssueRow');
const row = (page: Page, title: string) => rows(page).filter({ hasText: title });
const showView = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).click();

test.beforeEach(({ context, service }) => service.signIn(context));

test('a search by number waits for the pause and costs no second request', async ({
  page,
  service,
}) => {
  await page.goto(plan);
  await showView(page, 'Issue');
  await expect(rows(page)).toHaveCount(25);
  const search = page.getByRole('searchbox', { name: 'Search title or content' });
  await search.pressSequentially('#60');
  await expect(rows(page)).toHaveCount(1);
  await expect(page.getByText('Results: 1–1 / 1')).toBeVisible();
  await page.getByRole('button', { name: 'Clear search' }).click();
  await expect(rows(page)).toHaveCount(25);
  await expect(search).toBeFocused();
  await page.getByRole('button', { name: 'Next page' }).click();
  await expect(page.getByText('Results: 26–29 / 29')).toBeVisible();

  const asked = (await service.journal()).filter(({ path }) => path.endsWith('/issues'));
  expect(asked).toHaveLength(3);
});

test('an issue made by a move stands in the list once, and one that cannot be read hides nothing', async ({
  page,
  service,
}) => {
  await page.goto(plan);
  await showView(page, 'Issue');
  await expect(rows(page)).toHaveCount(25);

  /** To the column that makes an issue. */
  async function move(taskTitle: string) {
    await showView(page, 'Kanban');
    await page.getByRole('button', { name: `View details ${taskTitle}` }).click();
    await page.getByRole('combobox', { name: 'Change status' }).selectOption('Yard test');
    const dialog = page.getByRole('dialog', { name: taskTitle });
    await dialog.getByRole('checkbox', { name: 'Aiko Tanaka' }).check();
    await dialog.getByRole('button', { name: 'Confirm' }).click();
    await expect(dialog.getByText('Yard test')).toBeVisible();
    await dialog.getByRole('button', { name: 'Close' }).click();
    await showView(page, 'Issue');
  }

  await move('Night shift follows');
  await expect(row(page, 'Night shift follows')).toHaveCount(1);
  await expect(page.getByText('Results: 1–25 / 30')).toBeVisible();

  await service.holdNextIssue(project);
  await service.answer({ method: 'GET', path: `${issues}/`, status: 404, times: 1 });
  await move('Measure waiting times for a week');
  await expect(page.getByText('Results: 1–25 / 30')).toBeVisible();
  await expect(rows(page)).toHaveCount(25);
  await expect(page.getByRole('alert')).toHaveCount(0);

  await service.holdNextIssue(project);
  await move('Cold storage: plugs and temperature readings');
  await expect(row(page, 'Cold storage: plugs')).toHaveCount(1);
  await expect(row(page, 'Measure waiting times')).toHaveCount(1);
  await expect(page.getByText('Results: 1–25 / 32')).toBeVisible();
});
