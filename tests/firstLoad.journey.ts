import { gzipSync } from 'node:zlib';
import { expect, test } from './journey.ts';

const limitKb = 200;

test('signing in and the projects home need little script', async ({ page }) => {
  const scripts = new Map<string, Promise<number>>();
  page.on('response', (response) => {
    if (response.request().resourceType() !== 'script') return;
    const size = response.body().then((body) => gzipSync(body).length / 1024);
    scripts.set(response.url(), size);
  });
  await page.goto('/auth/login');
  await page.locator('input[type=email]').fill('tom@brandt.example');
  await page.locator('input[type=password]').fill('velmio-demo');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('link', { name: 'Harbour logistics rollout' })).toBeVisible();
  await page.waitForLoadState('networkidle');

  const sizes = await Promise.all(scripts.values());
  const totalKb = sizes.reduce((sum, size) => sum + size, 0);
  console.log(`First screens: ${totalKb.toFixed(1)} KB of script, gzipped (limit ${limitKb} KB)`);
  expect(totalKb).toBeLessThanOrEqual(limitKb);
});
