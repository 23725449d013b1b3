import type { Page } from '@playwright/test';
import { recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { expect, type ServiceControl, test } from './journey.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

test.use({ viewport: { width: 1440, height: 900 }, launchOptions: toneMicrophone() });

/** As long as a finger does. */
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).click({ delay: 60 });

const sentencesOf = (page: Page) => page.locator('.TranscriptRow:not([data-speaking])');
const stop = (page: Page) => page.getByRole('button', { name: 'Stop', exact: true });
const elsewhere = (page: Page) =>
  page.getByText('This meeting is being recorded in another tab or on another device.');

/** How often somebody has begun to send sound. */
async function hostLines({ speech }: ServiceControl) {
  const journal = await speech.journal();
  return new Set(journal.filter(({ sound }) => sound).map(({ connection }) => connection)).size;
}

test('one owner with two tabs and a phone holds one meeting', async ({
  page,
  context,
  browser,
  service,
}) => {
  const { speech } = service;
  await service.signIn(context);
  const { id } = await speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  await expect(sentencesOf(page)).toHaveCount(1);

  // Neither the second tab nor the phone records by itself: both read along.
  const tab = await context.newPage();
  await tab.goto(recordingDetailHref(id));
  await expect(elsewhere(tab)).toBeVisible();
  const phone = await service.openAs(browser, undefined, {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
  });
  await phone.goto(recordingDetailHref(id));
  await expect(elsewhere(phone)).toBeVisible();
  for (const reader of [tab, phone]) await expect(sentencesOf(reader).nth(1)).toBeVisible();
  expect(await hostLines(service)).toBe(1);

  await page.reload();
  await expect(stop(page)).toBeVisible();
  await expect.poll(() => hostLines(service)).toBe(2);
  await expect(elsewhere(tab)).toBeVisible();

  for (const [next, former] of [
    [tab, page],
    [phone, tab],
    [page, phone],
  ] as const) {
    const lines = await hostLines(service);
    await press(next, 'Continue here');
    await expect(stop(next)).toBeVisible();
    await expect(elsewhere(former)).toBeVisible();
    await expect(stop(former)).toBeHidden();
    const heard = await sentencesOf(next).count();
    await expect.poll(() => sentencesOf(former).count()).toBeGreaterThan(heard);
    expect(await hostLines(service), 'nobody takes it back').toBe(lines + 1);
  }

  await stop(page).click();
  await press(page, 'End meeting');
  await expect(page.getByRole('button', { name: 'Download' })).toBeVisible();
  for (const reader of [tab, phone]) {
    await expect(elsewhere(reader)).toBeHidden();
    await expect(sentencesOf(reader).first()).toBeVisible();
  }
  await phone.context().close();
});
