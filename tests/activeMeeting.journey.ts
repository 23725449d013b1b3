/*
 * Follows someone whose meeting was interrupted through the notice that offers it, the meeting
 * page and the card that reopens it. The first test goes back and forth and checks the browser's
 * history position along with what is visible. The second holds back the project data on a
 * phone-sized screen, to see the notice ahead of the page.
 */
import { projectDetailHref } from '../src/foundation/navigation/routes.ts';
import { reconnectNoticeTexts } from '../src/meeting_capture/host/reconnectNotice.texts.ts';
import { expect, test } from './journey.ts';

const texts = reconnectNoticeTexts.en;

test('an interrupted meeting is offered, and stays within reach on every page', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await service.speech.createMeeting('Quay inspection');
  await page.goto(projectDetailHref('harbour-logistics'));
  const notice = page.getByRole('status').filter({ hasText: texts.message });
  await expect(notice).toContainText('Quay inspection');
  await notice.getByRole('button', { name: texts.continue }).click();
  // While it loads, its page shows the name too; who goes back then has not opened it.
  const meeting = page.locator('.MeetingHost').getByRole('heading', { name: 'Quay inspection' });
  // Looked for inside the meeting's own host, since the notice carries the same name and would
  // match too.
  await expect(meeting).toBeVisible();
  await expect(notice).toBeHidden();

  await page.goBack();
  await expect(meeting).toBeHidden();
  // Else the next press would only leave a copy of this page.
  const step = () => page.evaluate(() => (history.state as { idx: number }).idx);
  expect(await step()).toBe(0);
  const card = page.getByRole('button', { name: 'Mở lại cuộc họp' });
  const chat = page.getByRole('button', { name: 'Chat', exact: true });
  // Two pairs lie one pixel apart, 1024 and 1023, 769 and 768, so a layout that changes between
  // them is measured on both sides.
  for (const width of [1440, 1024, 1023, 769, 768]) {
    await page.setViewportSize({ width, height: 900 });
    const places = await Promise.all(
      [card, chat, page.locator('.NavTabs')].map((part) => part.boundingBox()),
    );
    const [first, second, tabs] = places;
    expect(first!.x + first!.width, `card and chat at ${width}`).toBeLessThan(second!.x);
    // `boundingBox` gives null for an element that is not visible, so the tabs are compared only
    // at widths that show them.
    if (tabs) expect(first!.y + first!.height, `card and tabs at ${width}`).toBeLessThan(tabs.y);
  }
  await page.getByRole('link', { name: 'Members' }).click();
  await expect(page).toHaveURL(/tab=members/);
  await card.click();
  await expect(meeting).toBeVisible();
  await expect(card).toBeHidden();

  // Over another page, Back only hides it.
  await page.goBack();
  await expect(card).toBeVisible();
  // The members tab is entry 1 and the meeting was opened on top of it, so Back has to land on 1
  // again.
  expect(await step()).toBe(1);
});

test('on a phone the notice waits for no slow page, and leaves its button within reach', async ({
  page,
  context,
  service,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await service.signIn(context);
  await service.speech.createMeeting();
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  // Every project request waits here until the test calls `answer`, which keeps the page on its
  // spinner for as long as needed.
  await page.route(/\/api\/v1\/projects/, async (route) => {
    await answered;
    await route.continue();
  });
  await page.goto('/projects');
  await expect(page.getByText(texts.message)).toBeVisible();
  await expect(page.locator('.PageSpinner')).toBeVisible();
  answer();
  // Playwright clicks only where the button itself would receive the press, so a notice lying over
  // it would fail the test.
  await page.getByRole('button', { name: 'New project' }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
});
