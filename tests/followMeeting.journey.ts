/*
 * Plays a running meeting that somebody reads along with from a second browser context. In the
 * first test the host records in `page` through a tone for a microphone, while openAsMinh signs a
 * colleague in elsewhere. The test then breaks lines and commands through `service.speech` and
 * compares what both screens show. The second test has no host page: letColleague performs the
 * host's acts, and a phone-sized reader has to catch up. Faults for a coming answer or opening are
 * queued before the act that meets them.
 */
import type { Browser, Page } from '@playwright/test';
import type { ColleaguesAct } from '../local_service/speech/colleague.ts';
import { recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { expect, type ServiceControl, test } from './journey.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

const wide = { width: 1440, height: 900 };

// Launch options belong to the browser, so Playwright takes them for the whole file and not within
// a describe group.
test.use({ viewport: wide, launchOptions: toneMicrophone() });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/**
 * Rows that carry data-speaking are left out, so counts do not waver while a sentence is still
 * being said.
 */
const sentencesOf = (page: Page) => page.locator('.TranscriptRow:not([data-speaking])');

/** A second browser, in which a colleague opens the meeting. */
async function openAsMinh(
  browser: Browser,
  { service, id, viewport }: { service: ServiceControl; id: string; viewport: typeof wide },
) {
  // Touch follows from the width: 390 is below 768 and gets it, 1440 does not.
  const context = await browser.newContext({ viewport, hasTouch: viewport.width < 768 });
  await service.admit(context);
  await service.signIn(context, 'minh@velmio.example');
  const page = await context.newPage();
  await page.goto(recordingDetailHref(id));
  return page;
}

test('a member reads along in a meeting, from its first words to its summary', async ({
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

  const member = await openAsMinh(browser, { service, id, viewport: wide });
  await expect(member.getByText('Viewing live transcript.')).toBeVisible();
  await speech.now({ type: 'replay', speechSeconds: 100, forMs: 300 });
  // nth counts from zero, so this waits for a 33rd sentence. At the three seconds a sentence that
  // the counts in the phone test fit, 100 seconds give 33.
  await expect(sentencesOf(member).nth(32)).toBeAttached();
  await expect(sentencesOf(member).last()).toBeInViewport();

  const draft = member.getByPlaceholder('Add a note...');
  const write = async (note: string) => {
    await draft.fill(note);
    await draft.press('Enter');
  };
  await write('Ask for the crane plan.');
  const notes = page.getByRole('tabpanel', { name: 'Notes' });
  await expect(notes.getByText('Ask for the crane plan.')).toBeVisible();
  await expect(draft).toHaveValue('');
  await speech.nextRoomAnswer('refuse');
  await write('Too early.');
  await expect(member.getByText('The command was refused.')).toBeVisible();
  // A refused note stays in the field, so that the member can send it again.
  await expect(draft).toHaveValue('Too early.');
  await speech.nextRoomAnswer('ignore');
  await write('Nobody hears.');
  await expect(draft).toHaveValue('');
  await speech.nowToFollowers({ type: 'cut' });
  // An ignored note first empties the field like an accepted one. Once the line is cut with no
  // answer given, the text has to come back.
  await expect(draft).toHaveValue('Nobody hears.');
  await expect(member.getByText('Viewing live transcript.')).toBeVisible();

  // A guest knocks while nobody can tell the host.
  for (const _try of [1, 2]) await speech.nextOpening({ type: 'refuse' });
  await speech.now({ type: 'cut' });
  // Seeing the member wait proves that the cut has arrived before Dana asks.
  await expect(member.getByText('Waiting', { exact: true })).toBeVisible();
  await speech.letColleague(id, { type: 'guest_asks', display_name: 'Dana' });
  const dana = (screen: Page) => screen.locator('.ParticipantCard', { hasText: 'Dana' });
  await dana(page).getByRole('button', { name: 'Accept' }).click();
  await expect(dana(member)).toHaveAttribute('data-status', 'accepted');
  await expect(member.locator('.ParticipantCard', { hasText: 'host' })).toContainText('Online');

  await press(page, 'Pause');
  await expect(member.getByText('The host paused the meeting recording.')).toBeVisible();
  await press(page, 'Resume');
  const resumed = member.getByText('The host resumed the meeting recording.');
  await expect(resumed).toBeVisible();
  // The order matters: toBeHidden also passes for a notice that has not come yet, so it has to be
  // seen first.
  await expect(resumed).toBeHidden();

  await press(page, 'Stop');
  await page.getByRole('dialog').getByRole('button', { name: 'End meeting' }).click();
  for (const screen of [page, member]) {
    await expect(screen.getByRole('button', { name: 'Download' })).toBeVisible();
    await expect(screen.getByRole('heading', { name: 'What was said' })).toBeVisible({
      timeout: 15_000,
    });
  }
});

test('a member reads along on a phone, also when the line drops', async ({ browser, service }) => {
  const { speech } = service;
  const { id } = await speech.startColleaguesMeeting('aiko@velmio.example');
  const act = (one: ColleaguesAct) => speech.letColleague(id, one);
  // Seven seconds make two whole sentences and leave one second of a third.
  await act({ type: 'speak', seconds: 7 });
  const viewport = { width: 390, height: 844 };
  const member = await openAsMinh(browser, { service, id, viewport });
  await expect(sentencesOf(member)).toHaveCount(2);
  await act({ type: 'pause' });
  await expect(member.getByText('The host paused the meeting recording.')).toBeVisible();
  // The line closes after the pause was seen, so the resuming and the next speech may fall into
  // the gap and must be made up for.
  await speech.nowToFollowers({ type: 'close', code: 1011 });
  await act({ type: 'resume' });
  await act({ type: 'speak', seconds: 6 });
  // Thirteen seconds in all: four whole sentences, with one second over. Ending the meeting
  // completes that rest as the fifth.
  await expect(sentencesOf(member)).toHaveCount(4);
  await act({ type: 'end' });
  await expect(member.getByText('The host paused the meeting recording.')).toBeHidden();
  await expect(sentencesOf(member)).toHaveCount(5);
});
