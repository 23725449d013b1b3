/*
 * Exercises the timeline, the WBS table and the Kanban board with pointer, keys, scrolling and
 * touch, on screens from phone to desktop. Pages come from `service.openAs`, so one test can hold
 * browsers in different time zones or for different people, sharing the same stored plan. Drags
 * are measured in pixels and compared with the days and the requests they should lead to. The
 * small helpers find, measure and pull; `drag` leaves its gesture unfinished, and the test decides
 * whether to let go, give up or do something else first. Delayed answers make visible what the
 * page shows while a change is under way.
 */
import type { Browser, Locator, Page } from '@playwright/test';
import { expect, type ServiceControl, test } from './journey.ts';

const project = 'harbour-logistics';
const address = `/projects/detail?id=${project}&tab=schedule`;
/**
 * Ends in a slash because the changes slowed down with it go to single tasks below this path.
 */
const tasksPath = `/api/v1/projects/${project}/schedules/${project}-plan-2/tasks/`;
/**
 * Pixels that one day takes up on the timeline. Drag distances and expected widths are both
 * derived from it, so it has to agree with the page: two days are 160 pixels.
 */
const dayWidth = 80;

/** Somebody's own browser, in this test's world. */
async function open(
  browser: Browser,
  service: ServiceControl,
  { email, ...device }: { email?: string; timezoneId?: string },
): Promise<Page> {
  const viewport = { width: 1440, height: 900 };
  const page = await service.openAs(browser, email, { viewport, ...device });
  await page.goto(address);
  // The search field stands for a schedule that has loaded, so callers may look for bars and cards
  // right away. The longer limit leaves room for a slow first load.
  await expect(page.getByLabel('Search tasks')).toBeVisible({ timeout: 20_000 });
  return page;
}

const search = (page: Page, title: string) => page.getByLabel('Search tasks').fill(title);

/**
 * `exact` matters because the title of one task may be part of another's.
 */
const barOf = (page: Page, title: string) => page.getByRole('group', { name: title, exact: true });

const showView = (page: Page, name: 'Timeline' | 'WBS' | 'Kanban') =>
  page.getByRole('button', { name, exact: true }).click();

async function middleOf(place: Locator) {
  // Has to come before measuring: the box is given relative to the visible window, which is also
  // how the mouse is steered. Scrolling afterwards would make the point wrong.
  await place.scrollIntoViewIfNeeded();
  const box = (await place.boundingBox())!; // it has just been scrolled to
  // A box at x 100 with a width of 40 gives 120.
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** Leaves the pointer pressed. */
async function drag(page: Page, from: Locator, days: number) {
  const { x, y } = await middleOf(from);
  await page.mouse.move(x, y);
  await page.mouse.down();
  // Two days move the pointer 160 pixels to the right. It also sinks by 90, off the bar, and since
  // the expected widths count the days alone, this must not disturb the drag. The steps produce
  // moves in between, as a hand would.
  await page.mouse.move(x + days * dayWidth, y + 90, { steps: 4 });
}

/** The days that a bar covers, as everybody reads them. */
const daysOf = async (bar: Locator) =>
  (await bar.getAttribute('title'))?.split('\n').find((line) => line.includes(' - '));

test('a bar’s end dragged in Tokyo ends on the same day in New York, and the other way round', async ({
  browser,
  service,
}) => {
  const title = 'Cold storage: plugs and temperature readings';
  // The zones lie on either side of UTC. A day's last second, 23:59:59 UTC, is already 08:59:59 of
  // the next day in Tokyo, while midnight UTC is still the evening before in New York. Reading the
  // stored times as local ones would therefore shift the days in one place or the other.
  const tokyo = await open(browser, service, { timezoneId: 'Asia/Tokyo' });
  const bar = barOf(tokyo, title);
  const end = bar.getByRole('button', { name: 'End date' });
  // The timeline scrolls to today by itself. Measuring before that has happened would catch the
  // bar out of place.
  await expect(tokyo.locator('[aria-current=date]')).toBeInViewport();
  await search(tokyo, title);
  const daysAtFirst = await daysOf(bar);
  const width = (await bar.boundingBox())!.width; // it is in sight with today

  await drag(tokyo, end, 2);
  // Gives up the drag while the button is still down. The release after it must not store
  // anything, which the count of writes confirms later.
  await tokyo.keyboard.press('Escape');
  await tokyo.mouse.up();
  await expect(bar).toHaveCSS('width', `${width}px`);

  await service.answer({ method: 'PATCH', path: tasksPath, delayMs: 700, times: 1 });
  await drag(tokyo, end, 2);
  // Listening has to begin before the release that sends the request, so the promise is kept here
  // and awaited further down.
  const sent = tokyo.waitForResponse((answer) => answer.request().method() === 'PATCH');
  await tokyo.mouse.up();
  // The answer takes 700 ms, so this looks at the bar while the save is still open. Without the
  // pause, the check could pass before a bar that jumps back has had time to do so.
  await tokyo.waitForTimeout(200);
  await expect(bar, 'stays where it was let go').toHaveCSS('width', `${width + 2 * dayWidth}px`);
  // The browser runs on Tokyo time, yet the bounds must be the first and the last second of a day
  // in UTC.
  expect((await sent).request().postDataJSON()).toMatchObject({
    start_at: expect.stringMatching(/T00:00:00.000Z$/),
    end_at: expect.stringMatching(/T23:59:59.000Z$/),
  });
  await expect(bar).toHaveCSS('width', `${width + 2 * dayWidth}px`);
  const days = await daysOf(bar);

  const newYork = await open(browser, service, { timezoneId: 'America/New_York' });
  const sameBar = barOf(newYork, title);
  await search(newYork, title);
  // Compares the text that people read, not the width, which would be the same for a bar shifted
  // by a day.
  expect(await daysOf(sameBar)).toBe(days);
  // The keys do the same.
  await sameBar.getByRole('button', { name: 'End date' }).focus();
  await newYork.keyboard.press('ArrowLeft');
  await newYork.keyboard.press('ArrowLeft');
  await expect(sameBar).toHaveCSS('width', `${width}px`);
  // The handle must keep the focus through the saves, or a further arrow key would no longer reach
  // it.
  await expect(sameBar.getByRole('button', { name: 'End date' })).toBeFocused();
  const countWrites = async () =>
    (await service.journal()).filter(({ method }) => method === 'PATCH').length;
  // One write for the drag that was let go and two for the arrow keys make 3. It polls because the
  // last of them may still be on its way.
  await expect.poll(countWrites, 'nothing for the drag that was given up').toBe(3);
  await tokyo.reload();
  await search(tokyo, title);
  // Two days were added here and taken away in the other browser, so the first dates must be back.
  expect(await daysOf(bar)).toBe(daysAtFirst);
});

test('cards move by pointer and arrow, and columns wait to be saved', async ({
  browser,
  service,
}) => {
  const page = await open(browser, service, {});
  await showView(page, 'Kanban');
  const column = (name: string) => page.getByRole('region', { name, exact: true });
  const cardIn = (name: string, title: string) =>
    column(name).getByRole('listitem').filter({ hasText: title });
  const dialog = page.getByRole('dialog');
  const title = 'フォークリフト通路の表示を直す';

  const { x, y } = await middleOf(cardIn('In progress', title).getByRole('heading'));
  const target = await middleOf(column('To do').getByRole('heading', { name: 'To do' }));
  await page.mouse.move(x, y);
  await page.mouse.down();
  // Aims 40 pixels below the heading, to let go inside the column and not on its title.
  await page.mouse.move(target.x, target.y + 40, { steps: 5 });
  await page.mouse.up();
  await expect(dialog).toContainText(title);
  // Nothing is confirmed yet, but the card already stands in the new column behind the dialog.
  // Cancel has to return it, and the next locator finds it in the old column again.
  await expect(page.locator('[data-column-id=todo]'), 'stays where it was let go').toContainText(
    title,
  );
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  const back = cardIn('In progress', title).getByRole('button', { name: '← To do' });
  // The button's name tells just the destination, which many cards share. The description adds
  // which card it would move.
  await expect(back).toHaveAccessibleDescription(title);
  await back.click();
  await dialog.getByRole('button', { name: 'Confirm' }).click();
  await expect(dialog).toHaveCount(0);
  await expect(cardIn('To do', title)).toBeVisible();

  // Only its issue lets this one go.
  const held = cardIn('Yard test', 'Third draft of the screens');
  await expect(held.getByRole('button', { name: '→' })).toBeDisabled();

  const titles = page.locator('.KanbanColumn').getByRole('heading', { level: 3 });
  await column('Done').getByRole('button', { name: 'Done', exact: true }).press('Alt+ArrowRight');
  // A list of texts is compared in order and in number, so this checks the whole row of columns at
  // once.
  await expect(titles).toHaveText(['To do', 'In progress', 'Yard test', 'Sign-off', 'Done']);
  const handle = column('To do').getByRole('button', { name: 'To do', exact: true });
  await handle.press('Alt+ArrowRight');
  // One press carries the column one place to the right, past its neighbour.
  await expect(titles).toHaveText(['In progress', 'To do', 'Yard test', 'Sign-off', 'Done']);
  // Moving the column must not drop the focus, so that the key can be pressed again to carry it
  // further.
  await expect(handle).toBeFocused();
  await cardIn('To do', title).getByRole('button', { name: '→ In progress' }).click();
  await expect(dialog).toHaveCount(0);
  await expect(
    page.getByText('Save or discard workflow changes before moving tasks.'),
  ).toBeVisible();
});

test('assignees ticked quickly are all stored', async ({ browser, service }) => {
  const page = await open(browser, service, {});
  await showView(page, 'WBS');
  const row = page.getByRole('row').filter({ hasText: 'Order eleven wall screens' });
  const picker = row.getByRole('button', { name: /^Assignee/ });
  // Slows the first save, so the other two names are ticked before it is answered. A save that
  // sent a list from before those ticks would lose them.
  await service.answer({ method: 'PATCH', path: tasksPath, delayMs: 1500, times: 1 });
  await picker.click();
  for (const name of ['Minh Nguyễn', 'Aiko Tanaka', 'Yuki Mori']) {
    await row.getByRole('checkbox', { name }).check();
  }
  const other = page.getByRole('combobox', { name: 'Status: Preparation' });
  await expect(other, 'one change at a time').toBeDisabled();
  // Becomes available again once the saves are through. Reloading earlier could read the row
  // before the last name is stored.
  await expect(other).toBeEnabled();
  await page.keyboard.press('Escape');
  await expect(picker).toBeFocused();
  await page.reload();
  await showView(page, 'WBS');
  // The first name was assigned beforehand, and the three ticked ones follow in the order of
  // ticking.
  await expect(picker).toHaveText('Tom Brandt, Minh Nguyễn, Aiko Tanaka, Yuki Mori');
});

test('a task’s manager, an assignee and a reader each find their own controls', async ({
  browser,
  service,
}) => {
  const title = 'Night shift follows';
  // `handles` is a count, 1 or 0, because it is compared with the number of controls found.
  // `canMove` is separate, since an assignee may change the status without being able to edit the
  // rest.
  const readers = [
    { email: 'kenji@velmio.example', handles: 1, canMove: true },
    { email: 'yuki@velmio.example', handles: 0, canMove: true },
    { email: 'nadia@velmio.example', handles: 0, canMove: false },
  ];
  for (const { email, handles, canMove } of readers) {
    const page = await open(browser, service, { email });
    await search(page, title);
    const bar = barOf(page, title);
    await expect(bar.getByRole('button', { name: 'End date' })).toHaveCount(handles);
    // Points near the left end of the bar, away from the handle at its other end.
    await bar.click({ button: 'right', position: { x: 30, y: 12 } });
    const menu = page.getByRole('menu');
    await expect(menu).toHaveCount(handles);
    // A manager gets the menu for the task, but deleting is beyond that role and stays visibly
    // disabled.
    if (handles) await expect(menu.getByRole('menuitem', { name: 'Delete' })).toBeDisabled();
    await page.keyboard.press('Escape');
    await expect(menu).toHaveCount(0);

    await showView(page, 'WBS');
    await expect(page.getByRole('button', { name: `Assignee: ${title}` })).toHaveCount(handles);
    const status = page.getByRole('combobox', { name: `Status: ${title}` });
    await expect(status).toBeEnabled({ enabled: canMove });
    await expect(page.getByRole('button', { name: /^(Add task|Delete)/ })).toHaveCount(0);

    await showView(page, 'Kanban');
    const arrow = page.getByRole('button', { name: '→ Yard test' });
    await expect(arrow).toBeEnabled({ enabled: canMove });
    await expect(page.getByRole('button', { name: /^Configure column/ })).toHaveCount(0);
    // Each round opens a browser context of its own, which would otherwise stay open until the
    // test ends.
    await page.context().close();
  }
});

test('a bar let go while another change is on its way goes back to its days', async ({
  browser,
  service,
}) => {
  const page = await open(browser, service, {});
  const bar = barOf(page, 'Cold storage: plugs and temperature readings');
  const other = barOf(page, 'Night shift follows').getByRole('button', { name: 'End date' });
  await expect(page.locator('[aria-current=date]')).toBeInViewport();
  const { width } = (await bar.boundingBox())!; // it is in sight with today
  await service.answer({ method: 'PATCH', path: tasksPath, delayMs: 1000, times: 1 });
  await drag(page, bar.getByRole('button', { name: 'End date' }), 2);
  // Without a scroll, which the drag would take for its own.
  await other.evaluate((handle) => handle.focus({ preventScroll: true }));
  // Sends the slow change from another bar while the pointer still holds the first one. The held
  // bar has to keep its dragged width until it is released.
  await page.keyboard.press('ArrowRight');
  await expect(bar).toHaveCSS('width', `${width + 2 * dayWidth}px`);
  await page.mouse.up();
  // The limit is half of the one-second delay, so the bar must go back because of the release and
  // not because the other answer has come in.
  await expect(bar).toHaveCSS('width', `${width}px`, { timeout: 500 });
});

test('the plan shows its tasks first: high up, three on a phone, under all its controls', async ({
  browser,
  service,
}) => {
  const page = await open(browser, service, {});
  const bars = page.locator('.TimelineBar');
  expect((await bars.first().boundingBox())!.y).toBeLessThanOrEqual(400);
  // The search is entered once and must still apply after each change of view.
  await search(page, 'nothing like it');
  for (const view of ['Timeline', 'WBS', 'Kanban'] as const) {
    await showView(page, view);
    await expect(page.getByText('No matching tasks')).toBeVisible();
  }

  const laptop = await service.openAs(browser, undefined, {
    viewport: { width: 1366, height: 768 },
  });
  await laptop.goto(address);
  const heading = laptop.getByRole('heading', { name: 'Timeline' });
  for (const control of [laptop.getByLabel('Search tasks'), heading]) {
    // `ratio: 1` asks for the whole element, where a visible edge would otherwise be enough.
    await expect(control).toBeInViewport({ ratio: 1 });
  }
  // The wheel acts on whatever lies under the pointer, so the pointer is first placed over the
  // plan.
  await laptop.mouse.move(700, 500);
  await laptop.mouse.wheel(0, 1500);
  await expect(heading).not.toBeInViewport();
  await search(laptop, 'yard');
  await expect(heading, 'what is found begins in sight').toBeInViewport({ ratio: 1 });

  const phone = await service.openAs(browser, undefined, { viewport: { width: 390, height: 844 } });
  await phone.goto(address);
  await expect(phone.locator('[aria-current=date]')).toBeInViewport();
  await expect(phone.getByLabel('Search tasks')).toBeInViewport({ ratio: 1 });
  const nameless = barOf(phone, 'Preparation');
  await expect(nameless.getByRole('button', { name: /^View details/ })).toBeInViewport();
  await expect(phone.locator('.BarPointer[data-title=Preparation]')).toBeInViewport({ ratio: 1 });
  // The top edge of the last navigation is where the visible part of the plan ends, as bars below
  // it are covered.
  const tabBar = (await phone.getByRole('navigation').last().boundingBox())!.y;
  const heads = (await phone.locator('.Timeline-head').boundingBox())!;
  const inSight = await phone
    .locator('.TimelineBar')
    .evaluateAll(
      (all, [top, bottom]) =>
        all
          .map((bar) => bar.getBoundingClientRect())
          .filter((place) => place.top >= top && place.bottom <= bottom).length,
      [heads.y + heads.height, tabBar] as const,
    );
  expect(inSight).toBeGreaterThanOrEqual(3);

  // Another view begins at its top, and the timeline stands where it was left.
  await showView(phone, 'Kanban');
  await expect(phone.getByRole('heading', { name: 'To do' })).toBeInViewport();
  await showView(phone, 'Timeline');
  await expect(nameless).toBeInViewport();
});

test('a finger finds nothing on the timeline that it could move by mistake', async ({
  browser,
  service,
}) => {
  // Wider than a phone, so it is the touch input and not a lack of room that has to remove the
  // handles.
  const tablet = await service.openAs(browser, undefined, {
    viewport: { width: 1180, height: 820 },
    hasTouch: true,
    isMobile: true,
  });
  await tablet.goto(address);
  const bar = barOf(tablet, 'Preparation');
  await expect(bar.getByRole('button', { name: /^View details/ })).toBeVisible();
  // The one button left is the one that opens the details, so there is no end handle to catch by
  // accident.
  await expect(bar.getByRole('button')).toHaveCount(1);
});

test('names of 200 letters leave the page as wide as it is, and every button free', async ({
  browser,
  service,
}) => {
  // An unbroken run of a wide letter offers no place to wrap, which makes it push hardest against
  // the layout.
  const long = 'W'.repeat(200);
  const page = await service.openAs(browser, undefined, { viewport: { width: 390, height: 844 } });
  // Has to be set before the page is opened. The real answers are fetched and lengthened on the
  // way, so the stored data stay as they are, and the issues visited later are affected too.
  await page.route(
    /\/(schedules|issue-labels|issue-milestones|users\/resolve)\b/,
    async (route) => {
      const response = await route.fetch();
      // `$&` puts back what was matched and adds to it: `"title":"Done"` becomes
      // `"title":"WW…WDone"`, still valid JSON. The lists get a long address as an additional
      // first entry.
      const written = (await response.text())
        .replace(/"(gaps|risks)":\[/g, `$&"https://harbour.example/${long}",`)
        .replace(/"(title|name|wbs_code)":"/g, `$&${long}`);
      await route.fulfill({ response, body: written });
    },
  );
  // Anything that sticks out to the right raises the scroll width of the document above the 390
  // pixels of the window. `place` names the view when this fails.
  const expectToFit = async (place: string) =>
    expect(await page.evaluate(() => document.documentElement.scrollWidth), place).toBe(390);

  await page.goto(address);
  await page.getByRole('button', { name: 'Project schedule' }).click();
  // The plan's details and the filters are opened first, so that their long texts take part in the
  // measurements as well.
  await page.getByRole('button', { name: 'Filters' }).click();
  for (const view of ['Timeline', 'WBS', 'Kanban'] as const) {
    await showView(page, view);
    await expectToFit(view);
  }
  const column = page.locator('.KanbanColumn').first();
  const ends = async (name: string) => {
    const { x, width } = (await column.locator(name).boundingBox())!; // every column has one
    return { left: x, right: x + width };
  };
  // The title has to end before the count begins: 300 against 304 passes, 310 against 304 would
  // mean that they overlap.
  expect((await ends('.KanbanColumn-title')).right).toBeLessThanOrEqual(
    (await ends('.KanbanColumn-count')).left,
  );
  await page.getByRole('button', { name: 'Issue', exact: true }).click();
  await page.locator('.IssueRow-title').first().click();
  await expect(page.locator('.IssueSidebar')).toBeVisible();
  await expectToFit('an issue');
  await page.getByRole('button', { name: 'Back to issues' }).click();
  await expect(page.locator('.IssueRow').first()).toBeVisible();
  await expectToFit('the list of issues');
});
