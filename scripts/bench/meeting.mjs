import { setTimeout as sleep } from 'node:timers/promises';
import { openApp } from './app.mjs';
import { openBarePage } from './barePage.mjs';

/** Four hours of talk. */
const rowCount = 3600;

/** Runs in the page: keeps how long each frame takes, from the one in which the transcript stands there. */
function watchFrames() {
  window.frameTimes = [];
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

/** Its owner's page takes a long meeting up again after a reload, while people go on speaking. */
async function timeReload(browser, { path, session, slowdown, tell }) {
  const page = await openBarePage(browser);
  await page.send('Page.enable');
  const source = `(${String(takeSession)})(${JSON.stringify(session)}); (${String(watchFrames)})()`;
  await page.send('Page.addScriptToEvaluateOnNewDocument', { source });
  const size = { width: 1440, height: 900, deviceScaleFactor: 1, mobile: false };
  await page.send('Emulation.setDeviceMetricsOverride', size);
  await page.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.send('Page.navigate', { url: path });
  const talk = { type: 'replay', speechSeconds: 60, forMs: 20_000 };
  while (!(await tell('now', talk)).ok()) await sleep(100);
  const countRows = () => document.getElementsByClassName('TranscriptRow').length;
  // Asked seldom: each question is work for the page.
  while ((await page.evaluate(countRows)) < rowCount) await sleep(1000);
  await sleep(3000);
  const frames = await page.evaluate(() => window.frameTimes);
  await page.close();
  return frames;
}

export async function benchMeeting(browser, { baseURL, slowdown }) {
  const page = await openApp(browser, { baseURL, slowdown: 1 });
  const { request } = page.context();
  const tell = (path, data) => request.post(`/__control/speech/${path}`, { data });
  const meeting = { name: 'Weekly review', project_id: 'harbour-logistics' };
  const { id } = await (await tell('meetings', meeting)).json();
  const path = new URL(`/recordings/detail?id=${id}`, baseURL).href;
  await page.goto(path);
  await page.getByRole('button', { name: 'Start meeting' }).click();
  await page.locator('.TranscriptRow').first().waitFor();
  await tell('now', { type: 'long_transcript', sentences: rowCount });
  const session = await page.evaluate(() => ({
    cookie: document.cookie,
    stored: Object.entries(localStorage),
  }));
  await page.goto('about:blank');

  const frames = [];
  for (let round = 0; round < 2; round += 1)
    frames.push(...(await timeReload(browser, { path, session, slowdown, tell })));
  await page.context().close();
  return { [`meeting of ${rowCount} rows: a frame after a reload while people speak`]: frames };
}
