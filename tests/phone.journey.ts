/*
 * Runs the app on a phone's screen with a fake native bridge, and once without the bridge for
 * comparison. openPhone sets the bridge up before the first navigation; after that, the tests fire
 * native events through it and look for the effect on the screen, in the service's journal of
 * requests or in the bridge's list of calls. The steps of the long test share one page and one
 * session, so their order counts: the scan signs in, the later steps build on that, and signing
 * out comes last.
 */
import { devices, type Page, type Response } from '@playwright/test';
import { uiMessages } from '../src/foundation/ui_language/uiMessages.ts';
import { networkStatusTexts } from '../src/foundation/network/networkStatus.texts.ts';
import { createProjectTexts } from '../src/home/create/createProject.texts.ts';
import { projectsHomeTexts } from '../src/home/workspace/projectsHome.texts.ts';
import { shellCopy } from '../src/foundation/shell/AppShell.texts.ts';
import { openPhone } from './fakeBridge.ts';
import { expect, test } from './journey.ts';

const email = 'tom@brandt.example';
const projectName = 'Harbour logistics rollout';
/**
 * Taken from the app's own texts, so a change of wording needs no change here. English fits the
 * locale set below.
 */
const { banner, warnings } = networkStatusTexts.en;
const createTexts = createProjectTexts.en;

/**
 * The browser type is taken out so that the device gives only its screen, touch and user agent,
 * and the configuration still chooses the browser.
 */
const { defaultBrowserType: _browser, ...pixel } = devices['Pixel 7'];
test.use({ ...pixel, locale: 'en-GB' });

async function signIn(page: Page) {
  const { login } = uiMessages.en.auth;
  await page.getByLabel(login.emailLabel).fill(email);
  // Labels match by part of their text unless exact is set, so another control whose label
  // contains this one would match as well.
  await page.getByLabel(login.passwordLabel, { exact: true }).fill('velmio-demo');
  await page.keyboard.press('Enter');
}

/** Pulls the page down with a finger and lets go when the badge says so. */
async function pullToRefresh(page: Page) {
  // Playwright's own touchscreen only taps, so the drag is sent through the DevTools protocol,
  // which only Chromium offers.
  const touch = await page.context().newCDPSession(page);
  // Leaving y out gives an empty list of touch points, as the protocol demands for touchEnd.
  const move = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    touch.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: y === undefined ? [] : [{ x: 200, y }],
    });
  // The finger goes from 200 to 420, 220 pixels down in three moves.
  await move('touchStart', 200);
  for (const y of [230, 300, 420]) {
    // At a finger's pace: moves of the same moment count as one.
    await page.waitForTimeout(20);
    await move('touchMove', y);
  }
  // Letting go before the badge is ready would not count as a pull. The wait for its disappearance
  // then keeps the caller from going on in the middle of it.
  await expect(page.locator('.PullToRefresh[data-ready]')).toBeVisible();
  await move('touchEnd');
  await expect(page.locator('.PullToRefresh')).toHaveCount(0);
}

/** Words that only the bridge, the offline cache and the push messages have in their code. */
const phoneCode = ['PluginHeaders', 'createObjectStore', 'velmio_pending_notification_href'];

/** Watches the scripts that a page requests; the result tells which phone code was among them. */
function collectPhoneCode(page: Page) {
  // Collecting starts with this call, so it has to come before goto; scripts that were loaded
  // earlier are missed.
  const scripts: Response[] = [];
  page.on('response', (response) => {
    if (response.request().resourceType() === 'script') scripts.push(response);
  });
  return async () => {
    // The texts are read only when the result is asked for. The filter keeps the order of
    // phoneCode, so a page with all of it gives an equal list and a page with none gives an empty
    // one.
    const code = (await Promise.all(scripts.map((script) => script.text()))).join();
    return phoneCode.filter((word) => code.includes(word));
  };
}

/** How many answers the phone keeps for offline use; null without a database. */
const savedAnswers = (page: Page) =>
  page.evaluate(async () => {
    const name = 'velmio-offline-cache';
    // Looked up first because indexedDB.open creates a database that doesn't exist, and the check
    // itself would then leave one behind.
    const databases = await indexedDB.databases();
    if (!databases.some((database) => database.name === name)) return null;
    return new Promise<number>((resolve) => {
      const opening = indexedDB.open(name);
      opening.onsuccess = () => {
        const count = opening.result.transaction('responses').objectStore('responses').count();
        count.onsuccess = () => {
          // An open connection would hold up a later deletion or upgrade of the database by the
          // app.
          opening.result.close();
          resolve(count.result);
        };
      };
    });
  });

test('a phone signs in by code, works offline, follows links and signs out', async ({
  page,
  service,
  baseURL,
}) => {
  const token = await service.showQrLogin(email);
  // The fake scanner answers with this link at once, so the token must exist before the phone is
  // opened.
  const phone = await openPhone(page, 'android', {
    'BarcodeScanner.scan': { barcodes: [{ rawValue: `velmio://qr-login?token=${token}` }] },
  });
  // Paths are compared by their beginning, so an address with an id or a query behind it counts
  // too.
  const requests = async (method: string, path: string) =>
    (await service.journal()).filter(
      (seen) => seen.method === method && seen.path.startsWith(path),
    );
  const dashboardReads = async () => (await requests('GET', '/api/v1/projects/dashboard')).length;
  const project = page.getByRole('link', { name: projectName });

  await test.step('signs in by a scanned code', async () => {
    const loaded = collectPhoneCode(page);
    await page.goto('/auth/login');
    await page.getByRole('button', { name: 'Scan meeting QR' }).click();
    await expect(page.getByRole('dialog')).toBeVisible();
    // The approval may only follow once the phone has claimed the code, hence the wait for the
    // request.
    await expect.poll(() => requests('POST', '/api/v1/auth/qr-login/claim')).toHaveLength(1);
    await service.decideQrLogin(token, 'approved');
    await expect(page).toHaveURL('/dashboard');
    await expect(project).toBeVisible();
    await expect.poll(() => requests('POST', '/api/v1/notifications/devices')).toHaveLength(1);
    expect(await loaded()).toEqual(phoneCode);
  });

  await test.step('shows the list offline and refuses changes', async () => {
    // Only the bridge reports the loss; requests could still get through. That the number of reads
    // stays the same therefore shows that the app itself holds them back.
    await phone.fire('Network.networkStatusChange', { connected: false, connectionType: 'none' });
    await expect(page.getByText(banner)).toBeVisible();
    const readsBefore = await dashboardReads();
    await pullToRefresh(page);
    await expect(project).toBeVisible();
    // A push without any content must not bring up an empty toast.
    await phone.fire('FirebaseMessaging.notificationReceived', { notification: {} });
    await expect(page.locator('.Toast')).toHaveCount(0);
    await page.getByRole('button', { name: createTexts.createProjectTitle }).click();
    await page.getByLabel(createTexts.projectNameLabel).fill('Tunnel');
    await page.keyboard.press('Enter');
    await expect(page.getByText(warnings.offline_action)).toBeVisible();
    // The form has a name in it by now, so going back asks first instead of closing it.
    await phone.fire('App.backButton');
    await page.getByRole('button', { name: 'Discard changes' }).click();
    expect(await dashboardReads()).toBe(readsBefore);
    expect(await requests('POST', '/api/v1/projects')).toEqual([]);
  });

  await test.step('loads anew once it is online, and when pulled', async () => {
    const readsBefore = await dashboardReads();
    await phone.fire('Network.networkStatusChange', { connected: true, connectionType: 'wifi' });
    await expect(page.getByText(banner)).toHaveCount(0);
    // Exactly one read for the return of the network and one more for the pull: from 3 it would go
    // to 4 and then to 5.
    await expect.poll(dashboardReads).toBe(readsBefore + 1);
    await pullToRefresh(page);
    await expect.poll(dashboardReads).toBe(readsBefore + 2);
  });

  await test.step('opens notifications and links', async () => {
    await phone.fire('FirebaseMessaging.notificationActionPerformed', {
      notification: {
        data: { project_id: 'harbour-logistics', type: 'project_document_uploaded' },
      },
    });
    await expect(page).toHaveURL('/projects/detail?id=harbour-logistics&tab=documents');
    await phone.fire('App.appUrlOpen', { url: `${baseURL}/recordings/share/guest_1` });
    await expect(page).toHaveURL('/recordings/share/detail?token=guest_1');
  });

  await test.step('closes one layer at each back press', async () => {
    await page.goto('/projects');
    await page.getByRole('button', { name: projectsHomeTexts.en.newProject }).first().click();
    const sheet = page.getByRole('dialog', { name: createTexts.createProjectTitle });
    await sheet.getByText(createTexts.workspaceCategoryLabel).click();
    const picker = page.getByRole('dialog', { name: createTexts.workspaceCategoryLabel });
    await expect(picker).toBeVisible();
    // The picker lies over the sheet and the sheet over the page. Three presses take them off from
    // the top, and only the third changes the address.
    await phone.fire('App.backButton');
    await expect(picker).toHaveCount(0);
    await expect(sheet).toBeVisible();
    await phone.fire('App.backButton');
    await expect(sheet).toHaveCount(0);
    await expect(page).toHaveURL('/projects');
    await phone.fire('App.backButton');
    await expect(page).toHaveURL('/dashboard');
  });

  await test.step('signs out and keeps nothing', async () => {
    await page.goto('/projects');
    // Something must be saved beforehand, or the zero after signing out would say nothing.
    expect(await savedAnswers(page)).toBeGreaterThan(0);
    await page.getByRole('button', { name: 'Account: Tom Brandt' }).click();
    await page.getByRole('dialog').getByText(shellCopy.en.signOut).click();
    await expect(page).toHaveURL('/auth/login');
    // The list must match in length too: exactly one device is signed off, and the service has
    // accepted it.
    expect(await requests('DELETE', '/api/v1/notifications/devices/')).toMatchObject([
      { status: 204 },
    ]);
    expect((await phone.calls()).at(-1)).toMatchObject({ call: 'FirebaseMessaging.deleteToken' });
    // Zero and not null: the database remains, with its answers removed.
    await expect.poll(() => savedAnswers(page)).toBe(0);
  });
});

test('a notification tapped while signed out opens after signing in', async ({ page }) => {
  const phone = await openPhone(page, 'ios');
  await page.goto('/auth/login?next=%2Fprojects');
  // The tap comes while the address already names a page to go to after signing in; the
  // notification's target has to win over it.
  await phone.fire('FirebaseMessaging.notificationActionPerformed', {
    notification: { data: { project_id: 'harbour-logistics', entity_type: 'summary' } },
  });
  await signIn(page);
  await expect(page).toHaveURL('/projects/detail?id=harbour-logistics&tab=summary');
});

test('a browser loads no phone code and keeps nothing for offline use', async ({ page }) => {
  const loaded = collectPhoneCode(page);
  await page.goto('/auth/login');
  await signIn(page);
  await expect(page.getByRole('link', { name: projectName })).toBeVisible();
  // Phone code could also be requested late, so the page has to come to rest before the scripts
  // are searched.
  await page.waitForLoadState('networkidle');
  expect(await loaded()).toEqual([]);
  // Null is stricter than zero: the database was never even created.
  expect(await savedAnswers(page)).toBeNull();
});
