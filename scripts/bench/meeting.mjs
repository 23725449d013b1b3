/*
 * Measures a long meeting that is reloaded while talk goes on, once for its owner and once for a
 * guest. An ordinary page first prepares the meeting and yields a function that makes people
 * speak; its session then moves to a bare page, where all timing happens. There one stretch of
 * talk covers the reload, and a second covers first the plain frames and then the typing.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { openApp, watchPresses } from './app.mjs';
import { openBarePage } from './barePage.mjs';

/** More than five hours of talk. */
const rowCount = 5000;

/**
 * How long one call of either speak function keeps the talk going, at the least.
 */
const talkMs = 20_000;

/** Runs in the page: keeps how long each frame takes, from the one in which the transcript stands there. */
function watchFrames() {
  window.frameTimes = [];
  // Stays null until the transcript list is there, so the frames of loading before it are not
  // counted.
  let lastMs = null;
  const next = () => {
    const nowMs = performance.now();
    if (lastMs !== null) window.frameTimes.push(nowMs - lastMs);
    if (lastMs !== null || document.querySelector('.TranscriptList')) lastMs = nowMs;
    requestAnimationFrame(next);
  };
  requestAnimationFrame(next);
}

/** Runs in the page: signs it in as another one is. */
function takeSession({ cookie, stored }) {
  document.cookie = `${cookie}; path=/`;
  for (const [key, value] of stored) localStorage.setItem(key, value);
}

async function writeLetters(page, field) {
  // Focused by script, because watchPresses would also record a click and mix it into the letters'
  // times.
  await page.evaluate((selector) => document.querySelector(selector).focus(), field);
  for (const text of 'training room') {
    await page.send('Input.dispatchKeyEvent', { type: 'keyDown', key: text, text });
    await page.send('Input.dispatchKeyEvent', { type: 'keyUp', key: text });
    await sleep(250);
  }
}

/**
 * A page takes a long meeting up again after a reload, while people go on speaking; then somebody reads
 * along, and writes into `field`.
 */
async function timeMeeting(browser, { page: open, field, speak, slowdown }) {
  // The bare page is created outside this page's context and shares neither its cookies nor its
  // storage, so both are carried over.
  const session = await open.evaluate(() => ({
    cookie: document.cookie,
    stored: Object.entries(localStorage),
  }));
  const url = open.url();
  // Leaves the meeting, so that this page does no more work for it during the measurement.
  await open.goto('about:blank');

  const page = await openBarePage(browser);
  await page.send('Page.enable');
  // Joins everything into one script: the session comes as a finished call with its data, the two
  // watchers are turned from functions into calls.
  const source = [`(${String(takeSession)})(${JSON.stringify(session)})`, watchFrames, watchPresses]
    .map((part) => (typeof part === 'string' ? part : `(${String(part)})()`))
    .join(';');
  // Must be registered before the navigation, so that the session is stored before the app's own
  // scripts look for it.
  await page.send('Page.addScriptToEvaluateOnNewDocument', { source });
  const size = { width: 1440, height: 900, deviceScaleFactor: 1, mobile: false };
  await page.send('Emulation.setDeviceMetricsOverride', size);
  await page.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.send('Page.navigate', { url });
  // Not awaited, since the talk has to run while the page loads. It is awaited further down,
  // before the second talk starts.
  const firstTalk = speak();
  const countRows = () => document.getElementsByClassName('TranscriptRow').length;
  // Asked seldom: each question is work for the page.
  while ((await page.evaluate(countRows)) < rowCount) await sleep(1000);
  await sleep(3000);
  // Empties the list as it reads it, so each call gives only the frames since the last one.
  const takeFrames = () => page.evaluate(() => window.frameTimes.splice(0));
  const reloaded = await takeFrames();
  await firstTalk;
  const secondTalk = speak();
  // The first half of the talk is for frames without typing. The 13 letters, with 250 ms after
  // each, take a little over three seconds and fit into the other half.
  await sleep(talkMs / 2);
  const running = await takeFrames();
  await writeLetters(page, field);
  const letters = await page.evaluate(() => window.pressTimes);
  await secondTalk;
  await page.close();
  return { reloaded, running, letters };
}

async function openOwned(page, control) {
  const meeting = { name: 'Weekly review', project_id: 'harbour-logistics' };
  const { id } = await (await control('speech/meetings', meeting)).json();
  await page.goto(`/recordings/detail?id=${id}`);
  await page.getByRole('button', { name: 'Start meeting' }).click();
  await page.locator('.TranscriptRow').first().waitFor();
  await control('speech/now', { type: 'long_transcript', sentences: rowCount });
  const talk = { type: 'replay', speechSeconds: 60, forMs: talkMs };
  return async () => {
    // Asks again until the service accepts the talk. The replay runs by itself after that, so the
    // time is slept through.
    while (!(await control('speech/now', talk)).ok()) await sleep(100);
    await sleep(talkMs);
  };
}

async function openAsGuest(page, control) {
  const host = { name: 'Yard round', email: 'minh@velmio.example' };
  const { id } = await (await control('speech/colleagues-meetings', host)).json();
  const speak = (seconds) => control(`speech/meetings/${id}/act`, { type: 'speak', seconds });
  // A sentence takes three seconds.
  await speak(rowCount * 3);
  const { token } = await (await control(`guests/meetings/${id}/share`)).json();
  await page.goto(`/recordings/share/${token}`);
  await page.getByRole('textbox', { name: 'Your name' }).fill('An');
  await page.getByRole('button', { name: 'Request to join' }).click();
  await page.getByRole('heading', { name: 'Waiting for approval' }).waitFor();
  await control(`guests/meetings/${id}/decide`, { action: 'accept' });
  await page.locator('.TranscriptRow').first().waitFor();
  return async () => {
    const endMs = Date.now() + talkMs;
    // Adds 0.3 seconds of speech at most every 100 ms, so the talk runs at up to three times its
    // natural speed.
    while (Date.now() < endMs) await Promise.all([speak(0.3), sleep(100)]);
  };
}

const people = [
  { name: 'its owner', open: openOwned, field: '.NoteComposer', text: 'a letter in a note' },
  {
    name: 'a guest',
    open: openAsGuest,
    field: '.ChatComposer textarea',
    text: 'a letter in a question',
  },
];

export async function benchMeeting(browser, { baseURL, slowdown }) {
  const results = {};
  for (const { name, open, field, text } of people) {
    // The preparation runs at full speed; the slowdown is for the bare page alone.
    const page = await openApp(browser, { baseURL, slowdown: 1 });
    const control = (path, data = {}) =>
      page.context().request.post(`/__control/${path}`, { data });
    const speak = await open(page, control);
    const times = await timeMeeting(browser, { page, field, speak, slowdown });
    await page.context().close();
    const meeting = `meeting of ${rowCount} rows, ${name}`;
    results[`${meeting}: a frame after a reload while people speak`] = times.reloaded;
    results[`${meeting}: a frame while people speak`] = times.running;
    results[`${meeting}: ${text}`] = times.letters;
  }
  return results;
}
