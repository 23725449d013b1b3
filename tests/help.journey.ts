/*
 * Talks to the help page's assistant and looks up a microphone error in its answers. Work is held
 * in the first test, so an answer comes when expectAnswer lets time pass, and the states in
 * between can be checked calmly. The same conversation then goes through a dropped request, a long
 * answer, a change of tab and a change of language. The second test enters by a link that names an
 * error code.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, type ServiceControl, test } from './journey.ts';

test.use({ locale: 'en-GB' });

const say = async (page: Page, text: string) => {
  await page.getByRole('textbox').fill(text);
  await page.keyboard.press('Enter');
};

/** The question may still be on its way to the assistant, who answers when time passes. */
const expectAnswer = (service: ServiceControl, answer: Locator, text: string) =>
  expect(async () => {
    // Each try lets more time pass, so a question that reached the assistant late is answered in a
    // later one. The short timeout keeps the tries close together.
    await service.letWorkPass(5);
    await expect(answer).toContainText(text, { timeout: 500 });
  }).toPass();

test('a question is answered, one fails, and another language begins anew', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  // Held before the first question, or its answer could come before the waiting state is seen.
  await service.setWorkPace('held');
  await page.goto('/faq');
  const log = page.getByRole('log');
  await page.getByRole('button', { name: 'How do I create a live meeting?' }).click();
  await expect(log.getByText('Answering...')).toBeAttached();
  await expect(page.getByRole('textbox')).toBeDisabled();
  await expectAnswer(service, log, 'Four short steps follow');
  await expect(page.getByRole('textbox')).toBeFocused();

  // Dropped once, so the question after it gets through again.
  await service.answer({ method: 'POST', path: '/api/v1/faq/chat', drop: true, times: 1 });
  await say(page, 'What is error 532?');
  await expect(log).toContainText('I could not reach the FAQ assistant. Please try again.');

  // A long answer is read from its beginning.
  await say(page, 'What do microphone errors mean?');
  await expect(log.getByRole('status')).toBeInViewport();
  const answer = log.locator(':scope > :last-child');
  await expectAnswer(service, answer, 'Help from the browser makers');
  await expect
    .poll(async () => {
      // Both boxes are measured in each try, as the list may still be scrolling. With the list's
      // top at 100 and the answer's at 112 the result is 12: the answer's beginning is in view,
      // not its end.
      const [list, newest] = await Promise.all([log.boundingBox(), answer.boundingBox()]);
      return Math.round((newest?.y ?? 0) - (list?.y ?? 0));
    })
    .toBe(12);

  await page.getByRole('tab', { name: 'FAQ' }).click();
  // This term is looked for again at the end, where it must have outlived the change of language.
  await page.getByRole('searchbox').fill('SUMMARIES');
  await page.getByRole('tab', { name: 'Support' }).click();
  await expect(log).toContainText('Four short steps follow');

  await say(page, 'Who hears this?');
  await page.getByRole('button', { name: /^Account/ }).click();
  await page.getByRole('button', { name: 'JA' }).click();
  await page.getByRole('button', { name: '閉じる' }).last().click();
  await expect(page.getByRole('heading', { name: 'Webサイトアシスタント' })).toBeVisible();
  // The question asked before the change is still open. Time passes here so that a late answer to
  // it would show up and raise the count below.
  await service.letWorkPass(5);
  await say(page, '資料はどう使われますか');
  await expectAnswer(service, log, 'プロジェクトのナレッジに加わり');
  await expect(log.locator(':scope > *')).toHaveCount(3);
  await page.getByRole('tab', { name: 'よくある質問' }).click();
  await expect(page.getByRole('searchbox')).toHaveValue('SUMMARIES');
});

test('a microphone error leads to its answer, and back to where one was', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto('/faq?topic=mic-errors&code=531');
  const answer = page.getByRole('button', { name: /What do microphone errors mean/ });
  await expect(answer).toHaveAttribute('aria-expanded', 'true');
  await expect(page.getByText('531 — No audio input device found')).toBeVisible();
  await answer.click();
  // Closed by hand first, so that the search below has to open the answer itself.
  await expect(page.getByText('531 — No audio input device found')).toHaveCount(0);
  await page.getByRole('searchbox').fill('53');
  await expect(answer).toHaveAttribute('aria-expanded', 'true');

  // Opened directly, the page has nothing of the app behind it.
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page).toHaveURL('/profile');
});
