/*
 * Checks the speech of translated text from the request to the sound, first in a running meeting,
 * then with the player and the voice preview driven directly. A Listener is started before the
 * page is opened and reports which sounds were asked for, when they start and end, and what
 * warnings appeared. The service tells the other half: which texts and voices it was asked to
 * read. Comparing the two shows whether speech is in order, not repeated and not lost when a
 * request fails.
 */
import { expect, test } from './journey.ts';
import { Listener } from './live/Listener.ts';
import { LiveMeetingPage } from './live/LiveMeetingPage.ts';

// These tests use a server address of their own, against which the relative paths below are
// resolved.
test.use({ baseURL: 'http://127.0.0.1:4174' });

test('translations are heard once, in order, until the listener pauses', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const { id, project_id: projectId } = await service.speech.createMeeting();
  const listener = new Listener(page);
  await listener.begin();
  const meeting = new LiveMeetingPage(page);
  const language = { translationLanguage: 'ja', ttsLanguage: 'ja', ttsVoice: 'aoi' };
  await meeting.open({ projectId, resumeRecordingId: id, ttsEnabled: true, ...language });
  await meeting.press('Start');
  await expect(meeting.sentences).toHaveCount(2, { timeout: 15_000 });
  await meeting.press('Pause');
  // Playback must have stopped before the requests are counted, since the number taken here marks
  // where the ones after the resume begin.
  await expect.poll(async () => (await listener.state()).playing).toBe(false);

  const { spoken } = await service.readTexts();
  const translated = await meeting.sentences.locator('i').allTextContents();
  // Both sides are joined before comparing, so it does not matter how the sentences were cut into
  // requests. For the same reason there may be more sounds than texts, but not fewer.
  expect(spoken.map(({ input }) => input).join('')).toContain(translated.join(''));
  const sounds = await listener.sounds();
  expect(sounds.length).toBeGreaterThanOrEqual(spoken.length);
  expect(sounds[0]!.startsAt - sounds[0]!.askedAt).toBeLessThan(0.3);
  // No sound may start before the previous one has ended, with 0.001 allowed for rounding. The
  // first has no predecessor and is measured against 0.
  for (const [at, sound] of sounds.entries())
    expect(sound.startsAt).toBeGreaterThanOrEqual((sounds[at - 1]?.endsAt ?? 0) - 0.001);

  // On a slow machine the pause may come when the next sentence has begun.
  const begun = await meeting.beingSaid.locator('i').allTextContents();
  // Empty texts are dropped, so a sentence that has begun but has no translation yet does not
  // count as the latest.
  const latest = [...translated, ...begun].filter(Boolean).at(-1);
  const player = await listener.player();
  await player.evaluate(({ readAloudPlayer }) => readAloudPlayer.pauseTtsPlayback());
  await player.evaluate(({ readAloudPlayer }) => readAloudPlayer.resumeTtsPlayback());
  // Slicing off the requests made before the pause leaves those of the resume. There must be
  // exactly one, for the latest sentence, so that the listener does not hear the backlog again.
  await expect
    .poll(async () => (await service.readTexts()).spoken.slice(spoken.length))
    .toEqual([{ input: latest, language: 'ja', voice: 'aoi', speed: 2 }]);
  expect(listener.warnings).toEqual([]);
});

const texts = ['Good morning.', 'The samples have arrived', 'One of them is still to be checked'];

/** A page that reads the texts aloud, as a meeting would ask for it. */
async function readTexts(listener: Listener, wanted = texts) {
  const player = await listener.player();
  await player.evaluate(({ readAloudPlayer }, all) => {
    const runtime = {
      configured: true,
      baseUrl: `${window.location.origin}/api/read-aloud`,
      apiKey: 'sample-read-aloud-key',
    };
    // The text doubles as its key, which works because the three sample texts differ.
    for (const text of all)
      readAloudPlayer.enqueueTranslationSpeech({
        key: text,
        runtime,
        text,
        language: 'en',
        voice: 'grace',
      });
  }, wanted);
  return player;
}

/**
 * A row gives the fault put on the first text, the texts still heard, and the warning expected,
 * with null for none. A text that stops early counts as heard and yet leaves a warning; after a
 * refusal, an error or silence the first is missing and the other two follow.
 */
const [first, second, third] = texts;
for (const [name, fault, heard, warning] of [
  ['comes late', { type: 'late', forMs: 800 }, [first, second, third], null],
  ['is cut within a character', { type: 'cut_events' }, [first, second, third], null],
  ['is refused', { type: 'refuse', status: 503 }, [second, third], 'TTS request failed (503).'],
  ['fails', { type: 'error', message: 'No such voice' }, [second, third], 'No such voice'],
  ['stops early', { type: 'stop_early' }, [first, second, third], 'ended before the done event'],
  [
    'never comes',
    { type: 'say_nothing', forMs: 11_000 },
    [second, third],
    'Request stalled with no response and was aborted',
  ],
] as const) {
  test(`a text that ${name} costs at most itself`, async ({ page, service }) => {
    const listener = new Listener(page);
    await listener.begin();
    await page.goto('/tests/live/index.html');
    // A click counts as a user gesture, without which browsers may hold back sound.
    await page.getByLabel('State').click();
    // The fault strikes the next text that is read, so it has to be set before the three are
    // queued.
    await service.nextReadText(fault);
    await readTexts(listener);

    // The wait of 15 seconds is longer than the 11 of the silent case, in which the player must
    // give up by itself and go on to the second text.
    await expect.poll(() => listener.texts(texts), { timeout: 15_000 }).toEqual(heard);
    await expect.poll(async () => (await listener.state()).playing).toBe(false);
    expect(listener.warnings).toEqual(warning ? [expect.stringContaining(warning)] : []);
  });
}

test('a preview that is stopped goes on with no other voice', async ({ page, service }) => {
  const listener = new Listener(page);
  await listener.begin();
  await page.goto('/tests/live/index.html');
  await page.getByLabel('State').click();
  const preview = await listener.preview();
  // The promise is kept and not awaited here, because the preview has to be stopped while it runs.
  // Awaiting it after the stop shows that a stopped preview also comes to an end.
  const outcome = preview.evaluate(({ speechPreview }) =>
    speechPreview.previewTtsVoices([
      { language: 'EN', voice: 'grace' },
      { language: 'vi', voice: 'mai' },
    ]),
  );
  await expect.poll(async () => (await listener.sounds()).length).toBeGreaterThan(0);
  await preview.evaluate(({ speechPreview }) => speechPreview.stopTtsPreview());
  await outcome;
  await preview.evaluate(({ speechPreview }) =>
    speechPreview.previewTtsVoices([{ language: 'ja', voice: 'aoi' }]),
  );
  const { previewed } = await service.readTexts();
  // The voice "mai" is missing: the stop came during "grace", and the second voice must not even
  // be requested. The later preview with "aoi" shows that stopping does not block the next one.
  expect(previewed.map(({ voice }) => voice)).toEqual(['grace', 'aoi']);
});
