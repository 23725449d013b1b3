/*
 * Presses buttons on a small test page the way hands, keys and tools do, and compares the list of
 * deeds the page kept with what was meant. handOn wraps a page in such gestures, and each entry of
 * cases pairs one gesture with the deeds it may cause. Mouse and touch go through pressSpot, which
 * sends raw input to a fixed point, so a second press meets whatever has moved there. A last test
 * checks which Enter keydowns the page lets through.
 */
import { type CDPSession, expect, type Page, test } from '@playwright/test';

// Touch has to be switched on for the context, because the taps are sent as touch events.
test.use({ baseURL: 'http://127.0.0.1:4174', hasTouch: true });

type Hand = ReturnType<typeof handOn>;

const upMs = 120;
const downMs = 50;

/** Presses as people do: a finger stays for a moment, and a key that is held is pressed again and again. */
function handOn(page: Page) {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const wait = (ms: number) => page.waitForTimeout(ms);

  /** Presses the spot where a button lies, whatever is there by the second time. */
  async function pressSpot(
    name: string,
    times: number,
    send: (
      line: CDPSession,
      place: { x: number; y: number },
      isDown: boolean,
      at: number,
      count: number,
    ) => unknown,
    meanwhile = () => wait(downMs),
    pauseMs = upMs,
  ) {
    // Raw input is sent over the DevTools protocol because it takes a timestamp and a click count.
    // It also does not wait for a button to be ready, as a locator's click would.
    const line = await page.context().newCDPSession(page);
    // The box is measured once, before the first press. Looking the button up again would follow
    // it, or fail when it has gone, and the case of a moved row would be lost.
    const { x, y, width, height } = (await button(name).boundingBox())!;
    const place = { x: x + width / 2, y: y + height / 2 };
    // On a busy machine the presses come late, but as far apart as they are told to be.
    let atMs = Date.now();
    // The timestamps advance by the planned times, not by the clock. Starting from 0, two presses
    // with the default pause go down at 0 and 170 ms and up at 50 and 220 ms, however late they
    // are sent.
    for (let press = 0; press < times; press += 1) {
      await send(line, place, true, atMs / 1000, press + 1);
      await meanwhile();
      atMs += downMs;
      await send(line, place, false, atMs / 1000, press + 1);
      await wait(pauseMs);
      atMs += pauseMs;
    }
  }

  return {
    page,
    wait,
    // The count rises with each press, so the second one also makes a double click. A pauseMs of
    // 330 puts 380 ms between one press and the next; passing undefined before it keeps the
    // default wait while the button is down.
    click: (name: string, times = 1, pauseMs?: number) =>
      pressSpot(
        name,
        times,
        (line, place, isDown, timestamp, clickCount) =>
          line.send('Input.dispatchMouseEvent', {
            type: isDown ? 'mousePressed' : 'mouseReleased',
            button: 'left',
            // As the browser counts the presses of a hand.
            clickCount,
            ...place,
            timestamp,
          }),
        undefined,
        pauseMs,
      ),
    // A touchEnd carries no points, since the finger has left. meanwhile replaces the wait between
    // down and up, which lets a case change the page under the finger.
    tap: (name: string, times = 1, meanwhile?: () => Promise<void>) =>
      pressSpot(
        name,
        times,
        (line, place, isDown, timestamp) =>
          line.send('Input.dispatchTouchEvent', {
            type: isDown ? 'touchStart' : 'touchEnd',
            touchPoints: isDown ? [place] : [],
            timestamp,
          }),
        meanwhile,
      ),
    /** As a screen reader does, with no finger and no key. */
    call: (name: string) => button(name).evaluate((element: HTMLElement) => element.click()),
    focus: (name: string) => button(name).focus(),
    async press(key: string, times = 1) {
      for (let press = 0; press < times; press += 1) {
        await page.keyboard.press(key, { delay: downMs });
      }
    },
    // Calling down again without an up marks the later keydowns as repeats, as a held key does.
    // The page gets five keydowns and one keyup.
    async hold(key: string) {
      for (let repeat = 0; repeat < 5; repeat += 1) {
        await page.keyboard.down(key);
        await wait(20);
      }
      await page.keyboard.up(key);
    },
  };
}

/**
 * Each entry holds a name, the gesture and the exact deeds in order. The first groups expect fewer
 * deeds than presses, and the group under "What is meant" guards against swallowing too much.
 */
const cases: [string, (hand: Hand) => Promise<void>, string[]][] = [
  // What has moved under a double press.
  ['a row goes, and a mouse is quick', (hand) => hand.click('Approve Ann', 2), ['Ann']],
  ['a row goes, and a finger is quick', (hand) => hand.tap('Approve Ann', 2), ['Ann']],
  ['a row goes a moment later', (hand) => hand.tap('Approve Ann later', 2), ['Ann']],
  [
    'a row goes while the finger is down',
    (hand) => hand.tap('Approve Ben', 1, () => hand.call('Approve Ann')),
    ['Ann'],
  ],
  ['a button turns into its opposite', (hand) => hand.click('Lock', 2), ['lock']],
  ['a step ends at a decision', (hand) => hand.tap('Next', 3), ['next', 'next']],
  ['a dialog lays its backdrop under the mouse', (hand) => hand.click('Delete', 2), []],
  [
    'a key presses, and the focus goes on',
    async (hand) => {
      // The first Enter removes the row that had the focus. The second follows at once and must
      // not approve the row that the focus went on to.
      await hand.focus('Approve Ann');
      await hand.press('Enter', 2);
    },
    ['Ann'],
  ],
  // What a key began, and where it is held.
  [
    'Enter saves a name',
    async (hand) => {
      // The field opens under a click and takes the focus. An Enter this soon after must still
      // save, and must not press Rename again.
      await hand.click('Rename Ann');
      await hand.press('Enter');
    },
    ['rename Ann', 'save Ann'],
  ],
  [
    'Enter is held on a row that goes',
    async (hand) => {
      await hand.focus('Approve Ann');
      await hand.hold('Enter');
    },
    ['Ann'],
  ],
  [
    'Enter is held on a button that stays',
    async (hand) => {
      // A browser clicks a focused button for each repeated Enter keydown, so without a guard the
      // five would count as five.
      await hand.focus('+');
      await hand.hold('Enter');
    },
    ['+'],
  ],
  [
    'the space bar is held',
    async (hand) => {
      await hand.focus('+');
      await hand.hold('Space');
    },
    ['+'],
  ],
  [
    'Enter is held in a form',
    async (hand) => {
      // Enter in a text field submits its form, and a held key would do so with each repeat. One
      // send is expected.
      await hand.page.getByLabel('Title').focus();
      await hand.hold('Enter');
    },
    ['send'],
  ],
  // What is meant.
  ['a counter', (hand) => hand.click('+', 4), ['+', '+', '+', '+']],
  ['a counter, by finger', (hand) => hand.tap('+', 4), ['+', '+', '+', '+']],
  [
    'a counter, by key',
    async (hand) => {
      // Quick presses on a button that stays where it is are all meant, so none of the four may be
      // dropped.
      await hand.focus('+');
      await hand.press('Enter', 2);
      await hand.press('Space', 2);
    },
    ['+', '+', '+', '+'],
  ],
  [
    'one row after another, by a mouse that stays where it is',
    (hand) => hand.click('Approve Ann', 3, 330),
    ['Ann', 'Ben', 'Cem'],
  ],
  ['a toggle', (hand) => hand.tap('Star', 2), ['star', 'star']],
  [
    'a label',
    async ({ page }) => {
      // A click on a label makes the browser click the checkbox as well. That second click must
      // get through, yet count as one tick.
      await page.getByText('Agree').click({ delay: 50 });
      await page.getByText('Agree').click({ delay: 50 });
    },
    ['tick', 'tick'],
  ],
  [
    'the next row, by Tab',
    async (hand) => {
      await hand.focus('Approve Ann');
      await hand.press('Enter');
      await hand.press('Tab');
      await hand.press('Enter');
      // Tab leads past "Approve Ben" to the button that does it a moment later.
      await hand.wait(upMs);
    },
    ['Ann', 'Ben'],
  ],
  [
    'the next row, a moment later',
    async (hand) => {
      await hand.tap('Approve Ann');
      // Together with the 120 ms pause that ends the tap, about 720 ms pass before the next finger
      // comes down.
      await hand.wait(600);
      await hand.tap('Approve Ben');
    },
    ['Ann', 'Ben'],
  ],
  [
    'a tool that calls buttons by name',
    async (hand) => {
      await hand.tap('Approve Ann');
      // These calls come right after a tap, but with no press behind them, so they must not be
      // taken for its second half.
      await hand.call('Approve Ben');
      await hand.call('Approve Cem');
    },
    ['Ann', 'Ben', 'Cem'],
  ],
  [
    'a tool that goes to a button and presses a key',
    async (hand) => {
      await hand.focus('Approve Ann');
      await hand.press('Enter');
      // The focus is moved on purpose here, unlike in the case where it goes on by itself, so the
      // quick Enter counts.
      await hand.focus('Approve Cem');
      await hand.press('Enter');
    },
    ['Ann', 'Cem'],
  ],
];

test('a press decides only on what it was meant for', async ({ page }) => {
  for (const [name, act, deeds] of cases) {
    // One after another: they share the mouse and the clock.
    await page.goto('/tests/presses/index.html');
    await act(handOn(page));
    // A soft check lets the remaining cases run after one has failed, and the name tells which one
    // it was.
    expect.soft(await page.evaluate('deeds'), name).toEqual(deeds);
  }
});

test('the key that confirms a Japanese candidate sends no form, and Enter does', async ({
  page,
}) => {
  await page.goto('/tests/presses/index.html');
  const isHeard = (key: { isComposing?: boolean; keyCode?: number }) =>
    page.evaluate((how) => {
      const enter = { key: 'Enter', bubbles: true, cancelable: true, ...how };
      // dispatchEvent returns false when a listener has prevented the default. That works only for
      // a cancelable event, so without that flag the answer would be true each time.
      return document.body.dispatchEvent(new KeyboardEvent('keydown', enter));
    }, key);
  expect(await isHeard({ isComposing: true })).toBe(false);
  expect(await isHeard({ keyCode: 229 }), 'Safari').toBe(false);
  expect(await isHeard({})).toBe(true);
});
