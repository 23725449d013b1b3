/*
 * Times how long a phone-sized page needs on a slow connection until the element that matters is
 * there. Each round opens a new browser context, so nothing cached in an earlier round helps a
 * later one. The path is found before the line is made weak, and only then does the page load.
 */
import { openApp } from './app.mjs';

/**
 * Each link is visited this often, each time with a context of its own.
 */
const rounds = 5;

/** Mobile data far from the next mast. */
const weakLine = {
  offline: false,
  latency: 150,
  downloadThroughput: 1_600_000 / 8,
  uploadThroughput: 1_600_000 / 8,
};

const meeting = 'harbour-rehearsal';

async function shareMeeting(page) {
  // Most guests have no account.
  await page.addInitScript(() => localStorage.clear());
  const share = `/__control/guests/meetings/${meeting}/share`;
  const { token } = await (await page.context().request.post(share, { data: {} })).json();
  return `/recordings/share/${token}`;
}

const links = {
  'the projects': { find: () => '/dashboard', element: '.MobileProjectCard-name' },
  'a meeting': { find: () => `/recordings/detail?id=${meeting}`, element: '.TranscriptRow' },
  'a meeting, as a guest': { find: shareMeeting, element: '.GuestGate input' },
};

async function timeVisit(browser, { find, element }, options) {
  const page = await openApp(browser, options);
  await page.setViewportSize({ width: 390, height: 844 });
  const path = await find(page);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Network.enable');
  await devtools.send('Network.emulateNetworkConditions', weakLine);
  await page.goto(path, { waitUntil: 'commit' });
  // Waits until the element exists, then gives the page's own clock, which starts with the
  // navigation. The result is therefore already the duration, with no start time to subtract.
  const drawn = await page.waitForFunction(
    (selector) => document.querySelector(selector) && performance.now(),
    element,
  );
  const time = await drawn.jsonValue();
  await page.context().close();
  return time;
}

/** Somebody opens a link on a phone that has nothing of the app yet, on a weak line. */
export async function benchFirstVisit(browser, options) {
  const results = {};
  for (const [name, link] of Object.entries(links)) {
    const times = [];
    for (let round = 0; round < rounds; round += 1)
      times.push(await timeVisit(browser, link, options));
    results[`first visit on a weak line: ${name}`] = times;
  }
  return results;
}
