import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/findChromium.mjs';

const address = 'http://127.0.0.1:4173';

export default defineConfig({
  testDir: 'tests',
  testMatch: '**/*.journey.ts',
  fullyParallel: true,
  workers: 4,
  // For busy machines: what comes at once on a quiet one may take a while there. A true failure still fails.
  timeout: 120_000,
  expect: { timeout: 15_000 },
  // A busy machine can also turn the order of two events; the summary names whoever needed a second try.
  retries: 1,
  forbidOnly: Boolean(process.env.CI),
  reporter: [['line'], ['./tests/journeySummary.ts']],
  use: {
    baseURL: address,
    actionTimeout: 20_000,
    // A trace costs as much again as the journey itself: ask for one with `--trace on`.
    trace: 'off',
    permissions: ['microphone'],
    launchOptions: {
      executablePath: findChromium() ?? undefined,
      args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    },
  },
  webServer: [
    { command: 'npx vite preview --mode test', url: address, reuseExistingServer: false },
    {
      command: 'npx vite --mode test --config tests/live/vite.config.ts',
      url: 'http://127.0.0.1:4174/tests/live/index.html',
      reuseExistingServer: false,
    },
  ],
});
