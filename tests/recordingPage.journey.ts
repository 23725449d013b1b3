import { projectDetailHref, recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { recordingPageTexts } from '../src/meeting_workspace/page/recordingPage.texts.ts';
import { expect, test } from './journey.ts';

const { back, failed, loading, retry } = recordingPageTexts.en;
const record = '/api/v1/recordings/harbour-logistics-meeting-1';

test('a meeting shows its name at once, says when it cannot be loaded, and leads back', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(projectDetailHref('harbour-logistics'));
  await service.answer({
    method: 'GET',
    path: record,
    exact: true,
    status: 503,
    delayMs: 500,
    times: 1,
  });
  await page
    .getByRole('button', { name: /Weekly review/ })
    .first()
    .click();
  await expect(page.getByRole('heading', { name: 'Weekly review' })).toBeVisible();
  await expect(page.getByRole('status', { name: loading })).toBeVisible();

  await expect(page.getByRole('alert')).toContainText(failed);
  await page.getByRole('button', { name: retry }).click();
  await expect(page.getByRole('alert')).toBeHidden();
  await expect(page.getByRole('status', { name: loading })).toBeHidden();
  await expect(page.getByText('Weekly review').first()).toBeVisible();
  const requests = (await service.journal()).filter(({ path }) => path === record);
  expect(requests).toHaveLength(2);

  // Opened by its address, the page has none before it to go back to.
  await page.goto(recordingDetailHref('unknown'));
  await expect(page.getByRole('alert')).toContainText('This meeting does not exist any more.');
  await page.getByRole('button', { name: back }).click();
  await expect(page).toHaveURL('/dashboard');
});

test('a dark meeting is dark from the first paint on, and the page after it light', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await context.addInitScript(() => localStorage.setItem('velmio.recordingTheme.v1', 'dark'));
  const root = page.locator('html');
  const dark = 'rgb(15, 19, 26)';
  let sendCode = () => {};
  const codeComes = new Promise<void>((resolve) => {
    sendCode = resolve;
  });
  await page.route('**/*.js', async (route) => {
    await codeComes;
    await route.continue();
  });
  await page.goto(recordingDetailHref('unknown'), { waitUntil: 'commit' });
  await expect(root).toHaveCSS('background-color', dark);
  sendCode();

  await page.getByRole('button', { name: back }).click();
  await expect(page).toHaveURL('/dashboard');
  await expect(root).not.toHaveCSS('background-color', dark);
});
