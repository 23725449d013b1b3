import { chromium } from '@playwright/test';
import { build, preview } from 'vite';
import { report } from './benchReport.mjs';
import { benchDeck } from './benchDeck.mjs';
import { benchTranscript } from './benchTranscript.mjs';
import { findChromium } from './findChromium.mjs';

/** How long lists feel, also on a slow machine. `npm run bench` prints it. */
const projectCount = 1000;
const slowdown = 4;
const email = 'tom@brandt.example';
const password = 'velmio-demo';

/** Runs in the page: keeps how long each press takes until the browser has painted what came of it. */
function watchPresses() {
  window.pressTimes = [];
  const watch = ({ timeStamp }) =>
    requestAnimationFrame(() => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => window.pressTimes.push(performance.now() - timeStamp);
      port2.postMessage(null);
    });
  addEventListener('keydown', watch, { capture: true });
  addEventListener('click', watch, { capture: true });
}

async function timePresses(page, presses) {
  await page.evaluate(() => (window.pressTimes.length = 0));
  for (const press of presses) {
    await press();
    await page.waitForTimeout(250);
  }
  return page.evaluate(() => window.pressTimes);
}

async function openPage(browser, baseURL) {
  const context = await browser.newContext({ baseURL, viewport: { width: 1440, height: 900 } });
  await context.addCookies([{ name: 'velmio-world', value: `bench-${Date.now()}`, url: baseURL }]);
  const { request } = context;
  await request.post('/__control/projects/generate', { data: { count: projectCount } });
  const answer = await request.post('/api/v1/auth/login', { data: { email, password } });
  await context.addInitScript(
    ({ access_token, refresh_token, user }) => {
      localStorage.setItem('velmio_access_token', access_token);
      localStorage.setItem('velmio_refresh_token', refresh_token);
      localStorage.setItem('velmio_user', JSON.stringify(user));
      localStorage.setItem('velmio_language', 'en');
    },
    await answer.json(),
  );
  await context.addInitScript(watchPresses);

  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  return page;
}

async function timeOpening(page, path, card) {
  await page.goto(path, { waitUntil: 'commit' });
  const drawn = await page.waitForFunction(
    (selector) => document.querySelector(selector) && performance.now(),
    card,
  );
  return drawn.jsonValue();
}

async function repeat(times, run) {
  const results = [];
  for (let round = 0; round < times; round += 1) results.push(await run());
  return results;
}

// A build of its own: "dist" may be in use.
const outDir = 'node_modules/.cache/bench';
const input = ['index.html', 'tests/transcript/index.html', 'tests/slides/index.html'];
await build({ build: { outDir, rolldownOptions: { input } }, logLevel: 'error' });
const server = await preview({
  build: { outDir },
  preview: { port: 0, strictPort: false },
  logLevel: 'error',
});
const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
try {
  const baseURL = server.resolvedUrls.local[0];
  const page = await openPage(browser, baseURL);
  const type = (text) => [...text].map((key) => () => page.keyboard.press(key));
  const erase = (text) => [...text].map(() => () => page.keyboard.press('Backspace'));
  const word = 'training';

  console.log(`${projectCount} projects, processor slowed ${slowdown} times, medians`);
  const openings = (path, card) => repeat(5, () => timeOpening(page, path, card));

  report('phone list: opened', await openings('/dashboard', '.MobileProjectCard-name'));
  await page.getByRole('searchbox').click();
  report('phone list: key in the search', await timePresses(page, [...type(word), ...erase(word)]));

  report('workspace: opened', await openings('/projects', '.ProjectCard-name'));
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('searchbox').click();
  report('workspace: key in the search', await timePresses(page, [...type(word), ...erase(word)]));
  const choose = (view) => () => page.getByRole('button', { name: view }).click();
  const switches = Array.from({ length: 10 }, (_, index) =>
    choose(index % 2 ? 'Grid view' : 'List view'),
  );
  report('workspace: grid or list', await timePresses(page, switches));
  await page.close();

  await benchTranscript(browser, baseURL);
  await benchDeck(browser, baseURL);
} finally {
  await browser.close();
  await server.close();
}
