/*
 * Drives the presentation viewer on a bare test page with sample slides, without the rest of the
 * app. openDeck hands the props over through window.deck before the page's scripts run, waits
 * until the deck hears keys, and returns what the tests need to watch it or change its props in
 * place. The slide number on the page is the main witness: it gives a slide's index, not its place
 * in the list.
 */
import type { Page } from '@playwright/test';
import type { PresentationViewerProps } from '../src/presentations/viewer/PresentationViewer.tsx';
import { viewerTexts } from '../src/presentations/viewer/PresentationViewer.texts.ts';
import { expect, test } from './journey.ts';
import { sampleSlide } from './slides/sampleSlides.ts';

test.use({ baseURL: 'http://127.0.0.1:4174' });

/**
 * The indexes 2, 5 and 9 have gaps, so a number can't be mistaken for a position: one step forward
 * from 2 must show 5, not 3.
 */
const slides = [
  { index: 2, layout: 'cover', variant: 'centered_statement', count: 3 },
  { index: 5, layout: 'timeline', variant: 'horizontal_milestones', count: 3 },
  { index: 9, layout: 'split', variant: 'balanced_split', count: 5 },
].map((slide) => sampleSlide('en', slide));

async function openDeck(page: Page, props: Partial<PresentationViewerProps> = {}, query = '') {
  const deck: PresentationViewerProps = {
    title: 'One board',
    slides,
    displayMode: 'slideshow',
    ...props,
  };
  await page.addInitScript((shown) => {
    window.deck = shown;
  }, deck);
  await page.goto(`/tests/slides/index.html${query}`);
  const number = page.getByLabel('Slide', { exact: true });
  await number.waitFor({ state: 'attached' });
  // Under its cover a deck hears no keys yet.
  await page.locator('.velmio-presentation-cover').waitFor({ state: 'detached' });
  return {
    stage: page.getByRole('application', { name: 'One board' }),
    number,
    /** The milestones that can be seen, by their numbers. */
    milestones: () =>
      page
        .locator('.present .velmio-milestone-step')
        .evaluateAll(
          (steps) =>
            steps.filter((step) => step.checkVisibility({ visibilityProperty: true })).length,
        ),
    change: (fields: Partial<PresentationViewerProps>) =>
      page.evaluate((next) => window.changeDeck(next), fields),
  };
}

test('a deck is turned by keys, wheel and arrows, and leaves other controls their keys', async ({
  page,
}) => {
  // What the engine would take from an address or from another window.
  const { stage, number } = await openDeck(page, {}, '?controls=false&view=scroll&plugins=x#/2');
  // reveal.js counts slides in a hash from zero, so #/2 would open the third, 9. The 2 seen here
  // is the index of the first slide: the address has had no effect.
  await expect(number).toHaveText('2');
  // Through such a message reveal.js can be told to jump to its third slide, 9. ArrowRight leading
  // to 5 shows that the deck was still on 2.
  await page.evaluate(() => window.postMessage('{"method":"slide","args":[2]}', '*'));
  await page.keyboard.press('ArrowRight');
  await expect(number).toHaveText('5');
  await page.keyboard.press('ArrowLeft');
  await expect(number).toHaveText('2');

  // One flick of a wheel.
  await stage.evaluate((element) => {
    // Eight events of 60 in one burst add up to 480, yet count as one turn: 5, not 9.
    for (let event = 0; event < 8; event += 1) {
      element.dispatchEvent(new WheelEvent('wheel', { deltaY: 60 }));
    }
  });
  await expect(number).toHaveText('5');

  await stage.getByRole('button', { name: 'Next slide' }).click();
  await expect(number).toHaveText('9');
  // Space must press the focused button and do nothing else. If the deck took it as well, it would
  // also turn forwards and not rest on 5.
  await stage.getByRole('button', { name: 'Previous slide' }).press('Space');
  await expect(number).toHaveText('5');

  const font = page.getByLabel('Font');
  await font.focus();
  await page.keyboard.press('ArrowDown');
  await expect(font).toHaveValue('Georgia');
  await page.keyboard.press('b');
  await expect(number).toHaveText('5');
});

test('a manual slide uncovers step by step, also while it is being written, and hides again', async ({
  page,
}) => {
  // Label, title and subtitle are there from the start; two milestones come together, with a gap before.
  const design = { slides: { '5': { revealMode: 'manual', itemOrder: [0, 0, 0, 1, 4, 4] } } };
  const { number, milestones, change } = await openDeck(page, { activeSlideIndex: 5, design });
  await expect(number).toHaveText('5');
  await expect.poll(milestones).toBe(0);
  await page.keyboard.press('ArrowRight');
  await expect.poll(milestones).toBe(1);

  // Slide 5 alone gets a new title, and an empty revealConfig comes with it. Neither may bring the
  // uncovered milestone back under cover.
  const written = slides.map((slide) => (slide.index === 5 ? { ...slide, title: 'July' } : slide));
  await change({ slides: written, revealConfig: {} });
  await expect(page.getByRole('heading', { name: 'July' })).toBeVisible();
  expect(await milestones()).toBe(1);

  await page.keyboard.press('ArrowRight');
  // One press leads from step 1 to step 4, as the unused steps 2 and 3 cost none, and both
  // milestones of step 4 appear: 1 becomes 3.
  await expect.poll(milestones).toBe(3);
  await page.keyboard.press('ArrowLeft');
  await expect.poll(milestones).toBe(1);
  // The first of these two presses hides the last milestone; the second, with nothing left to
  // hide, goes back to slide 2.
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('ArrowLeft');
  await expect(number).toHaveText('2');
});

test.describe('with reduced motion', () => {
  test.use({ contextOptions: { reducedMotion: 'reduce' } });

  test('everything is there at once', async ({ page }) => {
    const { number } = await openDeck(page);
    await expect(number).toHaveText('2');
    const moving = () => document.getAnimations().length;
    await page.keyboard.press('ArrowRight');
    await expect(number).toHaveText('5');
    // Read once, without polling, because a poll would also pass after an animation had run out.
    expect(await page.evaluate(moving)).toBe(0);
  });
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('a long slide scrolls under the finger, a swipe turns it', async ({ page }) => {
    const { number, stage } = await openDeck(page, { activeSlideIndex: 9 });
    await expect(number).toHaveText('9');
    const touch = await page.context().newCDPSession(page);
    // A stroke starts at (200, 700); drag(0, -600) ends it at (200, 100). The time stamps spread
    // it over 0.1 seconds however slowly the commands are sent, so a slow machine does not turn it
    // into a slow stroke.
    const drag = async (byX: number, byY: number) => {
      const start = Date.now() / 1000;
      const touchAt = (type: 'touchStart' | 'touchMove', share: number) =>
        touch.send('Input.dispatchTouchEvent', {
          type,
          touchPoints: [{ x: 200 + byX * share, y: 700 + byY * share }],
          timestamp: start + share * 0.1,
        });
      await touchAt('touchStart', 0);
      for (const share of [0.2, 0.4, 0.6, 0.8, 1]) await touchAt('touchMove', share);
      await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    };
    const last = stage.locator('.present').getByText('The list goes out at noon').last();
    await expect(last).not.toBeInViewport();
    // On a slow phone one stroke may not lead to the end.
    await expect(async () => {
      await drag(0, -600);
      await expect(last).toBeInViewport({ timeout: 1000 });
    }).toPass();
    // Strokes upwards, however many it took, have not turned the slide; the one of 150 to the
    // right goes back to 5.
    await expect(number).toHaveText('9');
    await drag(150, 0);
    await expect(number).toHaveText('5');
  });
});

test('what can not be shown says so', async ({ page }) => {
  const asked: string[] = [];
  await page.route(/reveal[^/]*\.m?js/, (route) => {
    asked.push(route.request().url());
    return route.abort();
  });
  await openDeck(page, { slides: [] });
  await expect(page.getByRole('alert')).toHaveText(viewerTexts.noSlides);
  // An empty deck must be answered before the engine is even requested. The second deck does need
  // it, and the blocked script leads to the other message.
  expect(asked).toEqual([]);
  await openDeck(page);
  await expect(page.getByRole('alert')).toHaveText(viewerTexts.failed);
});
