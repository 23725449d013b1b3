/*
 * Checks that notes survive reloads, lost requests, a meeting that ends meanwhile and a session
 * that runs out, and that signing out clears them. Each test starts a real meeting through
 * `startMeeting`, whose notes path lets a test hold back or delay the saving. Text is then typed
 * into the composer or a dialog and looked for again after the disturbance, as a draft in the
 * field or as a saved card.
 */
import type { Page } from '@playwright/test';
import { sampleEmail, samplePassword } from '../local_service/seed/people.ts';
import { recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { uiMessages } from '../src/foundation/ui_language/uiMessages.ts';
import { expect, type ServiceControl, test } from './journey.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

// `toneMicrophone` runs while this module loads, so the sound file is there before a browser
// starts with the option that names it.
test.use({ viewport: { width: 1440, height: 900 }, launchOptions: toneMicrophone() });

test.beforeEach(({ context, service }) => service.signIn(context));

/** As long as a finger does. */
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).click({ delay: 60 });

const stop = (page: Page) => page.getByRole('button', { name: 'Stop', exact: true });
const field = (page: Page) => page.getByRole('dialog').getByRole('textbox');
const noteCards = (page: Page, text: string) => page.locator('.NoteCard').getByText(text);

async function startMeeting(page: Page, { speech }: ServiceControl) {
  const { id } = await speech.createMeeting();
  await page.goto(recordingDetailHref(id));
  await press(page, 'Start meeting');
  await expect(stop(page)).toBeVisible();
  const notes = `/api/v1/recordings/${id}/notes`;
  return { id, notes };
}

test('a closing note outlives reloads while it is written and saved, and the meeting goes on', async ({
  page,
  service,
}) => {
  const { notes } = await startMeeting(page, service);
  await press(page, 'Stop');
  // Nothing is clicked first, so the dialog itself must have put the focus into its text box.
  await page.keyboard.type('The berths');
  await page.reload();
  await press(page, 'Stop');
  await expect(field(page)).toHaveValue('The berths');
  // Moves the caret behind the restored text, so that the rest is added to it and not put in
  // front.
  await field(page).press('End');
  await page.keyboard.type(' are settled.');

  // Once the note is lost on its way, once only the answer to it.
  for (const arrives of [false, true]) {
    const sent = new Promise<void>((resolve) => {
      // Neither round answers the page, so its request hangs until the reload. With `arrives`
      // true, `route.fetch` still delivers the note to the server; with false, the server never
      // sees it.
      void page.route(`**${notes}`, async (route) => {
        if (route.request().method() !== 'POST') return route.fallback();
        if (arrives) await route.fetch();
        resolve();
      });
    });
    await press(page, 'End meeting');
    await sent;
    await page.reload();
    // Without this the routes would also hold the last "End meeting" below, and the note would
    // never be saved.
    await page.unrouteAll();
    await press(page, 'Stop');
    // A note that reached the server must not come back as a draft, while one that was lost must
    // still be in the field.
    await expect(field(page)).toHaveValue(arrives ? '' : 'The berths are settled.');
  }
  await press(page, 'End meeting');
  await expect(page.getByRole('button', { name: 'Download' })).toBeVisible();
  // One card shows that the note delivered in the second round was not saved again by the final
  // "End meeting".
  await expect(noteCards(page, 'The berths are settled.')).toHaveCount(1);
});

test('a note that is being saved when the meeting ends stands on its finished page', async ({
  page,
  service,
}) => {
  const { notes } = await startMeeting(page, service);
  // The four seconds keep the note on its way while the server ends the meeting.
  await service.answer({ method: 'POST', path: notes, delayMs: 4000 });
  await press(page, 'Stop');
  await page.keyboard.type('The berths are settled.');
  await press(page, 'End meeting');
  await service.speech.now({ type: 'end', auto_finalized_reason: 'other' });
  await expect(page.getByRole('button', { name: 'Download' })).toBeVisible();
  await expect(noteCards(page, 'The berths are settled.')).toHaveCount(1);
});

test('a note longer than its dialog takes stays whole when it is changed there', async ({
  page,
  service,
}) => {
  await startMeeting(page, service);
  // 400 × 7 characters and 399 × 2 line breaks make 3598 characters, more than the dialog lets
  // anyone type.
  const agenda = Array(400).fill('Berth 7').join('\n\n');
  await page.getByPlaceholder('Add a note...').fill(agenda);
  await page.keyboard.press('Enter');
  await press(page, 'Edit note');
  await field(page).press('Control+Home');
  await page.keyboard.type('The ');
  // Typing adds nothing to a text that is over the limit, but must not cut it either. Deleting
  // still works, and takes just the first character.
  await expect(field(page)).toHaveValue(agenda);
  await page.keyboard.press('Delete');
  await expect(field(page)).toHaveValue(agenda.slice(1));
});

test('half a note begins the summary note of a finished meeting, until it is discarded', async ({
  page,
  service,
}) => {
  await startMeeting(page, service);
  await page.getByPlaceholder('Add a note...').fill('Ask for the');
  await service.speech.now({ type: 'end', auto_finalized_reason: 'other' });
  await press(page, 'Add note');
  await expect(field(page)).toHaveValue('Ask for the');
  await page.reload();
  await press(page, 'Add note');
  await page.keyboard.type(' berths', { delay: 30 });
  await expect(field(page)).toHaveValue('Ask for the berths');
  await press(page, 'Cancel');
  await press(page, 'Add note');
  await expect(field(page)).toHaveValue('');
});

test('whoever signs out of a meeting leaves nothing in the tab, but a session that ran out does', async ({
  page,
  service,
}) => {
  const { id } = await startMeeting(page, service);
  const composer = page.getByPlaceholder('Add a note...');
  await composer.fill('Ask for the');
  // Expired tokens and one refused refresh together end the session at the reload, without anybody
  // signing out.
  await service.expireTokens();
  await service.answer({ method: 'POST', path: '/api/v1/auth/refresh', status: 401, times: 1 });
  await page.reload();
  await expect(page).toHaveURL(/auth.login/);
  const { login } = uiMessages.en.auth;
  await page.getByLabel(login.emailLabel).fill(sampleEmail);
  await page.getByLabel(login.passwordLabel, { exact: true }).fill(samplePassword);
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL('/dashboard');
  await page.goto(recordingDetailHref(id));
  await expect(composer).toHaveValue('Ask for the');

  await press(page, 'Back');
  await page.getByRole('link', { name: 'Projects' }).first().click();
  await press(page, 'Sign out');
  await expect(page).toHaveURL('/auth/login');
  // Lets requests still under way finish first, so that something they store late would be seen
  // too.
  await page.waitForLoadState('networkidle');
  const left = await page.evaluate(() => [
    ...Object.keys(sessionStorage),
    localStorage.getItem('velmio_session_expired'),
  ]);
  // The single null is the answer for the missing `velmio_session_expired`; a key left in the
  // session storage would stand before it.
  expect(left).toEqual([null]);
});
