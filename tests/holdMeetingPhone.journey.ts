/*
 * Holds meetings on a phone-sized touch screen: one from creation to its end in Japanese, one
 * across a reload, and one that is resumed after it was finished. Speech is replayed by the
 * service in known lengths, so the number of rows tells whether a sentence was lost or doubled
 * while the page was left, reloaded or reopened. Each test leaves the meeting in some way and then
 * checks that it goes on where it stood.
 */
import type { Locator, Page } from '@playwright/test';
import { projectDetailHref, recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { createMeetingTexts } from '../src/meeting_capture/creation/createMeeting.texts.ts';
import { meetingsTabTexts } from '../src/meeting_capture/meetingsTab.texts.ts';
import { meetingScreenTexts } from '../src/meeting_workspace/desk/meetingScreen.texts.ts';
import { meetingDialogsTexts } from '../src/meeting_workspace/dialogs/meetingDialogs.texts.ts';
import { phoneMeetingTexts } from '../src/meeting_workspace/phone/phoneMeeting.texts.ts';
import { expect, test } from './journey.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

test.use({
  viewport: { width: 390, height: 844 },
  hasTouch: true,
  launchOptions: toneMicrophone(),
});

test.beforeEach(({ context, service }) => service.signIn(context));

const press = (place: Page | Locator, name: string) =>
  place.getByRole('button', { name, exact: true }).click();

/**
 * The row still being spoken is left out, because it would make the counts waver.
 */
const sentencesOf = (page: Page) => page.locator('.TranscriptRow:not([data-speaking])');

/** When each sentence was said: one that stands twice is seen by that. */
const timesOf = async (sentences: Locator) =>
  (await sentences.allTextContents()).map((row) => /\d+:\d+ - \d+:\d+/.exec(row)?.[0]);

test.describe('in Japanese', () => {
  test.use({ locale: 'ja-JP' });

  test('a meeting is held with one hand, from the press that creates it to its finished page', async ({
    page,
    service,
  }) => {
    const talkOn = (speechSeconds: number) =>
      service.speech.now({ type: 'replay', speechSeconds, forMs: 300 });
    // Two tables are merged to give one place for labels; where both have the same key, the
    // phone's text wins.
    const texts = { ...meetingScreenTexts.ja, ...phoneMeetingTexts.ja };
    await page.goto(projectDetailHref('harbour-logistics', { tab: 'meetings' }));
    await press(page, meetingsTabTexts.ja.startMeeting);
    const dialog = page.getByRole('dialog', { name: createMeetingTexts.ja.title });
    await dialog.getByLabel(createMeetingTexts.ja.nameLabel, { exact: true }).fill('岸壁');
    for (const _step of [1, 2, 3]) await press(dialog, createMeetingTexts.ja.next);
    await press(dialog, createMeetingTexts.ja.create);

    await expect(page.getByText(texts.recording)).toBeVisible();
    const sentences = sentencesOf(page);
    await expect(sentences).toHaveCount(1);

    // The newest words stay in view until the reader turns to older ones.
    await talkOn(30);
    // Three seconds make a sentence, so 30 seconds add ten to the first and position 10 is the
    // newest. After 15 more it is position 15.
    await expect(sentences.nth(10)).toBeInViewport();
    // Puts the pointer over the transcript, since the wheel scrolls whatever lies beneath it.
    await page.getByRole('tabpanel').hover();
    await page.mouse.wheel(0, -5000);
    await talkOn(15);
    await expect(sentences.nth(15)).toBeAttached();
    await expect(sentences.first()).toBeInViewport();

    await press(page, texts.note);
    const note = 'クレーンの図面を確認';
    // Typed without choosing a field, so this relies on the note button moving the focus there.
    await page.keyboard.type(note);
    await page.keyboard.press('Enter');
    await expect(page.getByRole('listitem').filter({ hasText: note })).toBeVisible();
    await page.getByRole('tab', { name: texts.tabs.transcript }).click();
    // Going to the notes and back must not lose the reader's place, which was at the first
    // sentence.
    await expect(sentences.first()).toBeInViewport();
    await expect(page.getByRole('tabpanel').getByText(note)).toBeAttached();

    await press(page, texts.back);
    const listed = page.getByRole('listitem').filter({ hasText: '岸壁' });
    // Said while the list is open instead of the meeting. On return there must be 1 + (30 + 15 +
    // 9) / 3 = 19 sentences, so position 18 has to exist.
    await talkOn(9);
    await listed.getByRole('button').click();
    await expect(page.getByText(texts.recording)).toBeVisible();
    await expect(sentences.nth(18)).toBeAttached();

    await press(page, texts.collapseControls);
    await expect(page.getByRole('group', { name: texts.controls })).toBeHidden();
    await press(page, texts.expandControls);
    await press(page, texts.stop);
    const closing = '岸壁は決まりました。';
    const ending = page.getByRole('dialog');
    await ending.getByRole('textbox').fill(closing);
    await press(ending, meetingDialogsTexts.ja.endMeeting);
    await expect(page).toHaveURL(/recordings\/detail/);
    await expect(page.getByText('Completed')).toBeVisible();
    await expect(sentences.nth(18)).toBeAttached();
    await page.getByRole('tab', { name: texts.tabs.notes }).click();
    // The note written on the way and the one written at the end each have to be there once,
    // neither lost nor doubled.
    for (const written of [note, closing]) {
      await expect(page.getByRole('listitem').filter({ hasText: written })).toHaveCount(1);
    }
  });
});

test('a reload in the middle of a meeting goes on with it, and no sentence stands twice', async ({
  page,
  service,
}) => {
  const { id } = await service.speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  const sentences = sentencesOf(page);
  await expect(sentences).toHaveCount(1);
  await service.speech.now({ type: 'replay', speechSeconds: 24, forMs: 300 });
  await expect(sentences.nth(8)).toBeInViewport();

  await page.reload();
  // The row being spoken shows that live speech arrives again after the reload, so the next replay
  // is sent to a page that listens.
  await expect(page.locator('.TranscriptRow[data-speaking]')).toBeInViewport();
  await service.speech.now({ type: 'replay', speechSeconds: 9, forMs: 300 });
  await expect(sentences.nth(11)).toBeInViewport();
  const times = await timesOf(sentences);
  // Guards the comparison below, which an empty list would pass: 1 + 8 + 3 sentences are due by
  // now.
  expect(times.length).toBeGreaterThan(11);
  // A set drops repeats and keeps the order, so the lists are equal only if no time stands twice.
  // Three rows of which two share 0:03 - 0:06 would leave two entries and fail.
  expect(times).toEqual([...new Set(times)]);
});

test('a finished meeting goes on after its end, after its page, and after a long silence', async ({
  page,
  service,
}) => {
  const { id } = await service.addFinishedMeeting(3);
  await page.goto(recordingDetailHref(id));
  const sentences = sentencesOf(page);
  await expect(sentences).toHaveCount(3);
  await press(page, 'More options');
  await press(page.getByRole('dialog'), 'Resume meeting');
  const dialog = page.getByRole('dialog');
  // Resuming takes two steps before the last one, where a new meeting takes three.
  for (const _step of [1, 2]) await press(dialog, 'Continue');
  await press(dialog, 'Resume meeting');
  const recording = page.getByText('LIVE RECORDING');
  await expect(recording).toBeVisible();
  // The three sentences of the finished meeting stay, and the first new one joins them.
  await expect(sentences).toHaveCount(4);

  await press(page, 'Back');
  await expect(recording).toBeHidden();
  // Ends the recording for silence while its page is closed, so the question whether to continue
  // has to appear elsewhere.
  await service.speech.now({ type: 'end', auto_finalized_reason: 'transcript_inactivity' });
  const paused = page.getByRole('dialog', { name: 'Meeting paused' });
  await press(paused, 'Continue');
  await expect(paused).toBeHidden();
  await expect(recording).toBeVisible();
  // Counted afresh after the pause; one more sentence on top of this number proves that speech is
  // taken in again.
  const before = await sentences.count();
  await expect(sentences).toHaveCount(before + 1);
});
