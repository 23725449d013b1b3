import type { Browser, Page } from '@playwright/test';
import { expect, type ServiceControl, test } from './journey.ts';

const project = 'harbour-logistics';
const address = `/projects/detail?id=${project}&tab=schedule`;
const schedules = `/api/v1/projects/${project}/schedules`;
const nightShift = 'Night shift follows';

type Device = { email?: string; timezoneId?: string };

/** Somebody else, or the same person elsewhere, looks at the same plan. */
async function openElsewhere(browser: Browser, service: ServiceControl, device: Device) {
  const { email, ...options } = device;
  // Wide enough for the bar's end: near the edge of the timeline a drag scrolls it on.
  const viewport = { width: 1800, height: 900 };
  const context = await browser.newContext({ viewport, ...options });
  await service.admit(context);
  await service.signIn(context, email);
  const page = await context.newPage();
  await page.goto(address);
  return page;
}

const barOf = (page: Page, title = nightShift) =>
  page.getByRole('group', { name: title, exact: true });

/** The days of a bar, as its tooltip has them. */
const daysOf = async (page: Page) =>
  /\w+ \d+ - \w+ \d+/.exec((await barOf(page).getAttribute('title')) ?? '')?.[0];

test('a bar dragged in Tokyo lies on the same days in New York, also after a reload', async ({
  browser,
  service,
}) => {
  const tokyo = await openElsewhere(browser, service, {
    email: 'kenji@velmio.example',
    timezoneId: 'Asia/Tokyo',
  });
  await barOf(tokyo).scrollIntoViewIfNeeded();
  const before = await daysOf(tokyo);
  await barOf(tokyo).hover();
  const handle = barOf(tokyo).getByRole('button', { name: 'End date' });
  const box = await handle.boundingBox();
  if (!box) throw new Error('The bar has no handle.');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await tokyo.mouse.move(x, y);
  await tokyo.mouse.down();
  await tokyo.mouse.move(x + 155, y, { steps: 5 });
  const saved = tokyo.waitForResponse((answer) => answer.request().method() === 'PATCH');
  await tokyo.mouse.up();
  await saved;
  const after = await daysOf(tokyo);
  expect(after).not.toBe(before);

  await barOf(tokyo).dblclick();
  const dialog = tokyo.getByRole('dialog');
  const end = await dialog.getByLabel('End date').inputValue();
  const start = await dialog.getByLabel('Start date').inputValue();
  expect((Date.parse(end) - Date.parse(start)) / 86_400_000).toBe(9);
  await dialog.getByLabel('Estimate').fill('41');
  await dialog.getByRole('button', { name: 'Save task' }).click();
  await expect(dialog).toHaveCount(0);
  await tokyo.reload();
  await expect.poll(() => daysOf(tokyo)).toBe(after);

  const newYork = await openElsewhere(browser, service, { timezoneId: 'America/New_York' });
  await expect.poll(() => daysOf(newYork)).toBe(after);
  await barOf(newYork).dblclick();
  await expect(newYork.getByRole('dialog').getByLabel('End date')).toHaveValue(end);
  await expect(newYork.getByRole('dialog').getByLabel('Estimate')).toHaveValue('41');
  await tokyo.context().close();
  await newYork.context().close();
});

test('columns rearranged by two people: the second keeps nobody’s work from the first', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(address);
  await page.getByRole('button', { name: 'Kanban' }).click();
  const title = page.getByTitle(/^Drag to reorder columns/).filter({ hasText: 'In progress' });
  await title.press('Alt+ArrowLeft');
  const unsaved = page.getByText('Save or discard workflow changes before moving tasks.');
  await expect(unsaved).toBeVisible();
  await page.getByRole('button', { name: '→' }).first().click();
  await expect(page.getByRole('alert').filter({ has: unsaved })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await service.changePlan(project, 'column', 'Sign-off', { title: 'Approval' });
  await page.getByRole('button', { name: 'Save workflow' }).click();
  await expect(page.getByRole('alert')).toContainText('Data changed.');
  await page.getByRole('button', { name: 'Discard workflow changes' }).click();
  await expect(page.getByRole('button', { name: 'Configure column: Approval' })).toBeVisible();

  await page.getByRole('button', { name: 'Configure column: Approval' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Name').fill(' Harbour master ');
  await dialog.getByRole('checkbox', { name: 'Approval' }).or(dialog.getByLabel('Done')).check();
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(dialog).toHaveCount(0);

  await page.getByRole('button', { name: 'Configure column: Done' }).click();
  await dialog.getByLabel('Require this step').check();
  await dialog.getByRole('group').getByLabel('Harbour master').check();
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(dialog.getByRole('alert')).toContainText('cannot contain a cycle');
});

test('a plan that can’t be read invites to try again, not to make a second one', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await service.answer({ method: 'GET', path: schedules, status: 503, times: 1 });
  await page.goto(address);
  await expect(page.getByText('Could not load project schedule.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Create schedule' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(barOf(page)).toBeVisible();

  // A former version, and the links of messages that speak of tasks and issues.
  await page.getByLabel('Version').selectOption({ index: 1 });
  await expect(barOf(page)).toHaveCount(0);
  await page.goto('/projects/detail?id=support-desk&tab=schedule');
  await expect(page.getByText('No schedule yet')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Create schedule' })).toBeEnabled();
});

test('a phone keeps its navigation though a link names a task that is gone', async ({
  page,
  context,
  service,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await service.signIn(context);
  await page.goto(`${address}&task=gone`);
  await expect(page.getByRole('button', { name: 'Kanban', pressed: true })).toBeVisible();
  await expect(page.locator('body')).not.toHaveClass(/project-mobile-overlay-open/);
  await page.goto(`${address}&task=${project}-plan-2-task-12`);
  await expect(page.getByRole('dialog')).toContainText(nightShift);
  await expect(page.locator('body')).toHaveClass(/project-mobile-overlay-open/);
});

for (const [role, email, controls] of [
  ['an owner', undefined, { add: 1, handles: 2, columns: 1, moves: true }],
  ['a manager', 'kenji@velmio.example', { add: 0, handles: 2, columns: 0, moves: true }],
  ['an assignee', 'aiko@velmio.example', { add: 0, handles: 0, columns: 0, moves: true }],
  ['a reader', 'vy@velmio.example', { add: 0, handles: 0, columns: 0, moves: false }],
] as const) {
  test(`${role} sees the controls that are theirs in every view`, async ({
    page,
    context,
    service,
  }) => {
    await service.signIn(context, email);
    await page.goto(address);
    await expect(barOf(page)).toBeVisible();
    await expect(page.getByRole('button', { name: 'Add task' })).toHaveCount(controls.add);
    await expect(barOf(page).getByRole('button', { name: /date$/ })).toHaveCount(controls.handles);
    await expect(page.getByRole('button', { name: 'Create schedule' })).toBeEnabled({
      enabled: controls.add === 1,
    });

    await page.getByRole('button', { name: 'WBS' }).click();
    const row = page.getByRole('row').filter({ hasText: nightShift }).first();
    await expect(row.getByRole('combobox', { name: 'Status' })).toBeEnabled({
      enabled: controls.moves,
    });
    await page.getByRole('button', { name: 'Kanban' }).click();
    await expect(page.getByRole('button', { name: 'Configure column: Done' })).toHaveCount(
      controls.columns,
    );
    const title = page.getByRole('heading', { name: nightShift });
    const card = page.getByRole('listitem').filter({ has: title });
    await expect(card.getByRole('button', { name: '→ Yard test' })).toBeEnabled({
      enabled: controls.moves,
    });
  });
}
