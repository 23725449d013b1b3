import { report } from './benchReport.mjs';

const slideCount = 30;
const layouts = ['split', 'workflow_cards', 'timeline', 'kpi_grid', 'comparison_table'];

const items = Array.from({ length: 6 }, (_, place) => ({
  id: `item-${place}`,
  title: `Berth ${place + 1}`,
  content: 'Cranes and trucks follow the ship, and the night crew reads along.',
}));

const slides = Array.from({ length: slideCount }, (_, place) => ({
  index: place + 1,
  layout: layouts[place % layouts.length],
  // Named, as one letter more could choose another template.
  variant: ['balanced_split', 'horizontal_cards', 'snake_path', 'metric_cards', 'comparison_table'][
    place % layouts.length
  ],
  type: 'Plan',
  title: 'One board',
  subtitle: 'For two harbours',
  bullets: items,
  visual_items: items,
}));

/**
 * Writes on the shown slide. Tells how long the browser is busy before it can take the next letter, and
 * when each letter stands on the slide.
 */
async function write(letterCount) {
  const painted = () =>
    new Promise((done) => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = done;
      port2.postMessage(null);
    });
  const title = document.querySelector('.present h1');
  const busy = [];
  const shown = [];
  for (let letter = 0; letter < letterCount; letter += 1) {
    const text = `One board ${'x'.repeat((letter % 9) + 1)}`;
    const slides = window.deck.slides.map((slide) =>
      slide.index === 15 ? { ...slide, title: text } : slide,
    );
    await new Promise(requestAnimationFrame);
    const pressedAt = performance.now();
    window.changeDeck({ slides });
    await painted();
    busy.push(performance.now() - pressedAt);
    while (title.textContent !== text) await painted();
    await painted();
    shown.push(performance.now() - pressedAt);
    await new Promise((done) => setTimeout(done, 50));
  }
  return { busy, shown };
}

/** How it feels to write on a slide of a long deck. */
export async function benchDeck(browser, baseURL) {
  for (const slowdown of [1, 4]) {
    const page = await browser.newPage({ baseURL, viewport: { width: 1440, height: 900 } });
    await page.addInitScript(
      (deck) => {
        window.deck = deck;
      },
      { title: 'Deck', slides, activeSlideIndex: 15 },
    );
    await page.goto('/tests/slides/index.html');
    await page.locator('.reveal.ready').waitFor();
    await page.waitForTimeout(1500);
    const devtools = await page.context().newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    console.log(`\ndeck of ${slideCount} slides, processor slowed ${slowdown} times, medians`);
    const { busy, shown } = await page.evaluate(write, 60);
    report('one more letter: busy', busy);
    report('one more letter: on the slide', shown);
    await page.close();
  }
}
