/*
 * Creates a meeting from an audio file in the Japanese interface, through one failure after
 * another. The same dialog and file are used throughout: first no file, then three refused
 * uploads, then one whose answer gets lost although the meeting comes about. After that the list
 * must show a single meeting and follow its status from processing to completed.
 */
import { projectDetailHref } from '../src/foundation/navigation/routes.ts';
import { createMeetingTexts } from '../src/meeting_capture/creation/createMeeting.texts.ts';
import { audioUploadTexts } from '../src/meeting_capture/creation/AudioUpload.texts.ts';
import { createMeetingFromFileTexts } from '../src/meeting_capture/creation/CreateMeetingFromFileDialog.texts.ts';
import { meetingsTabTexts } from '../src/meeting_capture/meetingsTab.texts.ts';
import { meetingStatusLabels } from '../src/foundation/meeting/meetingStatusLabels.ts';
import { expect, test } from './journey.ts';

test.use({ locale: 'ja-JP' });

test('an audio file becomes a meeting, whatever went wrong before, and the list follows its work', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  // Held before anything is uploaded; otherwise the work could be over before the list is seen
  // with its processing label.
  await service.setWorkPace('held');
  const address = projectDetailHref('harbour-logistics', { tab: 'meetings' });
  await page.goto(address);
  await page.getByRole('button', { name: meetingsTabTexts.ja.createFromFile }).click();
  const texts = createMeetingFromFileTexts.ja;
  const dialog = page.getByRole('dialog', { name: texts.title });
  const create = dialog.getByRole('button', { name: texts.create });
  const alert = dialog.getByRole('alert');
  // A name of blanks is no obstacle: the complaint that follows is about the missing file.
  await dialog.getByLabel(createMeetingTexts.ja.nameLabel, { exact: true }).fill('  ');
  await create.click();
  await expect(alert).toHaveText(audioUploadTexts.ja.noFile);

  const file = { name: '岸壁.m4a', mimeType: 'audio/mp4', buffer: Buffer.from('sound') };
  await dialog.locator('input[type=file]').setInputFiles([file]);
  // Choosing a file is enough to clear the complaint, without another press on the button.
  await expect(alert).toHaveCount(0);
  const path = '/api/v1/soniox-file-recordings';
  // A numeric error code, a bare status and a dropped connection, each with the message it should
  // lead to.
  const failures = [
    [{ status: 422, detail: { error_code: 520 } }, /^520: /],
    [{ status: 500 }, 'Model server returned HTTP 500'],
    [{ drop: true }, audioUploadTexts.ja.failed],
  ] as const;
  for (const [answer, reason] of failures) {
    await service.answer({ method: 'POST', path, times: 1, ...answer });
    await create.click();
    await expect(alert).toHaveText(reason);
    // The file must survive each failure, as the next round presses the button without choosing it
    // again.
    await expect(dialog.getByText(file.name)).toBeVisible();
  }

  // Unlike the drop in the list above, this one leaves a meeting behind. The page has to find and
  // open it without having received an answer.
  await service.answer({ method: 'POST', path, times: 1, drop: true, afterwards: true });
  await create.click();
  await expect(page).toHaveURL(/recordings\/detail/);
  await expect(page.getByText('Harbour logistics rollout meeting').first()).toBeVisible();

  await page.goBack();
  const statusLabels = meetingStatusLabels.ja;
  const listed = page
    .getByRole('listitem')
    .filter({ hasText: 'Harbour logistics rollout meeting' });
  // Five presses with a file or without, and one lost answer, may leave only one meeting.
  await expect(listed).toHaveCount(1);
  await expect(listed).toContainText(statusLabels.processing);
  await service.letWorkPass(20);
  await expect(listed).toContainText(statusLabels.completed);
});
