import type { Page } from '@playwright/test';
import { sampleEmail, samplePassword } from '../local_service/seed/people.ts';
import { uiMessages } from '../src/foundation/ui_language/uiMessages.ts';
import { recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { meetingChatTexts } from '../src/meeting_workspace/chat/MeetingChatPanel.texts.ts';
import { transcriptDisplayTexts } from '../src/meeting_workspace/look/TranscriptDisplayDialog.texts.ts';
import { projectChatTexts } from '../src/project_chat/projectChat.texts.ts';
import { expect, test } from './journey.ts';

const rehearsal = recordingDetailHref('harbour-rehearsal');
const { login } = uiMessages.en.auth;
const firstWords = 'Good morning, everyone.';

test.use({ viewport: { width: 1440, height: 900 } });

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

/** Where each open panel stands, from left to right and from top to bottom. */
const arrangement = (page: Page) =>
  page.locator('[data-recording-dock-panel]:visible').evaluateAll((panels) =>
    panels
      .map((panel) => {
        const { left, top } = panel.getBoundingClientRect();
        const name = panel.getAttribute('data-recording-dock-panel');
        return { name, left: Math.round(left), top: Math.round(top) };
      })
      .toSorted((one, other) => one.left - other.left || one.top - other.top)
      .map(({ name }) => name),
  );

const asAtFirst = ['summary', 'transcript', 'notes', 'participants'];

async function dragTab(page: Page, name: string, to: { x: number; y: number }) {
  await tab(page, name).hover();
  await page.mouse.down();
  await page.mouse.move(to.x, to.y, { steps: 15 });
  await page.mouse.up();
}

test('the panels stay where their reader put them, on every device', async ({
  page,
  context,
  browser,
  service,
}) => {
  await service.signIn(context);
  await page.goto(rehearsal);
  await expect(page.getByText(firstWords)).toBeVisible();
  expect(await arrangement(page)).toEqual(asAtFirst);

  const saved = async (change: () => Promise<void>) => {
    const answer = page.waitForResponse('**/auth/me/recording-layout');
    await change();
    await answer;
  };
  const rows = await page.getByRole('region', { name: 'Transcript content' }).boundingBox();
  await saved(() => dragTab(page, 'Notes', { x: rows!.x + rows!.width - 20, y: rows!.y + 300 }));
  await tab(page, 'Summary').hover();
  await saved(() => tab(page, 'Summary').getByTitle('Close').click());
  const asLeft = ['chat', 'transcript', 'notes', 'info', 'participants'];
  expect(await arrangement(page)).toEqual(asLeft);
  const summary = page.getByText('The team walked through');
  await saved(() => page.locator('.flexlayout__border_left').getByText('Summary').click());
  await expect(summary).toBeVisible();
  await saved(() => page.getByText(firstWords).click());
  await expect(summary).toBeHidden();

  await page.reload();
  await expect.poll(() => arrangement(page)).toEqual(asLeft);
  const laptop = await browser.newContext({ viewport: { width: 1440, height: 900 } });
  await service.admit(laptop);
  const otherPage = await laptop.newPage();
  await otherPage.goto(`/auth/login?next=${encodeURIComponent(rehearsal)}`);
  await otherPage.getByLabel(login.emailLabel).fill(sampleEmail);
  await otherPage.getByLabel(login.passwordLabel, { exact: true }).fill(samplePassword);
  await otherPage.keyboard.press('Enter');
  await expect.poll(() => arrangement(otherPage)).toEqual(asLeft);
  await laptop.close();

  await page.getByRole('button', { name: 'Reset layout' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Reset layout' }).click();
  await expect.poll(() => arrangement(page)).toEqual(asAtFirst);
});

test('neither a tab nor a divider is left behind where the pointer lets go of it', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(rehearsal);
  await expect(page.getByText(firstWords)).toBeVisible();
  await page.getByRole('button', { name: projectChatTexts.en.button, exact: true }).click();
  const field = page.getByPlaceholder(projectChatTexts.en.placeholder);
  await field.fill('What happens');
  const { x, y } = (await field.boundingBox())!;
  await dragTab(page, 'Summary', { x: x + 40, y: y + 12 });
  await expect(field).toHaveValue('What happens');
  expect(await arrangement(page)).toEqual(asAtFirst);

  // The browser's menu would take the release.
  const menus = page.evaluate(
    () =>
      new Promise((resolve) => {
        const tell = ({ defaultPrevented }: Event) => resolve(!defaultPrevented);
        window.addEventListener('contextmenu', tell, { once: true });
      }),
  );
  await page.locator('.flexlayout__splitter').first().click({ button: 'right' });
  expect(await menus).toBe(false);
});

test('a broken or foreign arrangement opens the default one', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto(rehearsal);
  await expect(page.getByText(firstWords)).toBeVisible();
  const tabWithoutName = { type: 'tab', component: 'calendar', name: {} };
  const layouts = [
    '{',
    { version: 1, layout: { layout: { type: 'row', children: [tabWithoutName] } } },
    { version: 1, layout: { layout: { type: 'row', children: 'none' } } },
  ];
  for (const layout of layouts) {
    await page.evaluate(
      (text) => localStorage.setItem('velmio.recordingDockLayout.v1.tom', text),
      typeof layout === 'string' ? layout : JSON.stringify(layout),
    );
    await page.reload();
    await expect(page.getByText(firstWords)).toBeVisible();
    await expect.poll(() => arrangement(page)).toEqual(asAtFirst);
  }
});

test('a refused name stays in its field, and the reason is seen even without the transcript', async ({
  page,
  context,
  service,
}) => {
  const detail = 'Somebody else is renaming this meeting.';
  const path = '/api/v1/recordings/harbour-rehearsal/name';
  await service.answer({ method: 'PATCH', path, status: 409, detail, times: 1 });
  await service.signIn(context);
  await page.goto(rehearsal);
  await page.getByRole('button', { name: 'Rename meeting' }).click();
  const field = page.getByRole('textbox', { name: 'Rename meeting' });
  await field.fill('Last check');
  await field.press('Enter');
  const reason = page.getByRole('alert');
  await expect(reason).toHaveText(detail);
  await tab(page, 'Notes').dblclick();
  await expect(page.getByText(firstWords)).toBeHidden();
  await expect(reason).toHaveText(detail);

  await field.press('Enter');
  await expect(page.getByRole('heading', { name: 'Last check' })).toBeVisible();
  await expect(reason).toBeHidden();
});

test('the display settings show at once, and on every device', async ({
  page,
  context,
  browser,
  service,
}) => {
  const texts = transcriptDisplayTexts.en;
  const open = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await page.setViewportSize({ width: 900, height: 900 });
  await service.signIn(context);
  await page.goto(rehearsal);
  const words = page.getByText(firstWords);
  await expect(words).toHaveCSS('font-size', '15px');

  await open(texts.openLabel);
  const dialog = page.getByRole('dialog');
  await open(texts.dark);
  await page.getByRole('tab', { name: texts.transcript, exact: true }).click();
  // What nobody has chosen is shown as it is drawn.
  await expect(words).toHaveCSS('color', 'rgb(227, 231, 238)');
  await expect(dialog.getByLabel(texts.color)).toHaveValue('#e3e7ee');
  await expect(words).toHaveCSS('line-height', `${15 * 1.5}px`);
  await expect(dialog.getByLabel(texts.lineHeight)).toHaveValue('1.5');
  await dialog.getByLabel(texts.fontSize).selectOption('24');
  await dialog.getByText(texts.cancel).click();
  await expect(page.locator('[data-recording-theme]')).toHaveAttribute(
    'data-recording-theme',
    'dark',
  );
  await expect(words).toHaveCSS('font-size', '15px');

  await service.answer({ method: 'PATCH', path: '/api/v1/auth/me/style', status: 500, times: 1 });
  await open(texts.openLabel);
  await page.getByRole('tab', { name: texts.transcript, exact: true }).click();
  await dialog.getByLabel(texts.fontSize).selectOption('20');
  await open(texts.save);
  await expect(dialog.getByRole('alert')).toHaveText(texts.error);
  await expect(dialog.getByLabel(texts.fontSize)).toHaveValue('20');
  await open(texts.save);
  await expect(dialog).toBeHidden();
  await expect(words).toHaveCSS('font-size', '20px');

  await page.reload();
  await expect(words).toHaveCSS('font-size', '20px');
  const otherPage = await service.openAs(browser);
  await otherPage.goto(rehearsal);
  await expect(otherPage.getByText(firstWords)).toHaveCSS('font-size', '20px');
  await otherPage.context().close();
});

test('the chat answers about the meeting, and keeps a question that got no answer', async ({
  page,
  context,
  service,
}) => {
  const texts = meetingChatTexts.en;
  await service.setWorkPace('hurried');
  await service.signIn(context);
  await page.goto(rehearsal);
  await tab(page, 'AI chat').click();
  const chat = page.locator('.meeting-chat-panel');
  const ask = async (question: string) => {
    await chat.getByRole('textbox').fill(question);
    await page.keyboard.press('Enter');
  };
  await ask('Which bay has a broken pane of glass?');
  await expect(chat.getByText('This is what was said about it:')).toBeVisible();
  await expect(chat.getByText(texts.truncated)).toBeVisible();

  const path = '/api/v1/recordings/harbour-rehearsal/chat';
  await service.answer({ method: 'POST', path, status: 503, times: 1 });
  await ask('Who buys it?');
  await expect(chat.getByRole('alert')).toHaveText(texts.error);
  await expect(chat.getByText('Who buys it?')).toBeVisible();
  await ask('Who buys the glass?');
  await expect(chat.getByRole('alert')).toBeHidden();
});

const always = ['Focus transcript', 'Reset layout', 'Display settings'];
const onlyCreator = 'Only the meeting creator can record audio.';
const running = { status: 'uploading', live_operator_id: 'aiko' } as const;

test('everybody finds exactly the controls that are theirs', async ({ browser, service }) => {
  await service.setWorkPace('held');
  const see = async (person: string, meeting: string) => {
    const context = await browser.newContext({ viewport: { width: 1024, height: 700 } });
    await service.admit(context);
    await service.signIn(context, person === 'tom' ? sampleEmail : `${person}@velmio.example`);
    const page = await context.newPage();
    await page.goto(recordingDetailHref(meeting));
    const header = page.getByRole('banner');
    await expect(header.getByRole('button', { name: 'Reset layout' })).toBeVisible();
    const names = await header
      .getByRole('button')
      .evaluateAll((buttons) => buttons.map((button) => button.ariaLabel ?? button.textContent));
    const note = await header.locator('.MeetingHeader-note').allTextContents();
    await context.close();
    return [...names.filter((name) => !always.includes(name) && name !== 'Back'), ...note];
  };

  const [finished, briefing, file] = ['rehearsal', 'shift-briefing', 'night-interview'].map(
    (name) => `harbour-${name}`,
  ) as [string, string, string];
  const [rename, resume, remove] = ['Rename meeting', 'Resume meeting', 'Delete meeting'];
  expect(await see('tom', finished)).toEqual([rename, resume, 'Download', remove]);
  expect(await see('vy', finished)).toEqual([resume, 'Download', onlyCreator]);
  expect(await see('tom', 'harbour-gate-check')).toEqual([rename, resume, remove]);
  expect(await see('aiko', briefing)).toEqual([rename, remove, 'Start meeting']);
  expect(await see('vy', briefing)).toEqual([onlyCreator]);
  await service.changeMeeting(briefing, running);
  await expect.poll(() => see('vy', briefing)).toEqual(['Viewing live transcript.']);
  expect(await see('tom', file)).toEqual([rename, remove]);
  expect(await see('vy', file)).toEqual(['Audio is being transcribed.']);
});
