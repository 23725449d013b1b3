/*
 * Takes accounts through registration, sign-in, token renewal, sign-out and deletion, and looks
 * both at the screen and at the service's journal of requests. The journal shows what the screen
 * can't, such as how many renewals several reads have caused. The main journey runs once per
 * visitor, each pairing a language with a device. Steps that expire tokens first wait for the
 * network to go quiet.
 */
import { devices, type Page } from '@playwright/test';
import { sampleEmail, samplePassword } from '../local_service/seed/people.ts';
import { uiMessages } from '../src/foundation/ui_language/uiMessages.ts';
import { shellCopy } from '../src/foundation/shell/AppShell.texts.ts';
import { expect, test } from './journey.ts';

const email = 'hana@brandt.example';
const password = 'correct horse';

const visitors = [
  { language: 'en', locale: 'en-GB', device: devices['Desktop Chrome'] },
  { language: 'ja', locale: 'ja-JP', device: devices['Pixel 7'] },
] as const;

/**
 * Matches by the end of the path and keeps the journal's order, so entries for /api/v1/auth/logout
 * answered 401 and then 200 give [401, 200] for '/auth/logout'.
 */
const statuses = (journal: { path: string; status: number }[], path: string) =>
  journal.filter((entry) => entry.path.endsWith(path)).map(({ status }) => status);

for (const { language, locale, device } of visitors) {
  const { login, register } = uiMessages[language].auth;
  // Playwright refuses a browser type in test.use inside a describe group, since it would need a
  // new worker.
  const { defaultBrowserType: _browser, ...screen } = device;

  async function signIn(page: Page) {
    await page.getByLabel(login.emailLabel).fill(email);
    await page.getByLabel(login.passwordLabel, { exact: true }).fill(password);
    await page.keyboard.press('Enter');
  }

  test.describe(`in ${language}`, () => {
    test.use({ ...screen, locale });

    test('a newcomer registers, waits, signs in and stays signed in', async ({ page, service }) => {
      await page.goto('/auth/register?next=%2Fprojects');
      await page.getByLabel(register.fullNameLabel).fill('Hana Sato');
      await page.getByLabel(register.emailLabel).fill(email);
      const passwordField = page.getByLabel(register.passwordLabel, { exact: true });
      await passwordField.fill(password);
      await page.getByLabel(register.retypePasswordLabel).fill(password);
      const eye = page.getByRole('button', { name: register.showPasswordAria }).first();
      // Two clicks show the password and hide it again. The Enter that follows goes to whatever
      // then has the focus, and it must send the form, not press the eye once more.
      await eye.dblclick({ delay: 50 });
      await expect(passwordField).toHaveAttribute('type', 'password');
      await page.keyboard.press('Enter');
      await expect(page.getByRole('status')).toContainText(register.pendingApprovalSuccess);

      await page.getByRole('link', { name: register.footerLink }).click();
      await expect(page.getByRole('heading', { name: login.title })).toBeVisible();
      await signIn(page);
      await expect(page.getByRole('alert')).toContainText(login.accountDisabledError);
      await expect(page.getByRole('link', { name: login.deletePendingLinkText })).toHaveAttribute(
        'href',
        `/auth/delete-account?email=${encodeURIComponent(email)}`,
      );

      await service.enableAccount(email);
      // The refused form still holds address and password, and the focus has stayed in it, so
      // Enter alone tries again. The next parameter from the registration link has lasted until
      // here and decides the page.
      await page.keyboard.press('Enter');
      await expect(page).toHaveURL('/projects');

      await page.reload();
      const account = page.getByRole('button', { name: /Hana Sato/ });
      await expect(account).toBeVisible();
      // Reads still under way would renew the token before the next page has to.
      await page.waitForLoadState('networkidle');
      // An empty list means that the reload kept the account's name without asking the service for
      // it.
      expect(statuses(await service.journal(), '/auth/me')).toEqual([]);

      await service.expireTokens();
      await page.reload();
      await expect(account).toBeVisible();
      const renewals = async () => statuses(await service.journal(), '/auth/refresh');
      await expect.poll(renewals).toEqual([200]);
      await expect
        .poll(async () => statuses(await service.journal(), '/projects/dashboard').at(-1))
        .toBe(200);
      await expect
        .poll(async () => statuses(await service.journal(), '/notifications/unread-count').at(-1))
        .toBe(200);
      // Checked again without polling once the other reads have succeeded: all of them must have
      // shared one renewal.
      expect(await renewals()).toEqual([200]);

      await page.waitForLoadState('networkidle');
      await account.click();
      await service.expireTokens();
      await page.getByRole('dialog').getByText(shellCopy[language].signOut).click();
      await expect(page).toHaveURL('/auth/login');
      // The sign-out itself meets the expired token: it is refused, and after a renewal sent
      // again, so the session also ends at the service.
      await expect
        .poll(async () => statuses(await service.journal(), '/auth/logout'))
        .toEqual([401, 200]);
      await page.goto('/projects');
      await expect(page).toHaveURL('/auth/login');
    });
  });
}

test('two tabs share one session, whoever opens, renews or closes it', async ({
  context,
  page,
  service,
}) => {
  const { login } = uiMessages.en.auth;
  const signIn = async (tab: Page, address: string) => {
    await tab.getByLabel(login.emailLabel).fill(address);
    await tab.getByLabel(login.passwordLabel, { exact: true }).fill(samplePassword);
    await tab.keyboard.press('Enter');
    await expect(tab).toHaveURL('/projects');
  };
  const account = (tab: Page, name: string) =>
    tab.getByRole('button', { name: `Account: ${name}` });
  const other = await context.newPage();

  await page.goto('/auth/login?next=%2Fprojects%2F');
  await signIn(page, sampleEmail);
  await other.goto('/auth/login?next=%2Fprojects');
  await signIn(other, 'lena@velmio.example');
  await expect(account(page, 'Lena')).toBeVisible();

  await Promise.all([page, other].map((tab) => tab.waitForLoadState('networkidle')));
  await service.replaceRefreshTokens();
  await service.expireTokens();
  await Promise.all([page, other].map((tab) => tab.reload()));
  for (const tab of [page, other]) {
    await tab.waitForLoadState('networkidle');
    await expect(account(tab, 'Lena')).toBeVisible();
  }
  // Both tabs reloaded at once with expired tokens, yet a single renewal may have been made
  // between them. One for each tab would put a second entry into this list.
  expect(statuses(await service.journal(), '/auth/refresh')).toEqual([200]);

  // The answer is held for 1.5 seconds and then lost. Sign-out must not wait for it, and the
  // failure that arrives late, journalled as 503, must not take the visitor away from the
  // registration form.
  await service.answer({ method: 'POST', path: '/api/v1/auth/logout', delayMs: 1500, drop: true });
  await account(page, 'Lena').click();
  await page.getByRole('dialog').getByText(shellCopy.en.signOut).click();
  await expect(other).toHaveURL('/auth/login');
  await page.getByRole('link', { name: login.footerLink }).click();
  await page.getByLabel(uiMessages.en.auth.register.fullNameLabel).fill('Hana Sato');
  await expect.poll(async () => statuses(await service.journal(), '/auth/logout')).toEqual([503]);
  await expect(page).toHaveURL('/auth/register');
  await other.goto('/projects');
  await expect(other).toHaveURL('/auth/login');
});

test('with the browser’s storage full, the screen says why nobody can sign in', async ({
  page,
}) => {
  const { login } = uiMessages.en.auth;
  await page.goto('/auth/login');
  await page.evaluate(() => {
    // Halving fills the store almost to the last character. With room for about five million,
    // 8,388,608 fails, 4,194,304 fits, and smaller sizes take up the rest. Each key contains its
    // size, so no entry replaces another.
    for (let size = 2 ** 23; size >= 1; size /= 2) {
      try {
        localStorage.setItem(`site data ${size}`, '.'.repeat(size));
      } catch {
        // Half of it may find room.
      }
    }
  });
  await page.getByLabel(login.emailLabel).fill(sampleEmail);
  await page.getByLabel(login.passwordLabel, { exact: true }).fill(samplePassword);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alert')).toHaveText(login.storageFull);
  await page.evaluate(() => localStorage.clear());
  // The same filled-in form succeeds once there is room. Without a next parameter the way leads to
  // /dashboard.
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL('/dashboard');
});

test('an account that was never enabled can be deleted by its owner', async ({ page }) => {
  const { login, deleteAccount } = uiMessages.en.auth;
  await page.goto('/auth/delete-account?email=noor%40velmio.example');
  // A wrong password must leave the account in place, which the second try confirms. The address
  // comes from the query and is not typed.
  await page.getByLabel(deleteAccount.passwordLabel, { exact: true }).fill('wrong password');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alert')).toBeVisible();
  await page.getByLabel(deleteAccount.passwordLabel, { exact: true }).fill('velmio-demo');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('status')).toContainText(
    login.accountDeletedSuccess('noor@velmio.example'),
  );
  await expect(page).toHaveURL('/auth/login');
});

test('a link to a shared meeting opens the guest page', async ({ page }) => {
  await page.goto('/recordings/share/abc_123');
  await expect(page).toHaveURL('/recordings/share/detail?token=abc_123');
});
