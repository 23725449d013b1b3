/*
 * Creates subprojects through the dialog, once from start to end and once with a second dialog
 * opened while the first request is still under way. Most labels come from the text modules of the
 * app, so a changed wording does not break the steps. The number in the heading tells when the
 * list has loaded and when it has grown.
 */
import type { Page } from '@playwright/test';
import { memberSearchTexts } from '../src/foundation/people/memberSearch.texts.ts';
import { projectDetailHref } from '../src/foundation/navigation/routes.ts';
import { workspaceTexts } from '../src/foundation/projects/workspace.texts.ts';
import { subprojectTexts } from '../src/project_workspace/subprojects/subprojects.texts.ts';
import { expect, test } from './journey.ts';

const texts = subprojectTexts.en;
const subprojects = projectDetailHref('harbour-logistics', { tab: 'subprojects' });
test.use({ locale: 'en-GB' });

const openDialog = (page: Page) => page.getByRole('button', { name: texts.add }).click();
const countOf = (page: Page, count: number) =>
  page.getByRole('heading', { name: `${texts.title} (${count})` });

test('a subproject is created with two people, and opens', async ({ page, context, service }) => {
  await service.signIn(context);
  await page.goto(subprojects);
  await expect(countOf(page, 3)).toBeVisible();
  await openDialog(page);
  // The typing below goes to whatever has the focus, so the name field must have it first.
  await expect(page.getByLabel(texts.nameLabel)).toBeFocused();
  await page.keyboard.type('Night shift');
  await expect(page.getByRole('radio', { name: 'CRM / ERP' })).toBeChecked();

  const search = page.getByRole('searchbox', { name: texts.membersLabel });
  for (const person of ['Minh Nguyễn', 'Lena Fischer']) {
    // Types "Minh" and "Lena" key by key, as a person would, instead of filling the field at once.
    await search.pressSequentially(person.slice(0, 4));
    // Enter belongs to the search here, not to the form.
    await search.press('Enter');
    await page.getByRole('button', { name: memberSearchTexts.en.add(person) }).click();
    await expect(page.getByRole('button', { name: `Remove ${person}` })).toBeVisible();
  }
  await page.getByRole('button', { name: texts.create }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(countOf(page, 4)).toBeVisible();

  const card = page.getByRole('listitem').filter({ hasText: 'Night shift' });
  await expect(card).toContainText('Planning');
  // Two people were added but three are counted, so one member comes on top of those chosen here.
  await expect(card).toContainText(`3 ${texts.memberCount}`);
  await card.getByRole('link', { name: `${texts.open} Night shift` }).click();
  await expect(page.getByRole('heading', { level: 1, name: 'Night shift' })).toBeVisible();
});

test('a dialog that is opened while the one before still creates keeps its entries', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(subprojects);
  // The checks down to the name "Next one" need the first request unanswered, so the delay must
  // outlast these steps.
  await service.answer({ method: 'POST', path: '/api/v1/projects', delayMs: 5000, times: 1 });
  await openDialog(page);
  await page.keyboard.type('Slow one');
  // In the name field Enter does send the form, unlike in the search for people.
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: workspaceTexts.en.close }).click();
  await openDialog(page);
  await page.keyboard.type('Next one');
  // The new dialog cannot create while the first request runs, yet its own name stays as typed.
  await expect(page.getByRole('button', { name: texts.creating })).toBeDisabled();
  await expect(page.getByText('Slow one')).toBeAttached();
  await expect(page.getByLabel(texts.nameLabel)).toHaveValue('Next one');

  // The first request is already on its way, so this failure falls to the second.
  await service.answer({ method: 'POST', path: '/api/v1/projects', status: 500, times: 1 });
  // Waits by itself until the button can be clicked again, which is when the first creation has
  // ended.
  await page.getByRole('button', { name: texts.create }).click();
  await expect(page.getByRole('alert')).toHaveText(texts.createError);
  await expect(page.getByLabel(texts.nameLabel)).toHaveValue('Next one');
});
