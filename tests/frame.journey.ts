/*
 * Visits the app's pages one by one and measures what a reader would feel: jumps in the layout,
 * content wider than the window, titles, headings and focus. The `pages` table feeds three of the
 * tests, which differ in language, window and letter size. watchJumps has to be installed before
 * the first visit, since its counter lives in the window of each page and jumpsOf reads it from
 * there. The last test walks by keyboard instead and checks where the focus lands.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

const project = '/projects/detail?id=harbour-logistics&tab=';
const ofProject = (name: string) => `${name} · Harbour logistics rollout`;

/**
 * A row added here is also visited in Japanese and with doubled letters, though its title is
 * compared just in the desktop and phone runs. Addresses that lead nowhere are listed too, and
 * must still have a title, one heading and a main part.
 */
const pages: [path: string, title: string][] = [
  ['/dashboard', 'Projects'],
  ['/categories', 'Categories'],
  ['/projects', 'All Projects'],
  [`${project}meetings`, ofProject('Meetings')],
  [`${project}documents`, ofProject('Documents')],
  [`${project}subprojects`, ofProject('Subprojects')],
  [`${project}members`, ofProject('Members')],
  [`${project}contributions`, ofProject('Contributions')],
  [`${project}summary`, ofProject('Summary')],
  [`${project}schedule`, ofProject('Schedule')],
  [`${project}presentation`, ofProject('Presentation')],
  [`${project}studio`, ofProject('Studio')],
  [`${project}settings`, ofProject('Settings')],
  ['/profile', 'Profile'],
  ['/profile/detail?id=minh', 'Minh Nguyễn'],
  ['/history', 'History'],
  ['/faq', 'Help & support'],
  ['/nowhere', 'Dravik Velmio'],
  ['/master/nowhere', 'Dravik Velmio'],
  // Its older rows join those that it opens with.
  ['/recordings/detail?id=harbour-logistics-meeting-1', 'Weekly review'],
  ['/presentations/share/one-board', 'One board for two harbours'],
];

/** Adds up how far things on the page jump from its first paint on. */
function watchJumps(page: Page) {
  // An init script runs anew in each document, so the sum starts at zero with every goto and one
  // page's jumps do not count against the next.
  return page.addInitScript(() => {
    const jumps = { sum: 0 };
    // With `buffered`, shifts from before the observer existed are handed over as well. The cast
    // is needed because the general entry type has no `value`.
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries())
        jumps.sum += (entry as unknown as { value: number }).value;
    }).observe({ type: 'layout-shift', buffered: true });
    Object.assign(window, { jumps });
  });
}

const jumpsOf = (page: Page) =>
  page.evaluate(() => (window as unknown as { jumps: { sum: number } }).jumps.sum);

/** How wide the page is once its second screen is drawn. */
const widthBelow = (page: Page) =>
  page.evaluate(async () => {
    // Scrolling by one window height brings in what is drawn late. Three frames then pass, so that
    // its layout is done before the width is read.
    window.scrollTo(0, window.innerHeight);
    for (const _frame of [1, 2, 3]) await new Promise(requestAnimationFrame);
    // scrollWidth is at least the window's width and grows with content that sticks out: 390 on a
    // phone means that all fits, 410 that something is 20 px too wide.
    return document.documentElement.scrollWidth;
  });

for (const [device, viewport] of [
  ['desktop', { width: 1440, height: 900 }],
  ['phone', { width: 390, height: 844 }],
] as const) {
  test(`on a ${device} every page stands still from its first paint, fits the window and has a name of its own`, async ({
    page,
    context,
    service,
  }) => {
    await service.signIn(context);
    await page.setViewportSize(viewport);
    await watchJumps(page);
    for (const [path, title] of pages) {
      await page.goto(path);
      // Soft expectations let the loop go on after a failure, and the path as message tells which
      // page it was.
      await expect.soft(page, path).toHaveTitle(title);
      await expect.soft(page.getByRole('heading', { level: 1 }), path).toHaveCount(1);
      await expect.soft(page.getByRole('main'), path).toHaveCount(1);
      await page.waitForLoadState('networkidle');
      // Read once the network is quiet, so that late content counts, and before widthBelow
      // scrolls, so that shifts caused by the scrolling do not.
      expect.soft(await jumpsOf(page), path).toBeLessThan(0.02);
      expect.soft(await widthBelow(page), path).toBeLessThanOrEqual(viewport.width);
    }
  });
}

test.describe('in Japanese', () => {
  test.use({ locale: 'ja-JP', viewport: { width: 390, height: 844 } });

  test('no page moves when its letters arrive, not even where the device has none', async ({
    page,
    context,
    service,
  }) => {
    await watchJumps(page);
    // The sign-in page is measured before signIn, while the context has no account yet.
    await page.goto('/auth/login');
    await page.waitForLoadState('networkidle');
    expect.soft(await jumpsOf(page), 'sign-in').toBeLessThan(0.02);
    await service.signIn(context, 'aiko@velmio.example');
    for (const path of [...pages.map(([path]) => path), '/master', '/master/users']) {
      await page.goto(path);
      await page.waitForLoadState('networkidle');
      expect.soft(await jumpsOf(page), path).toBeLessThan(0.02);
    }
  });
});

test('with letters twice as large every page still fits a phone, and what it tells can be read', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context, 'aiko@velmio.example');
  await page.setViewportSize({ width: 390, height: 844 });
  await page.addInitScript(() => {
    // Set when the document is parsed. With a default of 16 px the root becomes 32 px, and sizes
    // in rem double with it, while sizes in px stay.
    document.addEventListener('DOMContentLoaded', () => {
      document.documentElement.style.fontSize = '200%';
    });
  });
  const { id } = await service.speech.startColleaguesMeeting();
  const guestPath = `/recordings/share/${await service.guests.share(id)}`;
  for (const path of [...pages.map(([path]) => path), guestPath, '/master', '/master/requests']) {
    await page.goto(path);
    await page.waitForLoadState('networkidle');
    expect.soft(await widthBelow(page), path).toBeLessThanOrEqual(390);
  }
  const message = page.getByText('Your meeting is waiting to reconnect');
  // The message is looked for on the last page of the loop. If it has no box, the height is
  // undefined and the expectation fails instead of passing unnoticed.
  expect((await message.boundingBox())?.height).toBeLessThan(150);
});

test('by keyboard one gets past the frame, and a new page is read from its heading', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto('/projects');
  const heading = page.getByRole('heading', { level: 1 });
  // Without this wait, Tab could be pressed before there is anything to focus.
  await expect(heading).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('link', { name: 'Skip to content' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('main')).toBeFocused();

  await page.getByRole('link', { name: 'History', exact: true }).press('Enter');
  // The locator is resolved afresh, so the text is checked first: it shows that the heading found
  // is the new page's, and then that the focus went to it.
  await expect(heading).toHaveText('History');
  await expect(heading).toBeFocused();
  await page.goBack();
  await expect(heading).toContainText('All Projects');
  await expect(heading).toBeFocused();
});
