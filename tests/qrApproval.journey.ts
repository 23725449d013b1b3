/*
 * Plays the sign-in by QR code with a signed-in page on one side and separate browser contexts as
 * scanning devices on the other. The page shows a code, its token is turned into the link a
 * scanner would read, and a faked phone bridge hands that link to the device. The tests then
 * follow both sides through approval, refusal and the renewal of an expired code.
 */
import type { Page } from '@playwright/test';
import { sampleEmail } from '../local_service/seed/people.ts';
import { qrApprovalTexts } from '../src/account/qr/QrLoginApprovalPanel.texts.ts';
import { buildQrLoginLink } from '../src/foundation/navigation/qrLoginLink.ts';
import { qrLoginDialogTexts } from '../src/signin/QrLoginDialog.texts.ts';
import { openPhone } from './fakeBridge.ts';
import { expect, test } from './journey.ts';

const texts = qrApprovalTexts.en;
const dialogTexts = qrLoginDialogTexts.en;
const tokens = '/api/v1/auth/qr-login/tokens';

/** Opens the view by the profile's menu, and gives the text of the code that it shows. */
async function showCode(page: Page) {
  await page.goto('/profile');
  // Listening starts before the click, because the answer could otherwise arrive before anyone
  // waits for it. The token is taken from that answer, so the picture needs no decoding.
  const answer = page.waitForResponse((response) => response.url().endsWith(tokens));
  await page.getByRole('link', { name: 'My QR' }).click();
  await expect(page).toHaveURL('/profile?tab=my-qr');
  const { token } = (await (await answer).json()) as { token: string };
  await expect(page.locator('.QrApproval-code img')).toBeVisible();
  return buildQrLoginLink(token);
}

test('a second device is let in, a third is turned away', async ({ browser, page, service }) => {
  await service.signIn(page.context());

  async function scan(rawValue: string) {
    // A context of its own shares no cookies or storage with the signed-in page, so the device
    // starts as a stranger. It is returned once it shows that it waits for the decision.
    const context = await browser.newContext();
    await service.admit(context);
    const device = await context.newPage();
    await openPhone(device, 'android', { 'BarcodeScanner.scan': { barcodes: [{ rawValue }] } });
    await device.goto('/auth/login');
    await device.getByRole('button', { name: 'Scan meeting QR' }).click();
    await expect(device.getByRole('dialog')).toContainText(dialogTexts.waiting);
    return device;
  }

  const second = await scan(await showCode(page));
  await expect(page.getByRole('heading', { name: texts.requestTitle })).toBeVisible();
  await expect(page.getByRole('definition')).toHaveText(['Chrome, Linux', '127.0.0.1']);
  await page.getByRole('button', { name: texts.allow }).click();
  await expect(page).toHaveURL('/profile');
  await expect(second).toHaveURL('/dashboard');
  await expect(second.getByRole('button', { name: /Tom Brandt/ })).toBeVisible();

  const third = await scan(await showCode(page));
  // The first refusal fails in the browser without reaching the service, and the route then
  // expires. The same button must therefore still work after the error, and the second click gets
  // through.
  await page.route('**/qr-login/*/reject', (route) => route.fulfill({ status: 503 }), { times: 1 });
  await page.getByRole('button', { name: texts.reject }).click();
  await expect(page.getByRole('alert')).toHaveText(texts.decisionError);
  await page.getByRole('button', { name: texts.reject }).click();
  await expect(page).toHaveURL('/profile');
  await expect(third.getByRole('dialog')).toContainText(dialogTexts.rejected);
  await expect(third).toHaveURL('/auth/login');
});

test('a code that runs out is renewed, and a page opened by itself leads back to the profile', async ({
  page,
  service,
}) => {
  await service.signIn(page.context(), sampleEmail);
  // Installed before the page opens, so that the countdown of the code follows this clock.
  await page.clock.install();
  await page.goto('/profile?tab=my-qr');
  const code = page.locator('.QrApproval-code img');
  const first = await code.getAttribute('src');

  await page.clock.fastForward(121_000);
  await expect(code).not.toHaveAttribute('src', first ?? '');
  // Three digits starting with 1 mean a countdown between 100 and 199 seconds, so it has started
  // afresh. The journal must hold two token requests: the first code and one renewal.
  await expect(page.getByText(/^Expires in 1\d\ds$/)).toBeVisible();
  const asked = (await service.journal()).filter(({ path }) => path === tokens);
  expect(asked.length).toBe(2);

  await page.getByRole('button', { name: 'Back to profile' }).click();
  await expect(page).toHaveURL('/profile');
});
