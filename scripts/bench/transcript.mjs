import { slowDown } from './app.mjs';

/** Four hours of talk. */
const rowCount = 3600;

/**
 * Presses a button again and again; tells how long the browser works on what comes of it. The button is
 * found by its place: to find it by role, the browser would lay out all rows.
 */
const timePresses = (page, name, count) =>
  page.locator(`header > button:text-is("${name}")`).evaluate(async (button, presses) => {
    const times = [];
    for (let press = 0; press < presses; press += 1) {
      await new Promise((done) =>
        requestAnimationFrame(() => {
          const pressedAt = performance.now();
          button.click();
          // Arrives when the frame has been painted.
          const { port1, port2 } = new MessageChannel();
          port1.onmessage = () => done(times.push(performance.now() - pressedAt));
          port2.postMessage(null);
        }),
      );
      await new Promise((done) => setTimeout(done, 50));
    }
    return times;
  }, count);

/** Opens the transcript while words go on coming; tells how long each frame took until all rows stand. */
const timeFrames = (page) =>
  page.evaluate(async () => {
    const press = (name) =>
      [...document.querySelectorAll('header > button')]
        .find((button) => button.textContent === name)
        .click();
    const frames = [];
    const speaking = setInterval(() => press('Speak'), 100);
    let lastMs = performance.now();
    press('Transcript');
    while (!document.querySelector('[data-row="id-row-0"]')) {
      await new Promise(requestAnimationFrame);
      frames.push(performance.now() - lastMs);
      lastMs = performance.now();
    }
    clearInterval(speaking);
    return frames;
  });

async function openNotes(browser, { baseURL, slowdown }) {
  const page = await browser.newPage({ baseURL, viewport: { width: 1440, height: 900 } });
  await page.goto(`/tests/transcript/index.html?rows=${rowCount}&tab=notes`);
  await page.evaluate(() => document.fonts.ready);
  await slowDown(page, slowdown);
  return page;
}

async function timeMeeting(browser, options) {
  const page = await openNotes(browser, options);
  const [opened] = await timePresses(page, 'Transcript', 1);
  // The rows that nobody sees yet are drawn one after the other.
  const first = page.locator('[data-row="id-row-0"]');
  await first.waitFor({ state: 'attached' });
  const words = await timePresses(page, 'Speak', 100);
  await page.close();
  const runningPage = await openNotes(browser, options);
  const frames = await timeFrames(runningPage);
  await runningPage.close();
  return { opened, words, frames };
}

/** The transcript of a long meeting while people go on speaking. */
export async function benchTranscript(browser, options) {
  const meetings = [];
  for (let round = 0; round < 5; round += 1) meetings.push(await timeMeeting(browser, options));
  return {
    [`transcript of ${rowCount} rows: opened`]: meetings.map(({ opened }) => opened),
    [`transcript of ${rowCount} rows: a frame while it is drawn and people speak`]:
      meetings.flatMap(({ frames }) => frames),
    [`transcript of ${rowCount} rows: one more word`]: meetings.flatMap(({ words }) => words),
  };
}
