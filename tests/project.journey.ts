/*
 * Follows a project page from opening to leaving: its tabs and their addresses, its failures and
 * their repair, and the order in which back closes things. Every test signs in on a page of its
 * own and takes the seeded harbour project or its subproject as its subject. Failures are made by
 * routes that catch requests in the browser; taking a route away again is what lets the next try
 * succeed. The phone test needs its bridge before the first page is opened.
 */
import { openPhone } from './fakeBridge.ts';
import { expect, test } from './journey';

const harbour = '/projects/detail?id=harbour-logistics';

for (const width of [1440, 900, 390]) {
  test(`${width} px wide: a project opens from the home, and its tabs by their address`, async ({
    page,
    context,
    service,
  }) => {
    await service.signIn(context);
    await page.setViewportSize({ width, height: 844 });
    await page.goto('/dashboard');
    await page.getByRole('link', { name: 'Harbour logistics rollout' }).click();
    await expect(page).toHaveURL(`${harbour}&tab=meetings`);

    const tab = (name: string) => page.getByRole('link', { name, exact: true });
    await tab('Settings').click();
    await expect(page).toHaveURL(`${harbour}&tab=settings`);
    await expect(tab('Settings')).toHaveAttribute('aria-current', 'page');
    await page.reload();
    // Being in the page isn't enough: on a narrow screen the current tab could lie outside the
    // visible part of the row after a reload.
    await expect(tab('Settings')).toBeInViewport();
    await page.goBack();
    await expect(tab('Meetings')).toHaveAttribute('aria-current', 'page');
    // Two steps back reach the home: settings, meetings, dashboard. An extra entry left by opening
    // the project or by the reload would break this count.
    await page.goBack();
    await expect(page).toHaveURL('/dashboard');
  });
}

test('a subproject leads back to the subprojects of its parent, and has none itself', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto('/projects/detail?id=harbour-logistics-part-1&tab=subprojects');
  // The address asks for a tab that a subproject doesn't have, and is corrected to the meetings.
  await expect(page).toHaveURL(/part-1&tab=meetings$/);
  await expect(page.getByRole('link', { name: 'Subprojects', exact: true })).toHaveCount(0);
  await page.getByRole('link', { name: 'Back' }).click();
  // The page was opened directly, so this target can't come from the browser's history.
  await expect(page).toHaveURL(`${harbour}&tab=subprojects`);
});

test('a project that does not open says why, and shows a way on', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  // No id, an empty one and an unknown one must all end in the same message.
  for (const query of ['', '?id=', '?id=unknown']) {
    await page.goto(`/projects/detail${query}`);
    await expect(page.getByRole('alert')).toContainText('does not exist');
  }
  await page.getByRole('link', { name: 'Go to projects' }).click();
  await expect(page).toHaveURL('/dashboard');

  const record = '**/api/v1/projects/harbour-logistics';
  // An aborted request is a failed connection, not a missing project, so the page has to offer
  // another try. The route is removed before the button is pressed, or that try would fail as
  // well.
  await page.route(record, (route) => route.abort());
  await page.goto(`${harbour}&tab=documents`);
  const retry = page.getByRole('button', { name: 'Try again' });
  await expect(retry).toBeVisible();
  await page.unroute(record);
  await retry.click();
  await expect(page.getByRole('heading', { name: 'Harbour logistics rollout' })).toBeVisible();
});

test('a tab that fails leaves the others as they were, and comes when it is tried again', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  // The first fault hits the code of a tab, the second its data: a successful answer whose entry
  // has an id and nothing else. Both must end in the same alert.
  const faults = [
    { tab: 'Members', fault: /ProjectMembersTab.*\.js$/, answer: { status: 502 } },
    { tab: 'Documents', fault: /logistics\/documents$/, answer: { json: [{ id: 'odd' }] } },
  ];
  for (const { fault, answer } of faults) {
    await page.route(fault, (route) => route.fulfill(answer));
  }
  await page.goto(`${harbour}&tab=settings`);
  const name = page.getByLabel('Project name');
  // Never saved, so finding it again at the end shows that the failing tabs didn't cost this one
  // its state.
  await name.fill('Harbour, renamed');

  const alert = page.getByRole('alert');
  const openTab = (tab: string) => page.getByRole('link', { name: tab, exact: true }).click();
  for (const { tab, fault } of faults) {
    await openTab(tab);
    // This first try runs while the fault is still in place: the alert must come back with its
    // button, which the second try needs.
    await alert.getByRole('button', { name: 'Try again' }).click();
    await expect(alert).toContainText('could not be shown');
    await page.unroute(fault);
    await alert.getByRole('button', { name: 'Try again' }).click();
    await expect(page.getByRole('table')).toBeVisible();
    await expect(alert).toHaveCount(0);
  }
  await openTab('Settings');
  await expect(name).toHaveValue('Harbour, renamed');
});

test('back closes whatever lies on top, and only then leaves the project', async ({
  page,
  context,
  service,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  const phone = await openPhone(page, 'android');
  await service.signIn(context);
  await page.goto('/dashboard');
  await page.getByRole('link', { name: 'Harbour logistics rollout' }).click();
  // A name given as text also matches longer names that contain it, so the first match is taken.
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();

  await page.goto(`${harbour}&tab=settings`);
  await press('Partners');
  await expect(page.getByRole('heading', { name: 'Partners', exact: true })).toBeFocused();
  await press('Add partner');
  await expect(page.getByRole('dialog')).toBeVisible();
  await phone.fire('App.backButton');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Its button draws back from whoever scrolls down, as the browser did to the pressed button.
  await page.mouse.wheel(0, -1000);
  await press('Chat');
  const chat = page.getByRole('region', { name: 'Project AI' });
  await expect(chat).toBeVisible();
  await phone.fire('App.backButton');
  await expect(chat).toHaveCount(0);
  // One press closes one layer: the chat is gone, but the partners under it are still open.
  await expect(page.getByRole('button', { name: 'Add partner' })).toBeVisible();
  await phone.fire('App.backButton');
  // Closing the partners hands the focus back to the button that opened them, and the address
  // hasn't moved yet. Only the next press leaves the tab.
  await expect(page.getByRole('button', { name: 'Partners', exact: true })).toBeFocused();
  await expect(page).toHaveURL(/tab=settings/);
  await phone.fire('App.backButton');
  await expect(page).not.toHaveURL(/tab=settings/);
});
