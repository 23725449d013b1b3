/*
 * Drives the history page in a browser against 45 made-up activities and checks how they are
 * grouped by day, paged, searched and kept from a visitor who is not signed in. Each test that
 * signs in replaces the service's history before it opens the page, so its counts rest on one
 * known list. Failures and delays are ordered from the service as one-time rules, and its journal
 * of requests then shows what the page really asked for.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

const now = new Date('2026-12-18T16:30:00Z');
const hourMs = 3_600_000;

/** One every six hours: 45 of them go back eleven days. */
const activities = Array.from({ length: 45 }, (_, index) => ({
  project_id: index % 3 ? 'harbour-logistics' : 'clinic-intake',
  key: 'project_document_uploaded',
  created_at: new Date(now.getTime() - index * 6 * hourMs).toISOString().slice(0, -1),
  by: index % 2 ? 'minh@velmio.example' : undefined,
  data: { document_name: `Plan ${index + 1}` },
}));

/**
 * The exact heading picks one day and the whole section around it, so times of a neighbouring day
 * cannot slip into the comparison.
 */
const dayOf = (page: Page, title: string) =>
  page.locator('section').filter({ has: page.getByRole('heading', { name: title, exact: true }) });

for (const { zone, today, yesterday } of [
  // There it is already the 19th.
  { zone: 'Asia/Tokyo', today: ['01:30'], yesterday: ['19:30', '13:30', '07:30', '01:30'] },
  {
    zone: 'America/New_York',
    today: ['11:30', '05:30'],
    yesterday: ['23:30', '17:30', '11:30', '05:30'],
  },
]) {
  test.describe(`in ${zone}`, () => {
    test.use({ timezoneId: zone, locale: 'en-GB' });
    test('activities stand under their days', async ({ page, context, service }) => {
      await service.rewriteHistory(activities);
      await service.signIn(context);
      // Fixes what the page reads as the current time while its timers keep running. It has to
      // come before the page loads, or Today would mean the real day.
      await page.clock.setFixedTime(now);
      await page.goto('/history');
      await expect(page.getByText('45 activities')).toBeVisible();
      // A list asks for exactly these times in this order. In Tokyo the entry six hours back is
      // 10:30 UTC, or 19:30 of the day before, so only one is left for today.
      await expect(dayOf(page, 'Today').locator('time')).toHaveText(today);
      await expect(dayOf(page, 'Yesterday').locator('time')).toHaveText(yesterday);
      await expect(page.getByRole('heading', { name: 'December 15, 2026' })).toBeVisible();
    });
  });
}

test.describe('pages and search', () => {
  test.use({ locale: 'en-GB' });

  test('a page that failed comes on the next try, and a search begins at the first', async ({
    page,
    context,
    service,
  }) => {
    await service.rewriteHistory(activities);
    await service.signIn(context);
    await page.goto('/history');
    const entries = page.getByRole('listitem').filter({ has: page.locator('time') });
    const pager = page.getByRole('navigation', { name: /^Page/ });
    await expect(entries).toHaveCount(20);
    await expect(page.getByRole('button', { name: 'Previous page' })).toBeDisabled();

    // Only the first request for page 2 fails; the one sent by Try again gets through. In between,
    // the pager already says 2/3 while the rows of page 1 stay.
    await service.answer({ method: 'GET', path: '/api/v1/history', status: 500, times: 1 });
    await page.getByRole('button', { name: 'Next page' }).click();
    await expect(page.getByRole('alert')).toContainText('Could not load history.');
    await expect(pager).toHaveText('Page 2/3');
    // The space after the number keeps Plan 1 from matching Plan 10 to Plan 19.
    await expect(entries.first()).toContainText('Plan 1 ');
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(entries.first()).toContainText('Plan 21 ');
    await expect(page.getByRole('alert')).toHaveCount(0);
    await page.getByRole('button', { name: 'Next page' }).click();
    // 45 entries at 20 a page leave 5 for the third.
    await expect(entries).toHaveCount(5);
    await expect(page.getByRole('button', { name: 'Next page' })).toBeDisabled();

    const search = page.getByRole('searchbox', { name: 'Search history' });
    await search.fill(' minh ');
    await search.press('Enter');
    // The odd indexes from 1 to 43 carry the name, which makes 22 entries and two pages.
    await expect(page.getByText('22 activities')).toBeVisible();
    await expect(pager).toHaveText('Page 1/2');
    await search.press('Enter');
    await search.fill('nothing like it');
    await search.press('Enter');
    await expect(page.getByText('No matching activity')).toBeVisible();
    await page.getByRole('button', { name: 'Clear search' }).last().click();
    await expect(page.getByText('45 activities')).toBeVisible();
    await search.fill('  ');
    await search.press('Enter');

    const asked = (await service.journal()).filter(({ path }) => path === '/api/v1/history');
    // Seven requests for all the steps above: the blanks around the name are cut off, and neither
    // a second Enter on the same words nor a search of blanks alone adds one.
    expect(asked.map(({ query }) => [query.page, query.q])).toEqual([
      ['1', undefined],
      ['2', undefined],
      ['2', undefined],
      ['3', undefined],
      ['1', 'minh'],
      ['1', 'nothing like it'],
      ['1', undefined],
    ]);

    // The arrow keeps the focus while its page is on the way.
    await page.getByRole('button', { name: 'Next page' }).press('Enter');
    await expect(entries.first()).toContainText('Plan 21 ');
    // The page was seen before: its rows are there at once, and the arrow is off until they are read anew.
    await expect(page.getByRole('button', { name: 'Next page' })).toBeEnabled();
    await page.keyboard.press('Enter');
    await expect(entries.first()).toContainText('Plan 41 ');
    await entries.first().getByRole('link').click();
    // Plan 41 has index 40, and 40 % 3 is 1, so it belongs to this project.
    await expect(page).toHaveURL('/projects/detail?id=harbour-logistics');
    await page.goBack();
    await expect(pager).toHaveText('Page 3/3');
    await expect(entries.first()).toContainText('Plan 41 ');
  });

  test('a search does not wait for the first page', async ({ page, context, service }) => {
    await service.rewriteHistory(activities);
    await service.signIn(context);
    // Holds back the first request alone, so the search is sent while that one is still open.
    await service.answer({ method: 'GET', path: '/api/v1/history', delayMs: 3000, times: 1 });
    await page.goto('/history');
    await page.getByRole('searchbox').fill('minh');
    await expect(page.getByRole('button', { name: 'Search', exact: true })).toBeDisabled();
    await page.keyboard.press('Enter');
    await expect(page.getByText('22 activities')).toBeVisible();
  });

  test('a signed-out visitor is sent to sign in', async ({ page, service }) => {
    await page.goto('/history');
    await expect(page).toHaveURL('/auth/login');
    // The redirect alone would not show this: the history must not even have been requested.
    const asked = (await service.journal()).filter(({ path }) => path === '/api/v1/history');
    expect(asked).toEqual([]);
  });
});
