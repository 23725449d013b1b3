import { projectDetailHref } from '../src/foundation/navigation/routes.ts';
import { expect, test } from './journey.ts';

test("the own meeting records on while a colleague's is looked at", async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(projectDetailHref('harbour-logistics', { tab: 'meetings' }));
  const start = page.getByRole('button', { name: 'Start meeting' });
  await start.click();
  const dialog = page.getByRole('dialog', { name: 'Create meeting' });
  await dialog.getByLabel('Meeting name', { exact: true }).fill('Berths');
  const next = dialog.getByRole('button', { name: 'Continue' });
  for (const _step of [1, 2, 3]) await next.click();
  await dialog.getByRole('button', { name: 'Create meeting' }).click();
  const own = page.getByRole('heading', { name: 'Berths' });
  await expect(own).toBeVisible();
  await expect(page.locator('.TranscriptRow').first()).toBeVisible();

  await service.speech.startColleaguesMeeting();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(own).toBeHidden();
  await expect(start).toBeHidden();
  await page.getByRole('button', { name: /Yard round/ }).click();
  await expect(page.getByRole('heading', { name: 'Yard round' })).toBeVisible();
  await expect(page.getByRole('button', { name: /^(Start|Resume|Stop)/ })).toHaveCount(0);

  const heard = async () => (await service.speech.journal()).filter(({ sound }) => sound).length;
  const heardSoFar = await heard();
  await expect.poll(heard).toBeGreaterThan(heardSoFar + 5);

  await page.getByRole('button', { name: 'Mở lại cuộc họp' }).click();
  await expect(own).toBeVisible();
  await expect(page.locator('.TranscriptRow').nth(1)).toBeVisible();
});
