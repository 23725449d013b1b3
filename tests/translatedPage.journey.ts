import type { Locator, Page } from '@playwright/test';
import { sampleEmail, samplePassword } from '../local_service/seed/people.ts';
import { projectDetailHref } from '../src/foundation/navigation/routes.ts';
import { expect, test } from './journey.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

test.use({ viewport: { width: 1440, height: 900 }, launchOptions: toneMicrophone() });

const press = (place: Page | Locator, name: string) =>
  place.getByRole('button', { name, exact: true }).click();

/** Does to the page what a browser's translator does: an element takes the place of each text. */
function translate() {
  const isText = (node: Node) => node.nodeType === Node.TEXT_NODE && node.nodeValue?.trim();
  function moveTexts(node: Node) {
    const element = node.parentElement;
    if (element?.closest('font, [translate=no], svg, title, style, script, textarea')) return;
    if (!isText(node)) return [...node.childNodes].forEach(moveTexts);
    const moved = document.createElement('font');
    moved.textContent = node.nodeValue;
    element?.replaceChild(moved, node);
  }
  new MutationObserver((changes) => {
    for (const { addedNodes } of changes) addedNodes.forEach(moveTexts);
  }).observe(document, { childList: true, subtree: true });
}

test('whoever lets the browser translate the page works on as before', async ({
  page,
  browser,
  service,
}) => {
  test.setTimeout(180_000);
  await page.addInitScript(translate);
  const dialog = page.getByRole('dialog').last();

  await test.step('signs in and creates a project', async () => {
    await page.goto('/');
    await page.getByLabel('Email').fill(sampleEmail);
    await page.getByLabel('Password', { exact: true }).fill(samplePassword);
    await page.keyboard.press('Enter');
    await press(page, 'Create project');
    await dialog.getByLabel('Project name').fill('Night shift');
    await press(dialog, 'Create project');
    await page.getByRole('main').getByText('Night shift').click();
  });

  await test.step('saves a setting', async () => {
    await page.getByRole('link', { name: 'Settings', exact: true }).first().click();
    await page.getByLabel('Description').fill('Cranes after dark');
    await press(page, 'Save settings');
    await expect(page.getByText('Saved successfully.')).toBeVisible();
    await page.getByRole('link', { name: 'Documents', exact: true }).first().click();
    await expect(page.getByRole('heading', { name: 'Night shift' })).toBeVisible();
  });

  await test.step('holds a translated meeting to its end', async () => {
    await page.getByRole('link', { name: 'Meetings', exact: true }).first().click();
    await press(page, 'Start meeting');
    await dialog.getByLabel('Meeting name', { exact: true }).fill('Kick-off');
    await press(dialog, 'Continue');
    await dialog.getByLabel('Enable live translation').check();
    for (const _step of [2, 3]) await press(dialog, 'Continue');
    await press(dialog, 'Create meeting');
    const rows = page.locator('.TranscriptRow');
    await expect(rows.first()).toBeVisible();
    await service.speech.now({ type: 'replay', speechSeconds: 45, forMs: 300 });
    await expect(rows.nth(12)).toBeAttached();
    await press(page, 'Stop');
    await press(dialog, 'End meeting');
    await press(page, 'Back');
    await expect(page.locator('.MeetingRow')).toContainText('Kick-off');
  });

  await test.step('edits a deck', async () => {
    await page.goto(projectDetailHref('harbour-logistics', { tab: 'presentation' }));
    const deck = page.getByRole('article').filter({ hasText: 'One board for two harbours' });
    await deck.getByRole('button', { name: 'Velmio presentation' }).click();
    await dialog.getByRole('tab', { name: 'Content' }).click();
    const title = dialog.getByRole('textbox', { name: 'Slide title' });
    for (const words of ['One desk', 'Two yards']) {
      await title.fill(words);
      await expect(dialog.getByRole('heading', { name: words })).toBeVisible();
    }
    await press(dialog, 'Save');
    await expect(dialog.getByText('Saved')).toBeVisible();
  });

  await test.step('finds a project, with its own figures', async () => {
    await page.goto('/projects');
    await press(page, 'Filters');
    await page.getByRole('searchbox').fill('clinic');
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('All Projects (1)');
    await expect(page.locator('.ProjectCard')).toContainText('18 meetings');
  });

  await test.step('blocks a task, which gets a sign on the timeline', async () => {
    await page.goto(projectDetailHref('harbour-logistics', { tab: 'schedule' }));
    await page.getByLabel('Search tasks').fill('Night shift follows');
    await page.getByRole('button', { name: 'View details Night shift follows' }).click();
    await dialog.getByRole('textbox', { name: /^Block reason/ }).fill('No scale');
    await dialog.getByRole('button', { name: /^Save: Block/ }).click();
    await expect(dialog.getByText('Blocked: No scale')).toBeVisible();
  });

  await test.step('reads a colleague’s meeting as a guest', async () => {
    const guests = await browser.newContext();
    await service.admit(guests);
    const guest = await guests.newPage();
    await guest.addInitScript(translate);
    const { id } = await service.speech.startColleaguesMeeting();
    await guest.goto(`/recordings/share/${await service.guests.share(id)}`);
    await guest.getByRole('textbox', { name: 'Your name' }).fill('An');
    await press(guest, 'Request to join');
    await expect(guest.getByRole('heading', { name: 'Waiting for approval' })).toBeVisible();
    await service.guests.decide(id, 'accept');
    await expect(guest.getByText('Waiting for transcript...')).toBeVisible();
    await service.speech.letColleague(id, { type: 'speak', seconds: 20 });
    await expect(guest.locator('.TranscriptRow').first()).toBeVisible();
    await guests.close();
  });
});
