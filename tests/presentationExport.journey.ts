/*
 * Downloads decks as PPTX files from the presentation tab and checks what readPptx finds inside
 * them. Both tests reach a deck through openDeck, start the download from its menu, then compare
 * the faults and the text of the pages. The first takes a deck as the test service supplies it.
 * The second puts its own bundle in place of the service's answer and makes the first attempt
 * fail.
 */
import type { Page } from '@playwright/test';
import type { PresentationBundle } from '../src/foundation/records/presentation.ts';
import { expect, test } from './journey.ts';
import { readPptx } from './readPptx.ts';

async function openDeck(page: Page, title: string) {
  await page.goto('/projects/detail?id=harbour-logistics&tab=presentation');
  // The title filter finds only cards that are on the page, so the order chosen here decides
  // whether the deck is among them.
  await page.getByLabel('Sort presentations').selectOption('Oldest');
  return page.getByRole('article').filter({ hasText: title });
}

test('a deck leaves as a sound PowerPoint file, whatever it holds', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const deck = await openDeck(page, 'Everything a deck can hold');
  await deck.getByRole('button', { name: 'More actions' }).click();
  // Listening starts before the click, because a download that began first would be missed.
  const downloading = page.waitForEvent('download');
  await page.getByRole('menuitem', { name: 'Download PPTX' }).click();
  const download = await downloading;
  expect(download.suggestedFilename()).toMatch(/^Sampler_\d{8}\.pptx$/);

  const { faults, pages } = await readPptx(page, download);
  expect(faults).toEqual([]);
  // The last line of a page shows the slide's own index over the number of slides, so gaps in the
  // indexes stay: the twelfth slide reads 20 / 12.
  expect(pages.map(({ lines }) => lines.at(-1))).toEqual(
    [1, 2, 5, 6, 7, 8, 9, 10, 12, 13, 14, 20].map(
      (index) => `${String(index).padStart(2, '0')} / 12`,
    ),
  );
  expect(pages.at(-1)?.notes).toEqual([
    'Only for the speaker:',
    'a line with a control character.',
  ]);
  expect(pages[4]?.lines).toContain('Bold, coloured and harmless');
  expect(await page.evaluate(() => 'wasHarmed' in window)).toBe(false);

  // Behind the cover, and two of four on the page of pictures: one address is dead, one a page.
  expect(pages.map(({ stretches }) => stretches.length).join('')).toBe('102000000000');
  // Two digits of precision allow a stretch to be less than 0.005 away from 1.
  for (const stretch of pages.flatMap(({ stretches }) => stretches)) {
    expect(stretch).toBeCloseTo(1, 2);
  }
  expect(pages[2]?.lines).toEqual(
    expect.arrayContaining(['A photograph', 'One that is gone', 'A page in its place']),
  );
});

test('a deck that could not be written is written at the next try', async ({
  page,
  context,
  service,
}) => {
  const slides = [
    {
      index: 3,
      layout: 'kpi_grid',
      title: 'Third',
      visual_items: [
        'Revenue +12%',
        { id: 'wait', title: '13 minutes', content: 'average wait' },
        'No figure',
      ],
    },
    {
      index: 1,
      layout: 'cover',
      title: 'First \u0000\ud83d & <b>',
      title_style: { font_family: '"A&B"' },
    },
    {
      index: 2,
      layout: 'poster',
      title: 'Second',
      title_html: 'Se<b>co</b>nd<br>line',
      notes: 'Ask',
    },
  ];
  // The slides are listed as 3, 1, 2, but the pages are expected by index: pages[0] is First and
  // pages[2] is Third.
  const bundle: unknown = { id: 'odd', title: 'Odd \u0001', slides };
  await page.route('**/presentations/*/bundle', (route) =>
    route.fulfill({ json: bundle as PresentationBundle }),
  );
  // Only requests for exportDeckToPptx fail here, while the bundle route above still answers.
  // After the unroute, the same page has to fetch it again without a reload.
  await page.route('**/exportDeckToPptx*', (route) => route.abort());
  await service.signIn(context);
  const deck = await openDeck(page, 'Everything a deck can hold');
  const more = deck.getByRole('button', { name: 'More actions' });
  await more.click();
  await page.getByRole('menuitem', { name: 'Download PPTX' }).click();
  await expect(page.getByRole('alert')).toHaveText('Could not load presentation.');
  await page.keyboard.press('Escape');

  await page.unroute('**/exportDeckToPptx*');
  await more.click();
  const downloading = page.waitForEvent('download');
  await page.getByRole('menuitem', { name: 'Download PPTX' }).click();
  await expect(more).toHaveAttribute('aria-busy', 'true');
  const { faults, pages } = await readPptx(page, await downloading);
  await expect(more).toBeEnabled();
  expect(faults).toEqual([]);
  // The NUL and the lone surrogate are dropped, which leaves the two spaces that stood around
  // them. The ampersand and the angle brackets stay as text.
  expect(pages[0]?.lines).toContain('First  & <b>');
  // In title_html the bold tag does not split a line and the break tag does, so it gives Second
  // and line.
  expect(pages[1]).toMatchObject({
    notes: ['Ask'],
    lines: expect.arrayContaining(['Second', 'line']),
  });
  // A figure is taken out of its text, so "Revenue +12%" gives +12% and Revenue. The third item
  // has no figure and shows its place in the list, 03.
  expect(pages[2]?.lines).toEqual(
    expect.arrayContaining(['+12%', 'Revenue', '13 minutes', 'average wait', '03', 'No figure']),
  );
});
