/*
 * Browser journeys through the project list: finding, sorting, opening and returning, a failed
 * load, long lists, and a page whose surrounding frame breaks. Tests take a `service` fixture
 * beside Playwright's page and context; it signs the context in, injects failures or extra
 * projects, and keeps the journal of requests that the caching checks count. Rules and generated
 * projects are set up before the page is opened, because the first load already depends on them.
 * Labels come from the app's own text modules, while project names and counts rest on the
 * service's sample data.
 */
import type { Page } from '@playwright/test';
import { loadFailureTexts } from '../src/home/loadFailure.ts';
import { mobileCategoriesTexts } from '../src/home/phone/MobileCategoriesView.texts.ts';
import { mobileProjectsTexts } from '../src/home/phone/mobileProjects.texts.ts';
import { projectsHomeTexts } from '../src/home/workspace/projectsHome.texts.ts';
import { projectsSidebarTexts } from '../src/foundation/projects/projectFilters.ts';
import { projectSortTexts } from '../src/foundation/projects/projectSorts.ts';
import { shellCopy } from '../src/foundation/shell/AppShell.texts.ts';
import { expect, test } from './journey.ts';

const texts = projectsHomeTexts.en;
const sortTexts = projectSortTexts.en;

/** Opens an address of the app without loading it anew. */
const visit = (page: Page, address: string) =>
  page.evaluate((target) => {
    // pushState changes the address without firing popstate, so the event is dispatched by hand
    // for listeners to notice the change. The call also leaves a real history entry, which the
    // steps back later in the journey have to deal with.
    history.pushState(null, '', target);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);

/** A finger from the left edge to the middle, in a tenth of a second however busy the machine is. */
async function swipeBack(page: Page) {
  // Touches go through the DevTools protocol because it accepts a timestamp with the event. The
  // speed of the swipe then follows from the numbers given here and not from how fast the calls
  // get through. The protocol counts in seconds, hence the division of Date.now() by 1000.
  const touch = await page.context().newCDPSession(page);
  const start = Date.now() / 1000;
  // Without an x the list of touch points is empty, which is what the protocol demands of a
  // touchEnd. With one, a single finger is placed at height 500.
  const move = (type: 'touchStart' | 'touchMove' | 'touchEnd', seconds: number, x?: number) =>
    touch.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x === undefined ? [] : [{ x, y: 500 }],
      timestamp: start + seconds,
    });
  await move('touchStart', 0, 5);
  await move('touchMove', 0.05, 200);
  await move('touchEnd', 0.1);
}

// The width is part of the group's title, which keeps the titles of the repeated tests distinct,
// and the group gives test.use a scope of its own for the viewport.
for (const width of [1440, 900, 390]) {
  test.describe(`${width} px wide`, () => {
    test.use({ viewport: { width, height: 900 }, hasTouch: true, locale: 'en-GB' });

    test('finds, orders and opens projects, and comes back to them', async ({
      page,
      context,
      service,
    }) => {
      // The clock has to be in place before the page loads, so that the app's timers and dates run
      // on it; the jump of 31 seconds further down relies on that.
      await page.clock.install();
      await service.signIn(context);
      await page.goto('/projects');
      const title = page.getByRole('heading', { level: 1 });
      const cards = page.getByRole('main').getByRole('listitem').getByRole('link');
      await expect(title).toHaveText('All Projects (38)');
      await expect(cards.first()).toHaveText('Harbour logistics rollout');

      await page.getByRole('button', { name: texts.filterToggle }).click();
      await page.getByLabel(texts.allCategories).selectOption('crm_erp');
      await expect(title).toHaveText('All Projects (2)');
      // The filter is cleared before sorting, so the card expected first by name is the first of
      // the whole list and not of the two in the category.
      await page.getByRole('button', { name: texts.clearFilters }).click();
      await page.getByLabel(sortTexts.sortLabel).selectOption('name_asc');
      await expect(cards.first()).toHaveText('Annual customer forum');

      const search = page.getByRole('searchbox');
      await search.fill('nothing is called so');
      await expect(page.getByText(texts.filterEmptyTitle)).toBeVisible();
      // Capitals are typed on purpose: the search must find "Clinic intake redesign" whatever the
      // case. The array also demands that exactly one card is left.
      await search.fill('CLINIC');
      await expect(cards).toHaveText(['Clinic intake redesign']);

      // By keyboard: from the search past the choices to the project.
      await search.focus();
      // Tab is pressed until the first card itself has the focus, so the test does not depend on
      // how many controls lie between the search and the list.
      while (!(await cards.first().evaluate((card) => card === document.activeElement))) {
        await page.keyboard.press('Tab');
      }
      await page.keyboard.press('Enter');
      await expect(page).toHaveURL(/\/projects\/detail\?id=clinic-intake/);
      await expect(title).toHaveText('Clinic intake redesign');
      // Two tabs of the same project are pushed on top of the history. The single swipe that
      // follows must still end at the list, not at the documents tab.
      await visit(page, '/projects/detail?id=clinic-intake&tab=documents');
      await visit(page, '/projects/detail?id=clinic-intake&tab=members');

      // Counts the loads of the list so far, from the requests that the service has noted down.
      const reads = async () =>
        (await service.journal()).filter(({ path }) => path.endsWith('/dashboard')).length;
      await swipeBack(page);
      await expect(page).toHaveURL('/projects');
      await expect(cards).toHaveText(['Clinic intake redesign']);
      // Coming back soon shows the list, search included, from what was loaded before: the count
      // is still the one from the first visit.
      expect(await reads()).toBe(1);

      await visit(page, '/projects/detail?id=clinic-intake');
      await expect(title).toHaveText('Clinic intake redesign');
      // After 31 seconds the same way back must load again. The cards are checked first and the
      // count is polled, since the list may be shown before the new request is noted.
      await page.clock.fastForward(31_000);
      await swipeBack(page);
      await expect(cards).toHaveText(['Clinic intake redesign']);
      await expect.poll(reads).toBe(2);
      await page.getByRole('button', { name: texts.clearFilters }).click();

      // Of the three widths just 1440 gets here; 900 and 390 end with the cleared filters.
      if (width >= 1024) {
        await page.getByRole('button', { name: projectsSidebarTexts.en.company }).click();
        await expect(page.getByRole('heading', { level: 2, name: /Aiko Tanaka/ })).toBeVisible();
      }
    });

    test('finds a category without its accents in another language', async ({
      page,
      context,
      service,
    }) => {
      await service.signIn(context);
      await page.goto('/projects');
      await page.getByRole('button', { name: new RegExp(shellCopy.en.account) }).click();
      const drawer = page.getByRole('dialog');
      await drawer.getByRole('button', { name: 'VI' }).click();
      // The drawer already speaks Vietnamese at this point, so its close button has to be looked
      // up by the Vietnamese text.
      await drawer.getByRole('button', { name: shellCopy.vi.close }).click();

      await page.getByRole('link', { name: 'Dashboard' }).click();
      await page.getByRole('link', { name: mobileProjectsTexts.vi.subtitle }).click();
      await page.getByLabel(mobileCategoriesTexts.vi.searchLabel).fill('y te');
      // The one-element array makes this a check of the number too: "y te" must leave a single
      // category heading, the one that starts with "Y tế".
      await expect(page.getByRole('heading', { level: 2 })).toHaveText([/^Y tế/]);
    });
  });
}

test('says when the projects could not be loaded, and tries again', async ({
  page,
  context,
  service,
}) => {
  const { error, retry } = loadFailureTexts.en;
  await service.signIn(context);
  // One failing path is enough for the three addresses, as each of them must show the alert when
  // it answers 503. The rule is set before the page is opened, so the first load meets it.
  for (const mode of ['/dashboard', '/categories', '/projects']) {
    await service.answer({ method: 'GET', path: '/api/v1/projects/dashboard', status: 503 });
    await page.goto(mode);
    await expect(page.getByRole('alert')).toContainText(error);
    // A failed load must not look like an empty account. The last alternative matches a 0 standing
    // alone, such as "(0)", but not the one in "10".
    await expect(page.getByRole('main')).not.toContainText(/No projects yet|first project|\b0\b/);

    // The rule has no limit on its uses, so it must be dropped before the retry, which would
    // otherwise fail again.
    await service.forgetRules();
    await page.getByRole('button', { name: retry }).click();
    await expect(page.getByRole('link', { name: 'Harbour logistics rollout' })).toBeVisible();
    await expect(page.getByRole('alert')).toHaveCount(0);
  }
});

test('stays where the reader jumped to in a long list', async ({ page, context, service }) => {
  await service.generateProjects(300);
  await service.signIn(context);
  await page.goto('/projects');
  // 300 generated projects join the 38 of the sample data, which gives 338.
  await expect(page.getByRole('heading', { level: 1 })).toContainText('(338)');
  await page.evaluate(() => window.scrollTo(0, 3000));
  await expect(page.locator('.ProjectCard').nth(30)).toBeInViewport();
  // The position must be exactly the one jumped to, so cards drawn after the jump may not push the
  // page. Fewer than 100 of the 338 cards may be in the document, which shows that the list is
  // drawn in part.
  expect(await page.evaluate(() => window.scrollY)).toBe(3000);
  expect(await page.locator('.ProjectCard').count()).toBeLessThan(100);
});

test('keeps the place at the end of a long list for the way back on a phone', async ({
  page,
  context,
  service,
}) => {
  await page.setViewportSize({ width: 390, height: 800 });
  await service.generateProjects(300);
  await service.signIn(context);
  await page.goto('/dashboard');
  const cards = page.getByRole('main').getByRole('listitem').getByRole('link');
  const card = cards.last();
  // Reaching the end takes several rounds: scrolling down brings more cards, which move the end
  // further away. The short timeouts let a round give up quickly and scroll again, until all 338
  // are there and the last is in view.
  await expect(async () => {
    await page.evaluate(() => window.scrollTo(0, document.body.scrollHeight));
    await expect(cards).toHaveCount(338, { timeout: 500 });
    await expect(card).toBeInViewport({ timeout: 500 });
  }).toPass();
  const place = (await card.boundingBox())?.y ?? 0;
  await card.click();
  await expect(page).toHaveURL(/detail/);
  await page.getByRole('link', { name: 'Back' }).click();
  await expect(cards).toHaveCount(338);
  // The card must return to the same height in the window. A precision of 0 digits allows a
  // difference of less than half a pixel, and polling gives the page time to scroll back.
  await expect.poll(async () => (await card.boundingBox())?.y).toBeCloseTo(place, 0);
});

test('shows the page when the frame around it fails', async ({ page, context, service }) => {
  await service.signIn(context);
  // Runs at page load before the app's own scripts. It keeps the other stored fields of the user
  // and puts a number where the name was, which is what makes the frame fail while the project
  // list must still appear.
  await page.addInitScript(() => {
    const user = JSON.parse(localStorage.getItem('velmio_user') ?? '{}') as object;
    localStorage.setItem('velmio_user', JSON.stringify({ ...user, name: 5 }));
  });
  await page.goto('/dashboard');
  await expect(page.getByRole('link', { name: 'Harbour logistics rollout' })).toBeVisible();
});
