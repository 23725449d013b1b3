/*
 * Builds the app, serves it and runs every screen's benchmark in one browser, first at full speed
 * and then with the processor slowed. Each benchmark returns its times under descriptive names;
 * these are merged per slowdown and printed as one table at the end.
 */
import { chromium } from '@playwright/test';
import { build, preview } from 'vite';
import { benchDeckEditor } from './bench/deckEditor.mjs';
import { benchFirstVisit } from './bench/firstVisit.mjs';
import { benchMeeting } from './bench/meeting.mjs';
import { benchPlan } from './bench/plan.mjs';
import { benchProjects } from './bench/projects.mjs';
import { printTable } from './bench/table.mjs';
import { benchTranscript } from './bench/transcript.mjs';
import { findChromium } from './findChromium.mjs';

/** How the heavy screens feel, also on a slow machine. `npm run bench` prints it. */
const slowdowns = [1, 4];
/**
 * These keys appear only in the progress lines. The table's rows are named by the results, so two
 * benchmarks must not return the same name, or the later one replaces the earlier.
 */
const screens = {
  'first visits': benchFirstVisit,
  projects: benchProjects,
  transcript: benchTranscript,
  meeting: benchMeeting,
  plan: benchPlan,
  'deck editor': benchDeckEditor,
};

// A build of its own: "dist" may be in use.
const outDir = 'node_modules/.cache/bench';
const input = ['index.html', 'tests/transcript/index.html'];
await build({ mode: 'test', build: { outDir, rolldownOptions: { input } }, logLevel: 'error' });
/**
 * Port 0 lets the system choose a free port, which is why the address is read from the server
 * below.
 */
const server = await preview({
  mode: 'test',
  build: { outDir },
  preview: { port: 0, strictPort: false },
  logLevel: 'error',
});
const browser = await chromium.launch({
  executablePath: findChromium() ?? undefined,
  args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
});
try {
  const baseURL = server.resolvedUrls.local[0];
  const runs = {};
  for (const slowdown of slowdowns) {
    runs[slowdown] = {};
    for (const [name, measure] of Object.entries(screens)) {
      console.log(`Measuring: ${name}, slowed ${slowdown}x`);
      Object.assign(runs[slowdown], await measure(browser, { baseURL, slowdown }));
    }
  }
  printTable(runs);
} finally {
  await browser.close();
  await server.close();
}
