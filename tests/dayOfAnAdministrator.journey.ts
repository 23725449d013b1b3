/*
 * Follows an administrator who helps others, and checks each act from the side of the person it
 * concerns. The administrator works on the test's own page, while the newcomer and the project's
 * owner each get a browser context of their own. The first step signs the administrator in and
 * opens the console, within which openConsole then changes panels. It also registers and activates
 * the newcomer, whose password the second step resets. The newcomer's context stays open until the
 * end, the owner's for a single step.
 */
import type { Browser, Locator, Page } from '@playwright/test';
import { samplePassword } from '../local_service/seed/people.ts';
import { profileTexts } from '../src/account/profile/profile.texts.ts';
import { masterTexts } from '../src/admin/texts/masterTexts.ts';
import { uiMessages } from '../src/foundation/ui_language/uiMessages.ts';
import { deletionTexts } from '../src/project_workspace/settings/deletion.texts.ts';
import { tabLabels } from '../src/project_workspace/page/workspaceTabs.texts.ts';
import { expect as expectSoon, type ServiceControl, test } from './journey.ts';

/** The day is long, and the machine may be busy. */
const expect = expectSoon.configure({ timeout: 20_000 });

/**
 * The language chooses the labels to look for and the locale is what the browser reports, so the
 * two have to be changed together.
 */
const language = 'ja';
const locale = 'ja-JP';
const texts = masterTexts[language];
const { login, register } = uiMessages[language].auth;
const profile = profileTexts[language];

/**
 * This account does not exist until the first step registers it. The password given here holds
 * until the second step replaces it.
 */
const mika = { name: '阿部 美香', email: 'mika@harbour.example', password: 'correct horse' };
const lostProject = 'Brand voice guide';
const company = 'Brandt Logistics';

test.use({ locale, viewport: { width: 1440, height: 900 } });

/**
 * The items are named by an email address, a project's title or a company's name, depending on the
 * panel. An exact match keeps a longer name that contains this one from matching too.
 */
const row = (place: Page | Locator, name: string) =>
  place.getByRole('listitem', { name, exact: true });
const press = (place: Page | Locator, name: string) =>
  place.getByRole('button', { name, exact: true }).click();

/** The browser of somebody whom the administrator helps. */
async function openVisitor(browser: Browser, service: ServiceControl) {
  // A new context has cookies and storage of its own, so a visitor's session never mixes with the
  // administrator's. Whoever calls this has to close the context.
  const context = await browser.newContext({ locale });
  await service.admit(context);
  return context;
}

/**
 * Expects the login form to be open already and does not wait for the outcome. The callers check
 * the address that follows, which differs between an ordinary and a temporary password.
 */
async function signIn(page: Page, password: string) {
  await page.getByLabel(login.emailLabel).fill(mika.email);
  await page.getByLabel(login.passwordLabel, { exact: true }).fill(password);
  await page.keyboard.press('Enter');
}

test('an administrator helps a newcomer, an owner and the accountant in one sitting', async ({
  page,
  context,
  browser,
  service,
}) => {
  test.setTimeout(180_000);
  const visitor = await openVisitor(browser, service);
  const newcomer = await visitor.newPage();
  // Works only from within the console, since it looks for the panel's link in the navigation of
  // the current page.
  const openConsole = async (panel: string) => {
    const link = page
      .getByRole('navigation')
      .getByRole('link', { name: panel, exact: true })
      .first();
    await link.click();
    // Until then the search field is the former page's.
    await expect(link).toHaveAttribute('aria-current', 'page');
  };

  await test.step('lets a newcomer in', async () => {
    await newcomer.goto('/auth/register');
    await newcomer.getByLabel(register.fullNameLabel).fill(mika.name);
    await newcomer.getByLabel(register.emailLabel).fill(mika.email);
    await newcomer.getByLabel(register.passwordLabel, { exact: true }).fill(mika.password);
    await newcomer.getByLabel(register.retypePasswordLabel).fill(mika.password);
    await newcomer.keyboard.press('Enter');
    // Registering alone does not let anybody in: the account waits until it is activated below.
    await expect(newcomer.getByRole('status')).toContainText(register.pendingApprovalSuccess);

    await service.signIn(context, 'aiko@velmio.example');
    await page.goto('/dashboard');
    await page.getByRole('button', { name: /Aiko Tanaka/ }).click();
    await page.getByRole('link', { name: 'Master' }).click();
    await press(row(page, mika.email), texts.account.activate);
    // The list holds accounts that wait for approval, so the row has to disappear once the account
    // is active.
    await expect(row(page, mika.email)).toHaveCount(0);

    await newcomer.goto('/auth/login');
    await signIn(newcomer, mika.password);
    await expect(newcomer).toHaveURL('/dashboard');
  });

  await test.step('resets the password that she has forgotten', async () => {
    await openConsole(texts.navigation.users);
    await page.getByRole('searchbox').fill('mika');
    await press(row(page, mika.email), texts.account.resetPassword);
    // The button in the row and the one that confirms have the same label, so the place is what
    // tells them apart.
    await press(page.getByRole('dialog'), texts.account.resetPassword);
    // Chosen by the text that names the newcomer, so that another alert on the page is not taken
    // for it.
    const notice = page
      .getByRole('alert')
      .filter({ hasText: texts.account.temporaryPassword(mika.name) });
    // Has to be read while the notice is open, as the test gets the temporary password from
    // nowhere else.
    const temporary = await notice.locator('.PasswordNotice-password').innerText();

    // Clears what the first login left in the browser's storage, so that the login form is used
    // again with the temporary password.
    await newcomer.evaluate(() => localStorage.clear());
    await newcomer.goto('/auth/login');
    await signIn(newcomer, temporary);
    // A temporary password leads to the password tab and not to the dashboard, as the earlier
    // login did.
    await expect(newcomer).toHaveURL('/profile?tab=password');
    await newcomer.getByLabel(profile.currentPassword).fill(temporary);
    await newcomer.getByLabel(profile.newPassword, { exact: true }).fill(samplePassword);
    await newcomer.getByLabel(profile.confirmPassword).fill(samplePassword);
    await press(newcomer, profile.updatePassword);
    await expect(newcomer.getByRole('status')).toHaveText(profile.passwordSaved);
    // The notice is on the administrator's page, where it has stayed open while the newcomer
    // changed the password.
    await press(notice, texts.common.close);
  });

  await test.step('brings back a project that its owner has deleted', async () => {
    const owner = await openVisitor(browser, service);
    await service.signIn(owner, 'sam@velmio.example');
    const home = await owner.newPage();
    // One locator serves the whole step: the card is opened, has to be gone after the deletion and
    // has to be back after the restoring.
    const card = home.getByRole('link', { name: lostProject });
    await home.goto('/dashboard');
    await card.click();
    await home
      .getByRole('navigation')
      .getByRole('link', { name: tabLabels[language].settings })
      .first()
      .click();
    await press(home.getByRole('complementary'), deletionTexts[language].settingsDeleteProject);
    await press(home, deletionTexts[language].settingsDeleteConfirmAction);
    await expect(home).toHaveURL('/dashboard');
    await expect(card).toHaveCount(0);

    await openConsole(texts.navigation.projects);
    await page.getByRole('searchbox').fill('brand voice');
    const project = row(page, lostProject);
    // A deleted project is still listed here with its status, which is what makes it possible to
    // restore it.
    await expect(project).toContainText(texts.statuses.deleted);
    await press(project, texts.common.restore);
    await expect(project).not.toContainText(texts.statuses.deleted);
    // The owner's dashboard was loaded before the project was restored, so it is loaded again
    // before the card is expected.
    await home.reload();
    await expect(card).toBeVisible();
    await owner.close();
  });

  await test.step('prints an invoice', async () => {
    await openConsole(texts.navigation.companies);
    await press(row(page, company), texts.companies.invoice);
    const dialog = page.getByRole('dialog');
    await press(dialog, 'OK');
    // The wait begins before the press and is awaited after it. Begun later it could miss the
    // window, and awaited here it would block the press that opens it.
    const opening = page.waitForEvent('popup');
    await press(dialog, texts.invoice.print);
    const invoice = await opening;
    await expect(invoice.locator('.grid')).toContainText(company);
    await invoice.close();
    // More than one button in the dialog may contain this label, so the last of them is taken.
    await dialog.getByRole('button', { name: texts.common.close }).last().click();
    await expect(dialog).toHaveCount(0);
  });
  await visitor.close();
});
