/*
 * Puts questions to the project's chat and checks what survives around them: dialogs, tab changes,
 * closing, refused requests, the keyboard of a phone. The service's work pace decides when an
 * answer comes: held keeps a question open for as long as a test needs, hurried lets it finish.
 * Answers prepared with service.answer are used up in order, so each must be lined up before the
 * question it is meant for. Wording is taken from the chat's English texts, while questions and
 * answers belong to the seeded project.
 */
import { projectChatTexts, thinkingLabel } from '../src/project_chat/projectChat.texts';
import { recordingDetailHref } from '../src/foundation/navigation/routes';
import { expect, test } from './journey';

const texts = projectChatTexts.en;
const documents = '/projects/detail?id=harbour-logistics&tab=documents';
const chatPath = '/api/v1/projects/harbour-logistics/chat';

test('the chat answers with its sources, and keeps all under a dialog and when it is closed', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  // Without the hold, the answer could arrive before the thinking label and the dialog have been
  // looked at.
  await service.setWorkPace('held');
  await page.goto(documents);
  const button = page.getByRole('button', { name: texts.button, exact: true });
  const panel = page.getByRole('region', { name: texts.title });
  const field = panel.getByRole('textbox');
  await button.click();
  await expect(panel).toContainText(texts.empty);
  await expect(field).toBeFocused();
  await page.keyboard.type('What happens at the gates?');
  await page.keyboard.press('Enter');
  await expect(panel).toContainText(thinkingLabel);
  // Typed without touching the field again, so the text only lands there if sending has left the
  // focus in place.
  await page.keyboard.type('And at night');

  // An open dialog hides the chat; the question goes on behind it.
  await page.getByRole('button', { name: /Tom Brandt/ }).click();
  await expect(panel).toBeHidden();
  // The answer is released while the dialog still covers the chat, so it has to be received by a
  // hidden panel.
  await service.setWorkPace('hurried');
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await expect(panel).toContainText('gate, its bay and its waiting time');
  await expect(panel.getByText(texts.sources)).toBeVisible();
  await expect(field).toHaveValue('And at night');

  // Tabs leave it alone, too.
  await page.getByRole('link', { name: 'Members', exact: true }).click();
  await panel.getByRole('button', { name: 'Close' }).click();
  await expect(button).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(field).toHaveValue('And at night');

  // Enter alone would be the second half of a double press, if it comes soon after the one before.
  await field.fill('And at night?');
  await page.keyboard.press('Enter');
  const latest = panel.getByText('And at night?', { exact: true });
  // A new question is scrolled into view, which pushes the older one out. Both checks are needed,
  // as a list short enough to show everything would pass the first.
  await expect(latest).toBeInViewport();
  await expect(panel.getByText('What happens at the gates?')).not.toBeInViewport();
});

test('the chat survives a busy server, and keeps a question that got no answer', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await service.setWorkPace('hurried');
  let arrive = () => {};
  const code = new Promise<void>((resolve) => (arrive = resolve));
  // Holds back the panel's code until arrive is called, so that the button's busy state lasts long
  // enough to be seen.
  await page.route('**/ProjectChatPanel*', (route) => code.then(() => route.fallback()));
  await page.goto(documents);
  const button = page.getByRole('button', { name: texts.button, exact: true });
  await button.press('Enter');
  await expect(button).toHaveAttribute('aria-busy', 'true');
  await expect(button).toBeFocused();
  arrive();
  const panel = page.getByRole('region', { name: texts.title });
  const ask = async (question: string) => {
    await panel.getByRole('textbox').fill(question);
    await panel.getByRole('button', { name: texts.send }).click();
  };

  // A single 503 must not reach the user: the question is sent again and answered. The two
  // refusals below use up that second try as well, and then the error shows.
  await service.answer({ method: 'POST', path: chatPath, status: 503, times: 1 });
  await ask('Who mounts the screens?');
  await expect(panel.getByText(texts.sources)).toBeVisible();

  await service.answer({ method: 'POST', path: chatPath, status: 503, times: 2 });
  await ask('What does it cost?');
  await expect(panel.getByRole('alert')).toHaveText(texts.error);
  await expect(panel.getByText('What does it cost?')).toBeVisible();

  await ask('And in Osaka?');
  // Two, not three: the first and the last question have sources, the one between them got no
  // answer.
  await expect(panel.getByText(texts.sources)).toHaveCount(2);
  await expect(panel.getByRole('alert')).toHaveCount(0);
});

test('on a phone the chat ends above the keyboard', async ({ page, context, service }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await service.signIn(context);
  await page.goto(documents);
  await page.getByRole('button', { name: texts.button, exact: true }).click();
  const panel = page.getByRole('region', { name: texts.title });
  await expect(panel.getByRole('textbox')).toBeVisible();
  await page.evaluate(() => {
    // No keyboard opens in the test's browser, so the visible height is overridden on the object
    // itself. The page learns of it only through the resize event sent after it.
    Object.defineProperty(visualViewport, 'height', { value: 500 });
    visualViewport?.dispatchEvent(new Event('resize'));
  });
  const bottom = async () => {
    const box = await panel.boundingBox();
    return (box?.y ?? 0) + (box?.height ?? 0);
  };
  // Polled because the layout follows the event at its own time. The bottom edge is top plus
  // height, so a panel from 100 with a height of 400 would just fit.
  await expect.poll(bottom).toBeLessThanOrEqual(500);
  await expect(panel.getByRole('textbox')).toBeInViewport({ ratio: 1 });
});

test('on a phone the chat comes back with its tab as it was left, and leaves the focus alone', async ({
  page,
  context,
  service,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await service.signIn(context);
  await service.setWorkPace('hurried');
  await page.goto(recordingDetailHref('harbour-rehearsal'));
  await expect(page.getByText('Good morning, everyone.')).toBeVisible();
  const button = page.getByRole('button', { name: texts.button, exact: true });
  const panel = page.getByRole('region', { name: texts.title });
  const info = page.getByRole('tab', { name: 'Info' });
  // Either the open panel or the button stands for the chat, so the same round serves both states.
  // The focus must stay on the tab that was clicked, not jump to whichever of them returns.
  const leaveAndReturn = async () => {
    await page.getByRole('tab', { name: 'Transcript' }).click();
    await expect(panel.or(button)).toBeHidden();
    await info.click();
    await expect(panel.or(button)).toBeVisible();
    await expect(info).toBeFocused();
  };
  await info.click();
  await button.click();
  for (const question of ['What happens at the gates?', 'And at night?']) {
    await panel.getByRole('textbox').fill(question);
    await panel.getByRole('button', { name: texts.send }).click();
    await expect(panel.getByText(question)).toBeInViewport();
    // The next question waits until this one is answered.
    await expect(panel.getByText(thinkingLabel)).toHaveCount(0);
  }
  // Scrolled away from the newest question on purpose. Finding the first one in view afterwards
  // shows that the position was kept and not set to the end again.
  await panel.getByRole('log').evaluate((list) => list.scrollTo(0, 0));
  await leaveAndReturn();
  await expect(panel.getByText('What happens at the gates?')).toBeInViewport();

  await panel.getByRole('button', { name: 'Close' }).click();
  await expect(button).toBeFocused();
  await leaveAndReturn();
});
