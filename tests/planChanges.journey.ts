/*
 * Follows a plan from its making out of chosen sources to the decisions on proposed changes to its
 * tasks. The expected wording comes from the application's own English texts, so a reworded label
 * needs no change here. Failures are arranged through `service` right before the press that should
 * run into them, and `times` limits how many requests they hit, so that a later press gets
 * through. The last test changes a task before signing in as its new manager, and this one change
 * decides both what that person may do and why applying fails.
 */
import type { Page } from '@playwright/test';
import { scheduleCopy } from '../src/plan/texts/planCopy.texts.ts';
import { taskPlanText } from '../src/plan/texts/taskPlan.texts.ts';
import { expect, test } from './journey.ts';

const copy = scheduleCopy('en');
const texts = taskPlanText('en');

const schedulePage = (project: string) => `/projects/detail?id=${project}&tab=schedule`;
const schedulesPath = (project: string) => `/api/v1/projects/${project}/schedules`;

/**
 * Looks through the whole page, and a click on a name that fits two buttons fails. `exact` keeps a
 * short label from also matching a longer one that contains it.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

test('a plan is made from chosen sources; refused, the choices stay', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await service.setWorkPace('hurried');
  await page.goto(schedulePage('support-desk'));
  await expect(page.getByText(copy.emptyTitle)).toBeVisible();
  await press(page, copy.create);
  const dialog = page.getByRole('dialog', { name: copy.modalTitle });
  const name = dialog.getByRole('textbox', { name: copy.planName });
  await expect(name).toBeFocused();
  await name.fill('Forty answers');

  const meetings = dialog.getByRole('region', { name: copy.meetings });
  await meetings.getByRole('checkbox').first().uncheck();
  await press(page, copy.generate);
  await expect(dialog.getByRole('alert')).toHaveText(copy.sourceRequired);
  // Counted from zero, so this is the second meeting. Unticking the first had left no source
  // chosen.
  await meetings.getByRole('checkbox').nth(1).check();

  const detail = 'The assistant has too much to do.';
  const path = `${schedulesPath('support-desk')}/generate`;
  // Hits one request. The first press shows this detail word for word, the second gets through
  // with the name and the sources still as chosen.
  await service.answer({ method: 'POST', path, status: 503, detail, times: 1 });
  await press(page, copy.generate);
  await expect(dialog.getByRole('alert')).toHaveText(detail);
  await expect(name).toHaveValue('Forty answers');

  await press(page, copy.generate);
  await expect(dialog).toBeHidden();
  await expect(page.getByRole('combobox', { name: copy.version })).toContainText('Forty answers');
});

test('a proposal is applied once though its answer was lost', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(schedulePage('harbour-logistics'));
  const documents = '/api/v1/projects/harbour-logistics/documents';
  // Holds the documents back for 1.5 seconds, so the card is measured once before they appear and
  // once after. Waiting for their region in between is what makes the second measurement late
  // enough.
  await service.answer({ method: 'GET', path: documents, delayMs: 1500, times: 1 });
  await press(page, texts.proposals);
  const card = page.getByRole('article').filter({ hasText: 'Print the bay list every evening' });
  const place = await card.boundingBox();
  await expect(page.getByRole('region', { name: copy.documents, exact: true })).toBeVisible();
  expect(await card.boundingBox(), 'stays where it was when its sources come late').toEqual(place);
  const path = schedulesPath('harbour-logistics');
  await service.answer({ method: 'POST', path, drop: true, afterwards: true, times: 1 });
  // With the reads refused as well, the page cannot find out that its request was carried out, so
  // it has to show the error.
  await service.answer({ method: 'GET', path, status: 503, times: 2 });
  await card.getByRole('button', { name: texts.apply }).click();
  await expect(page.getByRole('alert')).toHaveText(texts.error);
  await card.getByRole('button', { name: texts.apply }).click();
  await expect(card.getByText(texts.applied)).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);

  // Where the list can be read, it tells that the lost one has arrived.
  const other = page.getByRole('article').filter({ hasText: 'Measure waiting times' });
  await service.answer({ method: 'POST', path, drop: true, afterwards: true, times: 1 });
  await other.getByRole('button', { name: texts.dismiss }).click();
  await expect(other.getByText(texts.dismissed)).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);

  await page.keyboard.press('Escape');
  await page.getByRole('searchbox', { name: texts.keyword }).fill('Print the bay list');
  // Applying twice would have left two tasks with this title, and the count would start with 2.
  await expect(page.getByText(`${texts.results}: 1/42`)).toBeVisible();
});

test('whoever manages a task decides on its proposals, and on no others', async ({
  page,
  context,
  service,
}) => {
  const title = 'Measure waiting times for a week';
  const fields = { manager_user_ids: ['yuki'] };
  await service.changePlan('harbour-logistics', 'task', title, fields);
  await service.signIn(context, 'yuki@velmio.example');
  await page.goto(schedulePage('harbour-logistics'));
  await press(page, texts.proposals);
  await expect(page.getByRole('article')).toHaveCount(4);
  await expect(page.getByRole('button', { name: texts.generate })).toHaveCount(0);
  // Four proposals can be read, but a single one belongs to the task managed here.
  await expect(page.getByRole('button', { name: texts.apply })).toHaveCount(1);

  // The task has changed since it was proposed.
  await press(page, texts.apply);
  // Making this person the manager was itself a change to the task, so the proposal no longer fits
  // it. Dismissing is still possible.
  await expect(page.getByRole('alert')).toHaveText(texts.proposalConflict);
  await press(page, texts.dismiss);
  await expect(page.getByText(texts.dismissed)).toHaveCount(2);
});
