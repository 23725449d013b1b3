/*
 * Drives the page that gives a browser extension a code or an error by redirecting to the
 * extension's own address. Most tests start from one shared request address; a route answers the
 * redirect, and the parameters it carried are read back from the page's URL. The service's journal
 * shows which requests reached the backend. The last test compares response headers with those
 * written in the README and tries the page in a frame.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { sampleEmail, samplePassword } from '../local_service/seed/people.ts';
import { extensionTexts as texts } from '../src/account/extension/ExtensionCard.texts.ts';
import { uiMessages } from '../src/foundation/ui_language/uiMessages.ts';
import { expect, test } from './journey.ts';

const id = 'abcdefghijklmnopabcdefghijklmnop';
const redirectAddress = `https://${id}.extensions.invalid/oauth2`;
/**
 * The ampersand shows whether the value is encoded on its way: raw, it would end at "state " and
 * the rest would become another parameter.
 */
const state = 'state & 16 signs';
/**
 * The challenge has the length of a real S256 one: a 32-byte hash is 256 bits, which at 6 bits a
 * character takes 43 characters of base64url without padding.
 */
const address = `/extension/authorize?${new URLSearchParams({
  client_id: `chrome-extension:${id}`,
  redirect_uri: redirectAddress,
  code_challenge: 'c'.repeat(43),
  code_challenge_method: 'S256',
  state,
}).toString()}`;

/** What the extension finds in the address that the browser brings it. */
async function heardByExtension(page: Page) {
  await page.waitForURL(`${redirectAddress}?**`);
  // Returns every parameter, so toEqual in the tests fails on an unexpected one too.
  return Object.fromEntries(new URL(page.url()).searchParams);
}

// The .invalid domain never resolves, so without this route the redirect would end in a failed
// navigation.
test.beforeEach(({ page }) =>
  page.route(`${redirectAddress}?**`, (route) => route.fulfill({ body: 'extension' })),
);

test('the extension gets a code for who is signed in, after the way through sign-in', async ({
  page,
  service,
}) => {
  const { login } = uiMessages.en.auth;
  await page.goto(address);
  // The address is encoded a second time: its %26 becomes %2526, and decoding next once gives the
  // address back whole.
  await expect(page).toHaveURL(`/auth/login?next=${encodeURIComponent(address)}`);
  await page.getByLabel(login.emailLabel).fill(sampleEmail);
  await page.getByLabel(login.passwordLabel, { exact: true }).fill(samplePassword);
  await page.keyboard.press('Enter');

  await expect(page).toHaveURL(address);
  await expect(page.getByText(sampleEmail)).toBeVisible();
  // Two quick clicks must make one request; the single 200 expected below proves it.
  await page.getByRole('button', { name: texts.allow }).dblclick();
  expect(await heardByExtension(page)).toEqual({ code: expect.any(String), state });
  const asked = (await service.journal()).filter(({ path }) => path.includes('/extension/'));
  expect(asked.map(({ status }) => status)).toEqual([200]);
});

test('another account is let in after a wrong password, and the session stays', async ({
  page,
  service,
}) => {
  await service.signIn(page.context());
  await page.goto(address);
  await page.getByRole('button', { name: texts.useOtherAccount }).click();
  const allow = page.getByRole('button', { name: texts.allow });
  await page.getByLabel(texts.email).fill('lena@velmio.example');
  await expect(allow).toBeDisabled();
  await page.getByLabel(texts.password).fill('wrong');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alert')).toHaveText('Email hoặc mật khẩu không đúng.');

  // A backend may speak of the password by a 401; it must not cost the session.
  await service.answer({
    method: 'POST',
    path: '/api/v1/extension/oauth/authorize-account',
    status: 401,
  });
  await allow.click();
  await expect(page.getByRole('alert')).toHaveText(texts.failed);
  // Without this the last attempt would meet the 401 again.
  await service.forgetRules();

  await page.getByRole('button', { name: texts.useCurrentAccount }).click();
  await expect(page.getByRole('alert')).toHaveCount(0);
  await expect(page.getByText(sampleEmail)).toBeVisible();
  await page.getByRole('button', { name: texts.useOtherAccount }).click();
  await expect(page.getByLabel(texts.email)).toHaveValue('lena@velmio.example');
  await page.getByLabel(texts.password).fill(samplePassword);
  await allow.click();
  expect(await heardByExtension(page)).toEqual({ code: expect.any(String), state });
});

test('a refusal tells the extension, and asks the backend nothing', async ({ page, service }) => {
  await service.signIn(page.context());
  await page.goto(address.replace('S256', 'plain'));
  await expect(page.getByRole('heading')).toHaveText(texts.invalidTitle);

  await page.goto(address);
  await page.getByRole('button', { name: texts.refuse }).click();
  expect(await heardByExtension(page)).toEqual({ error: 'access_denied', state });
  const asked = (await service.journal()).filter(({ path }) => path.includes('/extension/'));
  // Covers both visits, the invalid one and the refused one.
  expect(asked).toEqual([]);
});

test('no other site can lay the page into its own, with the headers that the README names', async ({
  page,
}) => {
  const headers = (await page.goto(address))?.headers() ?? {};
  const readme = await readFile('README.md', 'utf8');
  // Each match runs across line ends up to the next backtick, so it takes in the headers listed
  // below the policy as well.
  const blocks = readme.match(/^Content-Security-Policy: [^`]+/gm) ?? [];
  const [named = [], forDesigns = []] = blocks.map((block) =>
    block
      .trim()
      .split('\n')
      .map((line) => /^(.+?): (.+)$/.exec(line)?.slice(1) ?? []),
  );
  // Also keeps the loop below from passing on an empty list when the README has no such block.
  expect(named).toHaveLength(4);
  for (const [name = '', value] of named) expect(headers[name.toLowerCase()]).toBe(value);
  const design = await page.request.get('/design.html');
  expect(design.headers()['content-security-policy']).toBe(forDesigns[0]?.[1]);

  // Not even a page of the app itself may; other sites have the same refusal and more.
  await page.route('**/around', (route) =>
    route.fulfill({ contentType: 'text/html', body: `<iframe src="${address}"></iframe>` }),
  );
  await page.goto('/around');
  // Polled, since the frame may still be loading when goto returns; a blocked frame ends at this
  // address of Chromium's error page.
  await expect.poll(() => page.frames().at(-1)?.url()).toBe('chrome-error://chromewebdata/');
});
