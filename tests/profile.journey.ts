/*
 * Takes one user from editing the profile to deleting the account, once in Vietnamese on a phone
 * and once in Japanese on a desktop, then checks which profile the detail address shows. The long
 * test is a chain of steps on one page and one account: the name saved first is how the header
 * button is found later, and the password set in one step is what deletes the account in another.
 * So the steps can't be reordered or run alone. Most expected wording is read from the app's own
 * text tables.
 */
import { devices, type Page } from '@playwright/test';
import { samplePassword } from '../local_service/seed/people.ts';
import { profileTexts } from '../src/account/profile/profile.texts.ts';
import { uiMessages } from '../src/foundation/ui_language/uiMessages.ts';
import { openPhone } from './fakeBridge.ts';
import { expect, test } from './journey.ts';

/**
 * Playwright refuses defaultBrowserType in a test.use inside a describe group, because it would
 * need a new worker, so it is taken out before the device is spread there.
 */
const { defaultBrowserType: _browser, ...pixel } = devices['Pixel 7'];
const desktop = { viewport: { width: 1440, height: 900 } };

const visitors = [
  { language: 'vi', locale: 'vi-VN', screen: pixel, newName: 'Nguyễn Minh Anh' },
  { language: 'ja', locale: 'ja-JP', screen: desktop, newName: '佐藤 葵' },
] as const;

/**
 * The header check below expects a naturalWidth of 1, so a replacement has to be one pixel wide
 * too.
 */
const pixelPicture = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

for (const { language, locale, screen, newName } of visitors) {
  const texts = profileTexts[language];
  const { login, errors } = uiMessages[language].auth;
  // Compared by identity, which works because the list holds this very object. A spread copy in
  // the list would make it false, and the phone's steps would be skipped.
  const isPhone = screen === pixel;
  const email = 'minh@velmio.example';
  // Sent as typed, blanks included.
  const newPassword = ' a new secret ';

  test.describe(`in ${language}`, () => {
    test.use({ ...screen, locale });

    test('a user changes name, picture and password, and deletes the account', async ({
      page,
      context,
      service,
    }) => {
      const phone = isPhone ? await openPhone(page, 'android') : null;
      await service.signIn(context, email);
      // The old picture is gone, and the account as it was is long in coming.
      await page.route('**/uploads/avatars/minh.svg', (route) => route.abort());
      let bringOldAccount = () => {};
      // A promise runs its executor at once, so the real resolver is in place before any request
      // can arrive.
      const isOldAccountDue = new Promise<void>((resolve) => (bringOldAccount = resolve));
      await page.route('**/api/v1/auth/me', async (route) => {
        if (route.request().method() !== 'GET') return route.fallback();
        // The answer is taken from the server when it is asked for but handed over only after
        // bringOldAccount, so it still carries the old name. Once the promise is resolved, later
        // requests pass without waiting.
        const answer = await route.fetch();
        await isOldAccountDue;
        await route.fulfill({ response: answer });
      });
      await page.goto('/profile');
      const account = page.getByRole('banner').getByRole('button', { name: /Minh/ });
      // The Vietnamese name also contains "Minh", but the Japanese one doesn't, so after the save
      // the button needs a locator of its own.
      const ownButton = page.getByRole('banner').getByRole('button', { name: newName });

      await test.step('changes name and picture, and sees both in the header', async () => {
        await page.getByRole('link', { name: texts.mobileEditProfile }).click();
        await expect(account).toContainText('M');
        // The blanks around the name must be gone after saving; the field is compared with the
        // bare name below.
        await page.getByLabel(texts.nameLabel).fill(` ${newName} `);
        await choosePicture(page, texts.avatarUpload);
        await expect(page.getByRole('status')).toHaveText(texts.saved);
        await expect(account.getByRole('img')).toHaveAttribute('src', /pictures/);
        // The picture came while a name was being typed.
        await page.getByRole('button', { name: texts.save }).click();
        // A src alone doesn't show that the picture loaded: a broken image has a naturalWidth of
        // 0.
        await expect(ownButton.getByRole('img')).toHaveJSProperty('naturalWidth', 1);
        await expect(page.getByLabel(texts.nameLabel)).toHaveValue(newName);

        const before = await ownButton.getByRole('img').getAttribute('src');
        await choosePicture(page, texts.avatarUpload);
        await expect(ownButton.getByRole('img')).not.toHaveAttribute('src', before ?? '');
        // Only now, with name and picture both changed, does the outdated account arrive. The
        // password step still looks for the button by the new name.
        bringOldAccount();
      });

      await test.step('hears why a name or picture was refused', async () => {
        await page.getByLabel(texts.nameLabel).fill('  ');
        await page.getByRole('button', { name: texts.save }).click();
        await expect(page.getByRole('alert')).toHaveText('A name is needed.');
        // The bytes and the file name are the usual ones; only the declared type differs, and that
        // alone must lead to the refusal.
        await choosePicture(page, texts.avatarUpload, 'image/tiff');
        await expect(page.getByRole('alert')).toHaveText(errors.unsupported_image_type);
      });

      await test.step('changes the password after a wrong try, and stays signed in', async () => {
        // The phone's own button does the same as the arrow.
        if (phone) await phone.fire('App.backButton');
        else await page.getByRole('link', { name: texts.mobileBack }).click();
        await page.getByRole('link', { name: texts.mobileChangePassword }).click();
        const save = page.getByRole('button', { name: texts.updatePassword });
        const fill = async (current: string, next: string, again = next) => {
          await page.getByLabel(texts.currentPassword).fill(current);
          await page.getByLabel(texts.newPassword, { exact: true }).fill(next);
          await page.getByLabel(texts.confirmPassword).fill(again);
          await save.click();
        };
        // Seven characters and a different repetition break two rules at once; the length is what
        // gets reported.
        await fill('x', '1234567', 'other');
        await expect(page.getByRole('alert')).toHaveText(texts.passwordTooShort);
        await fill('wrong', 'a new secret');
        await expect(page.getByRole('alert')).toHaveText(errors.invalid_password);
        // Other servers say the same by a status that usually speaks of the session.
        const path = '/api/v1/auth/change-password';
        const detail = 'invalid_password';
        // One try has to use up both answers, or the right password below would still meet a 401.
        await service.answer({ method: 'POST', path, status: 401, detail, times: 2 });
        await fill('wrong again', 'a new secret');
        await expect(page.getByRole('alert')).toHaveText(errors.invalid_password);
        await fill(samplePassword, newPassword);
        await expect(page.getByRole('status')).toHaveText(texts.passwordSaved);
        await expect(page.getByLabel(texts.currentPassword)).toHaveValue('');
        await expect(ownButton).toBeVisible();
      });

      await test.step('deletes the account, and is told so on the sign-in page', async () => {
        await page.goto('/profile?tab=info');
        await page.getByRole('link', { name: texts.deleteAccountButton }).click();
        const password = page.getByLabel(texts.deleteAccountPasswordLabel);
        await expect(password).toBeFocused();
        // This is the password from before the change, so its refusal shows that the new one took
        // hold. It goes to whatever has the focus, hence the check before it.
        await page.keyboard.type(samplePassword);
        await page.keyboard.press('Enter');
        await expect(page.getByRole('alert')).toHaveText(errors.invalid_password);

        const opened: string[] = [];
        // Listening starts before the deletion so that both addresses are caught: first the one
        // with ?deleted=minh%40velmio.example, then the bare one that replaces it on the screen.
        page.on('framenavigated', (frame) => opened.push(frame.url().replace(/^.*?\/auth/, '')));
        await password.fill(newPassword);
        await page.keyboard.press('Enter');
        await expect(page.getByRole('status')).toHaveText(login.accountDeletedSuccess(email));
        await expect(page).toHaveURL('/auth/login');
        expect(opened).toEqual([`/login?deleted=${encodeURIComponent(email)}`, '/login']);
      });
    });
  });
}

test('a member’s profile is found, missing, or the user’s own', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto('/profile/detail?id=yui&from=%2Fprojects');
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('山本 結衣');
  await expect(page.getByRole('link', { name: 'Profile information' })).toHaveAttribute(
    'aria-current',
    'page',
  );
  await page.getByRole('link', { name: 'Back' }).click();
  await expect(page).toHaveURL('/projects');

  // The value decodes to //evil.example, which a browser would read as another host. The link must
  // fall back to /dashboard.
  await page.goto('/profile/detail?id=nobody&from=%2F%2Fevil.example');
  await expect(page.getByText('This member profile could not be found.')).toBeVisible();
  await expect(page.getByRole('link', { name: 'Back' })).toHaveAttribute('href', '/dashboard');

  await page.goto('/profile/detail?id=tom');
  await expect(page).toHaveURL('/profile?from=%2Fdashboard');
});

async function choosePicture(page: Page, label: string, mimeType = 'image/png') {
  // The wait starts before the click and is awaited after it; started later, it could miss the
  // event.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: label }).click();
  await (await chooser).setFiles({ name: 'me.png', mimeType, buffer: pixelPicture });
}
