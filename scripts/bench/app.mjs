const email = 'tom@brandt.example';
const password = 'velmio-demo';

/** Runs in the page: keeps how long each press takes until the browser has painted what came of it. */
export function watchPresses() {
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

export async function slowDown(page, rate) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate });
}

/** A page of the app for somebody signed in, with sample data of its own. */
export async function openApp(browser, { baseURL, slowdown }) {
  const context = await browser.newContext({
    baseURL,
    viewport: { width: 1440, height: 900 },
    permissions: ['microphone'],
  });
  await context.addCookies([{ name: 'velmio-world', value: `bench-${Date.now()}`, url: baseURL }]);
  const answer = await context.request.post('/api/v1/auth/login', { data: { email, password } });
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
  await slowDown(page, slowdown);
  return page;
}

/** From the address to the first element that matters, nine times. */
export async function timeOpenings(page, path, element) {
  const times = [];
  for (let round = 0; round < 9; round += 1) {
    await page.goto(path, { waitUntil: 'commit' });
    const drawn = await page.waitForFunction(
      (selector) => document.querySelector(selector) && performance.now(),
      element,
    );
    times.push(await drawn.jsonValue());
  }
  return times;
}

export async function timePresses(page, presses) {
  await page.evaluate(() => (window.pressTimes.length = 0));
  for (const press of presses) {
    await press();
    await page.waitForTimeout(250);
  }
  return page.evaluate(() => window.pressTimes);
}

/** Writes a word into the field that has the focus, and takes it back. */
export function timeWriting(page) {
  const letters = 'training'.split('');
  const keys = [...letters, ...letters.map(() => 'Backspace')];
  return timePresses(
    page,
    keys.map((key) => () => page.keyboard.press(key)),
  );
}

/** Presses these buttons in turn. */
export const timeButtons = (page, names) =>
  timePresses(
    page,
    Array.from({ length: 10 }, (_, turn) => {
      const button = page.getByRole('button', { name: names[turn % names.length], exact: true });
      return () => button.click();
    }),
  );
