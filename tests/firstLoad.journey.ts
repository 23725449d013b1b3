import { gzipSync } from 'node:zlib';
import type { Page } from '@playwright/test';
import { expect, test } from './journey.ts';

/** Weighs the scripts that the page loads from now on, in KB as they travel. */
function weighScripts(page: Page) {
  const scripts = new Map<string, Promise<number>>();
  page.on('response', (response) => {
    if (response.request().resourceType() !== 'script') return;
    const size = response.body().then((body) => gzipSync(body).length / 1024);
    scripts.set(response.url(), size);
  });
  return async (what: string, limitKb: number) => {
    await page.waitForLoadState('networkidle');
    // What is fetched ahead from now on has no part in it, and may be cut off by the test's end.
    page.removeAllListeners('response');
    const sizes = await Promise.all(scripts.values());
    const totalKb = sizes.reduce((sum, size) => sum + size, 0);
    console.log(`${what}: ${totalKb.toFixed(1)} KB of script, gzipped (limit ${limitKb} KB)`);
    expect(totalKb).toBeLessThanOrEqual(limitKb);
  };
}

test('signing in and the projects home need little script', async ({ page }) => {
  const expectAtMost = weighScripts(page);
  await page.goto('/auth/login');
  await page.locator('input[type=email]').fill('tom@brandt.example');
  await page.locator('input[type=password]').fill('velmio-demo');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('link', { name: 'Harbour logistics rollout' })).toBeVisible();
  await expectAtMost('First screens', 200);
});

test('a shared deck needs little more than its slides and their engine', async ({ page }) => {
  const expectAtMost = weighScripts(page);
  await page.goto('/presentations/share/one-board');
  await expect(page.getByRole('heading', { name: 'One board for two harbours' })).toBeVisible();
  await expectAtMost('Shared deck', 150);
});
