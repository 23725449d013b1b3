/*
 * Creates projects through the dialog on the dashboard and follows what comes of them. The first
 * test picks members, creates the project, finds it in the list and opens a second session to see
 * that a member is told. It then lets a creation fail and checks that the entries survive. The
 * second closes the dialog while a creation is under way and opens another. Answers are delayed
 * where a state in between has to be seen.
 */
import type { Page } from '@playwright/test';
import { createProjectTexts } from '../src/home/create/createProject.texts.ts';
import { mobileProjectsTexts } from '../src/home/phone/mobileProjects.texts.ts';
import { memberSearchTexts } from '../src/foundation/people/memberSearch.texts.ts';
import { notificationTexts } from '../src/foundation/shell/notifications/NotificationCentre.texts.ts';
import { expect, test } from './journey.ts';

const texts = createProjectTexts.en;
/**
 * Contains what text templates treat specially. In a plain string replacement $& stands for the
 * matched text: putting 'a $& b' in place of '{name}' gives 'a {name} b'. The name must come
 * through unchanged in the list and in the notification.
 */
const projectName = 'Relaunch $& {members}';
test.use({ locale: 'en-GB' });

const openDialog = (page: Page) =>
  page.getByRole('button', { name: mobileProjectsTexts.en.createProject }).click();

/**
 * The path is compared as a whole, so requests below a single project do not count.
 */
const creations = (journal: { method: string; path: string }[]) =>
  journal.filter(({ method, path }) => method === 'POST' && path === '/api/v1/projects').length;

test('a new project reaches its members, and a failed one keeps its entries', async ({
  page,
  context,
  service,
  browser,
}) => {
  await service.signIn(context);
  await page.goto('/dashboard');
  await openDialog(page);
  const name = page.getByLabel(texts.projectNameLabel);
  await expect(name).toBeFocused();
  await name.fill(projectName);

  await page.getByRole('button', { name: texts.membersLabel }).click();
  const search = page.getByRole('searchbox', { name: texts.membersPlaceholder });
  for (const person of ['Minh Nguyễn', 'Lena Fischer']) {
    // Types 'minh' and then 'lena' key by key, so lower case must find the names. Enter must not
    // send the form behind the search, which the count of creations confirms after the loop.
    await search.pressSequentially(person.slice(0, 4).toLowerCase());
    await search.press('Enter');
    await page.getByRole('button', { name: memberSearchTexts.en.add(person) }).click();
    // The focus has to return to the search, ready for the next person.
    await expect(search).toBeFocused();
  }
  await expect(page.getByText(texts.chosenHeading(2))).toBeVisible();
  expect(creations(await service.journal())).toBe(0);
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('button', { name: texts.chosenMembers(2) })).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: texts.create, exact: true }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByLabel(mobileProjectsTexts.en.searchLabel).fill(projectName);
  // Two members were chosen, and the creator makes three.
  await expect(page.getByRole('main').getByRole('listitem')).toContainText([/Relaunch.*3 members/]);

  await test.step('the member hears of it', async () => {
    // A session of its own for the member, so the creator's page stays signed in and is used again
    // below.
    const memberPage = await service.openAs(browser, 'minh@velmio.example', { locale: 'en-GB' });
    await memberPage.goto('/dashboard');
    const bell = memberPage.getByRole('button', { name: notificationTexts.en.notifications });
    // The description must end its colon with a number that does not begin with zero, so at least
    // one notification is waiting.
    await expect(bell).toHaveAccessibleDescription(/: [1-9]/);
    await bell.click();
    await memberPage.getByRole('dialog').getByText(projectName).first().click();
    // The id is made by the server and not known here, so any will do, but the link must lead to
    // the members.
    await expect(memberPage).toHaveURL(/\/projects\/detail\?id=[^&]+&tab=members$/);
    await memberPage.context().close();
  });

  const refusal = { method: 'POST', path: '/api/v1/projects', status: 500, times: 1 } as const;
  // Half a second in which the form can be seen locked before the refusal arrives.
  await service.answer({ ...refusal, delayMs: 500 });
  await openDialog(page);
  await name.fill('Second attempt');
  await page.getByLabel(texts.descriptionLabel).fill('Keep me');
  await name.press('Enter');
  // What could be written now would go with the dialog.
  await expect(name).toHaveJSProperty('readOnly', true);
  await expect(page.getByRole('alert')).toHaveText(texts.createError);
  await expect(name).toHaveValue('Second attempt');
  // The lock must be lifted again after the failure, or the kept entries could not be corrected.
  await expect(name).toBeEditable();
  await expect(page.getByLabel(texts.descriptionLabel)).toHaveValue('Keep me');
});

test('a creation that ends behind a closed dialog leaves the next one alone', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto('/dashboard');
  // Long enough to close the dialog, open the next and type into it before the first creation is
  // answered.
  await service.answer({ method: 'POST', path: '/api/v1/projects', delayMs: 5000, times: 1 });
  await openDialog(page);
  const name = page.getByLabel(texts.projectNameLabel);
  await name.fill('Slow one');
  await name.press('Enter');
  await page.getByRole('button', { name: 'Close create project dialog' }).click();
  await openDialog(page);
  await name.fill('Next one');
  // Without a meeting it stands at the end of the list.
  await expect(page.getByRole('main')).toContainText('Slow one');
  // Checked only after the slow project is listed. Earlier, its answer could not yet have closed
  // or emptied this dialog, and the check would pass for nothing.
  await expect(name).toHaveValue('Next one');
});
