import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

test.use({ baseURL: 'http://127.0.0.1:4174' });

type Place = { row: string | null; top: number };

async function openTranscript(page: Page, order: string, rows = 400) {
  await page.goto(`/tests/transcript/index.html?rows=${rows}&order=${order}`);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const list = page.getByRole('region', { name: 'Transcript content' });
  /** The row under the upper edge. */
  const place = () =>
    list.evaluate((scroller): Place => {
      const { x, y, width } = scroller.getBoundingClientRect();
      const row = document.elementFromPoint(x + width / 2, y + 40)!.closest('[data-row]')!;
      return { row: row.getAttribute('data-row'), top: row.getBoundingClientRect().y };
    });
  return {
    list,
    button,
    place,
    follow: button('Auto-scroll'),
    row: (sequence: number) => list.locator(`[data-row="id-row-${sequence}"]`),
    speak: (words: number) =>
      button('Speak').evaluate(async (speak, count) => {
        for (let word = 0; word < count; word += 1) {
          speak.dispatchEvent(new MouseEvent('click', { bubbles: true }));
          // Each word is painted before the next one comes.
          await new Promise(requestAnimationFrame);
        }
      }, words),
    async expectPlace({ row, top }: Place, message: string) {
      const now = await place();
      expect(now.row, message).toBe(row);
      // Offsets are whole pixels, rows are not.
      expect(Math.abs(now.top - top), message).toBeLessThan(2);
    },
  };
}

/** As on iPhones, where nothing stays in view by itself. */
const withoutAnchoring = () => {
  CSS.supports = () => false;
  addEventListener('DOMContentLoaded', () => {
    const style = document.createElement('style');
    style.textContent =
      '* { overflow-anchor: none !important; content-visibility: visible !important }';
    document.head.append(style);
  });
};

for (const [browser, prepare] of [
  ['most browsers', () => {}],
  ['iPhones', withoutAnchoring],
] as const) {
  for (const order of ['newest_last', 'newest_first']) {
    test(`${order} in ${browser}: follows the speaker until the reader looks elsewhere`, async ({
      page,
    }) => {
      await page.addInitScript(prepare);
      const transcript = await openTranscript(page, order);
      const { list, row, follow, speak, button } = transcript;
      const older = order === 'newest_last' ? -1 : 1;
      await expect(row(399)).toBeInViewport({ ratio: 1 });
      await speak(25);
      await expect(row(402)).toBeInViewport({ ratio: 1 });

      await list.hover();
      await page.mouse.wheel(0, 3000 * older);
      await expect(follow).toHaveAttribute('aria-pressed', 'false');
      await page.waitForTimeout(300);
      const place = await transcript.place();
      await speak(25);
      await transcript.expectPlace(place, 'the row being read stays where it is');
      await button('Notes').click();
      await button('Transcript').click();
      await expect(() =>
        transcript.expectPlace(place, 'and is there again after another tab'),
      ).toPass({ timeout: 2000 });

      await list.hover();
      // A reader turns the wheel until the newest row is there.
      await expect(async () => {
        await page.mouse.wheel(0, -9000 * older);
        await expect(follow).toHaveAttribute('aria-pressed', 'true', { timeout: 1000 });
      }).toPass();
      await speak(12);
      await expect(row(406)).toBeInViewport({ ratio: 1 });

      await list.hover();
      await page.mouse.wheel(0, 3000 * older);
      await expect(follow).toHaveAttribute('aria-pressed', 'false');
      await page.waitForTimeout(300);
      const read = await transcript.place();
      await button('End').click();
      await transcript.expectPlace(
        { ...read, row: read.row!.replace('id-row', 'id-stored') },
        'the end of the meeting throws nobody elsewhere',
      );
    });
  }
}

for (const order of ['newest_last', 'newest_first']) {
  test(`${order}: text stands still while the mouse selects it`, async ({ page }) => {
    const { row, speak } = await openTranscript(page, order);
    await expect(row(399)).toBeInViewport({ ratio: 1 });
    const top = async () => (await row(398).boundingBox())!.y;
    await row(398).hover();
    // What moves within a second now could pass for the reader's own scrolling.
    await page.mouse.wheel(0, order === 'newest_last' ? 60 : -60);
    await page.mouse.down();
    const pressedAt = await top();
    await speak(45);
    expect(Math.abs((await top()) - pressedAt)).toBeLessThan(2);
    await page.mouse.up();
    await expect(row(403)).toBeInViewport({ ratio: 1 });
  });
}

test('a selection that scrolls the list leaves it there, also in Safari', async ({ page }) => {
  await page.addInitScript(withoutAnchoring);
  const transcript = await openTranscript(page, 'newest_last');
  const { list, row, follow, speak, place } = transcript;
  await expect(row(399)).toBeInViewport({ ratio: 1 });
  await list.hover();
  await page.mouse.wheel(0, -3000);
  await expect(follow).toHaveAttribute('aria-pressed', 'false');
  // Until then, movements count as the reader's own.
  await page.waitForTimeout(1100);
  const before = await place();
  await page.mouse.down();
  await speak(25);
  const { x, y, height } = (await list.boundingBox())!;
  await page.mouse.move(x + 300, y - 15, { steps: 5 });
  await expect.poll(async () => (await place()).row).not.toBe(before.row);
  await page.mouse.move(x + 300, y + height / 2);
  const selectedTo = await place();
  await page.mouse.up();
  await page.waitForTimeout(500);
  await transcript.expectPlace(selectedTo, 'the list stays where the selection has led');
});

test('a row that is far away comes to the middle, and stays there', async ({ page }) => {
  const { list, row, follow, speak, button } = await openTranscript(page, 'newest_last', 1500);
  // At once: the older rows are still being drawn.
  await button('Go to row 21').click();
  await expect(follow).toHaveAttribute('aria-pressed', 'false');
  const fromMiddle = async () => {
    const [outer, inner] = [await list.boundingBox(), await row(20).boundingBox()];
    return Math.abs(outer!.y + outer!.height / 2 - inner!.y - inner!.height / 2);
  };
  await expect.poll(fromMiddle).toBeLessThan(2);
  await speak(12);
  expect(await fromMiddle()).toBeLessThan(2);
});

test.describe('by finger', () => {
  test.use({ hasTouch: true });

  test('a press of "Auto-scroll" counts while a flung list still runs', async ({
    page,
    context,
  }) => {
    const { list, row, follow } = await openTranscript(page, 'newest_last');
    await expect(row(399)).toBeInViewport({ ratio: 1 });
    const { x, y } = (await list.boundingBox())!;
    const devtools = await context.newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...fingerAt: number[]) =>
      devtools.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: fingerAt.map((down) => ({ x: x + 200, y: y + down })),
      });
    await touch('touchStart', 100);
    for (const down of [150, 200, 250, 300, 350, 400]) await touch('touchMove', down);
    await touch('touchEnd');
    await expect(follow).toHaveAttribute('aria-pressed', 'false');
    await follow.dispatchEvent('click');
    await page.waitForTimeout(700);
    await expect(follow).toHaveAttribute('aria-pressed', 'true');
    await expect(row(399)).toBeInViewport({ ratio: 1 });
  });
});
