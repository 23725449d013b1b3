/*
 * Checks that project settings reach the server without losing anything, neither what the user has
 * typed nor what a colleague has saved meanwhile. On a phone, values are edited in sheets opened
 * from rows; the last test uses the form of the wide layout. Rules on the service delay or refuse
 * a request so that the next action overlaps with it. The steps of the first test share one page
 * and one project, and its last step reloads and looks for what the earlier ones have stored, so
 * they can't be reordered or run alone.
 */
import { devices } from '@playwright/test';
import { deletionTexts } from '../src/project_workspace/settings/deletion.texts.ts';
import { generalTexts } from '../src/project_workspace/settings/general/general.texts.ts';
import { contextSectionTexts } from '../src/project_workspace/settings/context/ContextSection.texts.ts';
import { notificationsSectionTexts } from '../src/project_workspace/settings/notifications/NotificationsSection.texts.ts';
import { personalNotificationTexts } from '../src/project_workspace/settings/notifications/ProjectNotificationPreferences.texts.ts';
import { settingsStatusTexts } from '../src/project_workspace/settings/SettingsStatus.texts.ts';
import { sectionLabels } from '../src/project_workspace/settings/settingsSections.texts.ts';
import { openPhone } from './fakeBridge.ts';
import { expect, test } from './journey.ts';

const address = '/projects/detail?id=harbour-logistics&tab=settings';
const path = '/api/v1/projects/harbour-logistics';

/**
 * Playwright does not allow defaultBrowserType inside a describe group, since it would need a new
 * worker. The rest of the device's settings can be used there.
 */
const { defaultBrowserType: _browser, ...pixel } = devices['Pixel 7'];

test.describe('on a phone in Japanese', () => {
  test.use({ ...pixel, locale: 'ja-JP' });

  const general = generalTexts.ja;
  // Texts, not the browser context of the same name. The tests in this group therefore take that
  // fixture as browser.
  const context = contextSectionTexts.ja;
  const notify = notificationsSectionTexts.ja;
  const personal = personalNotificationTexts.ja;
  const status = settingsStatusTexts.ja;
  const labels = sectionLabels.ja;

  test('settings are changed through their sheets, survive a reload, and fail with every entry kept', async ({
    page,
    context: browser,
    service,
  }) => {
    await openPhone(page, 'android');
    await service.signIn(browser);
    await page.goto(address);
    // Looks inside main and at the moment of use, so one helper serves for opening a row and for
    // reading the value it shows.
    const row = (name: string) => page.getByRole('main').getByRole('button', { name });
    const sheet = page.getByRole('dialog');
    const save = sheet.getByRole('button', { name: general.saveSettings });

    await test.step('keeps an entry that could not be saved, and a colleague’s change', async () => {
      // Fails the first save alone. The sheet must stay open with the entry in it, so that
      // pressing Enter below is enough to send it again.
      await service.answer({ method: 'PATCH', path, status: 503, times: 1 });
      await row(general.projectNameLabel).click();
      await sheet.getByLabel(general.projectNameLabel).fill('港湾物流');
      await save.click();
      await expect(sheet.getByRole('alert')).toHaveText('Could not save project settings.');
      // The page still holds the description it loaded earlier. If the second save sent that along
      // with the name, the colleague's text would be overwritten.
      await service.changeProject('harbour-logistics', {
        fields: { description: 'A colleague was here' },
      });
      await sheet.getByLabel(general.projectNameLabel).press('Enter');
      await expect(sheet).toHaveCount(0);
      await expect(row(general.projectNameLabel)).toContainText('港湾物流');
      await expect(row(general.descriptionLabel)).toContainText('A colleague was here');
    });

    await test.step('changes the other values', async () => {
      // The next one can be written while the one before is still being saved.
      await service.answer({ method: 'PATCH', path, delayMs: 1500, times: 1 });
      await row(general.projectNameLabel).click();
      // The delay is the time between press and release. Three such clicks and 12 keys at 15 ms
      // take about 330 ms, well within the 1500 ms for which the save is held.
      await save.click({ delay: 50 });
      await sheet.getByRole('button', { name: 'キャンセル' }).click({ delay: 50 });
      await row(general.descriptionLabel).click({ delay: 50 });
      await page.keyboard.type('Both yards. ', { delay: 15 });
      // The answer to the first save must not replace what has been typed in the meantime.
      await expect(sheet.getByLabel(general.descriptionLabel)).toHaveValue(/Both yards\. /);
      // An empty description is a valid value, and the last step checks that the colleague's text
      // is really gone.
      await sheet.getByLabel(general.descriptionLabel).fill('');
      await save.click();
      await expect(sheet).toHaveCount(0);
      await row(general.projectStatusLabel).click();
      await sheet.getByText('一時停止').click();
      // Cancel merely closes the sheet here. The chosen status already counts, and the last step
      // finds it after a reload.
      await sheet.getByRole('button', { name: 'キャンセル' }).click();
      await row(general.deadlineLabel).click();
      await sheet.getByRole('button', { name: general.settingsMobileUnset }).click();
      await save.click();
      await expect(sheet).toHaveCount(0);
    });

    await test.step('keeps a sheet open in which was written on during the save', async () => {
      await service.answer({ method: 'PATCH', path, delayMs: 700, times: 1 });
      await row(general.projectNameLabel).click();
      await sheet.getByLabel(general.projectNameLabel).fill('港湾');
      await save.click({ delay: 50 });
      // The first save carries the shorter name and is still on its way. Its success is reported,
      // but the sheet must not close over the newer text, which the second save then stores.
      await sheet.getByLabel(general.projectNameLabel).fill('港湾物流');
      await expect(sheet.getByRole('status')).toHaveText(status.saveSuccess);
      await save.click();
      await expect(sheet).toHaveCount(0);
    });

    await test.step('saves a section without touching what is unsaved in another', async () => {
      await row(labels.context).click();
      // Left unsaved on purpose while another section is saved. Coming back, the choice must still
      // be there to be saved, and the last step looks for it on the server.
      await page.getByLabel(context.projectContextTopicLabel).selectOption('Webinar');
      await page.getByRole('button', { name: labels.general }).click();
      await row(labels.notifications).click();
      await page.getByLabel(notify.notifyOptions.summary.title).uncheck();
      await page.getByRole('button', { name: notify.notifySave }).click();
      await expect(page.getByRole('status')).toHaveText(status.notifySaved);
      await page.getByRole('button', { name: labels.general }).click();
      await row(labels.context).click();
      await page.getByRole('button', { name: context.projectContextSave }).click();
      await expect(page.getByRole('status')).toHaveText(status.projectContextSaved);
    });

    await test.step('mutes one thing though the mutes could not be loaded', async () => {
      await page.reload();
      // Set after the reload and before the section is opened, so that it meets the first reading
      // of the preferences there.
      await service.answer({
        method: 'GET',
        path: `${path}/mobile-notification-preferences`,
        status: 503,
        times: 1,
      });
      await row(labels.notifications).click();
      await expect(page.getByRole('alert')).toHaveText(personal.loadError);
      // The choice can be made although the stored ones are unknown; the last step checks that it
      // was kept.
      await page.getByLabel(personal.schedule).check();
      await service.answer({ method: 'PATCH', path, status: 503, delayMs: 300, times: 1 });
      // Waiting starts before the click, because an answer that came earlier would be missed.
      const refused = page.waitForResponse((answer) => answer.status() === 503);
      await page.getByRole('button', { name: personal.save }).click({ delay: 50 });
      await page.getByRole('button', { name: labels.general }).click({ delay: 50 });
      // The section has been left by now. Opening it again after the refusal shows that the error
      // was kept for the user's return, along with the choice, which is saved without being ticked
      // again.
      await refused;
      await row(labels.notifications).click();
      await expect(page.getByRole('alert')).toHaveText(personal.error);
      await page.getByRole('button', { name: personal.save }).click();
      await expect(page.getByRole('status')).toHaveText(personal.saved);
    });

    await test.step('finds everything after a reload', async () => {
      // Drops whatever the page held in memory, so the checks below see stored values.
      await page.reload();
      await expect(row(general.projectNameLabel)).toContainText('港湾物流');
      await expect(row(general.descriptionLabel)).not.toContainText('colleague');
      await expect(row(general.projectStatusLabel)).toContainText('一時停止');
      await expect(row(general.deadlineLabel)).toContainText(general.settingsMobileUnset);
      await row(labels.notifications).click();
      await expect(page.getByLabel(notify.notifyOptions.summary.title)).not.toBeChecked();
      // Another option of the same section, never touched, shows that unticking one left this one
      // as it was.
      await expect(page.getByLabel(notify.notifyOptions.design.title)).toBeChecked();
      await expect(page.getByLabel(personal.schedule)).toBeChecked();
      await page.getByRole('button', { name: labels.general }).click();
      await row(labels.context).click();
      await expect(page.getByLabel(context.projectContextTopicLabel)).toHaveValue('Webinar');
    });
  });

  test('a deleted project is gone, and going back does not bring it up again', async ({
    page,
    context: browser,
    service,
  }) => {
    const texts = deletionTexts.ja;
    await service.signIn(browser);
    await page.goto(address);
    const confirm = async () => {
      await page.getByRole('button', { name: texts.settingsDeleteProject }).click();
      // A double click must count as one confirmation.
      await page.getByRole('button', { name: texts.settingsDeleteConfirmAction }).dblclick();
    };
    // The refusal comes late enough for the second click to fall into the wait. Afterwards the
    // dialog is closed and the project still there, so it can be deleted again.
    await service.answer({ method: 'DELETE', path, status: 403, delayMs: 300, times: 1 });
    await confirm();
    await expect(page.getByText('Could not delete project.')).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);

    await service.answer({ method: 'DELETE', path, delayMs: 300 });
    await confirm();
    await expect(page).toHaveURL('/dashboard');
    const deletions = (await service.journal()).filter(({ method }) => method === 'DELETE');
    // Two confirmations with four clicks have sent two requests, one refused and one carried out.
    expect(deletions.map(({ status }) => status)).toEqual([403, 204]);
    await page.goBack();
    await expect(page.getByRole('alert')).toBeVisible();
    // The page must not show the project from memory once it has been deleted.
    await expect(page.getByText('Harbour logistics rollout')).toHaveCount(0);
  });
});

test('what was typed into the settings is still there after a look elsewhere', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(address);
  const field = page.getByLabel(generalTexts.en.descriptionLabel);
  // Read before anything is typed, to compare with after the changes are discarded.
  const stored = await field.inputValue();
  await field.fill('Two yards, one board');
  // Leaves by a link within the app. The draft has not been saved, so it has to outlive the form
  // it was typed into.
  await page.getByRole('link', { name: 'Projects', exact: true }).first().click();
  await expect(page).not.toHaveURL(/settings/);
  await page.goBack();
  await expect(field).toHaveValue('Two yards, one board');
  await page.getByRole('button', { name: 'Discard changes' }).click();
  await expect(field).toHaveValue(stored);

  const name = page.getByLabel(generalTexts.en.projectNameLabel);
  await name.fill('Harbour');
  await name.press('Enter');
  // Picks the status by its text, so another status message on the page does not count as a
  // successful save.
  const saved = page.getByRole('status').filter({ hasText: settingsStatusTexts.en.saveSuccess });
  await expect(saved).toBeVisible();

  // A picture that the server refuses can be given up, and fails no other save.
  await service.answer({ method: 'POST', path: `${path}/avatar`, status: 413 });
  const picture = { name: 'Yard.png', mimeType: 'image/png', buffer: Buffer.from('') };
  await page.locator('input[type=file]').setInputFiles(picture);
  await name.press('Enter');
  await expect(page.getByRole('alert')).toHaveText('Could not save project settings.');
  await page.getByRole('button', { name: 'Discard changes' }).click();
  // With the picture discarded, the same save succeeds although uploads are still refused.
  await name.press('Enter');
  await expect(saved).toBeVisible();

  // A late answer speaks of what the user has left.
  await service.answer({ method: 'PATCH', path, delayMs: 700, times: 1 });
  await name.fill('Harbour north');
  await name.press('Enter');
  // Leaves the section during the 700 ms for which the save is held.
  await page.getByRole('button', { name: sectionLabels.en.context }).click({ delay: 50 });
  await expect(
    page.getByRole('button', { name: contextSectionTexts.en.projectContextSave }),
  ).toBeEnabled();
  // toHaveCount(0) is met as soon as no message is there, so the other section's button is awaited
  // first. The success message must not appear in a section that it does not concern.
  await expect(saved).toHaveCount(0);
});
