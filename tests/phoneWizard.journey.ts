/*
 * Creates the same meeting twice, in the phone's wizard and in the browser's dialog, and compares
 * what the backend has stored. One helper, setUp, makes the same choices in both forms, and
 * latestMeeting fetches the result without the values that differ between any two meetings. Both
 * pages live in one context and share sign-in and local storage, so the first run's stored
 * preferences are removed before the second. Before creating anything, the first page also walks
 * back through the wizard with the phone's button.
 */
import { devices, type Locator, type Page } from '@playwright/test';
import type { MeetingDocument } from '../src/foundation/records/meeting.ts';
import type { Recording } from '../src/foundation/records/recording.ts';
import { projectDetailHref } from '../src/foundation/navigation/routes.ts';
import { openPhone } from './fakeBridge.ts';
import { expect, test } from './journey.ts';

const project = 'harbour-logistics';
const { defaultBrowserType: _browser, ...pixel } = devices['Pixel 7'];
test.use({ ...pixel, locale: 'en-GB' });

/**
 * Takes a dialog as well as a page, because the page behind a dialog can have a button of the same
 * name.
 */
const press = (place: Page | Locator, name: string) =>
  place.getByRole('button', { name, exact: true }).click();

const heading = (dialog: Locator, name: string) => dialog.getByRole('heading', { name });

/** Chooses the same in either form; they differ in where the choices stand. */
async function setUp(page: Page, dialog: Locator, { isPhone }: { isPhone: boolean }) {
  // The phone puts some choices into a dialog on top, which is the last one in the document. In
  // the browser they stand in the form itself, and both helpers do nothing.
  const back = async () => isPhone && (await press(page.getByRole('dialog').last(), 'Back'));
  const open = async (name: RegExp) =>
    isPhone && (await dialog.getByRole('button', { name }).click());
  await dialog.getByLabel('Meeting name', { exact: true }).fill('Berths');
  const file = { name: 'Plan.txt', mimeType: 'text/plain', buffer: Buffer.from('x') };
  await dialog.locator('input[type=file]').setInputFiles([file]);
  await press(dialog, 'Continue');

  await open(/^Enable live translation/);
  // Searched in the whole page, since the phone shows the switch outside the wizard's own dialog;
  // the last match is the one on top.
  const translation = page.getByLabel('Enable live translation').last();
  await translation.click();
  await page.getByLabel('Two-way').check();
  await back();
  await press(dialog, 'Remove Japanese');
  await press(dialog, 'Continue');

  await open(/^Voice recognition settings/);
  await page.getByLabel('Endpoint sensitivity').fill('-0.3');
  await back();
  await press(dialog, 'Continue');
}

/** Asks the backend as the signed-in user. */
const ask = <Answer>(page: Page, path: string): Promise<Answer> =>
  page.evaluate(async (asked) => {
    // The token is read inside the page, so the page must already be on the app's address and
    // signed in.
    const headers = { authorization: `Bearer ${localStorage.getItem('velmio_access_token')}` };
    return (await fetch(`/api/v1/recordings/${asked}`, { headers })).json();
  }, path);

/** The newest meeting with its documents, and apart from them what no two meetings share. */
async function latestMeeting(page: Page) {
  // Relies on the list having the newest meeting first.
  const [latest] = await ask<Recording[]>(page, `project/${project}/list`);
  const { id, created_at: _created, updated_at: _updated, status: _status, ...settings } = latest!;
  const { live_owner_connected: _isConnected, ...kept } = settings;
  // Documents are reduced to their names, because two uploads of the same file are still two
  // records.
  const documents = await ask<MeetingDocument[]>(page, `${id}/documents`);
  return { id, meeting: { ...kept, documents: documents.map(({ name }) => name) } };
}

test('the wizard walks back by the phone’s button, and creates what the browser’s dialog creates', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  // The bridge is set up for the other page only, so this one stays a plain browser although it
  // has the same small screen.
  const browser = await context.newPage();
  const phone = await openPhone(page, 'android');
  const pressBack = () => phone.fire('App.backButton', { canGoBack: true });
  const address = projectDetailHref(project, { tab: 'meetings' });
  await page.goto(address);
  await press(page, 'Start meeting');
  const wizard = page.getByRole('dialog', { name: 'New meeting' });
  await press(wizard, 'Continue');
  await press(wizard, 'Continue');
  await wizard.getByRole('button', { name: /^Meeting context/ }).click();
  // The sheet counts as a second dialog. Four presses follow: the first closes the sheet, two go
  // back one step each, and the last closes the wizard from its first step.
  await expect(page.getByRole('dialog')).toHaveCount(2);
  await pressBack();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await expect(heading(wizard, 'Optimize voice recognition')).toBeVisible();
  await pressBack();
  await expect(heading(wizard, 'Language settings')).toBeVisible();
  await pressBack();
  await expect(heading(wizard, 'Meeting details')).toBeVisible();
  await pressBack();
  await expect(wizard).toHaveCount(0);

  await press(page, 'Start meeting');
  await setUp(page, wizard, { isPhone: true });
  await expect(wizard.locator('.MeetingOverview-value')).toHaveText([
    'Berths',
    'EN · VI',
    'Two-way',
    'Follow interface language',
    '1',
  ]);
  await press(wizard, 'Create meeting');
  // The wizard closes before the backend is asked, or the list might not have the new meeting yet.
  await expect(wizard).toHaveCount(0);
  const created = await latestMeeting(page);
  expect(created.meeting).toMatchObject({ name: 'Berths', soniox_endpoint_sensitivity: -0.3 });
  expect(created.meeting.documents).toEqual(['Plan.txt']);
  await page.close();

  await browser.goto(address);
  // The phone's run has removed a language, and a form that starts from that choice would have no
  // "Remove Japanese" left to press. The reload makes the app start without it.
  await browser.evaluate(() => localStorage.removeItem('velmio:meeting-language-prefs'));
  await browser.reload();
  await press(browser, 'Start meeting');
  const dialog = browser.getByRole('dialog', { name: 'Create meeting' });
  await setUp(browser, dialog, { isPhone: false });
  await press(dialog, 'Create meeting');
  await expect(dialog).toHaveCount(0);
  const { id, meeting } = await latestMeeting(browser);
  // With the same id, the comparison below would hold the first meeting against itself and pass
  // for nothing.
  expect(id).not.toBe(created.id);
  expect(meeting).toEqual(created.meeting);
});
