/*
 * Covers two sections of the project settings: the partners, which are added, edited, filtered and
 * deleted, and the activity history, which is searched and paged on a phone. Labels come from the
 * app's own text modules, so a reworded label does not break these steps. Refusals set on the
 * service show what stays on the screen when a request fails. A rule without times keeps applying,
 * which is why one of them has to be lifted before the reload.
 */
import { workspaceTexts } from '../src/foundation/projects/workspace.texts';
import { projectHistoryTexts } from '../src/project_workspace/settings/history/ProjectHistorySection.texts';
import { partnersTexts } from '../src/project_workspace/settings/partners/PartnersSection.texts';
import { expect, test } from './journey';

const settings = '/projects/detail?id=harbour-logistics&tab=settings';
const partnersPath = '/api/v1/projects/harbour-logistics/partners';

test('partners are added, emptied of a field, found and deleted', async ({
  page,
  context,
  service,
}) => {
  const texts = partnersTexts.en;
  await service.signIn(context);
  await page.goto(settings);
  await page.getByRole('button', { name: 'Partners', exact: true }).click();
  const rows = page.getByRole('region', { name: texts.partnersTitle }).locator('tbody tr');
  await expect(rows).toHaveCount(7);

  const editor = page.getByRole('dialog');
  await page.getByRole('button', { name: texts.partnersSave }).click();
  // Submitting without a name brings the message, and the focus has to be in the name field
  // afterwards, because the next keys are typed without choosing a field.
  await page.keyboard.press('Enter');
  await expect(editor).toContainText(texts.partnersNameRequired);
  await page.keyboard.type(' Minako Abe ');
  await editor.getByLabel(texts.partnersPhoneLabel).fill('+81 3');
  await service.answer({
    method: 'POST',
    path: partnersPath,
    status: 503,
    detail: 'Please wait.',
    times: 1,
  });
  await page.keyboard.press('Enter');
  await expect(editor.getByRole('alert')).toHaveText('Please wait.');
  // The entries have survived the refusal, so a second try without retyping takes the list from 7
  // to 8. The button that opened the editor has the same label, hence the search inside the
  // dialog.
  await editor.getByRole('button', { name: texts.partnersSave }).click();
  await expect(rows).toHaveCount(8);

  // What was saved is shown, even if the list can't be read anew.
  await service.answer({ method: 'GET', path: partnersPath, status: 500 });
  // Looked up anew at each use. The text is also a part of 'Minako Abe-Mori', so the row is still
  // found after the renaming.
  const added = rows.filter({ hasText: 'Minako Abe' });
  await added.getByRole('button', { name: texts.partnersEditTitle }).click();
  await editor.getByLabel(texts.partnersNameLabel).fill('Minako Abe-Mori');
  await editor.getByLabel(texts.partnersPhoneLabel).clear();
  await editor.getByRole('button', { name: texts.partnersUpdate }).click();
  await expect(page.getByText(texts.partnersSaved)).toBeVisible();
  await expect(added).not.toContainText('+81 3');
  // The failing GET would otherwise meet the reload too. From here on the list is what the server
  // has stored, including the emptied phone number.
  await service.forgetRules();
  await page.reload();
  await page.getByRole('button', { name: 'Partners', exact: true }).click();
  await expect(added).toBeVisible();
  await expect(added).not.toContainText('+81 3');

  await page.getByLabel(texts.partnersFilterLabel).selectOption(texts.partnersFilterPhone);
  await expect(rows).toHaveCount(4);
  // The search narrows what the phone filter has left: 8 rows, then 4, then 1. Deleting that one
  // leaves no match.
  await page.getByLabel(texts.partnersSearchPlaceholder).fill('ngo minh khang to truong');
  await expect(rows).toHaveCount(1);
  await rows.getByRole('button', { name: texts.partnersDelete }).click();
  await expect(page.getByText(texts.partnersNoMatch)).toBeVisible();
});

test('the history is searched and paged on a phone', async ({ page, context, service }) => {
  const texts = projectHistoryTexts.en;
  await page.setViewportSize({ width: 390, height: 844 });
  await service.signIn(context);
  await page.goto(settings);
  await page.getByRole('button', { name: 'Activity history' }).click();
  const entries = page.locator('.ProjectHistoryItem');
  await expect(entries).toHaveCount(20);
  const next = page.getByRole('button', { name: workspaceTexts.en.nextPage });
  await next.click();
  await expect(page.getByText(`${texts.historyPage} 2/3`)).toBeVisible();
  // On a small screen the button is below the list, so a new page has to be shown from its
  // beginning.
  await expect(entries.first()).toBeInViewport();
  await next.click();
  // The third and last page holds the rest; with 20 entries on each page before it, that makes 45.
  await expect(entries).toHaveCount(5);
  await expect(next).toBeDisabled();

  const search = page.getByRole('searchbox');
  // The spaces around the word must not prevent the match.
  await search.fill(' backup ');
  await search.press('Enter');
  await expect(entries).toHaveCount(1);
  await expect(entries).toContainText(texts.historySystemActor);
  // One page of results has no paging buttons at all, rather than disabled ones.
  await expect(next).toHaveCount(0);
  await page.getByRole('button', { name: texts.historyClearSearch }).click();
  await expect(entries).toHaveCount(20);

  const path = '/api/v1/projects/harbour-logistics/history';
  // With no times given, retries fail as well. The entries already shown must stay, with the
  // message where the user can see it.
  await service.answer({ method: 'GET', path, status: 503 });
  await next.click();
  await expect(page.getByRole('alert')).toContainText('Could not load project history.');
  await expect(page.getByRole('alert')).toBeInViewport();
  await expect(entries).toHaveCount(20);
});
