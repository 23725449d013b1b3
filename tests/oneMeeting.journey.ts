/*
 * Passes one meeting between several pages and checks who sends sound to the speech service and
 * who only reads along. The tests sign in, create a meeting through the service control, open its
 * page and start it; then they reload pages, cut lines, take over or end the meeting. What the
 * screens say is compared with the service's journal, where the number of connections that have
 * carried sound is the common measure: a page that begins to record adds one, a page that reads
 * adds none. So a test notes this number before a step and expects either the same or exactly one
 * more after it.
 */
import type { Page } from '@playwright/test';
import { recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { expect, type ServiceControl, test } from './journey.ts';
import { guardMicrophones } from './live/guardMicrophones.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

// The launch options belong to the browser and so hold for its other contexts too, while the
// viewport belongs to a context: the phone below brings its own.
test.use({ viewport: { width: 1440, height: 900 }, launchOptions: toneMicrophone() });

/** As long as a finger does. */
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).click({ delay: 60 });

/**
 * A row counts only while it lacks data-speaking. The locator is looked up anew at each use, so
 * the same expression gives a growing count as the meeting goes on.
 */
const sentencesOf = (page: Page) => page.locator('.TranscriptRow:not([data-speaking])');
const stop = (page: Page) => page.getByRole('button', { name: 'Stop', exact: true });
const elsewhere = (page: Page) =>
  page.getByText('This meeting is being recorded in another tab or on another device.');

/** How often somebody has begun to send sound. */
async function hostLines({ speech }: ServiceControl) {
  const journal = await speech.journal();
  // One connection leaves many entries with sound, and the Set counts it once: entries from a, a
  // and b give 2. Connections without sound drop out in the filter. A page that records again
  // after a reload comes with a new connection and adds one.
  return new Set(journal.filter(({ sound }) => sound).map(({ connection }) => connection)).size;
}

test('one owner with two tabs and a phone holds one meeting', async ({
  page,
  context,
  browser,
  service,
}) => {
  const { speech } = service;
  await service.signIn(context);
  const { id } = await speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  await expect(sentencesOf(page)).toHaveCount(1);

  // Neither the second tab nor the phone records by itself: both read along.
  const tab = await context.newPage();
  await tab.goto(recordingDetailHref(id));
  await expect(elsewhere(tab)).toBeVisible();
  const phone = await service.openAs(browser, undefined, {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
  });
  await phone.goto(recordingDetailHref(id));
  await expect(elsewhere(phone)).toBeVisible();
  // nth counts from zero, so this waits for the second sentence. The first was there before either
  // page opened and would not show that the transcript goes on.
  for (const reader of [tab, phone]) await expect(sentencesOf(reader).nth(1)).toBeVisible();
  expect(await hostLines(service)).toBe(1);

  await page.reload();
  await expect(stop(page)).toBeVisible();
  // The reload ends the old connection, and the page goes on recording without a press, so 1
  // becomes 2. It is polled because the Stop button may show before the first sound reaches the
  // journal.
  await expect.poll(() => hostLines(service)).toBe(2);
  await expect(elsewhere(tab)).toBeVisible();

  // The order matters: the former page of each round is the one that recorded in the round before,
  // and the last round brings the meeting back to the first page, which ends it below.
  for (const [next, former] of [
    [tab, page],
    [phone, tab],
    [page, phone],
  ] as const) {
    // Read anew in each round, since the number grows with each handover: 2, then 3, then 4 before
    // the press.
    const lines = await hostLines(service);
    await press(next, 'Continue here');
    await expect(stop(next)).toBeVisible();
    await expect(elsewhere(former)).toBeVisible();
    await expect(stop(former)).toBeHidden();
    // The page that gave up the meeting must keep receiving: if the new one shows 4 sentences now,
    // the former has to reach at least 5.
    const heard = await sentencesOf(next).count();
    await expect.poll(() => sentencesOf(former).count()).toBeGreaterThan(heard);
    // Checked once, after the wait for a further sentence: a former page that had started sending
    // again in that time would make it lines + 2.
    expect(await hostLines(service), 'nobody takes it back').toBe(lines + 1);
  }

  await stop(page).click();
  await press(page, 'End meeting');
  await expect(page.getByRole('button', { name: 'Download' })).toBeVisible();
  // Only the notice goes when the meeting ends; the sentences that were read along stay on the
  // screen.
  for (const reader of [tab, phone]) {
    await expect(elsewhere(reader)).toBeHidden();
    await expect(sentencesOf(reader).first()).toBeVisible();
  }

  // One reads the finished page by now, the other still the meeting.
  await tab.reload();
  await expect(tab.getByRole('button', { name: 'Download' })).toBeVisible();
  const lines = await hostLines(service);
  await press(page, 'Resume meeting');
  const dialog = page.getByRole('dialog');
  const resume = dialog.getByRole('button', { name: 'Resume meeting', exact: true });
  // isVisible answers at once without waiting, so the click sets the pace: it waits for its
  // button. The loop goes through as many steps as the dialog has before its last one.
  while (!(await resume.isVisible()))
    await dialog.getByRole('button', { name: 'Continue', exact: true }).click();
  await resume.click();
  await expect(stop(page)).toBeVisible();
  // Both kinds of page have to notice the new recording: the tab from the finished page, the phone
  // from the meeting it never left.
  for (const reader of [tab, phone]) await expect(elsewhere(reader)).toBeVisible();
  expect(await hostLines(service)).toBe(lines + 1);
  await press(tab, 'Continue here');
  await expect(stop(tab)).toBeVisible();
  await expect(elsewhere(page)).toBeVisible();

  // A colleague resumes the meeting while the phone's line is down.
  await expect(elsewhere(phone)).toBeVisible();
  // The change comes before the cut, so that the phone finds another operator when it connects
  // again. The notice speaks of the same person's other device and therefore has to go.
  await service.changeMeeting(id, { live_operator_id: 'minh' });
  await speech.nowToFollowers({ type: 'cut' });
  await expect(elsewhere(phone)).toBeHidden();
  // This context comes from openAs and not from the test's own fixtures, so the test closes it.
  await phone.context().close();
});

test('a paused meeting records nobody, on any device, until somebody resumes it', async ({
  page,
  context,
  browser,
  service,
}) => {
  const { speech } = service;
  await service.signIn(context);
  const { id } = await speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  await expect(sentencesOf(page)).toHaveCount(1);
  await press(page, 'Pause');
  // Without exact, the name would also match a longer one such as "Resume meeting".
  const resume = (screen: Page) => screen.getByRole('button', { name: 'Resume', exact: true });
  await expect(resume(page)).toBeVisible();
  const lines = await hostLines(service);
  await page.reload();
  await expect(resume(page)).toBeVisible();

  const other = await service.openAs(browser);
  await other.goto(recordingDetailHref(id));
  // Taking over a paused meeting moves it but starts nothing: the other device gets Resume, not
  // Stop.
  await press(other, 'Continue here');
  await expect(resume(other)).toBeVisible();
  await page.close();
  await other.reload();
  await expect(resume(other)).toBeVisible();
  // Two reloads and a takeover lie between the two readings, and none of them may have opened a
  // line with sound.
  expect(await hostLines(service)).toBe(lines);

  await resume(other).click();
  await expect(sentencesOf(other).nth(1)).toBeVisible();
  await other.context().close();
});

test('a reload while a meeting is being saved ends it all the same, and records nobody', async ({
  page,
  context,
  service,
}) => {
  const { speech } = service;
  await service.signIn(context);
  const { id } = await speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  await expect(sentencesOf(page)).toHaveCount(1);
  const lines = await hostLines(service);
  // Has to be arranged before the meeting is ended. The long delay keeps the ending unanswered, so
  // that the reload falls into it.
  await speech.nextEnding({ afterMs: 60_000 });
  await stop(page).click();
  await press(page, 'End meeting');
  // The reload must wait until the stop message has arrived; an earlier one could cut it off and
  // test something else.
  await expect
    .poll(async () => (await speech.journal()).some(({ message }) => message?.type === 'stop'))
    .toBe(true);
  await page.reload();
  await expect(page.getByRole('button', { name: 'Download' })).toBeVisible();
  await expect(sentencesOf(page).first()).toBeVisible();
  expect(await hostLines(service)).toBe(lines);
});

test('a meeting that has ended while its line was down records nobody any more', async ({
  page,
  context,
  service,
}) => {
  const { speech } = service;
  // Init scripts run only in documents that load afterwards, so this must come before the first
  // goto.
  await page.addInitScript(guardMicrophones);
  await service.signIn(context);
  const { id } = await speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  await expect(sentencesOf(page)).toHaveCount(1);
  // A stopped track is "ended" and no longer counts. This shows that the microphone itself is let
  // go, which the journal of sound alone can't tell.
  const openMicrophones = () =>
    page.evaluate(
      () => window.microphones.tracks.filter(({ readyState }) => readyState === 'live').length,
    );
  /** As for a laptop that slept meanwhile. */
  const end = async (reason?: string) => {
    // One microphone must be open beforehand, or the zero expected after the ending would prove
    // nothing.
    expect(await openMicrophones()).toBe(1);
    // The meeting ends before the line is cut, so the page learns of it only on its way back.
    // Without a reason, the spread adds no key at all.
    await service.changeMeeting(id, {
      status: 'done',
      ...(reason && { auto_finalized_reason: reason }),
    });
    await speech.now({ type: 'cut' });
  };

  // An ending with this reason can be continued from a dialog; the one without a reason, further
  // down, leads to the finished page.
  await end('transcript_inactivity');
  const dialog = page.getByRole('dialog', { name: 'Meeting paused' });
  await expect(dialog).toBeVisible();
  expect([await openMicrophones(), await hostLines(service)]).toEqual([0, 1]);
  await dialog.getByRole('button', { name: 'Continue' }).click({ delay: 60 });
  await expect(stop(page)).toBeVisible();
  await expect.poll(() => hostLines(service)).toBe(2);

  await end();
  await expect(page.getByRole('button', { name: 'Download' })).toBeVisible();
  // The 2 comes from the first start and the continuation; the second ending must not add a third
  // line.
  expect([await openMicrophones(), await hostLines(service)]).toEqual([0, 2]);
});

test('a reload on any page goes on with the meeting that the tab holds, as it stood', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const { id } = await service.speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  await expect(sentencesOf(page)).toHaveCount(1);
  await press(page, 'Back');
  const card = page.getByRole('button', { name: 'Mở lại cuộc họp' });
  await expect(card).toBeVisible();
  await page.reload();
  // The recording goes on from behind the card, over a second connection, while the meeting's page
  // stays closed. After the card is opened, the next reload keeps it open and makes 3.
  await expect.poll(() => hostLines(service)).toBe(2);
  await expect(stop(page)).toBeHidden();
  await card.click();
  await expect(stop(page)).toBeVisible();
  await page.reload();
  await expect.poll(() => hostLines(service)).toBe(3);
  await expect(stop(page)).toBeVisible();

  // A tab that was only closed leaves the meeting to be offered.
  await page.close();
  // The new tab shares the sign-in with the closed one but doesn't hold the meeting, so it only
  // offers it and the count stays at 3.
  const next = await context.newPage();
  await next.goto('/dashboard');
  await expect(next.getByText('Your meeting is waiting to reconnect')).toBeVisible();
  expect(await hostLines(service)).toBe(3);
});

test('an owner, an early member and a guest, from the first knock to the finished page', async ({
  page,
  context,
  browser,
  service,
}) => {
  const { speech, guests } = service;
  await service.signIn(context);
  const { id } = await speech.createMeeting();
  const token = await guests.share(id);
  const member = await service.openAs(browser, 'minh@velmio.example');
  await member.goto(recordingDetailHref(id));
  await expect(member.getByRole('heading', { name: 'Weekly review' })).toBeVisible();

  // A context of its own shares no cookies or storage with the owner's, so the guest comes without
  // the owner's sign-in.
  const visitor = await browser.newContext();
  await service.admit(visitor);
  const guest = await visitor.newPage();
  await guest.goto(`/recordings/share/${token}`);
  await guest.getByRole('textbox', { name: 'Your name' }).fill('An');
  await press(guest, 'Request to join');

  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  // The guest asked before the owner had opened the meeting, so the request must have been kept
  // until now.
  await press(page, 'Accept An');
  for (const screen of [page, member, guest])
    await expect(sentencesOf(screen).first()).toBeVisible();

  // A second guest knocks while the host looks at something else.
  await press(page, 'Back');
  await speech.now({ type: 'guest_asks', display_name: 'Dana' });
  // The meeting's own notice waits out of sight, too.
  const knock = page.getByText('New join request').filter({ visible: true });
  // The filter leaves out the hidden notice; with two matches, a check for visibility would fail.
  await expect(knock).toBeVisible();
  // Arranged before the cut: two failed attempts to connect make "Waiting" last long enough to be
  // seen before "Recording" comes back.
  for (const _try of [1, 2]) await speech.nextOpening({ type: 'refuse' });
  await speech.now({ type: 'cut' });
  const card = page.getByRole('button', { name: 'Mở lại cuộc họp' });
  for (const state of ['Waiting', 'Recording']) await expect(card).toContainText(state);
  await press(page, 'Mở lại cuộc họp');
  await expect(knock).toBeVisible();

  const halves = [
    [page, 'Ask for the crane'],
    [member, 'The berth is'],
  ] as const;
  // Both notes are left unsaved on purpose: the ending replaces the page under them, and each must
  // turn up again in its writer's note dialog.
  for (const [screen, half] of halves) await screen.getByPlaceholder('Add a note...').fill(half);
  await stop(page).click();
  await page.getByRole('dialog').getByRole('textbox').fill('We agreed.');
  await press(page, 'End meeting');
  for (const [screen, half] of halves) {
    await expect(screen.getByRole('button', { name: 'Download' })).toBeVisible();
    await press(screen, 'Add note');
    await expect(screen.getByRole('dialog').getByRole('textbox')).toHaveValue(half);
    await press(screen, 'Save note');
    await expect(screen.locator('.NoteCard').getByText(half)).toBeVisible();
  }
  await expect(page.locator('.NoteCard').getByText('We agreed.')).toBeVisible();

  await expect(guest.getByText('The meeting has ended.')).toBeVisible();
  await guest.reload();
  // What the guest read was held by the open page; after a reload, the ended meeting gives it no
  // transcript.
  await expect(guest.getByText('This page has received no transcript.')).toBeVisible();
  await visitor.close();
  await member.context().close();
});
