import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { createRequire } from 'node:module';

const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

/** Path of the browser for the journeys: CHROMIUM, one on PATH, or the one Playwright installed. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const name of names) {
    try {
      return execFileSync('sh', ['-c', `command -v ${name}`], { encoding: 'utf8' }).trim();
    } catch {
      // Not on PATH: try the next name.
    }
  }
  const { chromium } = createRequire(import.meta.url)('@playwright/test');
  const own = chromium.executablePath();
  return own && existsSync(own) ? own : null;
}

/** Installs a browser where there is none. Returns its path, or null when that was not possible. */
export function installChromium() {
  const run = (command, args) => execFileSync(command, args, { stdio: 'inherit' });
  const attempts = [
    () => {
      if (process.getuid?.() !== 0) throw new Error('only root installs system packages');
      run('apt-get', ['update', '-qq']);
      run('apt-get', ['install', '-y', '-qq', 'chromium-headless-shell']);
    },
    () => run('npx', ['playwright', 'install', 'chromium-headless-shell']),
  ];
  for (const attempt of attempts) {
    try {
      attempt();
      const found = findChromium();
      if (found) return found;
    } catch {
      // The next way, or the caller's sentence, tells what to do.
    }
  }
  return null;
}
