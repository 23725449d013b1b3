/*
 * Plays a phone that records natively while the web page merely shows the meeting.
 * `openRecordingPhone` puts a `fakeLiveSession` into the page, and the tests steer it through
 * `page.evaluate` or an init script: they pause it, put the page to sleep, set its state or make
 * its start fail. The calls it has noted, the transcript rows and the service's capture log then
 * show who was recording and whether anything was lost.
 */
import type { Page } from '@playwright/test';
import { sampleEmail, samplePassword } from '../local_service/seed/people.ts';
import { recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { uiMessages } from '../src/foundation/ui_language/uiMessages.ts';
import { openRecordingPhone } from './fakeLiveSession.ts';
import { expect, test } from './journey.ts';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

test.beforeEach(({ context, service }) => service.signIn(context));

const { login } = uiMessages.en.auth;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/**
 * Rows still marked as being spoken are left out, so counts and texts cover the other rows alone.
 */
const sentencesOf = (page: Page) => page.locator('.TranscriptRow:not([data-speaking])');

/** The speech server hears a sentence every three seconds. */
const beginningOf = (_row: string, index: number) =>
  new Date(index * 3000).toISOString().slice(14, 19);

test('the phone records on while the page sleeps, and the page misses nothing', async ({
  page,
  service,
}) => {
  const phone = await openRecordingPhone(page);
  const { id } = await service.speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  const recording = page.getByText('LIVE RECORDING');
  await expect(recording).toBeVisible();
  await expect(sentencesOf(page)).toHaveCount(1);

  await page.evaluate(() => fakeLiveSession.fromNotification('pause'));
  await expect(page.getByRole('button', { name: 'Resume', exact: true })).toBeVisible();
  await page.evaluate(() => fakeLiveSession.fromNotification('resume'));
  await expect(recording).toBeVisible();

  await page.evaluate(() => {
    fakeLiveSession.isAsleep = true;
  });
  const before = await sentencesOf(page).count();
  // At a sentence every three seconds, 600 seconds of speech make 200 sentences, which all arrive
  // while the page is asleep.
  await service.speech.now({ type: 'replay', speechSeconds: 600, forMs: 1000 });
  // Waits until the phone holds at least 1201 events, since index 1200 must exist. Asking from 0
  // covers the events from the start.
  await expect
    .poll(() => page.evaluate(() => fakeLiveSession.call('drain', { afterSeq: 0 })))
    .toHaveProperty('events.1200');
  expect(await sentencesOf(page).count()).toBe(before);
  await page.evaluate(() => {
    fakeLiveSession.isAsleep = false;
  });
  await phone.fire('App.appStateChange', { isActive: true });
  // `nth` counts from zero, so with one row before, index 200 is the 201st row, the last of the
  // 200 new ones.
  await expect(sentencesOf(page).nth(before + 199)).toBeAttached();
  const rows = await sentencesOf(page).allTextContents();
  const beginnings = rows.map((row) => /\d\d:\d\d(?= - )/.exec(row)?.[0]);
  // Row 21 must begin at 01:03, being 21 × 3 seconds in. Comparing every row by its index finds a
  // sentence that is missing, doubled or out of order.
  expect(beginnings).toEqual(rows.map(beginningOf));

  await press(page, 'Stop');
  await page.getByRole('dialog').getByRole('button', { name: 'End meeting' }).click();
  await expect(page.getByText('Completed')).toBeVisible();
  const calls = (await phone.calls()).map(({ call }) => call);
  // The phone's own session does the recording, so the page must not have started the foreground
  // service as well.
  expect(calls).not.toContain('ForegroundService.startForegroundService');
});

test('a phone that has lost its page shows the meeting again, and records nobody after sign-out', async ({
  page,
  browser,
  service,
}) => {
  const { id } = await service.speech.createMeeting();
  // A second browser context really starts the meeting, so that the service has a running one for
  // the phone to claim.
  const former = await service.openAs(browser);
  await former.goto(recordingDetailHref(id));
  await press(former, 'Start meeting');
  await expect(sentencesOf(former)).toHaveCount(1);

  await openRecordingPhone(page);
  // An init script sets the state before the page's own code runs, so the app finds a session
  // already streaming when it loads.
  await page.addInitScript((recordingId) => {
    fakeLiveSession.state = { state: 'streaming', recordingId, durationSeconds: 60 };
  }, id);
  await page.goto('/profile');
  await expect(page.getByText('LIVE RECORDING')).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Log out');
  await expect
    .poll(() => page.evaluate(() => fakeLiveSession.calls.map(([name]) => name)))
    .toContain('abort');
  await former.context().close();
});

for (const [who, email, isStopped] of [
  ['the user whom it records', sampleEmail, false],
  ['somebody else', 'minh@velmio.example', true],
] as const) {
  test(`a phone ${isStopped ? 'stops' : 'goes on'} when ${who} signs in after a restart`, async ({
    browser,
    service,
  }) => {
    const { id } = await service.speech.createMeeting();
    const former = await service.openAs(browser);
    await former.goto(recordingDetailHref(id));
    await press(former, 'Start meeting');
    await expect(sentencesOf(former)).toHaveCount(1);

    const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
    // The hook before each test signs in the fixture's context, not this new one, where the login
    // form itself is to be used.
    await service.admit(context);
    const page = await context.newPage();
    await openRecordingPhone(page);
    await page.addInitScript((recordingId) => {
      fakeLiveSession.state = { state: 'streaming', recordingId, durationSeconds: 60 };
    }, id);
    await page.goto('/auth/login');
    await page.getByLabel(login.emailLabel).fill(email);
    await page.getByLabel(login.passwordLabel, { exact: true }).fill(samplePassword);
    // Whose meeting it is, the server can't tell at first.
    const path = `/api/v1/recordings/${id}`;
    // Fails just the first request, so the app has to ask again before it can decide whether to
    // stop the phone. It is set before Enter, ahead of the requests that follow the sign-in.
    await service.answer({ method: 'GET', path, exact: true, status: 503, times: 1 });
    await page.keyboard.press('Enter');
    const calls = () => page.evaluate(() => fakeLiveSession.calls.map(([name]) => name));
    if (isStopped) await expect.poll(calls).toContain('abort');
    else await expect(page.getByText('LIVE RECORDING')).toBeVisible();
    // For the rightful user this checks that something did not happen, so it comes after the
    // recording is seen on screen; earlier it would prove little.
    expect((await calls()).includes('abort')).toBe(isStopped);
    await former.context().close();
    await context.close();
  });
}

test('the page records by itself when the phone refuses', async ({ page, service }) => {
  await openRecordingPhone(page);
  const { id } = await service.speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  // Comes after `goto`, since a new page load would replace the window that holds this answer. The
  // function is written inside `evaluate` because functions can't be passed in as arguments.
  await page.evaluate(() => {
    fakeLiveSession.answers.start = () => {
      throw Object.assign(new Error('No service'), { code: 'service_failed' });
    };
  });
  await press(page, 'Start meeting');
  await expect(page.getByText('LIVE RECORDING')).toBeVisible();
  await expect(sentencesOf(page)).toHaveCount(1);
  const { steps } = await service.speech.captureLog(id);
  expect(steps.join()).toContain('dùng ghi âm trong WebView: No service');
});
