/*
 * Runs the app on an emulated Android phone and loses its reads at chosen moments, to check that
 * no saved change is undone or vanishes from the screen. Rules given to the service make reads
 * fail, and in the second test a browser route also holds back the answer to a write until such a
 * rule stands. Rules and routes outlive a page load, so they are cleared before a new scenario
 * begins.
 */
import { devices } from '@playwright/test';
import { documentsTexts } from '../src/project_workspace/documents/ProjectDocumentsTab.texts.ts';
import { generalTexts } from '../src/project_workspace/settings/general/general.texts.ts';
import { openPhone } from './fakeBridge.ts';
import { expect, test } from './journey.ts';

const project = '/projects/detail?id=harbour-logistics';
const path = '/api/v1/projects/harbour-logistics';

/**
 * The browser type is left out, so the device sets screen, touch and user agent while the run's
 * own configuration picks the browser.
 */
const { defaultBrowserType: _browser, ...pixel } = devices['Pixel 7'];
test.use({ ...pixel, locale: 'en-GB' });

test.beforeEach(async ({ page, context, service }) => {
  await openPhone(page, 'android');
  await service.signIn(context);
});

test('a change whose first read is lost undoes nothing that colleagues have done', async ({
  page,
  service,
}) => {
  await page.goto(`${project}&tab=members`);
  const member = (name: string) => page.getByRole('main').getByText(name, { exact: true });
  await expect(member('Kenji Satō')).toBeVisible();
  // Sam joins after the page has read its members, so the copy on screen is now out of date. A
  // change built on that copy would throw Sam out again.
  await service.changeProject('harbour-logistics', { add: [{ email: 'sam@velmio.example' }] });

  await service.answer({ method: 'GET', path, exact: true, drop: true });
  const add = async () => {
    await page.getByRole('button', { name: 'New member' }).click();
    await page.keyboard.type('lena');
    await page.getByRole('button', { name: 'Add Lena Fischer' }).click({ delay: 60 });
  };
  await add();
  await expect(page.getByRole('alert').first()).toBeVisible();
  // By the time the alert shows, the attempt is over. No PATCH may have been sent, since without a
  // fresh read it could rest only on the stale list.
  const writes = (await service.journal()).filter(({ method }) => method === 'PATCH');
  expect(writes).toEqual([]);

  await service.forgetRules();
  await page.reload();
  await expect(member('Sam Okafor')).toBeVisible();
  await expect(member('Lena Fischer')).toHaveCount(0);
  await add();
  await expect(member('Lena Fischer')).toBeVisible();
  await expect(member('Sam Okafor')).toBeVisible();
});

test('what was saved stays on screen when everything read after it is lost', async ({
  page,
  service,
}) => {
  // The order matters: the write reaches the service, then reads begin to fail, and only then does
  // the page hear of its success. Were the rule set after the answer, the page could read again
  // before it applied.
  const loseReadsAfter = async (method: 'POST' | 'PATCH' | 'DELETE') => {
    await page.route('**/api/v1/projects**', async (route) => {
      if (route.request().method() === method) {
        const answer = await route.fetch();
        await service.answer({ method: 'GET', path: '/api/v1/projects', drop: true });
        await route.fulfill({ response: answer });
      } else await route.fallback();
    });
  };
  // Both must go, as a route left behind would set the rule again at the next matching write.
  const mend = async () => {
    await page.unrouteAll();
    await service.forgetRules();
  };
  const readLost = () =>
    page.waitForEvent('requestfailed', {
      predicate: (request) => request.method() === 'GET' && request.url().includes(path),
      timeout: 60_000,
    });

  const general = generalTexts.en;
  await page.goto(`${project}&tab=settings`);
  const name = page.getByRole('main').getByRole('button', { name: general.projectNameLabel });
  const sheet = page.getByRole('dialog');
  await name.click({ delay: 60 });
  await sheet.getByLabel(general.projectNameLabel).fill('Harbour, second year');
  await loseReadsAfter('PATCH');
  // Listening starts before the click, or a quick failure could be missed. Waiting for it before
  // the checks proves that a read was tried and lost, so the new name has not come from there.
  const lost = readLost();
  await sheet.getByRole('button', { name: general.saveSettings }).click({ delay: 60 });
  await lost;
  await expect(sheet).toHaveCount(0);
  await expect(name).toContainText('Harbour, second year');
  await mend();

  const documents = documentsTexts.en;
  await page.goto(`${project}&tab=documents`);
  await page.getByRole('button', { name: 'Rollout plan.xlsx' }).click({ delay: 60 });
  await loseReadsAfter('DELETE');
  const nextLost = readLost();
  await page.getByRole('button', { name: documents.deleteDocument }).click({ delay: 60 });
  const question = page.getByRole('dialog', { name: documents.deleteDocument });
  await question.getByRole('button', { name: documents.delete }).click({ delay: 60 });
  await nextLost;
  await expect(question).toHaveCount(0);
  await expect(page.getByText('22 documents')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Rollout plan.xlsx' })).toHaveCount(0);

  // Not even when the app starts anew, with nothing but what it has saved.
  await page.reload();
  // The rule still holds here, since mend comes after this check.
  await expect(page.getByText('22 documents')).toBeVisible();
  await mend();

  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await page.goto(`${project}&tab=schedule&issue=harbour-logistics-issue-43`);
  await expect(button('Close issue')).toBeEnabled();
  // All that the page needs has been saved by then.
  await page.waitForLoadState('networkidle');
  await loseReadsAfter('PATCH');
  await button('Close issue').click({ delay: 60 });
  await expect(button('Reopen issue')).toBeVisible();
  // The phone saves it a moment later.
  await page.waitForTimeout(1000);
  await page.reload();
  await expect(button('Reopen issue')).toBeVisible();
  await mend();

  await page.goto('/dashboard');
  await page.getByRole('button', { name: 'Create project' }).first().click({ delay: 60 });
  await sheet.getByLabel('Project name').fill('Night shift pilot');
  await loseReadsAfter('POST');
  await sheet.getByRole('button', { name: 'Create project', exact: true }).click({ delay: 60 });
  // Without a meeting it stands last.
  const search = page.getByRole('searchbox');
  const created = page.getByRole('link', { name: 'Night shift pilot' });
  await expect(sheet).toHaveCount(0);
  await search.fill('night shift');
  await expect(created).toBeVisible();
  // Nothing has been mended, so project reads still fail after the reload and the new project has
  // to come from what the phone kept.
  await page.reload();
  await search.fill('night shift');
  await expect(created).toBeVisible();
});
