/*
 * Walks through the studio of one project: a design is ordered, its screens are looked at, and the
 * bare page that shows designs is tried inside a foreign frame. Faults, delays and the pace of
 * work are set on the service just before the step that should meet them, so the order of these
 * calls and the clicks matters. Where a late answer is the point, the wait for it starts before
 * the click and is awaited only after the screen has moved on.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

const address = '/projects/detail?id=harbour-logistics&tab=studio';
const designs = '/api/v1/projects/harbour-logistics/designs';

/** Screens as the machine writes them: links that lead nowhere yet, inside of all that pages do, and no end. */
const screen = `
  <a href="details/1">Relative</a>
  <a href="#end">Fragment</a>
  <div onclick="event.stopPropagation()"><a href="#">Kept from the page</a></div>
  <a href="#" onclick="this.textContent = 'Taken by the page'; return false">Button</a>
  <form action="/search"><button>Search</button></form>
  <button onclick="window.open('/privacy')">New tab</button>
  <p style="margin-top: 3000px" id="end">The end</p>
  <img alt="Cut off`;

/**
 * Takes the first ten characters of the ISO text and drops the hyphens, which leaves eight digits.
 * The day is that of UTC, whatever the zone of the machine.
 */
const utcDay = () => new Date().toISOString().slice(0, 10).replaceAll('-', '');

/**
 * Compares the whole path without the query, so waiting for `designs` is not ended by an answer
 * from `${designs}/summary`. It sees only responses that arrive after the call.
 */
const answerTo = (page: Page, path: string) =>
  page.waitForResponse((response) => new URL(response.url()).pathname === path);

test('designs are ordered with all that was chosen, whatever fails on the way, and followed until they are drawn', async ({
  page,
  context,
  service,
}) => {
  // Keeps the first Design Prompt unfinished, so that the dialog can be closed and opened again
  // while its answer is still due.
  await service.setWorkPace('held');
  await service.signIn(context);
  await page.goto(address);
  const dialog = page.getByRole('dialog', { name: 'Create design' });
  const open = page.getByRole('button', { name: 'Create design' });
  const alert = dialog.getByRole('alert');

  // Must be set before the dialog opens and asks for the themes. With `times: 1` the second try
  // succeeds.
  await service.answer({ method: 'GET', path: `${designs}/themes`, status: 500, times: 1 });
  await open.click();
  await expect(alert).toContainText('Could not create a Design Prompt for the design.');
  await alert.getByRole('button', { name: 'Try again' }).click();
  const propose = dialog.getByRole('button', { name: 'Create Design Prompt' });
  const late = answerTo(page, `${designs}/summary`);
  await propose.click();
  await expect(dialog.getByText('Creating Design Prompt from project knowledge...')).toBeVisible();
  await dialog.getByRole('button', { name: 'Close' }).click();

  // The answer to the dialog that was closed leaves this one alone.
  await open.click();
  // Changed before the late answer comes in, so an answer that reset the new dialog would show in
  // the check below. The same box is called "Clear" while checked and "Select all" when not, hence
  // the second locator.
  await dialog.getByRole('checkbox', { name: 'Clear: Meetings' }).uncheck();
  await service.letWorkPass(10);
  await late;
  const meetings = dialog.getByRole('checkbox', { name: 'Select all: Meetings' });
  await service.answer({ method: 'POST', path: `${designs}/summary`, status: 500, times: 1 });
  await propose.click();
  await expect(alert).toHaveText('Could not create a Design Prompt for the design.');
  // Neither the late answer nor the failed request may bring back the choice that was cleared.
  await expect(meetings).not.toBeChecked();
  await service.setWorkPace('hurried');
  await propose.click();

  await dialog.getByRole('button', { name: 'Delete: Console' }).click();
  // The confirmation is a dialog on top of the first, so the last one is meant.
  await page.getByRole('dialog').last().getByRole('button', { name: 'Delete' }).click();
  await expect(dialog.getByRole('button', { name: 'Console' })).toHaveCount(0);
  await dialog.getByLabel('Design name').fill(' a /  b ');
  await dialog.getByLabel('Design Prompt', { exact: true }).fill('A board\n- Gate 4');
  // A click in the corner lands outside the dialog. "Cancel" has to keep the entries, because the
  // steps below go on with the same form.
  await page.mouse.click(5, 5);
  const question = page.getByRole('dialog', { name: 'Discard unsaved changes?' });
  await question.getByRole('button', { name: 'Cancel' }).click();
  await dialog.getByRole('button', { name: 'Design theme' }).click();
  await dialog.getByLabel('Search themes...').fill('Tables');
  await expect(dialog.getByRole('heading', { name: 'Fintech 1' })).toBeVisible();
  await dialog.getByRole('button', { name: 'Quiet Ledger' }).click();
  // Mixes a format that is refused, an ending in capitals and a file without a MIME type.
  await dialog.locator('input[type=file]').setInputFiles([
    { name: 'logo.svg', mimeType: 'image/svg+xml', buffer: Buffer.from('<svg/>') },
    { name: 'A.PNG', mimeType: 'image/png', buffer: Buffer.from('one') },
    { name: 'b.webp', mimeType: '', buffer: Buffer.from('two') },
  ]);
  await expect(alert).toContainText('only support PNG, JPG, or WEBP: logo.svg');

  // Held again before the order, or the card might be finished before "Generating" can be seen.
  await service.setWorkPace('held');
  // The first order fails and must leave the dialog open with its entries, since the second click
  // sends them again without filling anything in.
  await service.answer({ method: 'POST', path: `${designs}/generate`, status: 500, times: 1 });
  const create = dialog.getByRole('button', { name: 'Create', exact: true });
  await create.click();
  await expect(alert).toHaveText('Could not create design.');
  // The service refuses a form whose fields are others, or in another order.
  await create.click();
  await expect(dialog).toHaveCount(0);

  const card = page.getByRole('article').filter({ hasText: 'a / b' });
  await expect(card.getByText('Generating').first()).toBeVisible();
  await page.getByRole('link', { name: 'Members' }).click();
  await service.letWorkPass(10);
  // "Members" is on show here, so this passes only if the list of designs is also asked for away
  // from the studio.
  await answerTo(page, designs);
  await page.getByRole('link', { name: 'Studio' }).click();
  await card.getByRole('button', { name: 'View design' }).click();
  const preview = page.getByRole('dialog');
  await expect(
    preview.frameLocator('iframe').getByRole('heading', { name: 'a / b' }),
  ).toBeVisible();
  const download = page.waitForEvent('download');
  await preview.getByRole('button', { name: 'Download' }).click();
  // The name typed as ` a /  b ` gives `a_-_b`: outer blanks go, a run of blanks becomes one
  // underscore and the slash a hyphen. The day follows after another underscore.
  expect((await download).suggestedFilename()).toBe(`a_-_b_${utcDay()}.zip`);
});

test('a design is looked at screen by screen, and nothing in it leads out of it', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  // Set before the page loads, because the list is fetched on arrival.
  await service.answer({ method: 'GET', path: designs, status: 500, times: 1 });
  await page.goto(address);
  await page.getByRole('button', { name: 'Try again' }).click();
  const card = page.getByRole('article').filter({ hasText: 'Dispatch board for the wall' });
  await card.getByRole('button', { name: 'Copy Design Prompt' }).click();
  await expect(card.getByRole('button', { name: 'Copied' })).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(
    /^A board for the wall/,
  );

  await card.getByRole('button', { name: 'View design' }).click();
  const preview = page.getByRole('dialog', { name: 'Dispatch board for the wall' });
  const frame = preview.frameLocator('iframe');
  await expect(frame.getByText('Storage: closed')).toBeVisible();

  // The second screen answers after the third, which was chosen last.
  const html = '/api/v1/projects/designs/';
  // Holds back one answer only. "Yard" is clicked first and takes the delay, so "Ships" overtakes
  // it.
  await service.answer({ method: 'GET', path: html, delayMs: 700, times: 1 });
  const late = page.waitForResponse((response) => response.url().includes('screen_id=screen-2'));
  await preview.getByRole('button', { name: 'Yard' }).click();
  await preview.getByRole('button', { name: 'Ships' }).click();
  await expect(frame.getByRole('heading', { name: 'Two ships tonight' })).toBeVisible();
  // Without this wait the checks below would pass before the late answer had a chance to replace
  // the third screen.
  await late;
  await expect(preview.getByRole('button', { name: 'Ships' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
  await expect(frame.getByRole('heading', { name: 'Two ships tonight' })).toBeVisible();

  // Registered only now, so that the delayed request above still reached the service.
  await page.route('**/html?screen_id=screen-2', (route) =>
    route.fulfill({ json: { html: screen } }),
  );
  await preview.getByRole('button', { name: 'Yard' }).click();
  for (const name of ['Relative', 'Kept from the page', 'Button'])
    await frame.getByRole('link', { name }).click();
  await frame.getByRole('button', { name: 'Search' }).click();
  // Proves several things at once: the script of the link ran, no click or form loaded another
  // page, which would bring back the text "Button", and "#" did not move the view down to the end.
  await expect(frame.getByRole('link', { name: 'Taken by the page' })).toBeInViewport();
  await frame.getByRole('link', { name: 'Fragment' }).click();
  // The paragraph has a margin of 3000px above it, so it comes into view only if the fragment link
  // scrolled the frame.
  await expect(frame.getByText('The end')).toBeInViewport();
  const opening = context.waitForEvent('page');
  await frame.getByRole('button', { name: 'New tab' }).click();
  const tab = await opening;
  // A tab from `window.open` normally keeps a handle on the page that opened it; here it must have
  // none.
  expect(await tab.evaluate(() => window.opener === null)).toBe(true);
  await tab.close();

  await service.answer({ method: 'GET', path: html, status: 500, times: 1 });
  await preview.getByRole('button', { name: 'Download' }).click();
  await expect(preview.getByRole('alert')).toHaveText('Could not download design.');
  // A failed download must not take the screen away.
  await expect(frame.getByText('The end')).toBeVisible();
  await preview.getByRole('button', { name: 'Close preview' }).click();
  await expect(preview).toHaveCount(0);
});

test('the page for designs writes nothing where it has the app’s origin', async ({ page }) => {
  // As from a host that sends no headers, and in a frame of another page.
  const body = await readFile('public/design.html', 'utf8');
  // Answers with a content type and no other header, so the page has to manage without those of
  // the server.
  await page.route('**/design.html', (route) => route.fulfill({ contentType: 'text/html', body }));
  await page.route('**/around', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<iframe src="/design.html"></iframe>' }),
  );
  await page.goto('/around');
  // The target `*` delivers the message whatever the origin of the frame.
  await page.evaluate(() => frames[0]?.postMessage('<h1>Foreign</h1>', '*'));
  // The check for no heading would pass at once on a page that is still empty, so the message
  // first gets time to take effect.
  await page.waitForTimeout(300);
  await expect(page.frameLocator('iframe').getByRole('heading')).toHaveCount(0);
});
