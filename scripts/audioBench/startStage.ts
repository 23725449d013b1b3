/*
 * Prepares what the sound and memory measurements share: a production build served locally, and a
 * Chromium whose fake microphone plays a generated tone. The build and the tone lie in one
 * temporary folder, which has to last until the stage is closed. Every opened page gets its own
 * browser context and random world, so pages can follow each other without sharing data.
 */
import { randomUUID } from 'node:crypto';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, request } from '@playwright/test';
import { build, preview } from 'vite';
import { ServiceControl } from '../../tests/journey.ts';
import { risingTone } from '../../tests/live/risingTone.ts';
import { findChromium } from '../findChromium.mjs';

/**
 * Also sets how long sound is measured: measureSound stays six seconds below it.
 */
export const toneSeconds = 60;

/** The bare page as it would be built, its service, and a browser with a tone as its microphone. */
export async function startStage() {
  const folder = mkdtempSync(join(tmpdir(), 'velmio-bench-'));
  const outDir = join(folder, 'dist');
  const input = ['index.html', 'tests/live/index.html'];
  // Running TypeScript through Vite has made this a development process.
  process.env.NODE_ENV = 'production';
  // The preview serves what this writes to the same folder, so the build must be finished first.
  await build({ mode: 'test', logLevel: 'error', build: { outDir, rolldownOptions: { input } } });
  const server = await preview({ mode: 'test', build: { outDir }, preview: { port: 4179 } });
  const baseURL = server.resolvedUrls!.local[0]!;

  const microphoneFile = join(folder, 'tone.wav');
  writeFileSync(microphoneFile, risingTone(toneSeconds));
  const browser = await chromium.launch({
    executablePath: findChromium() ?? undefined,
    args: [
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      `--use-file-for-fake-audio-capture=${microphoneFile}`,
    ],
  });

  return {
    /** A new page, signed in, with a service of its own. */
    async openPage() {
      // One random value serves both ways in: as a header on the control requests, and as the
      // world that ServiceControl is given for the browser's context.
      const world = { name: 'velmio-world', value: randomUUID(), url: baseURL };
      const headers = { [world.name]: world.value };
      const control = await request.newContext({ baseURL, extraHTTPHeaders: headers });
      const service = new ServiceControl(control, world);
      const context = await browser.newContext({ baseURL, permissions: ['microphone'] });
      await service.admit(context);
      await service.signIn(context);
      return { page: await context.newPage(), speech: service.speech };
    },
    // The folder goes last, when neither the browser nor the server needs its files any more.
    async close() {
      await browser.close();
      await server.close();
      rmSync(folder, { recursive: true });
    },
  };
}

export type Stage = Awaited<ReturnType<typeof startStage>>;
