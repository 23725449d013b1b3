/*
 * Orders three presentations from one dialog while the service is made to fail, delay or lose its
 * answers. Each disturbance is registered just before the action it is meant for and holds for one
 * request. The first deck is ordered and its dialog closed at once, the second is refused and
 * ordered again, the third is made without the browser hearing of it. Sources and ticks carry over
 * from one opening to the next, so the order of the steps matters.
 */
import { expect, test } from './journey.ts';

const project = '/api/v1/projects/harbour-logistics';

test('a deck is ordered, though sources and server fail and the dialog is closed too early', async ({
  page,
  context,
  service,
}) => {
  // Held work does not finish by itself, so a deck is still 'Generating' when the test looks for
  // that near the end.
  await service.setWorkPace('held');
  await service.signIn(context);
  await page.goto('/projects/detail?id=harbour-logistics&tab=presentation');
  // Both buttons have the same name. This one is pressed only while the dialog is closed, and the
  // other is looked up inside the dialog.
  const open = page.getByRole('button', { name: 'Create presentation' });
  const dialog = page.getByRole('dialog', { name: 'Create presentation' });
  const create = dialog.getByRole('button', { name: 'Create presentation' });
  const name = dialog.getByLabel('Presentation name');
  const instructions = dialog.getByLabel('Additional instructions');
  const alert = dialog.getByRole('alert');

  // One failing list is enough to block creation, and trying again must not cost the name typed
  // meanwhile.
  await service.answer({ method: 'GET', path: `${project}/summaries`, status: 500, times: 1 });
  await open.click();
  await expect(alert).toContainText('Could not load sources.');
  await expect(create).toBeDisabled();
  await name.fill('First deck');
  await alert.getByRole('button', { name: 'Try again' }).click();
  await expect(name).toHaveValue('First deck');
  const checklist = dialog.getByRole('button', { name: 'Cutover weekend checklist.md' });
  await checklist.click();

  // Closed while the server takes the order: the deck is listed, and the next dialog stays.
  const generate = `${project}/presentations/generate`;
  // The delay leaves time to close this dialog and fill in the next one before the order is
  // answered.
  await service.answer({ method: 'POST', path: generate, delayMs: 1500, times: 1 });
  await create.click();
  await dialog.getByRole('button', { name: 'Cancel' }).first().click();
  await service.answer({ method: 'GET', path: `${project}/summaries`, status: 500, times: 1 });
  await open.click();
  await instructions.fill('For the board');
  await dialog.getByRole('button', { name: 'Cancel' }).last().click();
  const question = page.getByRole('dialog', { name: 'Discard unsaved changes?' });
  // Cancelling the question keeps the dialog and its entries.
  await question.getByRole('button', { name: 'Cancel' }).click();
  // Blanks count as no instructions: the request must carry null as its prompt, and the title
  // without its outer spaces.
  await instructions.fill('  ');
  await name.fill(' Second deck ');
  // Only once the first deck is listed has its order come through, so the name is checked after
  // that.
  await expect(page.getByText('First deck').first()).toBeAttached();
  await expect(name).toHaveValue(' Second deck ');

  // Its sources did not come, so the last ones serve, as they were ticked.
  await expect(alert).toContainText('Could not load sources.');
  await expect(checklist).toHaveAttribute('aria-pressed', 'false');
  // The label follows the state: with the checklist out, the documents offer 'Select all', while
  // the full groups offer 'Clear'. With all three emptied, there is nothing to make a deck from.
  await dialog.getByRole('checkbox', { name: 'Select all: Documents' }).check();
  await dialog.getByRole('checkbox', { name: 'Clear: Documents' }).uncheck();
  await dialog.getByRole('checkbox', { name: 'Clear: Summaries' }).uncheck();
  await dialog.getByRole('checkbox', { name: 'Clear: Meetings' }).uncheck();
  await expect(create).toBeDisabled();
  await checklist.click();
  await dialog.getByLabel('Output language').selectOption('Japanese');
  await service.answer({ method: 'POST', path: generate, status: 500, times: 1 });
  await create.click();
  await expect(alert).toHaveText('Could not create presentation.');
  // The wait starts before the press, or the request could be missed. The refused order is already
  // over, so this catches the second one.
  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await create.click();
  expect((await sent).postDataJSON()).toEqual({
    title: 'Second deck',
    prompt: null,
    output_language: 'ja',
    document_ids: [expect.any(String)],
    recording_ids: [],
    summary_ids: [],
  });
  await expect(dialog).toHaveCount(0);

  // Made although its answer was lost: it is not ordered again.
  await service.answer({ method: 'POST', path: generate, drop: true, afterwards: true, times: 1 });
  await open.click();
  await name.fill('Third deck');
  await create.click({ delay: 50 });
  await expect(dialog).toHaveCount(0);
  // A repeated order would show up as a second card.
  await expect(page.getByRole('article').filter({ hasText: 'Third deck' })).toHaveCount(1);
  const card = page.getByRole('article').filter({ hasText: 'Second deck' });
  await expect(card.getByText('Generating')).toBeVisible();
  // Moves the held work on, so the card changes without the test waiting in real time.
  await service.letWorkPass(60);
  await expect(card.getByText('Done')).toBeVisible();
});
