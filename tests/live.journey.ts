/*
 * Plays a known tone into the browser's microphone and follows live meetings from the page to the
 * local service and back. The page shows sentences and state, while the service's journal and
 * stored sound tell what really arrived, and the tests compare the two. The first meeting runs
 * undisturbed with one pause, the second loses provider, line and microphone in turn, and the
 * third ends while the provider is away.
 */
import type { LineEntry } from '../local_service/speech/SpeechDesk.ts';
import { samplesOf } from '../local_service/speech/wavFile.ts';
import { expect, test } from './journey.ts';
import { LiveMeetingPage } from './live/LiveMeetingPage.ts';
import { jumpsInTone } from './live/risingTone.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

// The service fixture builds its control requests and its world cookie from this baseURL too, so
// the page and the control calls reach the same server.
test.use({ baseURL: 'http://127.0.0.1:4174', launchOptions: toneMicrophone() });

/** Not a sample of what the browser heard is missing, changed or sent twice. */
async function expectWholeSound(meeting: LiveMeetingPage, received: Buffer) {
  const sound = Buffer.from(samplesOf(received).buffer);
  // Read after the server's sound was fetched, so the browser has heard at least as much. The
  // server's bytes then have to be the beginning of the browser's, not equal to all of them.
  const heard = await meeting.soundSoFar();
  // An empty sound would pass the comparison below, being the beginning of anything.
  expect(sound.length).toBeGreaterThan(0);
  expect(heard.subarray(0, sound.length).equals(sound), 'the server has the whole sound').toBe(
    true,
  );
}

/** What a connection carried to the server: sound as the length of its frames, else the type. */
const sentBy = (journal: LineEntry[], connection: number) =>
  journal
    .filter((entry) => entry.connection === connection && entry.from === 'client')
    .map(({ sound, message }) => sound?.frameBytes ?? message?.type)
    .filter((sent, index, all) => sent !== undefined && sent !== all[index - 1]);

/** Each sentence as the server said it last. */
function spoken(journal: LineEntry[]): string[] {
  // A Map keeps a key at its first place when its value is replaced, so a corrected sentence stays
  // where it was first said.
  const sentences = new Map<unknown, string>();
  for (const { message } of journal) {
    if (message?.type !== 'segment') continue;
    sentences.set(message.id, [message.text, message.translation_text].join(' '));
  }
  return [...sentences.values()];
}

test('a meeting is heard, read and translated while people speak', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const { id, project_id: projectId } = await service.speech.createMeeting();
  const meeting = new LiveMeetingPage(page);
  await meeting.open({ projectId, resumeRecordingId: id, translationLanguage: 'ja' });
  await meeting.press('Start');

  await expect(meeting.beingSaid).toHaveText(/^Good morning.* お/);
  await expect(meeting.sentences).toHaveText([
    'Good morning, everyone. Can you all hear me? おはようございます。皆さん、聞こえますか。',
  ]);
  await expectWholeSound(meeting, await service.speech.sound(id));

  await meeting.press('Pause');
  await expect(meeting.state).toHaveText('paused');
  // This wait is the gap that the check of the tone at the end looks for.
  await page.waitForTimeout(800);
  await meeting.press('Resume');
  await expect(meeting.sentences).toHaveCount(2);
  await meeting.press('Stop');
  await expect(meeting.events.last()).toHaveText(`done ${id}`);
  await expect(meeting.state).toHaveText('done');

  const journal = await service.speech.journal();
  await expect(meeting.sentences).toHaveText(spoken(journal));
  const sent = sentBy(journal, 1);
  // Equal neighbours are folded into one, so frames of 1920, 1920 and 640 bytes before a pause
  // read "1920 640 pause". The optional number allows for one last frame of another length before
  // the pause and before the stop.
  expect(sent.join(' ')).toMatch(/^1920 (\d+ )?pause resume 1920 (\d+ )?audio_stats stop$/);
  // The tone goes on as it was played, and lacks only what was played during the pause.
  expect(Math.max(...jumpsInTone(await service.speech.sound(id)))).toBeGreaterThan(400);
});

test('a meeting outlives a broken line, provider and microphone, and every word is kept', async ({
  page,
  context,
  service,
}) => {
  const { speech } = service;
  await service.signIn(context);
  const { id, project_id: projectId } = await speech.createMeeting();
  const meeting = new LiveMeetingPage(page);
  await meeting.open({ projectId, resumeRecordingId: id });
  // Has to be set before Start, which opens the connection it applies to.
  await speech.nextOpening({ type: 'ready_and_sentences' });
  await meeting.press('Start');
  await expect(meeting.sentences).toHaveCount(3);

  await speech.now({ type: 'provider_away', forMs: 2500 });
  await expect(page.getByLabel('Provider')).toHaveText('away');
  await expect(page.getByLabel('Provider')).toHaveText('there');
  await expect(meeting.beingSaid).toHaveCount(1);
  await expectWholeSound(meeting, await speech.sound(id));

  await meeting.press('Pause');
  // The pause must have reached the server before the line is cut, or the new connection would not
  // show that a paused meeting stays paused.
  await expect.poll(async () => sentBy(await speech.journal(), 1).at(-1)).toBe('pause');
  await speech.now({ type: 'cut' });
  await expect(meeting.events).toContainText(['"live_owner_connected":false', '":true']);
  await expect(meeting.state).toHaveText('paused');
  await meeting.press('Resume');

  await meeting.press('Fake Audio Input 1');
  await expect(meeting.events.last()).toHaveText('microphone Fake Audio Input 1');
  await meeting.unplugMicrophone();
  // The replacement for the unplugged microphone brings the tracks to three. Waiting for it keeps
  // the failure set up next from hitting that request instead.
  await expect.poll(() => page.evaluate(() => window.microphones.tracks.length)).toBe(3);

  // Requests for a microphone now fail until null lifts this, so both the choice of another input
  // and the first Resume leave the meeting paused.
  await meeting.failMicrophones('NotReadableError');
  await meeting.press('Fake Audio Input 2');
  await expect(meeting.state).toHaveText('paused');
  await meeting.press('Resume');
  await expect(meeting.error).toHaveText('RECORDING_ERROR:532');
  await expect(meeting.state).toHaveText('paused');
  await meeting.failMicrophones(null);
  await meeting.press('Resume');
  await expect(meeting.state).toHaveText('recording');
  await meeting.press('Translate into Japanese');
  await expect(meeting.sentences.last()).toHaveText(/。$/);

  // Cuts the line during the ending, so the meeting has to finish over a third connection.
  await speech.nextEnding({ isCut: true });
  await meeting.press('Stop');
  await expect(meeting.events.last()).toHaveText(`done ${id}`);

  const journal = await speech.journal();
  await expect(meeting.sentences).toHaveText(spoken(journal));
  // Connection 1 ended with the cut during the pause, 2 with the cut at the ending, and 3 brings
  // the meeting to its end.
  const [second, third] = [2, 3].map((connection) => sentBy(journal, connection));
  expect(second![0]).toBe('pause');
  expect(second!.slice(-2)).toEqual(['audio_stats', 'stop']);
  // No sound goes over the third line: it repeats the change of microphone and the new translation
  // setting, then asks to stop again.
  expect(third).toEqual(['audio_source_changed', 'reconfigure', 'stop']);
  const { steps } = await speech.captureLog(id);
  expect(steps.join()).toContain('Tự động xin lại microphone (lý do: track_ended)');
});

test('a meeting ends with its last words, though the provider never comes back', async ({
  page,
  context,
  service,
}) => {
  const { speech } = service;
  await service.signIn(context);
  const { id, project_id: projectId } = await speech.createMeeting();
  const meeting = new LiveMeetingPage(page);
  await meeting.open({ projectId, resumeRecordingId: id });
  await meeting.press('Start');
  await expect(meeting.beingSaid).toHaveCount(1);
  // A minute is far longer than the ten seconds allowed for the ending below, so the meeting
  // cannot pass by waiting for the provider to return.
  await speech.now({ type: 'provider_away', forMs: 60_000 });
  await expect(page.getByLabel('Provider')).toHaveText('away');
  // Lets more sound arrive while the provider is away, which the stored sound must hold as well.
  await page.waitForTimeout(500);
  await meeting.press('Stop');
  await expect(meeting.events.last()).toHaveText(`done ${id}`, { timeout: 10_000 });
  await expectWholeSound(meeting, await speech.sound(id));
});
