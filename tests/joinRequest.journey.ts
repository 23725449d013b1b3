/*
 * Runs one meeting at a wide and a narrow viewport and lets guests ask to join while the Stop
 * dialog, and later the Share dialog, is open. The requests come in through the service's speech
 * control and are answered on the page. A request that is dismissed stays unanswered, so it still
 * counts in the final loop.
 */
import type { Page } from '@playwright/test';
import { recordingDetailHref } from '../src/foundation/navigation/routes.ts';
import { expect, test } from './journey.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

test.use({ launchOptions: toneMicrophone() });

/** As long as a finger does. */
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).click({ delay: 60 });

for (const width of [1440, 390]) {
  test.describe(`at ${width} px`, () => {
    test.use({ viewport: { width, height: 844 }, hasTouch: width < 768 });

    test('a join request can be answered over any dialog', async ({ page, context, service }) => {
      await service.signIn(context);
      const { id } = await service.speech.createMeeting();
      await page.goto(recordingDetailHref(id));
      await press(page, 'Start meeting');
      await expect(page.getByRole('button', { name: 'Stop', exact: true })).toBeVisible();
      const dialog = page.getByRole('dialog');
      const notice = page.getByText('New join request');

      await press(page, 'Stop');
      const field = dialog.getByRole('textbox');
      await field.click();
      await page.keyboard.type('The berths');
      await service.speech.now({ type: 'guest_asks', display_name: 'Dana' });
      await press(page, 'Dismiss');
      await expect(notice).toBeHidden();
      // Nothing clicks the field again, so this text arrives there only if focus is back in it
      // once the notice is dismissed.
      await page.keyboard.type(' are settled.');
      await expect(field).toHaveValue('The berths are settled.');
      await press(page, 'Cancel');

      await press(page, 'Share');
      await service.speech.now({ type: 'guest_asks', display_name: 'Kim' });
      await expect(notice).toBeVisible();
      await press(page, 'View');
      await expect(dialog).toHaveCount(0);

      await service.speech.now({ type: 'guest_asks', display_name: 'Lee' });
      // Dismissing hid Dana's notice without answering it, so Dana, Kim and Lee make three, and
      // accepting Dana leaves two.
      for (const [name, waiting] of [
        ['Dana', 3],
        ['Kim', 2],
      ]) {
        await expect(page.getByText(`${waiting} requests pending`)).toBeVisible();
        await press(page, `Accept ${name}`);
      }
      // Lee alone is left, so the plural wording has to go, though that request is still
      // unanswered.
      await expect(page.getByText('requests pending')).toBeHidden();
    });
  });
}
