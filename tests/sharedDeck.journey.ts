/*
 * Opens shared presentation links without signing in and checks what a visitor gets: slides that
 * can be read in full, turning by several means, a language switch and plain words on failure.
 * Slides are checked through the one currently shown, which is looked up anew as the deck moves.
 * The failure cases spoil one request at a time, so that each message has one cause.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

/**
 * reveal.js gives the current slide the class present. The locator is resolved at each use, so one
 * made early still follows the deck as it turns.
 */
const slideOf = (page: Page) => page.locator('section.present');

/** Texts of the shown slide that nobody can read: no finger brings them into the window. */
const unreachableTexts = (page: Page) =>
  slideOf(page)
    .locator('h1, h2, p, strong, b, td')
    .evaluateAll((texts) => {
      const isReachable = (text: Element) => {
        text.scrollIntoView({ block: 'nearest', inline: 'nearest' });
        // Scripts scroll also what people can't.
        for (let box = text.parentElement; box; box = box.parentElement)
          if (box.scrollTop + box.scrollLeft > 0 && getComputedStyle(box).overflowY === 'hidden')
            return false;
        const { top, left, right, bottom } = text.getBoundingClientRect();
        // One pixel of tolerance absorbs fractional layout: in a window 390 wide, a right edge at
        // 390.6 passes and one at 392 fails.
        return top >= -1 && left >= -1 && right <= innerWidth + 1 && bottom <= innerHeight + 1;
      };
      return texts
        .filter((text) => text.textContent.trim() && text.checkVisibility() && !isReachable(text))
        .map((text) => text.textContent);
    });

for (const [device, viewport] of [
  ['a desktop', { width: 1440, height: 900 }],
  ['a phone', { width: 390, height: 844 }],
] as const)
  test(`every slide of a shared deck can be read on ${device}, and stays the same`, async ({
    page,
  }) => {
    await page.setViewportSize(viewport);
    await page.emulateMedia({ reducedMotion: 'reduce' });
    const visits: string[][] = [[], []];
    for (const designs of visits) {
      await page.goto('/presentations/share/one-board');
      for (let number = 1; number <= 12; number += 1) {
        const slide = slideOf(page).locator(`[data-velmio-slide-index="${number}"]`);
        await expect(slide.getByRole('heading', { level: 1 })).toBeVisible();
        expect(await unreachableTexts(page), `slide ${number}`).toEqual([]);
        designs.push((await slide.getAttribute('class')) ?? '');
        await page.keyboard.press('ArrowRight');
      }
    }
    expect(visits[1]).toEqual(visits[0]);
    // Twelve different class strings are wanted. A missing attribute counts as an empty string, so
    // several slides without classes would fail here, although they agree between visits.
    expect(new Set(visits[0]).size).toBe(12);
    await expect(page.getByText('thank the night crew')).toHaveCount(0);
  });

test('a deck turns by wheel, arrow and swipe, and uncovers in its own order', async ({
  page,
  context,
}) => {
  await page.goto('/presentations/share/sampler');
  const title = slideOf(page).getByRole('heading', { level: 1 });
  await expect(title).toHaveText('Everything a deck can hold');
  await page.mouse.move(400, 400);
  await page.mouse.wheel(0, 120);
  await expect(title).toHaveText('Uncovered one by one');

  const lines = ['Title first', 'Comes second', 'Comes third', 'Comes last'].map((text) =>
    slideOf(page).locator('.velmio-reveal-item').filter({ hasText: text }).last(),
  );
  // Each pair holds a key and how many lines it leaves uncovered. After ArrowLeft with 2, the
  // first two lines must have opacity 1 and the other two 0, so a line that shows too early fails
  // as well.
  for (const [key, count] of [
    ['ArrowRight', 1],
    ['ArrowRight', 2],
    ['ArrowRight', 3],
    ['ArrowLeft', 2],
    ['ArrowRight', 3],
    ['ArrowRight', 4],
  ] as const) {
    await page.keyboard.press(key);
    for (const [place, line] of lines.entries())
      await expect(line).toHaveCSS('opacity', place < count ? '1' : '0');
  }
  await page.getByRole('button', { name: 'Next slide' }).click();
  await expect(title).toHaveText('Four pictures, two of which never come');

  // Playwright has no swipe of its own, so Chromium's DevTools protocol makes one. The negative
  // distance moves the finger leftwards from x 700, which calls for the next slide.
  const touch = await context.newCDPSession(page);
  await touch.send('Input.synthesizeScrollGesture', {
    x: 700,
    y: 400,
    xDistance: -300,
    gestureSourceType: 'touch',
  });
  await expect(title).toHaveText('Entries of every kind');
});

test('visitors reach the other languages by keyboard', async ({ page }) => {
  await page.goto('/presentations/share/gone');
  await page.getByRole('button', { name: 'Language', exact: true }).focus();
  for (const key of ['Tab', 'Tab', 'Enter']) await page.keyboard.press(key, { delay: 50 });
  await expect(page.getByRole('button', { name: '言語', exact: true })).toBeVisible();
});

test('a deck that cannot be shown ends in words', async ({ page }) => {
  const bundle = '**/api/v1/presentations/share/sampler/bundle';
  await page.route(bundle, async (route) => {
    const answer = await route.fetch();
    // Everything but the slides is the service's real answer, so the empty list alone leads to
    // this message.
    await route.fulfill({ json: { ...(await answer.json()), slides: [] } });
  });
  await page.goto('/presentations/share/sampler');
  await expect(page.getByRole('alert')).toHaveText('Presentation slides are not available.');

  // A network's own answer in place of the deck.
  await page.unroute(bundle);
  // This is valid JSON with status 200 but without the shape of a deck, and must not pass for a
  // deck that has no slides.
  await page.route(bundle, (route) => route.fulfill({ json: { login: 'https://hotel.example' } }));
  await page.goto('/presentations/share/sampler');
  await expect(page.getByRole('alert')).toHaveText('Could not display this presentation.');

  await page.unroute(bundle);
  // The deck's data arrives intact again; just the engine's script is kept from loading.
  await page.route(/reveal-.*\.js/, (route) => route.abort());
  await page.goto('/presentations/share/sampler');
  await expect(page.getByRole('alert')).toHaveText('Could not initialize presentation viewer.');
});
