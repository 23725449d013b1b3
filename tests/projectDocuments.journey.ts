/*
 * Uploads, describes and deletes documents of one project while others work on the same list. The
 * service can hold its reading of documents, pass a number of steps or answer a chosen request
 * badly, and its journal tells which requests really arrived and from whom. The tests play these
 * against the page: the list is read again while documents are being prepared, and this is how a
 * colleague's changes reach it. The expected totals build on 23 seeded documents, so a change to
 * the seed changes them as well.
 */
import type { APIRequestContext, Page } from '@playwright/test';
import { samplePassword } from '../local_service/seed/people.ts';
import { documentsTexts } from '../src/project_workspace/documents/ProjectDocumentsTab.texts.ts';
import { expect, test } from './journey.ts';

const texts = documentsTexts.en;
const harbour = '/projects/detail?id=harbour-logistics&tab=documents';
const documentsPath = '/api/v1/projects/harbour-logistics/documents';

const row = (page: Page, name: string) => page.getByRole('row').filter({ hasText: name });

const description = (page: Page, name: string) =>
  page.getByRole('textbox', { name: `${texts.documentsColumnDescription}: ${name}` });

async function dropFiles(page: Page, names: string[]) {
  // A DataTransfer exists only in the browser, so it is built there and passed on as a handle. The
  // order of the names is kept, which the test of a failing upload relies on.
  const dataTransfer = await page.evaluateHandle((fileNames) => {
    const transfer = new DataTransfer();
    for (const name of fileNames) transfer.items.add(new File(['Gate 2 opens at six.'], name));
    return transfer;
  }, names);
  // The event is sent to the hint and bubbles up to whatever around it takes the files.
  await page.getByText(texts.documentsUploadHint).dispatchEvent('drop', { dataTransfer });
}

/** What a colleague does on another machine. */
async function describeAsColleague(request: APIRequestContext, name: string, text: string) {
  const login = await request.post('/api/v1/auth/login', {
    data: { email: 'minh@velmio.example', password: samplePassword },
  });
  const { access_token } = (await login.json()) as { access_token: string };
  // The token decides who is writing. The request context belongs to the signed-in page, yet the
  // journal later names this colleague.
  const headers = { Authorization: `Bearer ${access_token}` };
  const documents = (await (await request.get(documentsPath, { headers })).json()) as {
    id: string;
    name: string;
  }[];
  const id = documents.find((document) => document.name === name)?.id;
  const data = { description: text };
  const answer = await request.patch(`${documentsPath}/${id}`, { headers, data });
  // Playwright's requests don't throw on an error status, so a refused change would otherwise go
  // unnoticed and fail much later.
  expect(answer.ok()).toBe(true);
}

test('dropped files are read while the page looks on, and then it asks no more', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  // Both are finished beforehand, so that the dropped files are what the page still waits for.
  // Otherwise it would go on asking at the end.
  await service.endReading('harbour-logistics', 'Driver app, third draft.png', 'done');
  await service.endReading('harbour-logistics', 'Cutover weekend checklist.md', 'done');
  await service.setWorkPace('held');
  // Installed before the page loads, so that its timers belong to this clock and runFor can move
  // them on without real waiting.
  await page.clock.install();
  await page.goto(harbour);
  await expect(row(page, 'Rollout plan.xlsx')).toContainText('Ready');

  await dropFiles(page, ['gates.txt', 'Rollout plan.xlsx']);
  const queued = page.getByText(texts.documentsQueuedToast);
  const replaced = page.getByText(texts.documentsReplacedNotice('Rollout plan.xlsx'));
  await expect(queued).toBeInViewport();
  await expect(replaced).toBeInViewport();
  // Two files were dropped but the total grows by one, from 23 to 24: the plan replaces the
  // document of the same name.
  await expect(page.getByText('24 documents')).toBeVisible();

  // Every word that the chip ever shows, however briefly; "" while its row is gone.
  await expect(row(page, 'gates.txt')).toContainText('Queued');
  await page.evaluate(() => {
    // A Set keeps the order of first appearance, so the final list shows the order of states as
    // well. An empty entry would mean that the row had vanished for a moment. Watching starts only
    // once the row is there, or that entry would come first.
    const seen = new Set<string>();
    const look = () => {
      const rows = [...document.querySelectorAll('tr')];
      const found = rows.find(({ textContent }) => textContent.includes('gates.txt'));
      seen.add(found?.querySelector('.Pill')?.textContent.split(' - ')[0] ?? '');
    };
    look();
    const changes = { subtree: true, childList: true, characterData: true };
    new MutationObserver(look).observe(document.body, changes);
    Object.assign(window, { seenStates: () => [...seen] });
  });
  // The two notices last for different times: after 4.6 seconds the first is gone and the second
  // still stands, and after 3 more that one is gone too.
  await page.clock.runFor(4600);
  await expect(queued).toHaveCount(0);
  await expect(replaced).toBeVisible();
  await service.letWorkPass(3);
  // The work has moved on in the service, but the page learns of it only when its own timer makes
  // it ask again.
  await page.clock.runFor(3000);
  // The row itself says "Preparing knowledge..." from the start.
  await expect(row(page, 'gates.txt').locator('.Pill')).toContainText('Preparing');
  await expect(replaced).toHaveCount(0);
  await service.letWorkPass(10);
  await page.clock.runFor(3000);
  await expect(row(page, 'gates.txt')).toContainText('Ready');
  expect(await page.evaluate('seenStates()')).toEqual(['Queued', 'Preparing', 'Ready']);

  const requests: string[] = [];
  page.on('request', (request) => requests.push(request.url()));
  // Nothing is being read any more, so ten seconds must pass without a request for the list.
  await page.clock.runFor(10_000);
  expect(requests.filter((url) => url.endsWith('/documents'))).toEqual([]);
});

test('an upload that fails says so, and the files after it stay here', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(harbour);
  await dropFiles(page, ['notes.txt', 'setup.exe']);
  await expect(page.getByRole('alert')).toContainText('setup.exe');
  await expect(page.getByRole('alert')).not.toContainText('notes.txt');

  // Has no status of its own: it lets the first upload succeed and uses up the first turn, so that
  // the 500 meets the second file.
  await service.answer({ method: 'POST', path: documentsPath, delayMs: 1, times: 1 });
  const detail = 'The storage is full.';
  await service.answer({ method: 'POST', path: documentsPath, status: 500, detail, times: 1 });
  await dropFiles(page, ['first.txt', 'second.txt', 'third.txt']);
  await expect(page.getByRole('alert')).toHaveText(detail);
  await expect(page.getByRole('alert')).toBeInViewport();
  await expect(row(page, 'first.txt')).toBeVisible();
  const uploads = (await service.journal()).filter(
    ({ method, path }) => method === 'POST' && path === documentsPath,
  );
  // The third file was never sent after the failure. Nor is there an entry for notes.txt: one
  // refused file held back the whole first drop.
  expect(uploads.map(({ status }) => status)).toEqual([201, 500]);
});

test('a colleague’s description arrives, and only what was typed here replaces it', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await service.setWorkPace('held');
  await page.goto('/projects');
  await page.getByRole('link', { name: 'Harbour logistics rollout' }).click();
  await page.getByRole('link', { name: 'Documents', exact: true }).click();
  const field = description(page, 'Rollout plan.xlsx');
  await field.focus();
  // Typed and taken back, the text is the old one again. Leaving the field must not save it over
  // what the colleague writes meanwhile.
  await field.press('x');
  await field.press('Backspace');

  await describeAsColleague(context.request, 'Rollout plan.xlsx', 'Weeks one to eight');
  // The changed description puts the document back in the queue, so this word shows that the page
  // has read the list again.
  await expect(row(page, 'Rollout plan.xlsx')).toContainText('Queued');
  await field.blur();
  await expect(field).toHaveValue('Weeks one to eight');

  await field.fill('Weeks one to nine');
  // The field is never left by hand, so the text must be saved by going away. Two steps back skip
  // the project's first tab and reach the list of projects.
  await page.evaluate(() => history.go(-2));
  await expect(page).toHaveURL('/projects');
  await page.goForward();
  await page.goForward();
  await expect(field).toHaveValue('Weeks one to nine');
  const writers = async () =>
    (await service.journal()).filter(({ method }) => method === 'PATCH').map(({ email }) => email);
  // Exactly two changes, the colleague's first: the letter that was typed and removed caused none.
  await expect.poll(writers).toEqual(['minh@velmio.example', 'tom@brandt.example']);

  // What is taken back while it is being saved is saved after it.
  await service.answer({ method: 'PATCH', path: documentsPath, delayMs: 700, times: 1 });
  // "Nine" is already stored when "ten" sets off. Compared with the stored text alone, the second
  // "nine" would look unchanged and "ten" would win; it has to be sent as the fourth change.
  for (const text of ['Weeks one to ten', 'Weeks one to nine']) {
    await field.fill(text);
    await field.blur();
  }
  await expect.poll(writers).toHaveLength(4);
  await page.reload();
  await expect(field).toHaveValue('Weeks one to nine');

  // Of a document that is gone, the last words are told, not those that were on their way.
  const gone = { method: 'PATCH', path: documentsPath, status: 404, times: 1 } as const;
  // The refusal takes 700 milliseconds, enough for the longer text to be typed while the shorter
  // one is still on its way.
  await service.answer({ ...gone, delayMs: 700 });
  await field.fill('Week ten');
  await field.blur();
  await field.fill('Week ten and eleven');
  await expect(page.getByRole('alert')).toContainText('“Week ten and eleven”');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('a document is described, and deleted at the second try', async ({
    page,
    context,
    browser,
    service,
  }) => {
    await service.signIn(context);
    // The list is read again as long as anything is being read into it.
    await service.setWorkPace('held');
    await page.goto(harbour);
    await page.getByRole('button', { name: 'Rollout plan.xlsx' }).click();
    const sheet = page.getByRole('dialog', { name: 'Rollout plan.xlsx' });
    await expect(sheet.getByRole('textbox')).toBeFocused();
    await page.keyboard.type('Weeks one to eight');
    await sheet.getByRole('button', { name: texts.saveDescription }).click();
    await expect(sheet.getByRole('status')).toHaveText(texts.documentsQueuedToast);

    await sheet.getByRole('button', { name: texts.deleteDocument }).click();
    const question = page.getByRole('dialog', { name: texts.deleteDocument });
    // Refused once: the question stays open with its error, and the same button works the second
    // time and clears the alert.
    await service.answer({ method: 'DELETE', path: documentsPath, status: 403, times: 1 });
    await question.getByRole('button', { name: texts.delete }).click();
    await expect(question.getByRole('alert')).toHaveText('Could not delete document.');
    await question.getByRole('button', { name: texts.delete }).click();
    await expect(question).toHaveCount(0);
    await expect(page.getByText('22 documents')).toBeVisible();
    await expect(page.getByRole('alert')).toHaveCount(0);

    // A colleague deletes the next ones: only what is being written keeps its sheet open.
    const desktop = { viewport: { width: 1440, height: 900 } };
    const other = await service.openAs(browser, 'minh@velmio.example', desktop);
    await other.goto(harbour);
    // Deletes on the desktop but waits for the new total on the phone, so what follows starts only
    // when the phone knows of it.
    const deleteAsColleague = async (name: string, left: number) => {
      await row(other, name).getByRole('button', { name: 'Actions' }).click();
      await other.getByRole('menuitem', { name: texts.delete }).click();
      await other.getByRole('dialog').getByRole('button', { name: texts.delete }).click();
      await expect(page.getByText(`${left} documents`)).toBeVisible();
    };
    await page.getByRole('button', { name: 'Night shift interviews.md' }).click();
    await page.keyboard.type('Ask them again');
    await deleteAsColleague('Night shift interviews.md', 21);
    // The sheet has stayed open for the unsaved words. Saving can't succeed any more, so it closes
    // and the alert gives the words back.
    await page.getByRole('button', { name: texts.saveDescription }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page.getByRole('alert')).toContainText('Ask them again');

    await page.getByRole('button', { name: 'Cutover weekend checklist.md' }).click();
    // Nothing was typed this time, so the sheet has to close by itself once its document is gone.
    await deleteAsColleague('Cutover weekend checklist.md', 20);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
});
