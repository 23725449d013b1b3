/*
 * Holds whole meetings on a wide screen, from creation to the finished page, with a generated tone
 * as the microphone. The page is worked through its buttons while the service's speech side is
 * told what to send: more speech, a guest, a recording state or a missing confirmation. The tests
 * first wait for one sentence, which shows that recording runs, and then count rows to follow the
 * rest. What the page sent to the recogniser is read back from the speech journal.
 */
import type { Locator, Page } from '@playwright/test';
import { projectDetailHref, recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { meetingEndNotConfirmedMessage } from '../src/meeting_workspace/live/meetingEnd.texts.ts';
import { expect, test } from './journey.ts';
import { guardMicrophones } from './live/guardMicrophones.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

// Launch options belong to the browser and not to a single page, so they have to be set for the
// whole file and cannot move into a group of tests.
test.use({
  viewport: { width: 1440, height: 900 },
  launchOptions: toneMicrophone(),
});

const meetings = projectDetailHref('harbour-logistics', { tab: 'meetings' });

test.beforeEach(({ context, service }) => service.signIn(context));

const press = (place: Page | Locator, name: string) =>
  place.getByRole('button', { name, exact: true }).click();

/** From the list of meetings through the four steps of a new one. */
async function createMeeting(page: Page, name: string) {
  await page.goto(meetings);
  await press(page, 'Start meeting');
  const dialog = page.getByRole('dialog', { name: 'Create meeting' });
  await dialog.getByLabel('Meeting name', { exact: true }).fill(name);
  // Three presses lead to the fourth step, where the button has another name.
  for (const _step of [1, 2, 3]) await press(dialog, 'Continue');
  await press(dialog, 'Create meeting');
}

const transcriptOf = (page: Page) => page.getByRole('region', { name: 'Transcript content' });
/**
 * Leaves out the row that is still being spoken, so counts and positions refer to finished
 * sentences only.
 */
const sentencesOf = (page: Page) => page.locator('.TranscriptRow:not([data-speaking])');
const stop = (page: Page) => page.getByRole('button', { name: 'Stop', exact: true });

test('a meeting is held from the press that creates it to its finished page', async ({
  page,
  service,
}) => {
  const { speech } = service;
  await createMeeting(page, 'Berths');
  await expect(stop(page)).toBeVisible();
  const sentences = sentencesOf(page);
  await expect(sentences).toHaveCount(1);

  const note = 'Ask for the crane plan.';
  await page.getByPlaceholder('Add a note...').fill(note);
  await page.keyboard.press('Enter');
  const transcript = transcriptOf(page);
  await expect(transcript.getByText(note)).toBeVisible();
  await sentences.first().getByRole('button', { name: 'Mark important' }).click();

  const people = page.locator('.ParticipantCard');
  // A list with one pattern also demands that there is exactly one card.
  await expect(people).toHaveText([/host/]);
  await speech.now({ type: 'guest_asks', display_name: 'Dana' });
  await people.getByRole('button', { name: 'Accept' }).click();
  await expect(page.getByRole('tab', { name: 'Participants' })).toContainText('2');

  // The newest words stay in view until somebody turns to older ones.
  const talkOn = (speechSeconds: number) =>
    speech.now({ type: 'replay', speechSeconds, forMs: 300 });
  await talkOn(45);
  // Speech brings one sentence for every three seconds: 45 seconds add 15 to the first one, and
  // position 15 is the sixteenth. The next 24 seconds make it 24.
  await expect(sentences.nth(15)).toBeInViewport();
  const follows = page.getByRole('button', { name: 'Auto-scroll' });
  // The wheel acts on what lies under the pointer, so the pointer must be over the transcript
  // first.
  await transcript.hover();
  await page.mouse.wheel(0, -5000);
  await expect(follows).toHaveAttribute('aria-pressed', 'false');
  await talkOn(24);
  // The new row need only exist, since the view has to stay with the older ones.
  await expect(sentences.nth(23)).toBeAttached();
  await expect(sentences.first()).toBeInViewport();
  // Rows and note card are read as one list in page order. The result is -1 if the card is missing
  // and 0 if it stands before the first row, so anything above 0 means that a sentence precedes
  // it.
  const order = await transcript
    .locator('.TranscriptRow, .recording-inline-note-card')
    .evaluateAll((parts) => parts.findIndex((part) => part.matches('.recording-inline-note-card')));
  expect(order, 'the note stands between the rows').toBeGreaterThan(0);
  await follows.click();
  await expect(sentences.last()).toBeInViewport();

  // After three minutes the thirtieth sentence brings the first summary.
  await speech.now({
    type: 'say',
    message: { type: 'recording_state', state: 'recording', duration: 200 },
  });
  // The clock runs on from 200 seconds, which is 03:20, and the open last digit leaves it up to
  // nine seconds until it is read.
  await expect(page.getByRole('banner').getByText(/^03:2\d$/)).toBeVisible();
  const summary = page.getByRole('heading', { name: 'What was said' });
  // The time alone does not bring the summary: there are still 24 sentences, and the 21 seconds
  // that follow add seven.
  await expect(summary).toBeHidden();
  await talkOn(21);
  await expect(summary).toBeVisible({ timeout: 10_000 });

  await press(page, 'Back');
  await expect(page.locator('.MeetingRow').first()).toContainText('Berths');
  await page.getByRole('link', { name: 'Profile' }).click();
  await page.getByRole('link', { name: 'Categories' }).click();
  // The label is Vietnamese for reopening the meeting. By now the test has gone through other
  // pages, so this shows that the running meeting can be reached from there.
  await press(page, 'Mở lại cuộc họp');
  await expect(sentences.last()).toBeInViewport();
  await expect(summary).toBeVisible();
  await expect(transcript.getByText(note)).toBeAttached();

  await stop(page).click();
  const closing = 'The berths are settled.';
  // No field is chosen before typing, so the words become the closing note only if the dialog puts
  // the focus there itself.
  await page.keyboard.type(closing);
  await press(page.getByRole('dialog'), 'End meeting');
  await expect(page).toHaveURL(/recordings\/detail/);
  await expect(page.getByRole('button', { name: 'Download' })).toBeVisible();
  await expect(page.getByText(closing).first()).toBeVisible();
  await expect(transcript.getByText(note)).toBeVisible();
  await expect(summary).toBeVisible();
  // The mark was set on the first sentence during the recording and has to survive the end of the
  // meeting.
  await expect(sentences.first().getByRole('button', { name: 'Mark important' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
});

test('the languages of a running meeting change at once, for the recogniser only once', async ({
  page,
  service,
}) => {
  await createMeeting(page, 'Berths');
  await expect(sentencesOf(page)).toHaveCount(1);
  await press(page, 'Settings');
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: 'Remove English' }).click();
  await dialog.getByRole('button', { name: 'Remove Vietnamese' }).click();
  await press(dialog, 'Save settings');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await service.speech.now({ type: 'replay', speechSeconds: 12, forMs: 300 });
  // The full stop of Japanese shows that new sentences come in the language that is left.
  await expect(sentencesOf(page).last()).toHaveText(/。$/);
  const sent = (await service.speech.journal()).map(({ message }) => message);
  // Two languages were removed but saved together, so exactly one message may go out; a second one
  // would make the list too long and fail the match.
  expect(sent.filter((message) => message?.type === 'reconfigure')).toMatchObject([
    { speech_languages: ['ja'] },
  ]);
});

test('a meeting whose microphone is gone goes on with another one', async ({ page, service }) => {
  await page.addInitScript(guardMicrophones);
  const { id } = await service.speech.createMeeting();
  // The function runs inside the page before the page's own code, so the stored setup is there
  // when the meeting opens. It cannot see variables of the test, hence the id is handed over as an
  // argument.
  await page.addInitScript((meeting) => {
    const setup = { autoStart: true, audioInputDeviceId: 'left-at-home' };
    localStorage.setItem(`velmio.meetingSetup.${meeting}`, JSON.stringify(setup));
  }, id);
  await page.goto(`/recordings/detail?id=${id}`);
  const dialog = page.getByRole('dialog', { name: 'Choose audio driver' });
  // Pressed before any device is chosen, which has to give a message instead of a connection.
  await press(dialog, 'Reconnect');
  await expect(dialog.getByRole('alert')).toContainText('Choose an audio driver');
  await dialog.getByRole('combobox').selectOption({ label: 'Fake Audio Input 2' });
  await press(dialog, 'Reconnect');
  await expect(stop(page)).toBeVisible();
  await expect(sentencesOf(page)).toHaveCount(1);
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('an end that nobody confirms is asked for again, and keeps its note', async ({
  page,
  service,
}) => {
  // The clock must be in place before the page starts its timers, or the jump of 30 seconds below
  // would not reach them.
  await page.clock.install();
  await createMeeting(page, 'Berths');
  await expect(sentencesOf(page)).toHaveCount(1);
  await service.speech.nextEnding({ times: 0 });
  await stop(page).click();
  const dialog = page.getByRole('dialog');
  const note = 'The berths are settled.';
  await dialog.getByRole('textbox').fill(note);
  await press(dialog, 'End meeting');
  // Waits until the stop has really been sent. A jump in time before that could pass without the
  // wait for a confirmation having begun.
  await expect.poll(async () => JSON.stringify(await service.speech.journal())).toContain('"stop"');
  await page.clock.fastForward(30_000);
  await expect(dialog.getByRole('alert')).toHaveText(meetingEndNotConfirmedMessage.en);
  await expect(dialog.getByRole('textbox')).toHaveValue(note);
  await press(dialog, 'End meeting');
  await expect(page).toHaveURL(/recordings\/detail/);
  await expect(page.getByRole('button', { name: 'Download' })).toBeVisible();
  // The note went through two attempts to end the meeting and still may appear only once.
  await expect(page.locator('.NoteCard').getByText(note)).toHaveCount(1);
});

test('a tablet that is turned records on, though the code of its other layout does not come', async ({
  page,
  service,
}) => {
  const code = /DesktopMeeting.*\.js/;
  // Blocked before the first page opens, so an early load of this code fails as well.
  await page.route(code, (route) => route.abort());
  await page.setViewportSize({ width: 768, height: 1024 });
  const { id } = await service.speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  await expect(sentencesOf(page)).toHaveCount(1);

  // The wait begins before the turn, because a failure that came sooner would be missed.
  const failed = page.waitForEvent('requestfailed', (request) => code.test(request.url()));
  await page.setViewportSize({ width: 1024, height: 768 });
  await failed;
  // Counted after the failed load, so a higher number proves that recording went on in spite of
  // it.
  const heard = await sentencesOf(page).count();
  await expect.poll(() => sentencesOf(page).count()).toBeGreaterThan(heard);
  await page.unroute(code);
  await page.setViewportSize({ width: 768, height: 1024 });
  await expect(page.getByRole('button', { name: 'Chat', exact: true })).toBeHidden();
  // The second turn comes with the block lifted, and now the wide layout has to appear with the
  // meeting still running.
  await page.setViewportSize({ width: 1024, height: 768 });
  await expect(page.getByText('Live Recording', { exact: true })).toBeVisible();
  await expect(stop(page)).toBeVisible();
});
