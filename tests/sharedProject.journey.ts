/*
 * Lets a project change behind the back of a page that has already read it, and checks that the
 * page catches up. Changes come through the service or from a host on a second page, while the
 * watched page reaches the news by links, tabs or a returning connection, not by a reload. The old
 * state is waited for first, because without a copy to outdate the later checks would prove
 * little.
 */
import type { Page } from '@playwright/test';
import { workspaceTexts } from '../src/foundation/projects/workspace.texts.ts';
import { recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { notificationTexts } from '../src/foundation/shell/notifications/NotificationCentre.texts.ts';
import { workspaceStateTexts } from '../src/project_workspace/page/ProjectWorkspaceStates.texts.ts';
import { tabLabels } from '../src/project_workspace/page/workspaceTabs.texts.ts';
import { openPhone } from './fakeBridge.ts';
import { expect, test } from './journey.ts';

const project = 'harbour-logistics';
const projectName = 'Harbour logistics rollout';
const yuki = 'yuki@velmio.example';
const addressOf = (tab: string, id = project) => `/projects/detail?id=${id}&tab=${tab}`;

test.use({ locale: 'en-GB' });

const openTab = (page: Page, tab: keyof typeof tabLabels.en) =>
  page.getByRole('link', { name: tabLabels.en[tab], exact: true }).click();

/**
 * The click waits for a matching link to appear, so this may be called right after the change that
 * causes the notification. The first match is taken because several may hold the same text.
 */
async function followNotification(page: Page, text: string) {
  await page.getByRole('button', { name: notificationTexts.en.notifications }).click();
  await page.getByRole('link').filter({ hasText: text }).first().click();
}

test('a project that was opened before shows what others have done since', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context, yuki);
  await page.goto(addressOf('members'));
  const lena = page.getByRole('row').filter({ hasText: 'Lena Fischer' });
  await expect(page.getByRole('row')).toHaveCount(8);

  // Back and the project link stay inside the running app. A page load here would drop what it
  // holds in memory, and the test might no longer meet an old copy.
  await page.getByRole('link', { name: 'Back' }).click();
  await service.changeProject(project, { add: [{ email: 'lena@velmio.example' }] });
  await page.getByRole('link', { name: projectName }).click();
  await openTab(page, 'members');
  await expect(lena).toBeVisible();

  // Who becomes an admin may change the plan at once.
  await openTab(page, 'schedule');
  await expect(page.getByText(workspaceTexts.en.permissionsHint)).toBeVisible();
  await service.changeProject(project, { remove: [yuki], add: [{ email: yuki, role: 'admin' }] });
  await followNotification(page, 'Yuki Mori');
  await openTab(page, 'schedule');
  await expect(page.getByText(workspaceTexts.en.permissionsHint)).toHaveCount(0);
});

test('a notification about the page that is open brings its news', async ({
  page,
  context,
  service,
  browser,
}) => {
  await service.signIn(context, yuki);
  // Here nothing runs that would have the list read again and again.
  const garden = 'community-garden';
  await page.goto(addressOf('meetings', garden));
  const meetings = page.getByRole('main').getByRole('listitem');
  await expect(meetings.filter({ hasText: 'Completed' })).toHaveCount(2);
  const host = await service.openAs(browser);
  const { id } = await service.speech.createMeeting('Yard round', garden);
  await host.goto(recordingDetailHref(id));
  await host.getByRole('button', { name: 'Start meeting', exact: true }).click();
  await expect(host.locator('.TranscriptRow').first()).toBeVisible();
  await followNotification(page, 'Yard round');
  await expect(meetings.filter({ hasText: 'Yard round' })).toBeVisible();

  await page.goto(addressOf('subprojects'));
  const subprojects = page.getByRole('main').getByRole('listitem');
  await expect(subprojects).toHaveCount(3);
  await service.changeProject(`${project}-part-1`, { fields: { name: 'Night shift' } });
  // This tab is already open. No notification is followed here; the new name has to be there after
  // a click on the current tab.
  await openTab(page, 'subprojects');
  await expect(subprojects.filter({ hasText: 'Night shift' })).toBeVisible();

  const issue = `${addressOf('schedule')}&issue=${project}-issue-59`;
  const answer = 'Only how long, not who.';
  await page.goto(issue);
  await host.goto(issue);
  await expect(page.getByText('0 comments')).toBeVisible();
  await host.getByRole('textbox', { name: 'Write a comment' }).fill(answer);
  await host.getByRole('button', { name: 'Post comment', exact: true }).click();
  // Waiting for the posted comment keeps the other page from looking too early, and the count of
  // one rules out a doubled entry.
  await expect(host.getByText(answer)).toHaveCount(1);
  await followNotification(page, 'May drivers see');
  await expect(page.getByText(answer)).toBeVisible();
});

test('a phone that opened a project without a line shows its news when the line is back', async ({
  page,
  context,
  service,
}) => {
  const phone = await openPhone(page, 'android');
  // The event tells the app about its line; the test's own calls to the service keep working,
  // which is how the project can change while the phone is cut off.
  const setConnected = (connected: boolean) =>
    phone.fire('Network.networkStatusChange', {
      connected,
      connectionType: connected ? 'wifi' : 'none',
    });
  await service.signIn(context, yuki);
  await page.goto(addressOf('meetings'));
  await expect(page).toHaveTitle(/Harbour logistics rollout/);
  await page.goto('/dashboard');
  await setConnected(false);
  await service.changeProject(project, { fields: { name: 'Yards 2027' } });
  await page.getByRole('link', { name: projectName }).click();
  // The line went before the name was changed, so the old title has to come from the copy kept by
  // the first visit.
  await expect(page).toHaveTitle(/Harbour logistics rollout/);
  await setConnected(true);
  // Nothing is clicked between the event and this check, so the returning line alone must renew
  // the title.
  await expect(page).toHaveTitle(/Yards 2027/);

  // Whoever was removed finds no copy of it without a line, either.
  await service.changeProject(project, { remove: [yuki] });
  await openTab(page, 'members');
  await page.getByRole('link', { name: workspaceStateTexts.en.toProjects }).click();
  await expect(page).toHaveTitle('Projects');
  // The line is cut before going back, so only a kept copy could show the project. The failure
  // text proves that none was left.
  await setConnected(false);
  await page.goBack();
  await expect(page.getByText(workspaceStateTexts.en.failed)).toBeVisible();
});
