/*
 * Checks the members tab from several sides: two people editing at once, a refused change, a table
 * of over a hundred people, a member without rights, and the sheets on a phone. The helpers act on
 * the table row that holds a name and then wait until the page shows the result, so that the next
 * step doesn't overtake a save. Delays and refusals are set through the service just before the
 * action they are meant for, since a rule with times: 1 is used up by the first request that
 * matches.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

const path = '/projects/detail?id=harbour-logistics&tab=members';
test.use({ locale: 'en-GB' });

/**
 * The text is matched as a part and in any case, so 'Minh' is enough for the full name. An action
 * on the result fails if two rows match.
 */
const rowOf = (page: Page, name: string) => page.getByRole('row').filter({ hasText: name });

/**
 * Waits until no table row has a busy element or a spinner. It passes at once when none is there,
 * so call it after the action that starts the save.
 */
const saved = (page: Page) =>
  expect(page.locator('tr :is([aria-busy="true"], .Spinner)')).toHaveCount(0);

async function addSkills(page: Page, name: string, text: string) {
  const entry = rowOf(page, name).getByPlaceholder('Add skill');
  await entry.fill(text);
  await entry.press('Enter');
  await saved(page);
}

/**
 * Goes through the confirmation and returns once the row is gone from the given page. Another
 * user's page is not waited for.
 */
async function removeMember(page: Page, name: string) {
  await rowOf(page, name).getByRole('button', { name: 'Actions' }).click();
  await page.getByRole('menuitem', { name: 'Remove' }).click();
  await expect(page.getByRole('dialog')).toContainText(`Remove ${name} from the project?`);
  await page.getByRole('button', { name: 'Remove member' }).click();
  await expect(rowOf(page, name)).toHaveCount(0);
}

test('two people change the members in turn, and neither undoes the other', async ({
  page,
  context,
  service,
  browser,
}) => {
  await service.signIn(context);
  const other = await service.openAs(browser, 'minh@velmio.example');
  await Promise.all([page.goto(path), other.goto(path)]);
  await expect(rowOf(other, 'Kenji Satō')).toBeVisible();

  await page.getByRole('button', { name: 'New member' }).click();
  // The keys go to whatever has the focus, so this also needs the search field to be focused when
  // it opens.
  await page.keyboard.type('lena');
  const address = '/api/v1/projects/harbour-logistics';
  // Holds the save for 1500 ms. Typing 'sam' at 15 ms a key takes about 45 ms, so it falls well
  // inside that time.
  await service.answer({ method: 'PATCH', path: address, delayMs: 1500, times: 1 });
  await page.getByRole('button', { name: 'Add Lena Fischer' }).click({ delay: 50 });
  // The next name is typed while the one before is being saved.
  await page.keyboard.type('sam', { delay: 15 });
  await expect(page.getByRole('button', { name: 'Add Sam Okafor' })).toBeVisible();
  await expect(rowOf(page, 'Lena Fischer')).toContainText('View only');
  await removeMember(other, 'Kenji Satō');
  await rowOf(page, 'Lena Fischer').getByRole('combobox').selectOption('Admin');
  await saved(page);
  // This page has not been reloaded. The other user's removal shows up here after a save of its
  // own, which must not have put the member back.
  await expect(rowOf(page, 'Kenji Satō')).toHaveCount(0);
  await addSkills(other, 'Aiko Tanaka', 'customs');
  await addSkills(page, 'Lena Fischer', 'cranes, night-shift');
  await removeMember(page, 'Nadia Rahman');
  // The focus must land in a remaining row and not be lost with the removed one, or a keyboard
  // user would have to start again from the top.
  await expect(rowOf(page, 'Vy Phạm').locator(':focus')).toBeVisible();
  await rowOf(page, 'Minh').getByRole('button', { name: 'Remove planning' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await addSkills(other, 'Minh', 'first-aid');
  await expect(rowOf(other, 'Nadia Rahman')).toHaveCount(0);

  await page.reload();
  // The first page has read everything anew, while the other still stands as its own changes left
  // it. Both must show the same members in the same order.
  for (const screen of [page, other]) {
    await expect(screen.getByRole('row')).toContainText([
      'Account',
      'Tom Brandt',
      /Minh Nguyễn.*logistics.*first-aid/,
      /Aiko Tanaka.*operations.*通訳.*customs/,
      'Yuki Mori',
      'Vy Phạm',
      /Lena Fischer.*cranes.*night-shift.*Can edit/,
    ]);
    // The list above would also pass with further rows in between. The count rules them out: one
    // header row and six members.
    await expect(screen.getByRole('row')).toHaveCount(7);
  }

  // The second user removes himself here. The helper's wait for no such row is also met when the
  // whole table goes away, and the page then has to end up on the dashboard.
  await removeMember(other, 'Minh Nguyễn');
  await expect(other).toHaveURL('/dashboard');
});

test('a refused change is told and taken back', async ({ page, context, service }) => {
  await service.signIn(context);
  await page.goto(path);
  await service.answer({
    method: 'PATCH',
    path: '/api/v1/projects/harbour-logistics',
    status: 403,
    detail: 'You are no longer the owner.',
    delayMs: 500,
    times: 1,
  });
  const role = rowOf(page, 'Yuki Mori').getByRole('combobox');
  await role.selectOption('Admin');
  // The new role is shown before the server has answered. The 500 ms delay leaves time to see it,
  // and to see that another row's role is locked meanwhile.
  await expect(rowOf(page, 'Yuki Mori')).toContainText('Can edit');
  await expect(rowOf(page, 'Vy Phạm').getByRole('combobox')).toBeDisabled();
  await expect(page.getByRole('alert')).toContainText('You are no longer the owner.');
  // After the refusal the old role is back. This compares the option's value, not the label on the
  // screen.
  await expect(role).toHaveValue('member');
  // The refusal was good for one request, so the same change now goes through and takes the
  // message away.
  await role.selectOption('Admin');
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a large project draws its members as one comes to them, finds and prints all', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const crowd = Array.from({ length: 100 }, (_, index) => ({ email: `crowd-${index}` }));
  await service.changeProject('harbour-logistics', { add: crowd });
  await page.goto(path);
  const rows = page.getByRole('row');
  // This draft is never sent. It is there to show that a row filtered away and drawn again keeps
  // what was typed.
  await rowOf(page, 'Yuki Mori').getByPlaceholder('Add skill').fill('cranes');
  // count() doesn't wait, and 0 would pass too. The fill above makes sure that the table has been
  // drawn.
  expect(await rows.count()).toBeLessThan(50);

  const filter = page.getByRole('searchbox', { name: 'Filter members' });
  await filter.fill('crowd-99');
  // One header row and one match.
  await expect(rows).toHaveCount(2);
  await filter.fill('');
  await expect(rowOf(page, 'Yuki Mori').getByPlaceholder('Add skill')).toHaveValue('cranes');

  // Whoever looks at a profile finds the row again.
  const reader = rowOf(page, 'crowd-85');
  await page.evaluate(async () => {
    // Past every row, each of which is drawn.
    for (let top = 0; top <= 5000; top += 250) {
      scrollTo(0, top);
      // Gives the page time to draw the rows at this height. The 21 stops from 0 to 5000 take a
      // little over a second.
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  });
  await reader.getByRole('button', { name: /^User/ }).last().click();
  await expect(reader).toHaveCount(0);
  await page.goBack();
  // Going back has to restore the scroll position as well as draw that row, which is far below the
  // first screen.
  await expect(reader).toBeInViewport();

  // Sends the event a browser fires before printing, without opening a print dialog.
  await page.evaluate(() => dispatchEvent(new Event('beforeprint')));
  // One header row, the sample's seven members and the 100 added ones.
  await expect(rows).toHaveCount(108);
});

test('a plain member sees everything and can change nothing', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context, 'aiko@velmio.example');
  await page.goto(path);
  await expect(rowOf(page, 'Minh')).toContainText(/Admin.*planning.*logistics.*Can edit/);
  await expect(rowOf(page, 'Tom Brandt')).toContainText('--');
  const table = page.getByRole('table');
  await expect(table.getByRole('combobox')).toHaveCount(0);
  await expect(table.getByRole('textbox')).toHaveCount(0);
  // Buttons of these names may be there as long as they are disabled; an enabled one fails the
  // test.
  await expect(
    table.getByRole('button', { name: /^(Remove|Actions)/, disabled: false }),
  ).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'New member' })).toBeDisabled();
  await expect(page.getByPlaceholder('Find by name or email')).toHaveCount(0);
});

test('on a phone a member is changed in a sheet', async ({ page, context, service }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await service.signIn(context);
  await page.goto(path);
  const member = page.getByRole('listitem').filter({ hasText: 'Yuki Mori' });
  // A click near the upper edge opens the sheet. The name button in the same item leads to the
  // profile instead, as the end of the test shows.
  await member.click({ position: { x: 200, y: 10 } });
  const sheet = page.getByRole('dialog', { name: 'Yuki Mori' });
  // Only her own changes fail in her sheet.
  const refusal = { method: 'PATCH', path: '/api/v1/projects/harbour-logistics' } as const;
  await service.answer({ ...refusal, status: 409, times: 1 });
  await sheet.getByRole('combobox').selectOption('Admin');
  await expect(sheet.getByRole('alert')).toBeVisible();
  await page.keyboard.press('Escape');
  const other = page.getByRole('listitem').filter({ hasText: 'Vy Phạm' });
  await other.click({ position: { x: 200, y: 10 } });
  await expect(page.getByRole('dialog', { name: 'Vy Phạm' })).toBeVisible();
  // The failed change belongs to the first member's sheet, so its message must not turn up in the
  // next one.
  await expect(page.getByRole('dialog').getByRole('alert')).toHaveCount(0);
  await page.keyboard.press('Escape');
  await member.click({ position: { x: 200, y: 10 } });
  await sheet.getByRole('combobox').selectOption('Admin');
  await sheet.getByPlaceholder('Add skill').fill('log');
  await sheet.getByRole('button', { name: 'logistics' }).click();
  await expect(sheet.getByRole('button', { name: 'Remove logistics' })).toBeEnabled();
  await expect(sheet).toContainText('Can edit');

  // Without exact, this would also match 'Remove logistics', which is in the same sheet.
  await sheet.getByRole('button', { name: 'Remove', exact: true }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(member).toContainText('Can edit');
  await member.getByRole('button', { name: 'Yuki Mori' }).first().click();
  // The address of this tab travels along in encoded form, so tab=members appears as
  // tab%3Dmembers.
  await expect(page).toHaveURL(/\/profile\/detail\?id=yuki&from=.*tab%3Dmembers/);
});
