/*
 * Drives the meetings tab of one project and checks its day headings, a status change that arrives
 * without a reload, and how long the search text is kept. The browser's clock is frozen at the
 * start of the live meeting and later set one day ahead, while the test's own clock runs on. The
 * steps build on one another, so their order matters.
 */
import { projectDetailHref } from '../src/foundation/navigation/routes.ts';
import { meetingsTabTexts } from '../src/meeting_capture/meetingsTab.texts.ts';
import { meetingStatusLabels } from '../src/foundation/meeting/meetingStatusLabels.ts';
import { meetingsTexts } from '../src/project_workspace/meetings/ProjectMeetingsTab.texts.ts';
import { expect, test } from './journey.ts';

const { searchLabel } = meetingsTabTexts.en;
const { today, yesterday } = meetingsTexts.en;
const statusLabels = meetingStatusLabels.en;
test.use({ locale: 'en-GB', timezoneId: 'Asia/Tokyo' });

test('meetings stand under their days, the search is remembered, and a live one ends by itself', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  // The sample's live meeting began 72 minutes ago, which may have been yesterday.
  const beginning = Date.now() - 72 * 60_000;
  // Without this, a run at 00:30 in Tokyo would find the meeting begun at 23:18 under yesterday,
  // and the check for today would fail.
  await page.clock.setFixedTime(beginning);
  await page.goto(projectDetailHref('harbour-logistics'));
  const days = page.getByRole('main').getByRole('heading', { level: 2 });
  const meetings = page.getByRole('main').getByRole('button', { name: /\d\d:\d\d$/ });
  await expect(days.first()).toHaveText(today);
  await expect(meetings.first()).toContainText(statusLabels.inMeeting);

  await service.changeMeeting('harbour-logistics-meeting-1', { status: 'done' });
  await expect(meetings.first()).toContainText(statusLabels.completed);

  await page.getByLabel(searchLabel).fill('  CLIENT ');
  await expect(meetings.first()).toContainText('Client call');
  await page.getByRole('link', { name: 'Back' }).click();
  await page.getByRole('link', { name: 'Harbour logistics rollout' }).click();
  // The text comes back just as typed, with its spaces and capitals, though the match ignores
  // both.
  await expect(page.getByLabel(searchLabel)).toHaveValue('  CLIENT ');
  await expect(meetings.first()).toContainText('Client call');

  // The reload does two things: it drops the search, and it lets the page work out the headings
  // for the new day.
  await page.clock.setFixedTime(beginning + 24 * 60 * 60_000);
  await page.reload();
  await expect(page.getByLabel(searchLabel)).toHaveValue('');
  await expect(days.first()).toHaveText(yesterday);
});
