/*
 * Writes text into dialogs, has the service answer the save with 401, signs in again and looks for
 * the text where it was written. A table holds what differs between the forms, and a loop turns
 * each entry into one test named after its tab. The last test does the same for a meeting's
 * context, which is kept through a new sign-in but lost on a reload.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey.ts';

const words = 'Two at the gate.';

const press = async (page: Page, ...names: string[]) => {
  // Clicks one button after another, so a later name may be one that only an earlier click brings
  // up. Names match by substring, and first() settles several matches.
  for (const name of names) await page.getByRole('button', { name }).first().click();
};

async function moveTask(page: Page) {
  const status = page.getByRole('combobox', { name: 'Change status' });
  // Its task is still open when a move is given up.
  if (!(await status.isVisible())) {
    await page.getByLabel('Search tasks').fill('Night shift');
    await press(page, 'View details Night shift');
  }
  await status.selectOption('Yard test');
}

type Form = {
  /**
   * Runs three times in a test: at the start, after the new sign-in and after cancelling. It has
   * to work from each of these states.
   */
  open: (page: Page) => Promise<void>;
  /** What takes long to write in it. */
  field: string;
  /** Whether files or the like go along, unless they are left out. */
  hasFiles?: true;
  /** Fills in what else a save needs. */
  complete?: (dialog: Locator) => Promise<void>;
  save: string;
  /**
   * Pressed in this order; when left out, a single Cancel is pressed. Presentation needs a second
   * button to give up the text.
   */
  cancel?: string[];
};

/** By the tab on which each stands. */
const forms: Record<string, Form> = {
  Subprojects: {
    open: (page) => press(page, 'Add subproject'),
    field: 'Subproject description',
    complete: (dialog) => dialog.getByLabel('Subproject name').fill('Night shift'),
    save: 'Create subproject',
  },
  Summary: {
    open: (page) => press(page, 'Generate summary'),
    field: 'Instruction prompt',
    hasFiles: true,
    save: 'Create',
  },
  Contributions: {
    open: (page) => press(page, 'Approve'),
    field: 'Approval note',
    hasFiles: true,
    save: 'Approve',
  },
  Schedule: {
    open: moveTask,
    field: 'Description',
    complete: (dialog) => dialog.getByLabel('Yuki Mori').check(),
    save: 'Confirm',
  },
  Presentation: {
    open: (page) => press(page, 'Create presentation'),
    field: 'Additional instructions',
    hasFiles: true,
    save: 'Create presentation',
    cancel: ['Cancel', 'Discard changes'],
  },
  Settings: {
    open: (page) => press(page, 'Partners', 'Add partner'),
    field: 'Note',
    complete: (dialog) => dialog.getByLabel('Name').fill('Lena'),
    save: 'Add partner',
  },
};

for (const [tab, form] of Object.entries(forms)) {
  const { open, field, hasFiles, complete, save, cancel = ['Cancel'] } = form;
  test(`what was written in ${tab} outlives Back and an ended session, until it is cancelled`, async ({
    page,
    context,
    service,
  }) => {
    const dialog = page.getByRole('dialog');
    // Locators look their element up anew at each use, so these serve for every dialog opened in
    // the test.
    const text = dialog.getByRole('textbox', { name: field });
    const lastFile = dialog.getByRole('checkbox').last();
    await service.signIn(context);
    await page.goto('/projects/detail?id=harbour-logistics');
    await page.getByRole('link', { name: tab, exact: true }).click();
    await open(page);
    await text.fill(words);
    if (hasFiles) await lastFile.uncheck();
    await page.goBack();
    const question = page.getByRole('dialog', { name: 'Discard unsaved changes?' });
    // Cancel here refuses the discarding, so the form stays open with its text.
    await question.getByRole('button', { name: 'Cancel' }).click();
    await complete?.(dialog);
    // Both methods get the 401, so the save fails whichever of the two the form uses.
    for (const method of ['POST', 'PATCH'] as const)
      await service.answer({ method, path: '/api/v1/', status: 401 });
    await dialog.getByRole('button', { name: save, exact: true }).click();

    await service.signInAgain(page);
    await page
      .getByRole('link', { name: /Harbour logistics/i })
      .first()
      .click();
    await page.getByRole('link', { name: tab, exact: true }).click();
    await open(page);
    await expect(text).toHaveValue(words);
    if (hasFiles) await expect(lastFile).not.toBeChecked();
    // The failed save must not bring a message back along with the text.
    await expect(dialog.getByRole('alert')).toHaveCount(0);

    for (const name of cancel)
      await dialog.getByRole('button', { name, exact: true }).last().click();
    // The third opening shows that cancelling dropped the draft: the field is empty and the last
    // file ticked again.
    await open(page);
    await expect(text).toHaveValue('');
    if (hasFiles) await expect(lastFile).toBeChecked();
  });
}

test('the context of a meeting to be resumed outlives an ended session, but no reload', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const { id } = await service.addFinishedMeeting(3);
  await page.goto(`/recordings/detail?id=${id}`);
  const text = page.getByRole('textbox', { name: 'Context description' });
  const open = () =>
    press(page, 'Resume meeting', 'Continue', 'Meeting context', 'Context description');
  const write = async () => {
    await text.fill(words);
    await press(page, 'Save');
  };
  await open();
  await write();
  // Once there is a listener, it must answer each dialog or the page hangs; this one accepts
  // whatever the browser asks on leaving.
  page.on('dialog', (question) => void question.accept());
  await page.reload();
  await open();
  await expect(text).toHaveValue('');

  await write();
  const dialogs = page.getByRole('dialog');
  await dialogs.last().getByRole('button', { name: 'Back' }).click();
  await press(page, 'Continue');
  await service.answer({ method: 'PATCH', path: '/api/v1/', status: 401 });
  await dialogs.getByRole('button', { name: 'Resume meeting' }).click();
  await service.signInAgain(page);
  // Goes on by links, as page.goto would load the document anew and, like the reload above, lose
  // the text.
  for (const name of [/Harbour logistics/i, 'Meetings'])
    await page.getByRole('link', { name }).first().click();
  await press(page, 'Walk of 3 sentences');
  await open();
  await expect(text).toHaveValue(words);
});
