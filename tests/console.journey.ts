/*
 * Plays the administrator's console in a browser, often with a second person in a context of their
 * own, so that what one does can be seen by the other. The tests cover accounts, password
 * requests, companies, projects and meetings, and set slow, failed or lost answers on the service
 * just before the press that meets them. `row` and `press` find things by their exact accessible
 * names. Most expectations wait for the page to catch up, so where a test counts on something
 * being absent it first waits for a sign that the data has come.
 */
import type { Locator, Page } from '@playwright/test';
import { masterTexts } from '../src/admin/texts/masterTexts.ts';
import { uiMessages } from '../src/foundation/ui_language/uiMessages.ts';
import { expect, test } from './journey.ts';

const administrator = 'aiko@velmio.example';
const texts = masterTexts.en;
const { login, register } = uiMessages.en.auth;

/**
 * Exact, because Playwright otherwise accepts any name that contains the text. Works inside a
 * region as well as on the whole page, which matters where one address is listed twice.
 */
const row = (page: Page | Locator, name: string) =>
  page.getByRole('listitem', { name, exact: true });
const press = (place: Page | Locator, name: string) =>
  place.getByRole('button', { name, exact: true }).click();

test('a newcomer is let in, and helped when they forget their password', async ({
  page,
  context,
  service,
  browser,
}) => {
  const email = 'mika@harbour.example';
  // A context has its own storage, so the newcomer and the administrator can be signed in side by
  // side.
  const visitor = await browser.newContext();
  await service.admit(visitor);
  const newcomer = await visitor.newPage();
  const signIn = async (password: string) => {
    await newcomer.goto('/auth/login');
    await newcomer.getByLabel(login.emailLabel).fill(email);
    // Without `exact` the label would also match longer ones that contain it, such as that of a
    // button to show the password.
    await newcomer.getByLabel(login.passwordLabel, { exact: true }).fill(password);
    await newcomer.keyboard.press('Enter');
  };
  await newcomer.goto('/auth/register');
  await newcomer.getByLabel(register.fullNameLabel).fill('Yuki Mori');
  await newcomer.getByLabel(register.emailLabel).fill(email);
  await newcomer.getByLabel(register.passwordLabel, { exact: true }).fill('correct horse');
  await newcomer.getByLabel(register.retypePasswordLabel).fill('correct horse');
  await newcomer.keyboard.press('Enter');
  await expect(newcomer.getByRole('status')).toContainText(register.pendingApprovalSuccess);

  await service.signIn(context, administrator);
  await page.goto('/master');
  await expect(page.getByText('User registered: Yuki Mori')).toBeVisible();
  await press(row(page, email), texts.account.activate);
  // Once let in, the account leaves the list of those that wait.
  await expect(row(page, email)).toHaveCount(0);

  await signIn('correct horse');
  await expect(newcomer).toHaveURL('/dashboard');
  // The session is kept in local storage, so emptying it signs the newcomer out without touching
  // the account.
  await newcomer.evaluate(() => localStorage.clear());
  await newcomer.goto('/auth/forgot-password');
  await newcomer.getByRole('textbox').fill(email);
  await newcomer.keyboard.press('Enter');
  await expect(newcomer.getByRole('status')).toBeVisible();

  const requests = page.getByRole('region', { name: texts.requests.title });
  // The panel was loaded before the newcomer asked for a password, so the request shows only after
  // a refresh.
  await press(requests, texts.common.refresh);
  const slow = row(requests, 'sam@velmio.example');
  const rejection = { method: 'POST', path: '/api/v1/master/requests/request-1/reject' } as const;
  // Fails a single time: the alert is expected once, and the same button has to work afterwards.
  await service.answer({ ...rejection, status: 500, times: 1 });
  await press(slow, texts.requests.reject);
  await expect(requests.getByRole('alert')).toHaveText(texts.requests.actionError);
  await press(requests, texts.common.refresh);
  await expect(requests.getByRole('alert')).toHaveCount(0);

  // A slow answer keeps its own buttons still, and no others.
  await service.answer({ ...rejection, delayMs: 2000 });
  // This rejection is still waiting for its answer when the other request is approved in the next
  // step.
  await press(slow, texts.requests.reject);
  await press(row(requests, email), texts.requests.approve);
  // Matches by the person's name, which two people share, while `notice` narrows it to one
  // address. The count of 2 further down rests on that difference.
  const passwords = page.getByRole('alert').filter({ hasText: 'Temporary password for Yuki Mori' });
  const notice = passwords.filter({ hasText: email });
  await expect(notice).toBeInViewport();
  // Still disabled although the other row has already finished; the row goes when its own answer
  // arrives.
  await expect(slow.getByRole('button', { name: texts.requests.reject })).toBeDisabled();
  await expect(slow).toHaveCount(0);
  // The next password takes nobody's place, though both people have one name.
  await press(row(requests, 'yuki@velmio.example'), texts.requests.approve);
  await expect(passwords).toHaveCount(2);

  // It stays while the administrator looks at another panel.
  await page.getByRole('link', { name: texts.navigation.users, exact: true }).click();
  await expect(row(page, email)).toBeVisible();
  const password = notice.locator('.PasswordNotice-password');
  // One click has to select the whole password, ready for copying. The selection may take in
  // blanks around it, hence the `trim`.
  await password.click();
  expect(await page.evaluate(() => getSelection()?.toString().trim())).toBe(
    await password.innerText(),
  );

  await signIn(await password.innerText());
  // A temporary password signs in, but leads to the password tab instead of the dashboard.
  await expect(newcomer).toHaveURL('/profile?tab=password');
  await press(notice, texts.common.close);
  await expect(notice).toHaveCount(0);
  await visitor.close();
});

test('accounts are found, given a company, locked and deleted', async ({
  page,
  context,
  service,
  browser,
}) => {
  // Signed in before the account is locked, so that the lock can be seen to reach a session that
  // already exists.
  const lenasPage = await service.openAs(browser, 'lena@velmio.example');
  await lenasPage.goto('/dashboard');
  await expect(lenasPage.getByRole('button', { name: /Lena Fischer/ })).toBeVisible();

  await service.signIn(context, administrator);
  await page.goto('/master/users');
  const search = page.getByRole('searchbox');
  // Sent key by key, unlike `fill`, to see how many searches five keystrokes cause.
  await search.pressSequentially('lena ');
  const account = row(page, 'lena@velmio.example');
  // Counts only rows with an address in them, as the page has other list items. It also waits for
  // the search to finish before the journal is read.
  await expect(page.getByRole('listitem').filter({ hasText: '@' })).toHaveCount(1);
  const searches = (await service.journal()).filter(({ query }) => query.q);
  // One request for the whole word, with the blank at its end sent as typed and the first page
  // asked for.
  expect(searches.map(({ query }) => query)).toEqual([{ page: '1', page_size: '10', q: 'lena ' }]);

  const company = account.getByRole('combobox');
  await company.selectOption('大阪港湾サービス');
  // The box is enabled again once the change is saved; the next change waits for that.
  await expect(company).toBeEnabled();
  const isManager = account.getByRole('checkbox');
  await isManager.click();
  await expect(isManager).toBeChecked();

  await press(account, texts.account.lock);
  await expect(account).toContainText(texts.account.pending);
  await lenasPage.goto('/projects');
  // Her next page load ends at the sign-in screen: the lock counts at once, not only at the next
  // sign-in.
  await expect(lenasPage).toHaveURL(/\/auth\/login/);
  await lenasPage.context().close();

  await company.selectOption(texts.account.noCompany);
  // Being a manager goes with the company, so taking the company away clears the box without a
  // click on it.
  await expect(isManager).not.toBeChecked();
  const deletion = page.getByRole('dialog');
  await account.getByTitle(texts.account.deleteUser).click();
  // The focus starts on Cancel, so pressing Enter straight away deletes nothing.
  await expect(deletion.getByRole('button', { name: texts.common.cancel })).toBeFocused();
  // A refusal with a reason, for one try. The dialog has to stay open and show the server's own
  // words, and the second press then goes through.
  await service.answer({
    method: 'DELETE',
    path: '/api/v1/master/users/lena',
    status: 409,
    detail: 'Lena still runs a meeting.',
    times: 1,
  });
  await press(deletion, texts.account.deleteUser);
  await expect(deletion.getByRole('alert')).toHaveText('Lena still runs a meeting.');
  await press(deletion, texts.account.deleteUser);
  await expect(deletion).toHaveCount(0);
  // The search is still in place and its only match is gone, so the panel shows its empty state.
  await expect(page.getByText(texts.users.emptyTitle)).toBeVisible();
});

test('what was decided counts, and is shown, though every answer is lost', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context, administrator);
  // Without `times` this holds for the rest of the test: each change is carried out but its answer
  // dropped. Reading is left alone, so the page can still find out what has been decided.
  for (const method of ['POST', 'PATCH', 'DELETE'] as const)
    await service.answer({ method, path: '/api/v1/master/', drop: true, afterwards: true });
  const alert = page.getByRole('alert');

  await page.goto('/master/requests');
  const request = row(page, 'yuki@velmio.example').first();
  await press(request, texts.requests.approve);
  // The approval counts, but there is no password to show, and the administrator is told so by
  // name.
  await expect(alert).toHaveText(texts.requests.passwordLost('Yuki Mori'));
  await expect(request).toContainText(texts.requests.statuses.approved);

  await page.goto('/master/users');
  await page.getByRole('searchbox').fill('lena');
  const account = row(page, 'lena@velmio.example');
  await press(account, texts.account.lock);
  await expect(account).toContainText(texts.account.pending);

  await page.goto('/master/projects');
  const name = 'Harbour logistics rollout';
  await page.getByRole('searchbox').fill(name);
  await press(row(page, name), texts.common.delete);
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox').fill(name);
  await press(dialog, texts.projects.deleteProject);
  await expect(dialog).toHaveCount(0);
  // Restore is offered only on a deleted project, so finding the button proves that the deletion
  // took place.
  await press(row(page, name), texts.common.restore);
  await expect(row(page, name).getByRole('button', { name: texts.common.delete })).toBeVisible();
  // The lost answers to the deletion and the restoring leave no alert, as both had their effect.
  await expect(alert).toHaveCount(0);
});

test('who comes second sees what another administrator has done', async ({
  page,
  context,
  service,
  browser,
}) => {
  const first = await service.openAs(browser, administrator);
  await service.signIn(context, administrator);
  /** The row of both, who look at the list before either acts. */
  function openBoth(panel: string, name: string) {
    // Waits for the row, so that both pages hold the old state before the first of them acts.
    const open = async (each: Page) => {
      await each.goto(`/master/${panel}`);
      await expect(row(each, name).first()).toBeVisible();
      return row(each, name).first();
    };
    return Promise.all([open(first), open(page)]);
  }
  const { requests, account, projects, common } = texts;

  const [decided, request] = await openBoth('requests', 'yuki@velmio.example');
  await press(decided, requests.reject);
  await expect(decided).toContainText(requests.statuses.rejected);
  // This page still shows the request as open. The approval is refused, and the row must then take
  // over the rejection made on the other page.
  await press(request, requests.approve);
  await expect(page.getByRole('alert')).toHaveText(requests.actionError);
  await expect(request).toContainText(requests.statuses.rejected);

  const [deleted, user] = await openBoth('users', 'noor@velmio.example');
  await deleted.getByTitle(account.deleteUser).click();
  await press(first.getByRole('dialog'), account.deleteUser);
  await expect(deleted).toHaveCount(0);
  // The account no longer exists, so instead of staying with a stale button the row has to
  // disappear.
  await press(user, account.activate);
  await expect(user).toHaveCount(0);

  await first.goto('/master/companies');
  await first.getByLabel(texts.companies.namePlaceholder).fill('Quay');
  await press(first, texts.companies.create);
  await expect(row(first, 'Quay')).toBeVisible();
  await page.getByRole('searchbox').fill('lena');
  // This page opened its list before the company existed. `selectOption` waits for the option, so
  // the new company has to turn up without a reload.
  await row(page, 'lena@velmio.example').getByRole('combobox').selectOption('Quay');

  const name = 'Repairs';
  const [away, project] = await openBoth('projects', name);
  // Both dialogs are open before either is confirmed; otherwise the second page could notice the
  // deletion first and offer no Delete.
  await press(project, common.delete);
  await press(away, common.delete);
  for (const dialog of [first.getByRole('dialog'), page.getByRole('dialog')]) {
    await dialog.getByRole('textbox').fill(name);
    await press(dialog, projects.deleteProject);
    // In the first round this waits until the deletion has arrived, so the second confirmation is
    // sure to come too late.
    await expect(away.getByRole('button', { name: common.restore })).toBeVisible();
  }
  await expect(page.getByRole('dialog').getByRole('alert')).toBeVisible();
  await press(page.getByRole('dialog'), common.cancel);
  // Behind the dialog the row has caught up: it offers Restore although this page's own attempt
  // failed.
  await expect(project.getByRole('button', { name: common.restore })).toBeVisible();
  await first.context().close();
});

test('nobody else sees the console, or asks it anything', async ({ page, context, service }) => {
  await service.signIn(context);
  await page.goto('/master/users');
  await expect(page).toHaveURL('/dashboard');
  // Waits until the home page has its data, so that a request to the console made along the way
  // would be in the journal by now.
  await expect(page.getByRole('link', { name: 'Harbour logistics rollout' })).toBeVisible();
  const paths = (await service.journal()).map(({ path }) => path);
  expect(paths.filter((path) => path.includes('/master'))).toEqual([]);
});

test('a company is created, renamed, billed and deleted', async ({ page, context, service }) => {
  await service.signIn(context, administrator);
  await page.goto('/master/companies');
  const create = page.getByRole('button', { name: texts.companies.create });
  await expect(create).toBeDisabled();
  const companies = { method: 'POST', path: '/api/v1/master/companies', exact: true } as const;
  // Half a second in which the next name can be typed while the first company is still being
  // created.
  await service.answer({ ...companies, delayMs: 500 });
  const name = page.getByLabel(texts.companies.namePlaceholder);
  await name.fill(' Quay ');
  await name.press('Enter');
  await name.fill('Pier');
  await press(row(page, 'Quay'), texts.common.edit);
  // The late answer must not empty the field. Editing adds a second field with the same label, so
  // `first` means the one for new companies.
  await expect(name.first()).toHaveValue('Pier');
  // Typed without clicking into the field, so opening the editor must have put the focus there.
  await page.keyboard.press('ControlOrMeta+a');
  // Markup in a name has to appear as plain text, in the list and on the printed invoice; the
  // missing `b` element below proves the latter.
  await page.keyboard.type('Quay <b>North</b>');
  await page.keyboard.press('Enter');
  const quay = row(page, 'Quay <b>North</b>');
  await expect(quay).toContainText(texts.common.noDescription);

  const brandt = row(page, 'Brandt Logistics');
  await expect(brandt.getByRole('button', { name: texts.common.delete })).toBeDisabled();

  await press(quay, texts.companies.invoice);
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel(texts.invoice.month).fill('2026-03');
  await press(dialog, 'OK');
  await expect(dialog).toContainText(texts.invoice.noMeetings);
  // Listening starts before the press, as the window could otherwise open unnoticed. The promise
  // is awaited only afterwards.
  const opening = page.waitForEvent('popup');
  await press(dialog, texts.invoice.print);
  const invoice = await opening;
  await expect(invoice.locator('.grid')).toContainText('Quay <b>North</b>');
  await expect(invoice.locator('.title')).toContainText('3/2026');
  await expect(invoice.locator('b')).toHaveCount(0);
  await invoice.close();

  // Acts like a browser that blocks popups: `open` yields null. The page then has to print itself,
  // which leaves a mark on the body instead of opening a print dialog.
  await page.evaluate(() => {
    window.open = () => null;
    window.print = () => document.body.setAttribute('data-printed', '');
  });
  await press(dialog, texts.invoice.print);
  await expect(page.locator('body[data-printed]')).toHaveCount(1);
  await dialog.getByLabel(texts.invoice.month).fill('2026-04');
  // Another month makes the invoice on show out of date, so it can't be printed any more.
  await expect(dialog.getByRole('button', { name: texts.invoice.print })).toHaveCount(0);
  await dialog.getByRole('button', { name: texts.common.close }).last().click();

  // Answers the browser's own question with yes; without a listener Playwright dismisses it and
  // the company would stay.
  page.on('dialog', (question) => void question.accept());
  await press(quay, texts.common.delete);
  await expect(quay).toHaveCount(0);
});

test('a project and a meeting are deleted, and come back', async ({
  page,
  context,
  service,
  browser,
}) => {
  const name = 'Brand voice guide';
  const home = await service.openAs(browser, 'sam@velmio.example');
  const card = home.getByRole('link', { name });
  const meetingsOf = async () => {
    // A request made this way does not carry the app's authorization header, so the token is read
    // from the page's storage. It counts what a member of the project gets, not what the console
    // shows.
    const answer = await home.request.get('/api/v1/recordings/project/brand-voice', {
      headers: {
        authorization: `Bearer ${await home.evaluate(() => localStorage.velmio_access_token)}`,
      },
    });
    return ((await answer.json()) as unknown[]).length;
  };

  await service.signIn(context, administrator);
  // Seen here first, so that the app has the project in memory when the administrator returns home
  // after deleting it.
  await page.goto('/dashboard');
  const ownCard = page.getByRole('link', { name });
  await expect(ownCard).toBeVisible();
  await page.getByRole('button', { name: /Aiko Tanaka/ }).click();
  await page.getByRole('link', { name: 'Master' }).click();
  // The page before has a link of that name, too.
  await expect(page).toHaveTitle(texts.pageTitles.dashboard);
  await page.getByRole('link', { name: texts.navigation.projects, exact: true }).click();
  await page.getByRole('searchbox').fill('brand voice');
  const project = row(page, name);
  await press(project, texts.common.delete);
  // Looked up anew at each use, so the same locator serves the later dialogs for the meeting.
  const dialog = page.getByRole('dialog');
  const confirm = dialog.getByRole('button', { name: texts.projects.deleteProject });
  // Goes to whatever has the focus, which has to be the dialog's text field. The name in lower
  // case is not accepted.
  await page.keyboard.type(name.toLowerCase());
  await expect(confirm).toBeDisabled();
  // Blanks around the right name do no harm, while a difference in case did.
  await dialog.getByRole('textbox').fill(` ${name} `);
  await confirm.click();
  await expect(project).toContainText(texts.statuses.deleted);
  await home.goto('/dashboard');
  // A project that remains shows that the list has loaded; on an empty page the count of zero
  // below would pass at once and prove nothing.
  await expect(home.getByRole('link', { name: 'Clinic intake redesign' })).toBeVisible();
  await expect(card).toHaveCount(0);
  // The administrator's own home does not show it from memory either.
  await page.getByRole('link', { name: 'Back' }).click();
  await expect(page.getByRole('link', { name: 'Harbour logistics rollout' })).toBeVisible();
  await expect(ownCard).toHaveCount(0);
  await page.goBack();
  await page.getByRole('searchbox').fill('brand voice');
  await press(project, texts.common.restore);
  await expect(project).not.toContainText(texts.statuses.deleted);
  await home.reload();
  await expect(card).toBeVisible();

  await press(project, texts.projects.meetings);
  const area = page.getByRole('region', { name: texts.projects.projectMeetings }).first();
  // `nth` counts from zero, so this is the second row of the table.
  const first = area.getByRole('row').nth(1);
  await press(first, texts.common.delete);
  await service.answer({
    method: 'DELETE',
    path: '/api/v1/master/projects/brand-voice/recordings',
    status: 500,
    times: 1,
  });
  // The first try meets the 500 set above, and the dialog stays open with its message for the
  // second.
  await press(dialog, texts.projects.deleteMeeting);
  await expect(dialog.getByRole('alert')).toHaveText(texts.projects.deleteMeetingError);
  // Counted after the failed try, so it must still include the meeting. One less after the
  // deletion and the same number after the restoring show that members see both.
  const before = await meetingsOf();
  await press(dialog, texts.projects.deleteMeeting);
  await expect(page.getByRole('status').filter({ hasText: 'was deleted.' })).toBeVisible();
  await expect(first).toContainText(texts.statuses.deleted);
  expect(await meetingsOf()).toBe(before - 1);
  await press(first, texts.common.restore);
  // Restoring a meeting is confirmed in a dialog as well, unlike restoring a project, which takes
  // a single press.
  await press(dialog, texts.common.restore);
  await expect(page.getByRole('status').filter({ hasText: 'was restored.' })).toBeVisible();
  expect(await meetingsOf()).toBe(before);
  await home.context().close();
});
