/*
 * Works on single tasks through their dialog: creating, editing, ticking, commenting, moving and
 * deleting. The recurring question is what becomes of typed text and stored data when an answer is
 * late, lost or refused, or when a colleague acts in between. `service` sets a rule for the next
 * matching request, the page then sends it, and the expectations look at the field as well as at
 * the stored result. Several steps build on the ones before them in the same test, so their order
 * matters. One task, opened directly by its number, serves in four of the test blocks.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

const project = 'harbour-logistics';
const address = `/projects/detail?id=${project}&tab=schedule`;
const tasksPath = `/api/v1/projects/${project}/schedules/${project}-plan-2/tasks`;
/**
 * `taskAddress(12)` ends in `&task=harbour-logistics-plan-2-task-12`, which opens the dialog of
 * that task along with the schedule.
 */
const taskAddress = (number: number) => `${address}&task=${project}-plan-2-task-${number}`;
const nightShift = 12;

/**
 * Describes a request that is carried out while its answer gets lost, once. To the page this looks
 * like a failure although the change is stored, so a careless repetition would store it twice.
 */
const loseAnswer = (method: 'POST' | 'PATCH', path: string) => ({
  method,
  path,
  drop: true,
  afterwards: true,
  times: 1,
});

/**
 * Finds whichever dialog is open at the moment of use. While two are open, an action on it fails
 * for being ambiguous.
 */
const dialogOf = (page: Page) => page.getByRole('dialog');

/**
 * Needs a page signed in as somebody who may delete tasks. It waits for the confirming dialog to
 * close before it returns, so that the caller can go on with the task gone.
 */
async function deleteNightShift(page: Page) {
  await page.goto(address);
  await page.getByRole('button', { name: 'WBS' }).click();
  await page.getByRole('button', { name: /^Delete: Night shift/ }).click();
  await dialogOf(page).getByRole('button', { name: 'Delete' }).click();
  await expect(dialogOf(page)).toHaveCount(0);
}

test('a task whose answer was lost is stored once, and a colleague’s change is not undone', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(address);
  await page.getByRole('button', { name: 'Add task' }).first().click();
  const dialog = dialogOf(page);
  await dialog.getByRole('button', { name: 'Save task' }).click();
  // Saving without a title leaves the form open and leads to the field that lacks its text.
  await expect(dialog.getByLabel('Task title')).toBeFocused();
  await dialog.getByLabel('Task title').fill('Paint the bays');
  const help = dialog.getByRole('tooltip').first();
  await dialog.getByRole('button', { name: /^Select one or more members/ }).hover();
  // The pointer leaves the button for the tooltip itself, which has to stay open meanwhile. Escape
  // then closes the tooltip but not the form around it, as the following fields are still filled
  // in.
  await help.hover();
  await expect(help).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(help).toBeHidden();
  await dialog.getByLabel('WBS').fill('7.1');
  await dialog.getByRole('group', { name: 'Assignee' }).getByLabel('Aiko Tanaka').check();
  await service.answer(loseAnswer('POST', tasksPath));
  await dialog.getByRole('button', { name: 'Save task' }).click();
  await expect(dialog.getByRole('alert')).toContainText('Could not save');
  // The second attempt differs from the first, which is already stored. The outcome must be one
  // task that carries the later description, not two tasks and not one with the earlier text.
  await dialog.getByLabel('Description').fill('Twelve of them.');
  await dialog.getByLabel('Task title').press('Enter');
  await expect(dialog).toHaveCount(0);
  await page.getByRole('button', { name: 'WBS' }).click();
  await page.getByLabel('Search tasks').fill('Paint the bays');
  await expect(page.getByText('Filtered results: 1/42')).toBeVisible();
  await expect(page.getByRole('row').filter({ hasText: 'Twelve of them.' })).toHaveCount(1);

  await page.getByRole('button', { name: 'Edit task: Paint the bays' }).click();
  // The form is already open with the old description, so its save meets a newer text in the same
  // field.
  await service.changePlan(project, 'task', 'Paint the bays', { description: 'In white.' });
  await dialog.getByLabel('Description').fill('In yellow.');
  await dialog.getByRole('button', { name: 'Save task' }).click();
  await expect(dialog.getByRole('alert')).toContainText('Data changed');
  await expect(dialog.getByLabel('Description')).toHaveValue('In yellow.');
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Edit task: Paint the bays' }).click();
  await expect(dialog.getByLabel('Description')).toHaveValue('In white.');
  // After the refusal the field starts from the stored text, and the refused one is shown beside
  // it so that it can be taken up again.
  await expect(dialog.getByText('Description: In yellow.')).toBeVisible();

  // What he changes elsewhere is no reason to refuse a text.
  await service.changePlan(project, 'task', 'Paint the bays', { progress: 30 });
  await dialog.getByLabel('Description').fill('In white and yellow.');
  await dialog.getByRole('button', { name: 'Save task' }).click();
  await expect(dialog).toHaveCount(0);
  await page.getByRole('button', { name: 'Edit task: Paint the bays' }).click();
  // A save that succeeds also clears away the text kept from the refused one.
  await expect(dialog.getByText('Description: In yellow.')).toHaveCount(0);

  // A press beside the dialog must not cost what was written.
  await dialog.getByLabel('Description').fill('In blue.');
  await page.mouse.click(5, 5);
  // The form has a Cancel button too. The question lies after it in the document, so `last` picks
  // the one that returns to the form.
  await page.getByRole('button', { name: 'Cancel' }).last().click();
  await expect(dialog.getByLabel('Description')).toHaveValue('In blue.');
  await page.mouse.click(5, 5);
  await page.getByRole('button', { name: 'Discard changes' }).click();
  await expect(dialog).toHaveCount(0);
});

test('what is typed about a task stays until it is saved, and a comment arrives once', async ({
  page,
  context,
  browser,
  service,
}) => {
  await service.signIn(context);
  await page.goto(taskAddress(nightShift));
  const dialog = dialogOf(page);
  const reason = dialog.getByRole('textbox', { name: /^Block reason/ });
  const comment = dialog.getByLabel('Write a comment');

  await reason.fill('The scale is out of order.');
  // Ticking saves at once, while the reason is still unsaved. The answer renews the task in the
  // dialog and must leave that field alone.
  await dialog.getByRole('checkbox', { name: 'Walk through a shift' }).check();
  await expect(dialog.getByText(/^Checklist: ☑/)).toContainText('☑ Walk through a shift');
  await expect(reason).toHaveValue('The scale is out of order.');
  await dialog.getByRole('button', { name: /^Save: Block/ }).click();
  await expect(dialog.getByText('Blocked: The scale is out of order.')).toBeVisible();
  await dialog.getByRole('spinbutton', { name: 'Progress (%)' }).fill('35');
  await dialog.getByRole('button', { name: /^Save: Progress/ }).click();
  await expect(dialog.getByText('Progress (%): 20 → 35')).toBeVisible();

  await dialog.getByRole('textbox', { name: 'Checklist' }).fill('Call the fitter');
  await service.answer(loseAnswer('PATCH', `${tasksPath}/${project}-plan-2-task-${nightShift}`));
  await dialog.getByRole('button', { name: 'Add' }).click();
  // Unlike the lost creation above, this loss is settled without a second press: the field
  // empties, no alert appears and the item is there once.
  await expect(dialog.getByRole('textbox', { name: 'Checklist' })).toHaveValue('');
  await expect(dialog.getByRole('alert')).toHaveCount(0);
  await expect(dialog.getByRole('checkbox', { name: 'Call the fitter' })).toHaveCount(1);

  // The next one is typed while the one before is still being saved.
  const taskPath = `${tasksPath}/${project}-plan-2-task-${nightShift}`;
  await service.answer({ method: 'PATCH', path: taskPath, delayMs: 1500, times: 2 });
  await dialog.getByRole('textbox', { name: 'Checklist' }).focus();
  // The 44 keys take about 0.7 seconds at 15 ms each, and the second Enter falls after about half
  // a second. Both lines are therefore handed in before the first save is answered at 1.5 seconds,
  // so the second has to wait its turn without being lost.
  await page.keyboard.type('Mark the lanes\nPrint the signs\nTell the gate', { delay: 15 });
  await expect(dialog.getByRole('checkbox', { name: 'Print the signs' })).toBeVisible();
  await expect(dialog.getByText('☐ Mark the lanes ☐ Print the signs')).toBeVisible();
  await expect(dialog.getByRole('textbox', { name: 'Checklist' })).toHaveValue('Tell the gate');
  // Refuses the item `Tell the gate`, but late enough for two more lines to be typed.
  await service.answer({ method: 'PATCH', path: taskPath, status: 503, delayMs: 1500, times: 1 });
  await page.keyboard.type('\nCall the port\nOpen it', { delay: 15 });
  // The refused item, the one waiting behind it and the unfinished one return to the field in the
  // order they were typed, joined by spaces. Nothing typed after the refused item may overwrite
  // it.
  await expect(dialog.getByRole('textbox', { name: 'Checklist' })).toHaveValue(
    'Tell the gate Call the port Open it',
  );

  await comment.fill('The fitter comes at four.');
  // Going to the edit form and back, and then closing the dialog, must both leave the unsent
  // comment as it was.
  await dialog.getByRole('button', { name: 'Edit' }).click();
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  await page.keyboard.press('Escape');
  await expect(dialog).toHaveCount(0);
  await page.getByRole('button', { name: 'View details Night shift follows' }).click();
  await expect(comment).toHaveValue('The fitter comes at four.');
  await service.answer(
    loseAnswer('POST', `${tasksPath}/${project}-plan-2-task-${nightShift}/comments`),
  );
  await dialog.getByRole('button', { name: 'Save', exact: true }).click();
  // An empty field means that the page has recognised the comment as stored, although the answer
  // did not arrive.
  await expect(comment).toHaveValue('');
  await expect(dialog.getByRole('article').filter({ hasText: 'The fitter comes' })).toHaveCount(1);
  await expect(dialog.getByRole('alert')).toHaveCount(0);

  // The next one is begun while the one before is on its way.
  await comment.fill('He is here.');
  await service.answer({ method: 'POST', path: `${taskPath}/comments`, delayMs: 1500, times: 1 });
  await dialog.getByRole('button', { name: 'Save', exact: true }).click({ delay: 50 });
  await comment.click({ delay: 50 });
  await page.keyboard.type('He has brought', { delay: 15 });
  // The answer to the first comment would empty the field if it were cleared on arrival without
  // regard to what was typed since.
  await expect(comment).toHaveValue('He has brought');
  // The `$` demands that the article ends with the first comment, so one that had swallowed the
  // beginning of the second would not count.
  await expect(dialog.getByRole('article').filter({ hasText: /He is here\.$/ })).toHaveCount(1);
  // The deletion happens in a second browser while this dialog stays open and knows nothing of it.
  // The next tick finds out.
  await deleteNightShift(await service.openAs(browser, 'minh@velmio.example'));
  await dialog.getByRole('checkbox', { name: 'Call the fitter' }).click();
  await expect(dialog.getByRole('alert')).toContainText('no longer available');
  await expect(comment).toHaveValue('He has brought');
});

test('a move makes its issue, and a finished task goes back to work with its progress', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(taskAddress(nightShift));
  const dialog = dialogOf(page);
  const status = dialog.getByRole('combobox', { name: 'Change status' });
  const confirm = dialog.getByRole('button', { name: 'Confirm' });
  // Returns as soon as Enter is pressed, with the save still under way for 1.5 seconds. Whatever
  // the caller does next therefore happens during that save, such as choosing a new status.
  const addSlowly = async (item: string) => {
    await service.answer({ method: 'PATCH', path: tasksPath, delayMs: 1500, times: 1 });
    await dialog.getByRole('textbox', { name: 'Checklist' }).fill(item);
    await page.keyboard.press('Enter');
  };

  await addSlowly('Print the list');
  await status.selectOption('Done');
  await confirm.click();
  await expect(dialog.getByRole('alert')).toContainText('configured required step');
  // The finished state is refused because a step comes before it, so the same dialog is pointed at
  // that step instead of being opened again.
  await dialog.getByLabel('Destination status').selectOption('Yard test');
  // The title is made from the step and the task: `Yard test` and `Night shift follows` give
  // `[Yard test] Night shift follows`.
  await expect(dialog.getByLabel('Title')).toHaveValue('[Yard test] Night shift follows');
  await confirm.click();
  await expect(dialog.getByRole('alert')).toContainText('at least one assignee');
  await dialog.getByRole('group', { name: 'Assigned to' }).getByLabel('Yuki Mori').check();
  await dialog.getByLabel('Description · Optional').fill('Try it **twice**.');
  await dialog.getByRole('button', { name: 'Preview' }).click();
  // The preview has to render the Markdown: the asterisks turn into a `strong` element that holds
  // the bare word.
  await expect(dialog.locator('strong')).toHaveText('twice');
  await confirm.click();

  await expect(dialog.getByRole('button', { name: '[Yard test] Night shift' })).toBeVisible();
  // From here on the linked issue governs the status. The checklist stays open to changes, which
  // the next slow addition makes use of.
  await expect(status).toBeDisabled();
  await expect(dialog).toContainText('only allows status changes through a linked Issue comment');
  // This item was still being saved when the move began, so its presence shows that neither change
  // has displaced the other.
  await expect(dialog.getByRole('checkbox', { name: 'Print the list', exact: true })).toBeVisible();
  await addSlowly('Hang it up');
  await page.keyboard.press('Escape');

  // The board draws its cards as far as one has scrolled.
  await page.getByLabel('Search tasks').fill('Connect the weighbridge');
  await page.getByRole('button', { name: 'View details Connect the weighbridge' }).click();
  await addSlowly('Call the fitter');
  await expect(dialog.getByText('Checklist: — → ☐ Call the fitter')).toBeVisible();
  // A finished task still takes checklist items, but its progress is fixed until it goes back to
  // work.
  await expect(dialog.getByRole('spinbutton', { name: 'Progress (%)' })).toBeDisabled();
  await status.selectOption('In progress');
  const progress = dialog.getByLabel('Reopened progress');
  await expect(progress).toHaveValue('90');
  // Lies between 0 and 99 and is refused nevertheless, so the fraction is what counts against it.
  // The whole number 60 is then accepted.
  await progress.fill('12.5');
  await confirm.click();
  await expect(dialog.getByRole('alert')).toContainText('must be 0–99');
  await progress.fill('60');
  await progress.press('Enter');
  await expect(dialog.getByRole('spinbutton', { name: 'Progress (%)' })).toHaveValue('60');
});

// The numbers are how many of a control there should be: 1 for present, 0 for absent. `as const`
// keeps the rows as tuples, without which the role, the address and the numbers would share one
// mixed type.
for (const [role, email, controls] of [
  ['a manager', 'kenji@velmio.example', { edit: 1, move: 1 }],
  ['an assignee', 'aiko@velmio.example', { edit: 0, move: 1 }],
  ['a reader', 'vy@velmio.example', { edit: 0, move: 0 }],
] as const) {
  test(`${role} has the controls of a task that are theirs, on a phone too`, async ({
    page,
    context,
    service,
  }) => {
    await page.setViewportSize({ width: 390, height: 844 });
    await service.signIn(context, email);
    await page.goto(taskAddress(nightShift));
    const dialog = dialogOf(page);
    await dialog.getByLabel('Write a comment').waitFor();
    const edit = dialog.locator('.TaskStatus').getByRole('button', { name: 'Edit' });
    await expect(edit).toHaveCount(controls.edit);
    for (const control of ['Change status', 'Progress (%)', 'Block reason']) {
      await expect(
        dialog.getByLabel(control).and(dialog.locator('input, select, textarea')),
      ).toHaveCount(controls.move);
    }
    // Whoever may move the task finds 1 * 4 = 4 such buttons, the reader 0 * 4 = 0.
    await expect(dialog.getByRole('button', { name: /^Delete: / })).toHaveCount(controls.move * 4);
    // With `enabled: false` this demands a disabled box, so the reader must still see the item.
    await expect(dialog.getByRole('checkbox', { name: 'Walk through a shift' })).toBeEnabled({
      enabled: controls.move === 1,
    });
    if (!controls.edit) return;
    await edit.click();
    const managers = dialog.getByRole('group', { name: 'Task managers' });
    // Editing the task does not extend to this choice of a manager, which is shown but locked.
    await expect(managers.getByLabel('Aiko Tanaka')).toBeDisabled();
    await dialog.getByLabel('Task title').fill('The night shift follows');
    await dialog.getByRole('button', { name: 'Save task' }).click();
    await expect(dialog.getByRole('heading', { level: 2 })).toContainText('The night shift');
  });
}

test('a form outlives an ended session, and a colleague who deletes its task', async ({
  page,
  context,
  browser,
  service,
}) => {
  await service.signIn(context);
  await page.goto(taskAddress(nightShift));
  const dialog = dialogOf(page);
  await dialog.getByRole('button', { name: 'Edit' }).click();
  await dialog.getByLabel('Description').fill('Two at the gate.');
  await service.expireTokens();
  // An expired token alone could be renewed unnoticed. Refusing the renewal as well is what ends
  // the session and leads to the sign-in.
  await service.answer({ method: 'POST', path: '/api/v1/auth/refresh', status: 401 });
  await dialog.getByRole('button', { name: 'Save task' }).click();
  await service.signInAgain(page);
  await page
    .getByRole('link', { name: /Harbour logistics/i })
    .first()
    .click();
  await page.getByRole('link', { name: 'Schedule' }).click();
  // The form is open again with its text after following the links, without another press on Edit.
  await expect(dialog.getByLabel('Description')).toHaveValue('Two at the gate.');

  const colleague = await service.openAs(browser, 'minh@velmio.example');
  await deleteNightShift(colleague);
  await dialog.getByRole('button', { name: 'Save task' }).click();
  await expect(dialog.getByRole('alert')).toContainText('no longer available');
  // There is no task left to save to, so the form is the one place where this text still exists.
  await expect(dialog.getByLabel('Description')).toHaveValue('Two at the gate.');
});
