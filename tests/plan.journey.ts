/*
 * Drives the project schedule in a browser against a service whose data and answers can be altered
 * while the page is open. Two of the tests deal with a page that holds an outdated plan or could
 * not read one, the last with links to tasks on a narrow screen. The hook signs in beforehand, so
 * the bodies begin with an address. A change or a refusal set through `service` has to be in place
 * before the click or load that should meet it.
 */
import { expect, test } from './journey.ts';

const project = 'harbour-logistics';
const address = `/projects/detail?id=${project}&tab=schedule`;
const schedules = `/api/v1/projects/${project}/schedules`;

test.beforeEach(({ context, service }) => service.signIn(context));

test('columns rearranged by two people: the second keeps nobody’s work from the first', async ({
  page,
  service,
}) => {
  await page.goto(address);
  await page.getByRole('button', { name: 'Kanban' }).click();
  const title = page.getByTitle(/^Drag to reorder columns/).filter({ hasText: 'In progress' });
  await title.press('Alt+ArrowLeft');
  const unsaved = page.getByText('Save or discard workflow changes before moving tasks.');
  await expect(unsaved).toBeVisible();
  await page.getByRole('button', { name: '→' }).first().click();
  // The notice is already on the page, so its text alone proves nothing here. The filter asks for
  // an alert that contains it, which is the answer to the refused move.
  await expect(page.getByRole('alert').filter({ has: unsaved })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // Comes after the page has loaded its columns, so the save that follows rests on an outdated
  // plan.
  await service.changePlan(project, 'column', 'Sign-off', { title: 'Approval' });
  await page.getByRole('button', { name: 'Save workflow' }).click();
  await expect(page.getByRole('alert')).toContainText('Data changed.');
  await page.getByRole('button', { name: 'Discard workflow changes' }).click();
  await expect(page.getByRole('button', { name: 'Configure column: Approval' })).toBeVisible();

  await page.getByRole('button', { name: 'Configure column: Approval' }).click();
  // A locator is looked up afresh at each use, so this one serves for both column dialogs.
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Name').fill(' Harbour master ');
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(dialog).toHaveCount(0);

  await page.getByRole('button', { name: 'Configure column: Done' }).click();
  await dialog.getByLabel('Require this step').check();
  await dialog.getByRole('group').getByLabel('Harbour master').check();
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(dialog.getByRole('alert')).toContainText('cannot contain a cycle');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog', { name: 'Discard unsaved changes?' })).toBeVisible();
});

test('a plan that can’t be read invites to try again, not to make a second one', async ({
  page,
  service,
}) => {
  // Set without `times`, and lifted by `forgetRules` just before the retry.
  await service.answer({ method: 'GET', path: schedules, status: 503 });
  await page.goto(address);
  await expect(page.getByText('Could not load project schedule.')).toBeVisible();
  // A failed read does not tell whether a plan exists, so the offer to create one must be absent.
  await expect(page.getByRole('button', { name: 'Create schedule' })).toHaveCount(0);
  await service.forgetRules();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('group', { name: 'Preparation' })).toBeVisible();

  await page.goto('/projects/detail?id=support-desk&tab=schedule');
  await expect(page.getByText('No schedule yet')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Create schedule' })).toBeEnabled();
});

test('a phone keeps its navigation though a link names a task that is gone', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto(`${address}&task=gone`);
  await expect(page.getByRole('button', { name: 'Kanban', pressed: true })).toBeVisible();
  // The class belongs to an open task. The missing one must not set it, the existing one further
  // down must.
  await expect(page.locator('body')).not.toHaveClass(/project-mobile-overlay-open/);
  await page.goto(`${address}&task=${project}-plan-2-task-12`);
  await page.getByRole('dialog').waitFor();
  await expect(page.getByRole('dialog')).toContainText('Night shift follows');
  await expect(page.locator('body')).toHaveClass(/project-mobile-overlay-open/);
});
