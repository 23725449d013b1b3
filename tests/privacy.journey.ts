/*
 * Checks that the privacy policy returns its reader to the address it was opened from, that jumps
 * inside it do not disturb the browser's Back, and that its contents mark the section being read.
 * currentEntry and isAtTop serve as the two measures: which entry is marked, and how far from the
 * top a heading lies. The last test runs once for each of two window widths.
 */
import type { Page } from '@playwright/test';
import { uiMessages } from '../src/foundation/ui_language/uiMessages.ts';
import { expect, test } from './journey.ts';

test.use({ locale: 'en-GB' });

const currentEntry = (page: Page) => page.locator('nav a[aria-current="location"]');

/**
 * Positions are polled because scrolling may still be under way. A heading that has no box yet
 * counts as -1, which matches neither expected top, so the poll goes on.
 */
const isAtTop = (page: Page, name: string, top: number) =>
  expect
    .poll(async () =>
      Math.round((await page.getByRole('heading', { name }).boundingBox())?.y ?? -1),
    )
    .toBe(top);

test('the policy leads back to the very place that it was opened from', async ({ page }) => {
  // The address has a query with an encoded path and a fragment, and both must come back
  // unchanged.
  await page.goto('/auth/login?next=%2Fhistory#form');
  const { submitIdle: title } = uiMessages.en.auth.login;
  await expect(page).toHaveTitle(title);
  await page.getByRole('link', { name: 'Privacy Policy' }).click();
  await expect(page).toHaveTitle('Privacy Policy | Velmio');
  const contents = page.getByRole('navigation');
  // Each jump goes to another heading in the page, and the link back must still lead to the login
  // page and not to an earlier heading.
  for (const name of ['Security', 'Sharing', 'Contact']) {
    await contents.getByRole('link', { name, exact: true }).click();
    await expect(currentEntry(page)).toHaveText(name);
  }
  await page.getByRole('link', { name: 'Back to Velmio' }).click();
  await expect(page).toHaveURL('/auth/login?next=%2Fhistory#form');
  await expect(page).toHaveTitle(title);

  // Opened directly, the policy takes its way back from returnTo, decoded to /profile, and its
  // language from l.
  await page.goto('/privacy?l=vi&returnTo=%2Fprofile');
  await expect(page.getByRole('link', { name: 'Quay lại Velmio' })).toHaveAttribute(
    'href',
    '/profile',
  );
});

test('after jumps within the policy, Back still closes a dialog first', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto('/privacy?returnTo=%2Fprofile');
  // Security is chosen twice in a row to cover a jump to the heading that is already in the
  // address.
  for (const name of ['Security', 'Security', 'Contact'])
    await page.getByRole('navigation').getByRole('link', { name, exact: true }).click();
  await page.getByRole('link', { name: 'Back to Velmio' }).click();
  await page.getByRole('button', { name: /^Account/ }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  // The first Back may only close the dialog, so the address is still /profile. The second one
  // leaves the page.
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveURL('/profile');
  await page.goBack();
  // The last jump was to Contact, yet the entry behind the profile is expected to be the one for
  // Security.
  await expect(page).toHaveURL(/#bao-mat$/);
});

// top is where a heading comes to rest after a jump, and readingLine is the height at which the
// marked entry changes, both in pixels from the top of the window.
for (const { width, top, readingLine } of [
  { width: 1440, top: 24, readingLine: 96 },
  { width: 390, top: 72, readingLine: 76 },
]) {
  test(`an address opens at its heading, and the contents follow, ${width} px wide`, async ({
    page,
  }) => {
    await page.setViewportSize({ width, height: 844 });
    await page.goto('/privacy?l=ja#bao-mat');
    await isAtTop(page, '6. データの保護', top);
    await expect(currentEntry(page)).toHaveText('セキュリティ');

    const heading = page.getByRole('heading', { name: '4. マイクと録音' });
    // Scrolls until the heading's top lies at readingLine plus offset. At 1440 px, -3 puts it at
    // 93, just past the line, and its entry is marked; 3 puts it at 99, and the section before it
    // still counts.
    const scrollTo = (offset: number) =>
      heading.evaluate(
        (element, line) => window.scrollBy(0, element.getBoundingClientRect().top - line),
        readingLine + offset,
      );
    await scrollTo(-3);
    await expect(currentEntry(page)).toHaveText('マイクと録音');
    await scrollTo(3);
    await expect(currentEntry(page)).toHaveText('利用目的');
    // At the very end the last entry must be marked, wherever its heading lies in the window.
    await page.evaluate(() => window.scrollTo(0, document.body.scrollHeight));
    await expect(currentEntry(page)).toHaveText('お問い合わせ');

    // Only the 390 px run goes on, where the contents open from a button.
    if (width > 768) return;
    await page.evaluate(() => window.scrollTo(0, 0));
    const toggle = page.getByRole('button', { name: '目次' });
    await toggle.click();
    await page.getByRole('link', { name: 'データの共有' }).click();
    // The jump has to put the heading at its usual height and also close the list it was chosen
    // from.
    await isAtTop(page, '5. データの共有', top);
    await expect(toggle).toHaveAttribute('aria-expanded', 'false');
  });
}
