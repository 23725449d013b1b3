/*
 * Leaves the Schedule tab while a change to a task is still being saved, lets the save fail, and
 * expects the message on return. It then edits the same task in a dialog, tries to leave through
 * the browser's history, declines to discard and saves. Both halves work on one row, so the rule
 * that refuses the first change has to be gone before the second is saved.
 */
import { expect, test } from './journey.ts';

const project = 'harbour-logistics';
const tabAddress = (tab: string) => `/projects/detail?id=${project}&tab=${tab}`;
const tasksPath = `/api/v1/projects/${project}/schedules/${project}-plan-2/tasks`;

test('whoever leaves a tab finds all as it was, and what has failed meanwhile', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const tab = (name: string) => page.getByRole('link', { name, exact: true }).first();
  await page.goto(tabAddress('schedule'));
  await page.getByRole('button', { name: 'WBS' }).click();

  // A change is refused while the user is elsewhere.
  const row = page.getByRole('row').filter({ hasText: 'Order eleven wall screens' });
  await row.getByRole('button', { name: /^Assignee/ }).click();
  // The answer is held for 1.5 seconds, which leaves time to be on Members when the refusal
  // arrives.
  await service.answer({ method: 'PATCH', path: tasksPath, status: 400, delayMs: 1500 });
  await page.getByRole('checkbox').first().click({ delay: 50 });
  // Listening starts before the key press and the change of tab, since waitForResponse misses an
  // answer that came earlier.
  const refusal = page.waitForResponse((answer) => answer.status() === 400);
  await page.keyboard.press('Escape');
  await tab('Members').click({ delay: 50 });
  await refusal;
  // Until it is drawn, a link to the tab before would take its place in the browser's history.
  await expect(tab('Members')).toHaveAttribute('aria-current', 'page');
  await tab('Schedule').click({ delay: 50 });
  await expect(page.getByRole('alert')).toContainText('Could not save.');
  // A rule still in force could refuse the save from the dialog below as well.
  await service.forgetRules();

  // The browser's way back, however far, asks before it closes a dialog.
  await row.getByRole('button', { name: /^Edit task/ }).click({ delay: 50 });
  const dialog = page.getByRole('dialog').first();
  await dialog.getByLabel('Description').fill('Half a');
  await page.evaluate(() => history.go(-2));
  const question = page.getByRole('dialog', { name: 'Discard unsaved changes?' });
  await question.getByRole('button', { name: 'Cancel' }).click({ delay: 50 });
  // Focus must return to the field with the caret at the end: the typing below turns "Half a" into
  // the full sentence without another click.
  await expect(dialog.getByLabel('Description')).toBeFocused();
  await page.keyboard.type(' sentence.', { delay: 30 });
  await expect(dialog.getByLabel('Description')).toHaveValue('Half a sentence.');
  await dialog.getByRole('button', { name: 'Save task' }).click({ delay: 50 });
  await expect(dialog).toBeHidden();
  await expect(row.getByRole('button', { name: /^Edit task/ })).toBeFocused();
  await expect(row).toContainText('Half a sentence.');
});
