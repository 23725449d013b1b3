/*
 * Follows recordings made on a phone without a connection, from the first second to the uploaded
 * meeting. `openPhone` stands in for the native side: tests fire its events, such as a lost
 * network or the back button, and read the calls made to it. The browser records real sound, which
 * is checked by decoding it and by reading the page's IndexedDB. The steps of the first test build
 * on one another and share one recording, so their order matters.
 */
import { devices, type Page } from '@playwright/test';
import { projectDetailHref } from '../src/foundation/navigation/routes.ts';
import { meetingsTabTexts } from '../src/meeting_capture/meetingsTab.texts.ts';
import { offlineMeetingsTexts } from '../src/meeting_capture/offline/offlineMeetings.texts.ts';
import { audioPermissionDeniedMessage } from '../src/meeting_capture/recordingErrors.ts';
import { openPhone } from './fakeBridge.ts';
import { expect, type ServiceControl, test } from './journey.ts';

const texts = offlineMeetingsTexts.en;
const { recordOffline, searchLabel } = meetingsTabTexts.en;
const uploadPath = '/api/v1/soniox-file-recordings';
const projectPage = projectDetailHref('harbour-logistics');

/**
 * Takes the browser type out of the device's settings, so that `test.use` changes the screen,
 * touch and the like but not which browser runs.
 */
const { defaultBrowserType: _browser, ...pixel } = devices['Pixel 7'];
test.use({ ...pixel, locale: 'en-GB' });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const recordings = (page: Page) => page.locator('.OfflineRecording');

/**
 * Gives the status of each upload request in the journal's order, so a repeated upload shows as an
 * extra entry.
 */
const uploads = async (service: ServiceControl) =>
  (await service.journal()).filter(({ path }) => path === uploadPath).map(({ status }) => status);

/** Seconds of sound in the recording, as the browser decodes them. */
const soundSeconds = (page: Page) =>
  page.getByLabel(texts.audioPlayer).evaluate(async (player: HTMLAudioElement) => {
    // The length comes from the decoded samples and not from what the player reports. The context
    // of one channel and one frame is there just to decode, and is never rendered.
    const file = await (await fetch(player.src)).arrayBuffer();
    return (await new OfflineAudioContext(1, 1, 48_000).decodeAudioData(file)).duration;
  });

/** The length that the phone has stored with its one recording. */
const keptSeconds = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        // Without a version number, the database opens at the version the page has given it.
        const opening = indexedDB.open('velmio-offline-recordings');
        opening.onsuccess = () => {
          const reading = opening.result
            .transaction('recordings')
            .objectStore('recordings')
            .getAll();
          reading.onsuccess = () => {
            // An open connection could block a later upgrade or deletion of the database by the
            // page.
            opening.result.close();
            // Takes the first entry, so at least one recording must have been saved before this is
            // called.
            resolve((reading.result as { durationSeconds: number }[])[0]!.durationSeconds);
          };
        };
      }),
  );

/**
 * Twice the tolerance of 1.5 seconds used below: were the pause counted in the sound but not in
 * the stored length, the two would differ by about 3 seconds.
 */
const pauseMs = 3000;

test('a talk recorded offline is kept, played, shared and uploaded once', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const phone = await openPhone(page, 'android');
  const setConnected = (connected: boolean) =>
    phone.fire('Network.networkStatusChange', {
      connected,
      connectionType: connected ? 'wifi' : 'none',
    });
  await page.goto(projectPage);
  await expect(page.getByLabel(searchLabel)).toBeVisible();
  await setConnected(false);

  await test.step('records with a pause', async () => {
    await button(page, recordOffline).click();
    const time = page.locator('.OfflineRecorder-time');
    await expect(time).toHaveText(/00:0[2-9]/);
    await expect(page.getByLabel(searchLabel)).toHaveCount(0);
    await button(page, texts.pause).click();
    const pausedAt = await time.innerText();
    await page.waitForTimeout(pauseMs);
    await expect(time).toHaveText(pausedAt);
    await button(page, texts.resume).click();
    await expect(time).not.toHaveText(pausedAt);
    await button(page, texts.stopAndSave).click();
    await expect(recordings(page)).toContainText(texts.pendingUpload);
    await expect(button(page, texts.upload)).toBeDisabled();
    // Keeps calls that end in "Service" with a "t" somewhere before it, as both start and stop
    // have. The exact list then proves one start and one stop, in that order.
    const services = (await phone.calls())
      .map(({ call }) => call)
      .filter((call) => /t\w+Service$/.test(call));
    expect(services).toEqual([
      'ForegroundService.startForegroundService',
      'ForegroundService.stopForegroundService',
    ]);
  });

  await test.step('survives a restart, and plays', async () => {
    await page.reload();
    await button(page, texts.playRecording).click();
    await expect(recordings(page)).toContainText(texts.playing);
    // The pause is neither in the sound nor in the length.
    expect(Math.abs((await soundSeconds(page)) - (await keptSeconds(page)))).toBeLessThan(1.5);
  });

  await test.step('falls silent with its tab, and goes on when that is back', async () => {
    const player = page.getByLabel(texts.audioPlayer);
    // Else it would come to its end by itself.
    await player.evaluate((sound: HTMLAudioElement) => {
      // At a tenth of the speed, two seconds of sound last twenty, long enough for the steps that
      // follow.
      sound.playbackRate = 0.1;
      return sound.play();
    });
    await expect(recordings(page)).toContainText(texts.playing);
    await page.getByRole('link', { name: 'Documents', exact: true }).click();
    await expect(player).toBeHidden();
    // A removed element would also count as hidden, but reading `paused` needs the player to be
    // still in the page.
    await expect(player).toHaveJSProperty('paused', true);
    await page.goBack();
    await expect(recordings(page)).toContainText(texts.pendingUpload);
    await button(page, texts.playRecording).click();
    await expect(recordings(page)).toContainText(texts.playing);
    await button(page, texts.pauseRecording).click();
  });

  await test.step('is shared, and leaves nothing in the cache', async () => {
    await button(page, texts.moreActions).click();
    await page.getByRole('menuitem', { name: texts.download }).click();
    const shareCalls = async () =>
      (await phone.calls()).map(({ call }) => call).filter((call) => /^(File|Share)/.test(call));
    // The order matters: the file has to exist while it is shared, and may be deleted only
    // afterwards.
    await expect
      .poll(shareCalls)
      .toEqual(['Filesystem.writeFile', 'Share.share', 'Filesystem.deleteFile']);
  });

  await test.step('keeps a recording that the server refuses, and says why', async () => {
    const detail = 'The speech server is being serviced.';
    await service.answer({ method: 'POST', path: uploadPath, status: 500, detail, times: 1 });
    await button(page, texts.upload).click();
    await expect(page.getByRole('alert')).toHaveText(detail);
    await expect(recordings(page)).toContainText(texts.uploadFailed);
    await expect(recordings(page)).toContainText(detail);
  });

  await test.step('becomes one meeting, which opens', async () => {
    // Half a second of delay keeps the button in its uploading state long enough to be seen.
    await service.answer({ method: 'POST', path: uploadPath, delayMs: 500, times: 1 });
    await button(page, texts.upload).click();
    await expect(button(page, texts.uploading)).toBeDisabled();
    await expect(page).toHaveURL(/\/recordings\/detail\?id=/);
    // One refused and one accepted request, and no third: the second press made a single meeting.
    expect(await uploads(service)).toEqual([500, 201]);
    await page.goto(projectPage);
    await expect(recordings(page)).toContainText(texts.uploaded);
    await expect(button(page, texts.upload)).toBeDisabled();
  });
});

test('a running recording is kept when its page goes, the app closes or the microphone ends', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const phone = await openPhone(page, 'android');
  // Keeps the newest stream on the window, so that the test can end its track later. As an init
  // script it is in place again after each page load.
  await page.addInitScript(() => {
    // `getUserMedia` needs `mediaDevices` as its `this`, so it is bound before being called on its
    // own.
    const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    navigator.mediaDevices.getUserMedia = async (constraints) => {
      const stream = await open(constraints);
      Object.assign(window, { lastStream: stream });
      return stream;
    };
  });
  const record = async () => {
    await button(page, recordOffline).click();
    await expect(page.locator('.OfflineRecorder-time')).toHaveText(/00:0[2-9]/);
  };
  await page.goto(projectPage);

  await record();
  await phone.fire('App.backButton');
  await button(page, texts.keepRecording).click();
  // The clock has moved on from where `record` left it, so the dialog did not end the recording.
  await expect(page.locator('.OfflineRecorder-time')).toHaveText(/00:0[4-9]/);
  await phone.fire('App.backButton');
  // Looks inside the dialog, because the recorder has a button with the same text.
  await page.getByRole('dialog').getByRole('button', { name: texts.stopAndSave }).click();
  await expect(page.getByText(texts.leftSaved)).toBeVisible();
  await page.getByRole('link', { name: 'Harbour logistics rollout' }).click();
  await expect(recordings(page)).toHaveCount(1);

  await record();
  // Leaving by the link asks nothing; the recording is saved all the same.
  await page.getByRole('link', { name: 'Back' }).click();
  await expect(page.getByText(texts.leftSaved)).toBeVisible();
  await page.getByRole('link', { name: 'Harbour logistics rollout' }).click();
  await expect(recordings(page)).toHaveCount(2);

  await record();
  // The platform hands out sound about a second late.
  await expect(page.locator('.OfflineRecorder-time')).toHaveText(/00:0[5-9]/);
  // Stop is never pressed here, so the recording has to outlive the page that was making it.
  await page.reload();
  await expect(recordings(page)).toHaveCount(3);
  await button(page, texts.playRecording).first().click();
  await expect(recordings(page).first()).toContainText(texts.playing);
  // The clock had reached at least 5 seconds; the lower bound of 2 leaves room for sound not yet
  // handed out when the page went.
  expect(await soundSeconds(page)).toBeGreaterThan(2);

  await record();
  await page.evaluate(() => {
    const [track] = (window as unknown as { lastStream: MediaStream }).lastStream.getTracks();
    track?.stop();
    // A track stopped by script fires no `ended` event, so the event that an unplugged microphone
    // would cause is sent by hand.
    track?.dispatchEvent(new Event('ended'));
  });
  await expect(page.getByText(texts.endedByItself)).toBeVisible();
  await expect(recordings(page)).toHaveCount(4);
});

test('a microphone that is refused, or allowed too late, records nothing', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await openPhone(page, 'android');
  await page.goto(projectPage);
  const record = button(page, recordOffline);
  await record.waitFor();
  await page.evaluate(() => {
    const devices = navigator.mediaDevices;
    const open = devices.getUserMedia.bind(devices);
    devices.getUserMedia = () => Promise.reject(new DOMException('No.', 'NotAllowedError'));
    Object.assign(window, {
      opened: [] as MediaStream[],
      // Swaps the refusal for a slow permission without loading the page again, which would lose
      // `opened`.
      hesitate: () => {
        devices.getUserMedia = async (constraints) => {
          await new Promise((resolve) => setTimeout(resolve, 1000));
          const stream = await open(constraints);
          (window as unknown as { opened: MediaStream[] }).opened.push(stream);
          return stream;
        };
      },
    });
  });
  await record.click();
  await expect(page.getByRole('alert')).toHaveText(audioPermissionDeniedMessage('en', 'app'));

  await page.evaluate(() => (window as unknown as { hesitate: () => void }).hesitate());
  await record.click();
  // Pressed again while the first request is still waiting, and then the page is left, all within
  // the second before the microphone opens.
  await record.click();
  await page.getByRole('link', { name: 'Back' }).click();
  const tracks = () =>
    page.evaluate(() =>
      (window as unknown as { opened: MediaStream[] }).opened.map(
        (stream) => stream.getTracks()[0]?.readyState,
      ),
    );
  // One entry means that a single stream was opened in spite of the two clicks, and "ended" that
  // it was released although nobody was there to use it.
  await expect.poll(tracks).toEqual(['ended']);
});
