/*
 * Takes a phone-sized page through a member's day: following a meeting, listening as a guest,
 * taking over a task, commenting and recording without a line. The test itself plays everybody and
 * everything around that page. It lets the colleague speak and end the meeting, lets the host
 * share and accept, and fires the phone's own events for links, the back button and the network.
 * The steps share one page and one meeting, and the last one depends on what the two before it
 * left unsent. Labels are read from the app's text tables, so the test follows a change of
 * wording.
 */
import { devices, type Locator, type Page } from '@playwright/test';
import { meetingsTabTexts } from '../src/meeting_capture/meetingsTab.texts.ts';
import { offlineMeetingsTexts } from '../src/meeting_capture/offline/offlineMeetings.texts.ts';
import { translationSummaryCopy } from '../src/meeting_capture/setup/translationSummary.texts.ts';
import { translationTtsSettingsTexts } from '../src/meeting_capture/TranslationTtsSettings.texts.ts';
import { guestScreenTexts } from '../src/meeting_workspace/guest/screen/guestScreen.texts.ts';
import { shareTranslationSettingsTexts } from '../src/meeting_workspace/guest/translation/ShareTranslationSettings.texts.ts';
import { transcriptRowTexts } from '../src/meeting_workspace/rows/TranscriptRow.texts.ts';
import { issueText } from '../src/plan/issues/texts/issueText.ts';
import { scheduleCopy } from '../src/plan/texts/planCopy.texts.ts';
import { taskPlanText } from '../src/plan/texts/taskPlan.texts.ts';
import { projectChatTexts } from '../src/project_chat/projectChat.texts.ts';
import { workspaceTexts } from '../src/foundation/projects/workspace.texts.ts';
import { tabLabels } from '../src/project_workspace/page/workspaceTabs.texts.ts';
import { openPhone } from './fakeBridge.ts';
import { expect as expectSoon, test } from './journey.ts';

/** The day is long, and the machine may be busy. */
const expect = expectSoon.configure({ timeout: 20_000 });

/**
 * Selects the column of every text table used below, so it must change together with the locale
 * given to the browser.
 */
const language = 'vi';
const project = 'harbour-logistics';
const projectName = 'Harbour logistics rollout';
const meetingName = 'Họp bãi';
const task = 'Night shift follows';
/**
 * The id is put together from the project, giving harbour-logistics-issue-43, and becomes part of
 * the path whose answer is disturbed later.
 */
const insurers = { title: 'Can insurers read the board?', id: `${project}-issue-43` };

/**
 * The device's own browser type is taken out, so that the choice of browser stays with the
 * Playwright configuration.
 */
const { defaultBrowserType: _browser, ...pixel } = devices['Pixel 7'];
// The order counts: the viewport after the spread replaces the one that the device brings, while
// its touch and user agent settings stay.
test.use({
  ...pixel,
  viewport: { width: 390, height: 844 },
  locale: 'vi-VN',
  timezoneId: 'Asia/Ho_Chi_Minh',
});

const button = (place: Page | Locator, name: string) =>
  place.getByRole('button', { name, exact: true });

test('a member in Hai Phong lives a day with the phone app, and nothing is lost on the way', async ({
  page,
  context,
  service,
  baseURL,
}) => {
  test.setTimeout(180_000);
  const { speech, guests } = service;
  await service.signIn(context, 'minh@velmio.example');
  const phone = await openPhone(page, 'android');
  // Tells the app about the network by an event. The connection type follows the flag, so false is
  // sent together with 'none'. The promise is returned, so that callers can wait until the event
  // has been fired.
  const setConnected = (connected: boolean) =>
    phone.fire('Network.networkStatusChange', {
      connected,
      connectionType: connected ? 'wifi' : 'none',
    });
  // Started before the page is opened, so the meeting is already there to be found. Its id is what
  // speaking, sharing, deciding and ending refer to.
  const meeting = await speech.startColleaguesMeeting('aiko@velmio.example', meetingName);
  const speak = (seconds: number) => speech.letColleague(meeting.id, { type: 'speak', seconds });
  // Leaves out rows marked as still being spoken, so that a half-finished sentence does not
  // disturb the counts and positions.
  const sentences = page.locator('.TranscriptRow:not([data-speaking])');
  // The button is found by the same label before and after the press. The state is therefore read
  // from aria-pressed and not from the name.
  const star = (row: Locator) => button(row, transcriptRowTexts[language].markImportant);
  const openTab = (tab: 'meetings' | 'schedule') =>
    page
      .locator('.mobile-shell-tabs')
      .getByRole('link', { name: tabLabels[language][tab] })
      .click();

  await test.step('follows the meeting, and stars a sentence', async () => {
    await page.goto('/dashboard');
    await page.getByRole('link', { name: projectName }).click();
    await page.getByRole('listitem').filter({ hasText: meetingName }).getByRole('button').click();
    // Ten seconds of speech have to give three finished sentences, so the second one, at index 1,
    // exists before it is starred.
    await speak(10);
    await expect(sentences).toHaveCount(3);
    await star(sentences.nth(1)).click();
    await expect(star(sentences.nth(1))).toHaveAttribute('aria-pressed', 'true');
  });

  await test.step('hears it read aloud by the link that the host sent', async () => {
    const token = await guests.share(meeting.id);
    // The link arrives as an event of the phone and not by page.goto, so the test does not load
    // the page anew. The back button in the next step has to lead from here to the meeting.
    await phone.fire('App.appUrlOpen', { url: `${baseURL}/recordings/share/${token}` });
    const texts = shareTranslationSettingsTexts[language];
    await page.getByRole('button', { name: texts.title }).click();
    await page.getByRole('switch', { name: texts.enable }).click();
    await page.getByRole('switch', { name: translationTtsSettingsTexts[language].title }).click();
    await button(page, translationSummaryCopy[language].back).click();
    await button(page, guestScreenTexts[language].join).click();
    // The host decides only once the guest is seen waiting, so that the acceptance cannot come
    // before the request to join.
    await expect(page.getByText(guestScreenTexts[language].waitingText)).toBeVisible();
    await guests.decide(meeting.id, 'accept');
    await expect(sentences.first()).toBeVisible();
    await speak(6);
    // What was read aloud is known to the service and not visible in the page, so there is no
    // element to wait for and the service is asked repeatedly.
    await expect.poll(async () => (await service.readTexts()).spoken.length).toBeGreaterThan(0);
  });

  await test.step('comes back to the meeting, which ends', async () => {
    await phone.fire('App.backButton');
    // The star was set before the guest view was opened, so it has to outlast both leaving the
    // meeting and coming back.
    await expect(star(sentences.nth(1))).toHaveAttribute('aria-pressed', 'true');
    await speech.letColleague(meeting.id, { type: 'end' });
    await expect(star(sentences.nth(1))).toHaveAttribute('aria-pressed', 'true');
    await phone.fire('App.backButton');
  });

  await test.step('takes over a task', async () => {
    const copy = scheduleCopy(language);
    const dialog = page.getByRole('dialog');
    await openTab('schedule');
    await button(page, 'Kanban').click();
    await page.getByLabel(taskPlanText(language).keyword).fill(task);
    // The dollar sign asks for names that end with the task, whatever stands before it. Several
    // may match, and the first is taken.
    await page
      .getByRole('button', { name: new RegExp(`${task}$`) })
      .first()
      .click();
    await button(dialog, taskPlanText(language).edit).click();
    const assignees = dialog.getByRole('group', { name: copy.assignee });
    await assignees.getByLabel('Minh Nguyễn').check();
    await button(dialog, copy.saveTask).click();
    // The name has to appear in the dialog after saving, which shows the new assignee before the
    // dialog is closed.
    await expect(dialog).toContainText('Minh Nguyễn');
    await button(dialog, workspaceTexts[language].close).click();
  });

  await test.step('comments on an issue while the line is bad', async () => {
    const t = issueText(language);
    const composer = page.getByRole('region', { name: t.comment });
    const text = composer.getByRole('textbox');
    const comments = page.getByRole('region', { name: t.comments }).getByRole('article');
    await button(page, 'Issue').click();
    await button(page, insurers.title).click();
    await text.fill('Bên Hải Phòng đồng ý.');
    // Passes for a button that is absent as well as for one that is merely not visible.
    await expect(button(page, projectChatTexts[language].button)).toBeHidden();
    const path = `/api/v1/projects/${project}/issues/${insurers.id}/comments`;
    // Just one request is disturbed, so the retry below gets through. Two attempts at the same
    // comment must then leave one article and not two.
    await service.answer({ method: 'POST', path, drop: true, afterwards: true, times: 1 });
    await button(page, t.post).click();
    await expect(page.getByRole('alert')).toContainText(t.pendingComment);
    await button(page, t.retry).click();
    await expect(comments).toHaveCount(1);
    await setConnected(false);
    await text.fill('Tôi sẽ gọi cho bảo hiểm.');
    await button(page, t.post).click();
    await expect(composer.getByRole('alert')).toBeVisible();
    // The unsent text has to stay in its field, because the last step posts it without typing it
    // again.
    await expect(text).toHaveValue('Tôi sẽ gọi cho bảo hiểm.');
  });

  await test.step('records a talk without a line', async () => {
    const t = offlineMeetingsTexts[language];
    await openTab('meetings');
    await button(page, meetingsTabTexts[language].recordOffline).click();
    // Waits until the clock reads between 00:03 and 00:09, so the recording has at least three
    // seconds in it when it is stopped.
    await expect(page.locator('.OfflineRecorder-time')).toHaveText(/00:0[3-9]/);
    await button(page, t.stopAndSave).click();
    // The line has been off since the step before, so the talk can be saved on the phone but not
    // yet uploaded.
    await expect(button(page, t.upload)).toBeDisabled();
  });

  await test.step('sends the comment and the talk as soon as there is a line', async () => {
    const t = offlineMeetingsTexts[language];
    // Has to come first: the upload button was disabled for want of a line.
    await setConnected(true);
    await openTab('schedule');
    // Nothing is filled in here. The open issue and its draft must have survived the change to the
    // meetings tab and back.
    await button(page, issueText(language).post).click();
    await expect(
      page.getByRole('region', { name: issueText(language).comments }).getByRole('article'),
    ).toHaveCount(2);
    await openTab('meetings');
    await button(page, t.upload).click();
    await expect(page).toHaveURL(/recordings\/detail/);
    // The upload leads to the page of the new recording, so the list that shows it as uploaded is
    // one step back.
    await phone.fire('App.backButton');
    await expect(page.locator('.OfflineRecording')).toContainText(t.uploaded);
  });
});
