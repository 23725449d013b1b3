/*
 * Measures typing a slide's title and turning slides in a deck stretched to a fixed length. The
 * deck is lengthened on its way to the page, so the service's own data stays as it is. Typing is
 * timed twice at once: until the next paint after the key, and until the slide itself has changed.
 */
import { openApp, timePresses, timeWriting } from './app.mjs';

const count = 30;

/**
 * Repeats the slides in order and numbers them anew: with 8 slides, the ninth is the first again,
 * with index 9.
 */
const longDeck = (deck) => ({
  ...deck,
  slides: Array.from({ length: count }, (_, place) => ({
    ...deck.slides[place % deck.slides.length],
    index: place + 1,
  })),
});

/** Runs in the page: keeps how long each key takes until what it wrote stands on the slide. */
function watchSlide() {
  window.slideTimes = [];
  let pressedAt = 0;
  addEventListener('keydown', ({ timeStamp }) => (pressedAt = timeStamp), { capture: true });
  // Watches only the heading of the slide that is present now, so the slide must be chosen and
  // ready before this runs. A change counts from the latest key press.
  new MutationObserver(() =>
    requestAnimationFrame(() => {
      // The message is handled after the frame's own work, so that its painting is counted too.
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => window.slideTimes.push(performance.now() - pressedAt);
      port2.postMessage(null);
    }),
  ).observe(document.querySelector('section.present h1'), {
    characterData: true,
    childList: true,
    subtree: true,
  });
}

/** Writing on a slide in the middle of a long deck, and turning to others. */
export async function benchDeckEditor(browser, options) {
  const page = await openApp(browser, options);
  // Has to be in place before the page asks for the deck.
  await page.route('**/presentations/one-board/bundle', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: longDeck(await response.json()) });
  });
  await page.goto('/projects/detail?id=harbour-logistics&tab=presentation');
  const card = page.getByRole('article').filter({ hasText: 'One board for two harbours' });
  await card.getByRole('button', { name: 'Velmio presentation' }).click();
  await page.getByLabel('Editing slide').selectOption({ index: 14 });
  await page.locator('.reveal.ready section.present').waitFor();
  await page.getByRole('tab', { name: 'Content' }).click();
  await page.getByRole('textbox', { name: 'Slide title' }).click();
  await page.waitForTimeout(1500);
  await page.evaluate(watchSlide);
  const written = await timeWriting(page);
  const onSlide = await page.evaluate(() => window.slideTimes);
  const next = page.locator('.DeckEditor .navigate-right');
  const turned = await timePresses(
    page,
    Array.from({ length: 10 }, () => () => next.click()),
  );
  await page.context().close();
  return {
    [`deck of ${count} slides: a letter in its field`]: written,
    [`deck of ${count} slides: the letter on the slide`]: onSlide,
    [`deck of ${count} slides: the next slide`]: turned,
  };
}
