import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { build, preview, runnerImport } from 'vite';
import { findChromium } from './findChromium.mjs';
import { findTextFaults } from './slideTextFaults.mjs';

/**
 * Draws every design of the slides with few and many items and tells which texts leave their place:
 * `npm run slides`, or `npm run slides timeline ja` for one layout in another language. With the
 * word `long`, people have written more than fits well; with `pictures`, each item of the visual has
 * one; with `album`, those of the text as well. Numbers are those of items: `npm run slides 2 4 5`.
 */
const load = async (path) => (await runnerImport(path)).module;
const { layoutVariants } = await load('./src/presentations/slides/layouts.ts');
const { supportedLanguages } = await load('./src/foundation/ui_language/uiLanguage.ts');
const layouts = Object.keys(layoutVariants);
const themes = { dark: 'executive_navy', light: 'warm_paper' };
const windows = {
  wide: { width: 1440, height: 900 },
  phone: { width: 390, height: 844 },
};

const wanted = process.argv.slice(2);
const language = wanted.find((word) => supportedLanguages.includes(word)) ?? 'en';
const content = wanted.find((word) => ['long', 'pictures', 'album'].includes(word)) ?? 'plain';
const numbers = wanted.filter((word) => /^[1-9]$/.test(word));
const counts = numbers.length ? numbers.join(' ') : '1 3 6';
const drawn = layouts.filter((layout) => wanted.includes(layout));

const outDir = 'node_modules/.cache/slides';
const pictures = 'slide-pictures';
mkdirSync(pictures, { recursive: true });
await build({
  mode: 'test',
  build: { outDir, rolldownOptions: { input: ['index.html', 'tests/slides/index.html'] } },
  logLevel: 'error',
});
const server = await preview({
  mode: 'test',
  build: { outDir },
  preview: { port: 0, strictPort: false },
  logLevel: 'error',
});
const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
let faultCount = 0;
try {
  for (const [window, viewport] of Object.entries(windows)) {
    const page = await browser.newPage({
      baseURL: server.resolvedUrls.local[0],
      viewport,
      reducedMotion: 'reduce',
    });
    for (const [tone, theme] of Object.entries(themes)) {
      for (const layout of drawn.length ? drawn : layouts) {
        const query = new URLSearchParams({ layout, theme, language, content, counts });
        await page.goto(`/tests/slides/index.html?${query}`);
        const sheet = page.locator('[data-ready]');
        await sheet.waitFor();
        const name = [layout, language, content, window, tone].join('-');
        await sheet.screenshot({ path: join(pictures, `${name}.png`) });
        const faults = await page.evaluate(findTextFaults);
        faultCount += faults.length;
        if (faults.length) console.log(`\n${name}\n  ${faults.join('\n  ')}`);
      }
    }
    await page.close();
  }
} finally {
  await browser.close();
  await server.close();
}
console.log(`\n${faultCount} texts out of place. Pictures: ${pictures}/`);
process.exitCode = faultCount ? 1 : 0;
