import { renameSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import config from '../../playwright.config.ts';
import { risingTone } from './risingTone.ts';

const { launchOptions } = config.use ?? {};

/** Starts a browser whose microphone hears a rising tone, a minute long. */
export function toneMicrophone() {
  const file = join(tmpdir(), 'velmio-tone.wav');
  // Each worker writes it; none may see it half written.
  writeFileSync(`${file}.${process.pid}`, risingTone(60));
  renameSync(`${file}.${process.pid}`, file);
  return {
    ...launchOptions,
    args: [...(launchOptions?.args ?? []), `--use-file-for-fake-audio-capture=${file}`],
  };
}
