/*
 * Follows contributions from filing to approval, with a member and an owner signed in side by
 * side, and then checks the list and the comment form for one user. In the first test each browser
 * page causes what the other has to show, so the order of steps across the two matters: the
 * approval needs the filed contribution, and the cancelled approval needs the count read before
 * it. Prepared answers from the service make an upload fail or a comment slow at a chosen moment.
 * The other tests rely on the seeded contributions and their number.
 */
import { doubleClick, expect, test } from './journey.ts';

const project = 'harbour-logistics';
const address = `/projects/detail?id=${project}&tab=contributions`;
const title = 'Number the bays on the ground';

/**
 * The content is simply the name, so the files differ from each other.
 */
const file = (name: string) => ({ name, mimeType: 'text/plain', buffer: Buffer.from(name) });

test('a member files a contribution once though its files fail at first, and an owner approves it', async ({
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

  await member.getByRole('button', { name: 'New contribution' }).click();
  const dialog = member.getByRole('dialog');
  await dialog.getByLabel('Title').fill(` ${title} `);
  await dialog.getByLabel('Detailed description').fill('Drivers look for them at night.');
  await dialog.getByLabel('Expected result').fill('Nobody asks by radio.');
  await dialog
    .locator('input[type=file]')
    .setInputFiles(['Bays.txt', 'Bays.gif', 'Paint.txt'].map(file));
  // Only the GIF is turned away; the two text files stay chosen, which is why the owner later sees
  // "Attachments 2".
  await expect(dialog.getByRole('alert')).toContainText('format: Bays.gif. Please');

  await service.answer({
    method: 'POST',
    path: `/api/v1/projects/${project}/contributions/`,
    status: 503,
    times: 1,
  });
  const create = dialog.getByRole('button', { name: 'Create' });
  await dialog.getByLabel('Expected result').press('Enter');
  await expect(dialog.getByRole('alert')).toContainText('could not be uploaded');
  await create.click();
  await expect(dialog).toHaveCount(0);

  const filed = member.getByRole('button', { name: title });
  // The second press of Create must go on with the contribution that already exists. Filing it
  // anew would show two rows here.
  await expect(filed).toHaveCount(1);
  await filed.click();
  await expect(dialog.getByRole('heading', { name: 'Expected result' })).toBeVisible();
  await dialog.getByLabel('Write a comment...').fill('White paint is in the store.');
  await dialog.getByRole('button', { name: 'Send' }).click();
  await expect(dialog.getByRole('article')).toContainText('White paint');
  // The member sees the same details as the owner but isn't offered the decision.
  await expect(dialog.getByRole('button', { name: 'Approve' })).toHaveCount(0);

  await service.signIn(context);
  await owner.goto(address);
  await owner.getByRole('button', { name: title }).click();
  await expect(owner.getByRole('article')).toContainText('White paint');
  await owner.getByRole('button', { name: 'Approve' }).click();
  const approval = owner.getByRole('dialog');
  // The approval decides about each file: this one is left out, and the documents are checked for
  // that further down.
  await approval.getByLabel('Bays.txt').uncheck();
  await approval.getByRole('button', { name: 'Approve' }).click();
  await expect(approval).toHaveCount(0);

  // It stays with whoever is writing about it.
  const comment = dialog.getByLabel('Write a comment...');
  const comments = `/api/v1/projects/${project}/contributions/`;
  // The comment takes a second to be saved, so the member is already typing the next one while the
  // answer and the approval come in. Neither may empty the field or take the contribution away.
  await service.answer({ method: 'POST', path: comments, delayMs: 1000, times: 1 });
  await comment.fill('Thank you.');
  await dialog.getByRole('button', { name: 'Send' }).click({ delay: 50 });
  await comment.click({ delay: 50 });
  await member.keyboard.type('Who paints?', { delay: 15 });
  await expect(dialog.getByText('Approved', { exact: true })).toBeVisible();
  await expect(comment).toHaveValue('Who paints?');

  await expect(owner.getByRole('button', { name: /^Handled/ })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
  await owner.getByRole('tab', { name: 'Attachments 2' }).click();
  const files = owner.getByRole('tabpanel').getByRole('listitem');
  await expect(files).toHaveText([/^Bays.txt.*Not added$/, /^Paint.txt.*Added to Documents$/]);
  // Run inside the page because the owner's session is kept in its localStorage. The list is read
  // from the service itself, since the labels above only tell what the tab claims.
  const documents = await owner.evaluate(async (path) => {
    const headers = { authorization: `Bearer ${localStorage.getItem('velmio_access_token')}` };
    return (await fetch(path, { headers })).json() as Promise<{ name: string }[]>;
  }, `/api/v1/projects/${project}/documents`);
  expect(documents.map(({ name }) => name).filter((name) => /Bays|Paint/.test(name))).toEqual([
    'Paint.txt',
  ]);

  // Half a comment keeps the list to its contribution only as long as that is open.
  const handled = member.getByRole('button', { name: /^Handled/ });
  // The button's text is the word with the number right behind it: "Handled7" without its first
  // seven characters gives 7.
  const count = Number((await handled.textContent())?.slice('Handled'.length));
  await dialog.getByRole('button', { name: 'Close details' }).click();
  await owner.getByRole('button', { name: 'Cancel approval' }).click();
  await expect(owner.getByRole('button', { name: 'Approve', exact: true })).toBeVisible();
  await member.getByRole('link', { name: 'Contributions', exact: true }).click();
  // The cancelled approval takes one away from the handled ones, and the filter stays where it
  // was.
  await expect(handled).toHaveText(`Handled${count - 1}`);
  await expect(handled).toHaveAttribute('aria-pressed', 'true');
  await member.context().close();
});

test('the list keeps to what is read, and a double click handles one contribution only', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(address);
  const current = page.locator('[aria-current=true]');
  await page.getByRole('button', { name: 'Undo for a moved truck' }).click();
  await page.getByLabel('Write a comment...').fill('Half a');
  await page.getByRole('button', { name: 'A printed list for the first week' }).click();
  // A draft belongs to its contribution: it doesn't show up under another one, and it is back on
  // return.
  await expect(page.getByLabel('Write a comment...')).toHaveValue('');
  await page.getByRole('button', { name: 'Undo for a moved truck' }).click();
  // Puts the caret behind the draft, so that the rest is added to "Half a" and not written before
  // it.
  await page.getByLabel('Write a comment...').press('End');
  await page.keyboard.type(' thought');
  await page.getByRole('button', { name: 'Send' }).click();

  // The comment has moved it to the top.
  await expect(page.locator('.ContributionRow').first()).toContainText('Undo for a moved truck');
  await expect(current).toContainText('Undo for a moved truck');
  await expect(page.getByRole('article').last()).toContainText('Half a thought');

  const reject = page.getByRole('button', { name: 'Reject' });
  // The second half finds the next contribution in the place of the first.
  await doubleClick(reject, () => expect(current).toContainText('Show the waiting time'));
  await expect(reject).toBeEnabled();
  // There were five. A second click that also counted would have left three.
  await expect(page.getByRole('button', { name: /^Open/ })).toHaveText('Open4');

  await page.keyboard.press('/');
  // The slash has moved the focus to the search, and the capitals show that case doesn't matter
  // there.
  await page.keyboard.type('PRINTED list');
  await expect(page.locator('.ContributionRow')).toHaveCount(1);
  await expect(current).toContainText('A printed list');
});

test('the text stays in place while a comment is written on it, and Tab leads to nothing under the form', async ({
  page,
  context,
  service,
}) => {
  // The low window makes the text longer than its pane, with the two comments below adding to it.
  await page.setViewportSize({ width: 1440, height: 560 });
  await service.signIn(context);
  await page.goto(address);
  const comment = page.getByLabel('Write a comment...');
  const text = page.locator('.ContributionDetail-scroll');
  const position = () =>
    text.evaluate(({ scrollTop, scrollHeight, clientHeight }) => ({
      scrollTop,
      isLonger: scrollHeight > clientHeight + 80,
    }));
  for (const words of ['One', 'Two']) {
    await comment.fill(words);
    await page.getByRole('button', { name: 'Send' }).click();
    await expect(page.getByRole('article').last()).toContainText(words);
  }
  await text.evaluate((pane) => pane.scrollTo(0, 0));
  await comment.click({ delay: 50 });
  await page.keyboard.type('Three', { delay: 15 });
  expect(await position()).toEqual({ scrollTop: 0, isLonger: true });

  await page.getByRole('tab', { name: /^Comments/ }).focus();
  for (let count = await page.getByRole('article').count(); count > 0; count--) {
    await page.keyboard.press('Tab');
    const isCovered = await page.locator(':focus').evaluate((focused) => {
      const { x, y, width, height } = focused.getBoundingClientRect();
      // Asks what lies at the middle of the focused element: for one at 10, 30 that is 200 wide
      // and 20 high, the point 110, 40. Anything but the element or its content means it is
      // covered. Outside the window the answer is null, which counts as covered too.
      return !focused.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    });
    expect(isCovered).toBe(false);
  }
});
