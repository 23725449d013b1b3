/*
 * Creates meetings through a four-step dialog in a browser and checks what the form, the backend
 * and the microphones are left with. Before a test runs, the user is signed in and a guard is
 * registered that the tests later reach as window.microphones. They set faults on it and count its
 * tracks, which tells a microphone that was handed out from one that is still open. What was
 * stored is read back by requests sent from inside the page. Init scripts take effect at the next
 * navigation, so they have to be registered before goto.
 */
import type { Page } from '@playwright/test';
import type { MeetingDocument } from '../src/foundation/records/meeting.ts';
import type { Recording } from '../src/foundation/records/recording.ts';
import { createMeetingTexts } from '../src/meeting_capture/creation/createMeeting.texts.ts';
import { creationTexts } from '../src/meeting_capture/creation/MeetingCreation.texts.ts';
import { microphonePermissionTexts } from '../src/meeting_capture/creation/MicrophonePermissionDialog.texts.ts';
import { meetingsTabTexts } from '../src/meeting_capture/meetingsTab.texts.ts';
import { doubleClick, expect, test } from './journey.ts';
import { guardMicrophones, type MicrophoneFault } from './live/guardMicrophones.ts';

const project = 'harbour-logistics';
const address = `/projects/detail?id=${project}&tab=meetings`;

// Opening the page is left to the tests, because two of them add init scripts of their own first,
// and those would miss a page that is already loaded.
test.beforeEach(async ({ page, context, service }) => {
  await service.signIn(context);
  await page.addInitScript(guardMicrophones);
});

/** Asks the backend as the signed-in user. */
const ask = <Answer>(page: Page, path: string): Promise<Answer> =>
  page.evaluate(async (asked) => {
    // The token comes from the page's own storage and the path is relative, so a page of the
    // application must be open before this is called. The answer is not checked against the type
    // the caller names.
    const headers = { authorization: `Bearer ${localStorage.getItem('velmio_access_token')}` };
    return (await fetch(`/api/v1/recordings/${asked}`, { headers })).json();
  }, path);

/**
 * Takes the head of the list for the newest meeting, so it relies on the order in which the
 * backend lists them. An empty list would give undefined despite the type.
 */
const latestMeeting = async (page: Page) =>
  (await ask<Recording[]>(page, `project/${project}/list`))[0]!;

/**
 * Counts live tracks only. A stopped track stays in the list with another state, so the list's
 * length tells how many were handed out and this tells how many still record.
 */
const openMicrophones = (page: Page) =>
  page.evaluate(
    () => window.microphones.tracks.filter(({ readyState }) => readyState === 'live').length,
  );

/**
 * Null lifts the fault, and a request left pending by 'unanswered' is then answered. The fault
 * lives in the window, so it has to be set after goto and does not outlast a navigation.
 */
const failMicrophones = (page: Page, fault: MicrophoneFault | null) =>
  page.evaluate((value) => (window.microphones.fault = value), fault);

test('a meeting is set up in four steps with documents, and the next one remembers the languages only', async ({
  page,
}) => {
  // A browser that was told to take its own questions for answered never says so.
  await page.addInitScript(() => {
    // Whatever permission is queried, the answer is 'prompt', which is why the 'Allow microphone
    // access' dialog is expected after the last step.
    navigator.permissions.query = async () => ({ state: 'prompt' }) as PermissionStatus;
  });
  await page.goto(address);
  const start = page.getByRole('button', { name: 'Start meeting' });
  await start.click();
  const dialog = page.getByRole('dialog', { name: 'Create meeting' });
  // The spaces around the name must be gone from the stored meeting, which is compared with
  // 'Berths' below.
  await dialog.getByLabel('Meeting name', { exact: true }).fill(' Berths ');
  const file = { name: 'Plan.bin', mimeType: '', buffer: Buffer.from('x') };
  await dialog.locator('input[type=file]').setInputFiles([file]);

  await dialog.getByRole('button', { name: 'Write' }).click();
  const sheet = page.getByRole('dialog', { name: 'Write meeting document' });
  // Six letters forty times are 240 characters, and the counter stops at 160, so the field cuts
  // what is too long instead of refusing it.
  await sheet.getByLabel('Document name').fill('Agenda'.repeat(40));
  await expect(sheet.getByText('160/160')).toBeVisible();
  await sheet.getByLabel('Document name').fill('Agenda');
  await sheet.getByLabel('Content').fill('Cranes first.');
  await sheet.getByRole('button', { name: 'Add' }).click();

  await dialog.getByRole('button', { name: 'Documents' }).click();
  const picker = page.getByRole('dialog', { name: 'Choose project documents' });
  // Blanks and capitals in the search must not matter: ' XLSX ' still finds 'Rollout plan.xlsx'.
  await picker.getByLabel('Search documents...').fill(' XLSX ');
  await picker.getByRole('button', { name: 'Rollout plan.xlsx' }).click();
  await picker.getByRole('button', { name: 'Back' }).click();
  const attached = dialog.locator('.MeetingDocuments').getByRole('listitem');
  // The project document comes first although it was picked last. An array here checks number and
  // order as well as text, and the backend is asked for the same order later.
  await expect(attached).toHaveText([/^Rollout plan.xlsx/, 'Plan.bin', 'Agenda']);

  const next = dialog.getByRole('button', { name: 'Continue' });
  await next.click();
  await dialog.getByLabel('Enable live translation').check();
  await dialog.getByLabel('Two-way').check();
  // English and Vietnamese remain, which are the speech languages the stored meeting must have.
  await dialog.getByRole('button', { name: 'Remove Japanese' }).click();
  await next.click();
  await dialog.getByLabel('Endpoint sensitivity').fill('-0.3');
  // The second press of a double click finds the last button in this one's place.
  await doubleClick(next);
  // The first Escape raises the question about unsaved changes, the second closes only that
  // question. One dialog is left, the form, so the double click has not created anything either.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog', { name: 'Discard unsaved changes?' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await dialog.getByRole('button', { name: 'Create meeting' }).click();
  const question = page.getByRole('dialog', { name: 'Allow microphone access' });
  await question.getByRole('button', { name: 'Allow microphone' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await expect(page.locator('.MeetingRow').first()).toContainText('Berths');
  // The row on the page could show what was typed, so the stored values are asked from the
  // backend.
  const meeting = await latestMeeting(page);
  expect(meeting).toMatchObject({
    name: 'Berths',
    translation_mode: 'two_way',
    speech_languages: ['en', 'vi'],
    soniox_endpoint_sensitivity: -0.3,
  });
  const documents = await ask<MeetingDocument[]>(page, `${meeting.id}/documents`);
  expect(documents.map(({ name }) => name)).toEqual(['Rollout plan.xlsx', 'Plan.bin', 'Agenda']);

  // Until it is over, the page would come back with this meeting.
  await page.getByRole('button', { name: 'Stop', exact: true }).click();
  await page.getByRole('button', { name: 'End meeting' }).click();
  // The button shows that the meeting has really ended. Leaving right after the click could
  // overtake that.
  await expect(page.getByRole('button', { name: 'Download' })).toBeVisible();
  await page.goto(address);
  // The locators from above are looked up afresh at each use, so they serve for the reloaded page
  // too.
  await start.click();
  await expect(dialog.getByLabel('Meeting name', { exact: true })).toHaveValue(/^Meeting on /);
  await expect(attached).toHaveCount(0);
  await next.click();
  // This has to come before the check for Japanese: a missing button would also be counted as zero
  // while the step is not yet shown.
  await expect(dialog.getByLabel('Two-way')).toBeChecked();
  await expect(dialog.getByRole('button', { name: 'Remove Japanese' })).toHaveCount(0);
});

test('nobody is recorded who has left the form while the microphone was asked for', async ({
  page,
}) => {
  await page.goto(address);
  const start = page.getByRole('button', { name: 'Start meeting' });
  await start.click();
  const dialog = page.getByRole('dialog', { name: 'Create meeting' });
  const name = dialog.getByLabel('Meeting name', { exact: true });
  await name.fill('Berths');
  // Three presses lead from the first step to the fourth, where the meeting can be created.
  for (const _step of [1, 2, 3]) await dialog.getByRole('button', { name: 'Continue' }).click();
  // Set before the press, so that the request for the microphone hangs while the form is being
  // left.
  await failMicrophones(page, 'unanswered');
  await dialog.getByRole('button', { name: 'Create meeting' }).click();
  await page.keyboard.press('Escape');
  await failMicrophones(page, null);
  // The track must have been handed out first. Without this, zero open microphones would be found
  // before the late answer came, and the next check would prove nothing.
  await expect.poll(() => page.evaluate(() => window.microphones.tracks.length)).toBe(1);
  await expect.poll(() => openMicrophones(page)).toBe(0);

  // The form is still there after this second Escape, since creation is pressed in it once more.
  await page.keyboard.press('Escape');
  await failMicrophones(page, 'unanswered');
  await dialog.getByRole('button', { name: 'Create meeting' }).click();
  await dialog.getByRole('button', { name: 'Cancel' }).last().click();
  // The new form is opened before the pending request is answered, so the late microphone arrives
  // while another form is on the screen.
  await start.click();
  await failMicrophones(page, null);
  // The list keeps the track of the first attempt, so the second one makes two.
  await expect.poll(() => page.evaluate(() => window.microphones.tracks.length)).toBe(2);
  await expect.poll(() => openMicrophones(page)).toBe(0);
  // The default name shows that this is a fresh form and that the abandoned attempt has not
  // touched it.
  await expect(name).toHaveValue(/^Meeting on /);
});

test.describe('on a phone in Japanese', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, locale: 'ja-JP' });

  test('whatever keeps a meeting from being created, its form stays and no microphone is open', async ({
    page,
    service,
  }) => {
    const copy = createMeetingTexts.ja;
    const permission = microphonePermissionTexts.ja;
    // Both translation languages are stored as Vietnamese before the page reads them. The form
    // thus starts with a pair that creation must refuse, without anyone having chosen it there.
    await page.addInitScript(() => {
      const same = { translationEnabled: true, translationMode: 'two_way' };
      const languages = { translationLanguageA: 'vi', translationLanguageB: 'vi' };
      const prefs = JSON.stringify({ ...same, ...languages });
      localStorage.setItem('velmio:meeting-language-prefs', prefs);
    });
    await page.goto(address);
    await page.getByRole('button', { name: meetingsTabTexts.ja.startMeeting }).click();
    const dialog = page.getByRole('dialog', { name: copy.title });
    const name = dialog.getByLabel(copy.nameLabel, { exact: true });
    await name.fill('岸壁');
    const { next, back } = copy;
    for (const _step of [1, 2, 3]) await dialog.getByRole('button', { name: next }).click();
    await expect(dialog.getByLabel(copy.deviceLabel).getByRole('option')).toHaveCount(4);
    const create = dialog.getByRole('button', { name: copy.create });

    // The denial is shown in the permission dialog. Once the fault is lifted, a retry gets past
    // it, and only then does the form complain about the equal languages.
    await failMicrophones(page, 'NotAllowedError');
    await create.click();
    const prompt = page.getByRole('dialog', { name: permission.title });
    await expect(prompt.getByRole('alert')).toHaveText(permission.deniedError);
    await failMicrophones(page, null);
    await prompt.getByRole('button', { name: permission.retry }).click();
    await expect(prompt).toHaveCount(0);
    await expect(dialog.getByRole('alert')).toHaveText(creationTexts.ja.sameLanguages);
    // Read once, without polling: the microphone must already be closed when the message is on the
    // screen.
    expect(await openMicrophones(page)).toBe(0);

    // The numbers are the steps being left: from 4 to 3 and from 3 to 2, where the languages are.
    for (const _step of [4, 3]) await dialog.getByRole('button', { name: back }).click();
    // Language A stays Vietnamese, so Japanese as B ends the clash.
    await dialog.getByRole('button', { name: /^言語 B/ }).click();
    await page.getByRole('option', { name: 'Japanese' }).click();
    await page.getByRole('dialog').last().getByRole('button', { name: '戻る' }).click();
    await dialog.getByRole('button', { name: `${copy.speechLanguagesTitle}:` }).click();
    const arabic = page.getByRole('option', { name: 'Arabic' });
    // Once the sheet stands still.
    await page.getByRole('option', { name: 'Albanian' }).click({ trial: true });
    // Arabic stands between the two others in the alphabet. If chosen languages were moved or
    // added above it, its box would shift under the finger.
    const place = await arabic.boundingBox();
    for (const name of ['Albanian', 'Azerbaijani'])
      await page.getByRole('option', { name }).click();
    expect(await arabic.boundingBox()).toEqual(place);
    await page.getByRole('button', { name: 'キャンセル' }).last().click();
    for (const _step of [2, 3]) await dialog.getByRole('button', { name: next }).click();
    const refusal = { method: 'POST', path: '/api/v1/recordings', exact: true } as const;
    // The delay keeps the request under way long enough to see the back button disabled. The
    // server's own text must then be shown, whereas the dropped answer further down has none and
    // gets the form's general message.
    await service.answer({ ...refusal, delayMs: 500, status: 503, detail: '満員です。', times: 1 });
    await create.click();
    // Documents that were added now would not be sent.
    await expect(dialog.getByRole('button', { name: back })).toBeDisabled();
    await expect(dialog.getByRole('alert')).toHaveText('満員です。');
    await service.answer({ ...refusal, drop: true, times: 1 });
    await create.click();
    await expect(dialog.getByRole('alert')).toHaveText(creationTexts.ja.failed);
    expect(await openMicrophones(page)).toBe(0);

    // From step 4 back to step 1, where the name must have outlived all the refusals.
    for (const _step of [4, 3, 2]) await dialog.getByRole('button', { name: back }).click();
    await expect(name).toHaveValue('岸壁');
  });
});

test('at 400 % zoom the fields of a new meeting are within reach', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  // A window of 1280 by 1024 at 400 % has 1280 / 4 = 320 by 1024 / 4 = 256 CSS pixels.
  await page.setViewportSize({ width: 320, height: 256 });
  await page.goto(address);
  await page.getByRole('button', { name: meetingsTabTexts.en.startMeeting }).click();
  const name = page.getByLabel(createMeetingTexts.en.nameLabel, { exact: true });
  // Scrolled to and pressed: nothing lies over it.
  await name.click();
  // A ratio of 1 asks for the whole field, not just an edge of it.
  await expect(name).toBeInViewport({ ratio: 1 });
});
