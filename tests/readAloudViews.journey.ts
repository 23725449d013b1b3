/*
 * Covers the controls around spoken translations: the voice settings in the dialog of a new
 * meeting, and the floating player during the meeting. The tests start by planting remembered
 * language preferences and walking to the dialog's second step. From there they check how the
 * choice of voice follows the language, what happens when the list of voices cannot be loaded, and
 * where the player may be dragged.
 */
import type { Locator, Page } from '@playwright/test';
import { projectDetailHref } from '../src/foundation/navigation/routes.ts';
import type { MeetingLanguagePrefs } from '../src/foundation/spoken_languages/meetingLanguagePrefs.ts';
import { expect, test } from './journey.ts';

const voicesPath = '/api/v1/tts/languages';

test.beforeEach(({ context, service }) => service.signIn(context));

/** The dialog of a new meeting, which remembers the languages of the last one. */
async function openNewMeeting(page: Page, prefs: MeetingLanguagePrefs) {
  // The script runs again at a reload, so it writes the preferences only when none are stored.
  // Otherwise it would overwrite what the app has saved in the meantime.
  await page.addInitScript((stored) => {
    const key = 'velmio:meeting-language-prefs';
    localStorage.setItem(key, localStorage.getItem(key) ?? stored);
  }, JSON.stringify(prefs));
  await page.goto(projectDetailHref('harbour-logistics', { tab: 'meetings' }));
  await page.getByRole('button', { name: 'Start meeting' }).click();
  const dialog = page.getByRole('dialog', { name: 'Create meeting' });
  const next = dialog.getByRole('button', { name: 'Continue' });
  // The switch for speech belongs to the next step of the dialog, so callers get the dialog
  // already moved on by one.
  await next.click();
  return { dialog, next, speak: dialog.getByRole('switch', { name: 'Speak translation' }) };
}

test('voices are chosen and heard before a meeting, and only languages that have one', async ({
  page,
}) => {
  // The remembered voice "gone" is not on offer, so the field must fall back to "aoi" for
  // Japanese.
  const prefs = { translationEnabled: true, translationLanguage: 'ja', ttsVoice: 'gone' };
  const { dialog, speak } = await openNewMeeting(page, prefs);
  await speak.click();
  const voice = dialog.getByLabel('Voice', { exact: true });
  await expect(voice).toHaveValue('aoi');
  await voice.selectOption('Haruto');

  await dialog.getByLabel('Two-way').check();
  const vietnamese = dialog.getByRole('checkbox', { name: 'Vietnamese' });
  await vietnamese.uncheck();
  await expect(dialog.getByLabel('Voice: Vietnamese')).toBeDisabled();
  await dialog.getByRole('button', { name: 'Preview' }).click();
  // The button changes its name while the voices play and gets it back afterwards. Waiting for
  // both in this order shows that the preview started and ended.
  await expect(dialog.getByRole('button', { name: 'Playing' })).toBeVisible();
  await expect(dialog.getByRole('button', { name: 'Preview' })).toBeVisible();

  await dialog.getByLabel('One-way').check();
  // The voice picked before the detour through the two-way setting must still be chosen.
  await expect(voice).toHaveValue('haruto');
  const translateInto = async (language: string) => {
    await dialog.getByRole('button', { name: /^Target language/ }).click();
    await page.getByRole('option', { name: language }).click();
    // The list of languages opens as a further dialog, so the last one on the page is the one to
    // leave by "Back".
    await page.getByRole('dialog').last().getByRole('button', { name: 'Back' }).click();
  };
  await translateInto('Swahili');
  const missing = 'TTS does not support the selected translation language.';
  await expect(dialog.getByText(missing)).toBeVisible();
  await expect(speak).toBeDisabled();
  await translateInto('Japanese');
  // It was turned off for good, not only shown so.
  await expect(speak).toBeEnabled();
  await expect(speak).not.toBeChecked();
});

test('without a catalogue the panel says so, and the next one asks anew', async ({
  page,
  service,
}) => {
  // The delay of three seconds leaves time to see the switch while the voices are still unknown;
  // without it the failure could come before the first check.
  await service.answer({ method: 'GET', path: voicesPath, status: 503, delayMs: 3000 });
  const prefs = { translationEnabled: true, translationLanguage: 'ja', ttsEnabled: true };
  const { dialog, next, speak } = await openNewMeeting(page, prefs);
  // It is on, whatever is known of the voices.
  await expect(speak).toBeChecked();
  const failure = dialog.getByRole('alert');
  await expect(failure).toHaveText('Could not load voices from the TTS server.');
  await expect(speak).toBeDisabled();
  await expect(dialog.getByRole('button', { name: 'Preview' })).toBeDisabled();

  await service.forgetRules();
  // Going on and back again opens the panel anew, and that is what makes it ask again. The failing
  // rule is dropped first so that this request succeeds.
  await next.click();
  await dialog.getByRole('button', { name: 'Back' }).click();
  await expect(failure).toHaveCount(0);
  // Nobody turned it off in the meantime.
  await expect(speak).toBeChecked();
});

const placeOf = (element: Locator) =>
  element.evaluate((shown) => {
    const { x, y } = shown.getBoundingClientRect();
    return { x, y };
  });

async function drag(page: Page, { from, by }: { from: Locator; by: [x: number, y: number] }) {
  // The drag starts at the centre of the element and moves in four steps, so the page sees
  // movement in between and not one jump.
  const { x, y, width, height } = (await from.boundingBox())!;
  const [startX, startY] = [x + width / 2, y + height / 2];
  await page.mouse.move(startX, startY);
  await page.mouse.down();
  await page.mouse.move(startX + by[0], startY + by[1], { steps: 4 });
  await page.mouse.up();
}

test('the player is dragged by its words only, and stays in reach in a smaller window', async ({
  page,
}) => {
  const prefs = { translationEnabled: true, translationLanguage: 'ja', ttsEnabled: true };
  const { dialog, next } = await openNewMeeting(page, prefs);
  // The dialog stands at its second step here, and two more clicks lead to the one with the button
  // that creates the meeting.
  for (const _step of [2, 3]) await next.click();
  await dialog.getByRole('button', { name: 'Create meeting' }).click();
  const player = page.getByRole('group', { name: 'Speaking translation' });
  await expect(player).toBeVisible();
  const first = await placeOf(player);
  const chat = (await page.getByRole('button', { name: 'Chat', exact: true }).boundingBox())!;
  // The lower edge of the chat button must lie above the player, so that the player does not cover
  // it at first.
  expect(chat.y + chat.height).toBeLessThan(first.y);

  const volume = player.getByLabel('Translation volume');
  // Pulling the slider must change the volume and leave the player where it is, though the slider
  // is part of it.
  await drag(page, { from: volume, by: [-30, 0] });
  expect(Number(await volume.inputValue())).toBeLessThan(0.5);
  expect(await placeOf(player)).toEqual(first);

  await drag(page, { from: player.locator('.ReadAloud-status'), by: [-100, -150] });
  expect(await placeOf(player)).toEqual({ x: first.x - 100, y: first.y - 150 });

  await page.reload();
  await page.setViewportSize({ width: 900, height: 400 });
  // The meeting goes on by itself, and with it the player.
  const inCorner = { x: 900 - 300 - 8, y: 400 - 80 - 8 };
  await expect.poll(() => placeOf(player)).toEqual(inCorner);
  await page.setViewportSize({ width: 800, height: 500 });
  // The narrower window moves x to 492. The greater height would allow y = 412, but y stays at
  // 312: the player is moved as far as needed to stay in reach and not pushed back down.
  await expect.poll(() => placeOf(player)).toEqual({ x: 800 - 300 - 8, y: inCorner.y });
});
