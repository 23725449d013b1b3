/*
 * Follows a project summary from the dialog that orders it to reading, copying, downloading and
 * renaming it, and then checks that a reader on a phone is not pulled away by a newer one. The
 * second test works with two users in separate browser contexts: the owner makes a new version
 * while the member has an older one open. The work pace is set before a summary is ordered, as the
 * tests wait for the finished result.
 */
import { readFile } from 'node:fs/promises';
import { expect, test } from './journey.ts';

const address = '/projects/detail?id=harbour-logistics&tab=summary';
const summaries = '/api/v1/projects/harbour-logistics/summaries';

test('a summary is made at the second try with all that was entered, read, renamed, copied and downloaded', async ({
  page,
  context,
  service,
}) => {
  await service.setWorkPace('hurried');
  await service.signIn(context);
  // The test reads the clipboard itself further down, which the browser would otherwise not allow.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto(address);

  await page.getByRole('button', { name: 'Generate summary' }).click();
  const dialog = page.getByRole('dialog');
  const name = dialog.getByLabel('Summary name');
  const create = dialog.getByRole('button', { name: 'Create' });
  await expect(name).toHaveValue('Harbour logistics rollout summary');
  await dialog.getByRole('checkbox', { name: 'Clear: Documents' }).uncheck();
  await dialog.getByRole('checkbox', { name: 'Clear: Meetings' }).uncheck();
  await create.click();
  // With both groups cleared there is nothing to summarise, and the dialog says so itself.
  await expect(dialog.getByRole('alert')).toHaveText('Select at least 1 document or meeting.');

  await name.fill(' Q3 plan: final? ');
  await dialog.getByLabel('Instruction prompt').fill('  ');
  await dialog.getByRole('checkbox', { name: 'Cutover weekend checklist.md' }).check();
  // Enter during composition confirms a word in an input method, as in Japanese, and must not send
  // the form. It comes before the refusal is set, so a request sent here by mistake would use no
  // rule and make a summary.
  await name.dispatchEvent('keydown', { key: 'Enter', isComposing: true });
  await service.answer({
    method: 'POST',
    path: summaries,
    status: 402,
    detail: 'No summaries are left this month.',
    times: 1,
  });
  await name.press('Enter');
  await expect(dialog.getByRole('alert')).toHaveText('No summaries are left this month.');
  // The field keeps the raw text, spaces included; trimming shows up later, in what is sent.
  await expect(name).toHaveValue(' Q3 plan: final? ');

  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await create.click();
  // Sent are the trimmed title, the one ticked document and an empty list of recordings. The
  // prompt held nothing but spaces, so it is left out altogether, and an additional field would
  // fail the comparison.
  expect((await sent).postDataJSON()).toEqual({
    output_language: 'en',
    title: 'Q3 plan: final?',
    document_ids: [expect.any(String)],
    recording_ids: [],
  });
  await expect(dialog).toHaveCount(0);
  const title = page.getByRole('heading', { name: 'Q3 plan: final?' });
  await expect(title).toBeVisible();
  await expect(page.getByText('Version #7')).toBeVisible();

  // Waiting begins before the click so that a quick download is not missed.
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download' }).click();
  const file = await download;
  // Spaces become underscores, and the colon and the question mark become hyphens: 'Q3 plan:
  // final?' gives 'Q3_plan-_final-'.
  expect(file.suggestedFilename()).toBe('Q3_plan-_final-.md');
  await page.getByRole('button', { name: 'Copy' }).click();
  await expect(page.getByRole('button', { name: 'Copied' })).toBeVisible();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(copied).toContain('## Overview');
  // The file and the clipboard must hold exactly the same text.
  expect(await readFile(await file.path(), 'utf8')).toBe(copied);

  await page.getByRole('button', { name: 'Expand summary content' }).click();
  await expect(dialog.getByRole('heading', { name: 'Overview' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(dialog).toHaveCount(0);

  await page.getByRole('button', { name: 'Edit summary title' }).click();
  const field = page.getByRole('textbox', { name: 'Edit summary title' });
  await field.fill(' ');
  // A blank title is refused and the field stays open, so the next title can be filled in straight
  // away.
  await field.press('Enter');
  await expect(page.getByRole('alert')).toHaveText('Please enter a summary title.');
  await field.fill(' Plan for autumn ');
  await field.press('Enter');
  await expect(page.getByRole('heading', { name: 'Plan for autumn' })).toBeVisible();
  // The field disappears on saving, so the focus has to go back to the button that opened it.
  await expect(page.getByRole('button', { name: 'Edit summary title' })).toBeFocused();
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('what a member reads on a phone stays while a newer summary comes, and all can be reached', async ({
  page: owner,
  context,
  browser,
  service,
}) => {
  const member = await service.openAs(browser, 'yuki@velmio.example', {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
  });
  await member.goto(address);
  const read = member.getByRole('heading', { name: 'Where we stand before the cutover' });
  await expect(read).toBeVisible();
  await expect(member.getByRole('button', { name: 'Generate summary' })).toBeDisabled();

  await service.setWorkPace('hurried');
  await service.signIn(context);
  await owner.goto(address);
  await owner.getByRole('button', { name: 'Generate summary' }).click();
  await owner.getByRole('button', { name: 'Create' }).click();
  // From here on a newer summary exists than the one on the member's screen.
  await expect(owner.getByText('Version #7')).toBeVisible();

  await member.getByRole('link', { name: 'Contributions' }).click();
  await expect(member.getByRole('button', { name: 'New contribution' })).toBeVisible();
  // Returning to the tab must bring back the summary that was being read, and not jump to the
  // newest.
  await member.goBack();
  await expect(member.getByText('Selected summary')).toBeVisible();
  await expect(read).toBeVisible();
  await member.getByRole('button', { name: 'View all history' }).click();
  await member
    .getByRole('dialog')
    .getByRole('button', { name: 'What the kick-off settled' })
    .click();
  await expect(member.getByRole('dialog')).toHaveCount(0);
  // The choice closes the history and has to bring the summary into view, since it may lie outside
  // the small screen.
  await expect(member.getByRole('heading', { name: 'What the kick-off settled' })).toBeInViewport();
  await expect(member.getByText('Version #1 ')).toBeVisible();
  // This context was opened by the test and not by the fixture for the owner's page, so the test
  // closes it.
  await member.context().close();
});
