import { gzipSync } from 'node:zlib';
import type { Page } from '@playwright/test';
import { recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { expect, test } from './journey.ts';

/** Weighs the scripts that the page loads from now on, in KB as they travel. */
function weighScripts(page: Page) {
  const scripts = new Map<string, Promise<number>>();
  page.on('response', (response) => {
    if (response.request().resourceType() !== 'script') return;
    const size = response.body().then((body) => gzipSync(body).length / 1024);
    scripts.set(response.url(), size);
  });
  return async (what: string, limitKb: number) => {
    await page.waitForLoadState('networkidle');
    // What is fetched ahead from now on has no part in it, and may be cut off by the test's end.
    page.removeAllListeners('response');
    const sizes = await Promise.all(scripts.values());
    const totalKb = sizes.reduce((sum, size) => sum + size, 0);
    console.log(`${what}: ${totalKb.toFixed(1)} KB of script, gzipped (limit ${limitKb} KB)`);
    expect(totalKb).toBeLessThanOrEqual(limitKb);
  };
}

test('signing in and the projects home need little script', async ({ page }) => {
  const expectAtMost = weighScripts(page);
  await page.goto('/auth/login');
  await page.locator('input[type=email]').fill('tom@brandt.example');
  await page.locator('input[type=password]').fill('velmio-demo');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('link', { name: 'Harbour logistics rollout' })).toBeVisible();
  await expectAtMost('First screens', 200);
});

test('a shared deck needs little more than its slides and their engine', async ({ page }) => {
  const expectAtMost = weighScripts(page);
  await page.goto('/presentations/share/one-board');
  await expect(page.getByRole('heading', { name: 'One board for two harbours' })).toBeVisible();
  await expectAtMost('Shared deck', 150);
});

/**
 * Opens a page with the app's own code held back until `early` is answered. Gives all code and records
 * that the page has asked for, and which of them only then and before its first words were there.
 */
async function openInTwoSteps(page: Page, path: string, { early, words }: FirstWords) {
  await page.addInitScript((firstWords) => {
    new MutationObserver((_changes, observer) => {
      if (!document.getElementById('root')?.textContent.includes(firstWords)) return;
      performance.mark('first words');
      observer.disconnect();
    }).observe(document, { childList: true, characterData: true, subtree: true });
  }, words);
  const isAnswered = page.waitForResponse((response) => response.url().includes(early));
  await page.route(/\/startApp-[^/]+\.js$/, async (route) => {
    await isAnswered;
    await route.continue();
  });
  await page.goto(path);
  await expect(page.getByText(words)).toBeVisible();
  return page.evaluate(() => {
    const requests = performance
      .getEntriesByType('resource')
      .filter(({ name }) => /\.(js|css)$|\/api\//.test(name));
    const app = requests.find(({ name }) => name.includes('/startApp-'))!;
    const [firstWords] = performance.getEntriesByName('first words');
    const namesOf = (some: PerformanceEntryList) => some.map(({ name }) => new URL(name).pathname);
    const isEarly = ({ startTime }: PerformanceEntry) =>
      startTime < (app as PerformanceResourceTiming).responseEnd;
    const early = namesOf(requests.filter(isEarly));
    const untilWords = requests.filter(({ startTime }) => startTime < firstWords!.startTime);
    return { early, late: namesOf(untilWords).filter((name) => !early.includes(name)) };
  });
}

type FirstWords = {
  /** A part of the last address that is asked for before the app's code is there. */
  early: string;
  words: string;
};

for (const [device, viewport, isWide] of [
  ['phone', { width: 390, height: 844 }, false],
  ['desktop', { width: 1440, height: 900 }, true],
] as const) {
  test(`on a ${device} all that a link's first words need is asked for at once`, async ({
    page,
    context,
    service,
  }) => {
    await page.setViewportSize(viewport);
    const id = 'harbour-rehearsal';
    const link = `/recordings/share/${await service.guests.share(id)}`;
    const asGuest = { early: '/api/v1/recordings/share/', words: 'Request to join' };
    expect((await openInTwoSteps(page, link, asGuest)).late).toEqual([]);

    await service.signIn(context);
    const reader = await context.newPage();
    const asMember = { early: '/transcript-segments/page', words: 'Good morning, everyone.' };
    await reader.setViewportSize(viewport);
    const asked = await openInTwoSteps(reader, recordingDetailHref(id), asMember);
    expect(asked.late).toEqual([]);
    expect(asked.early.some((file) => file.includes('DesktopMeeting'))).toBe(isWide);
  });
}
