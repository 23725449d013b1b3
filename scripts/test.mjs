import { spawnSync } from 'node:child_process';
import { findChromium, installChromium } from './findChromium.mjs';

/** All that must hold before a change lands, in the order in which it fails fastest. */
const steps = [
  ['npm', ['run', 'check']],
  ['npx', ['vitest', 'run']],
  ['npx', ['vite', 'build', '--mode', 'test']],
  ['npx', ['playwright', 'test']],
];

const chromium = findChromium() ?? installChromium();
if (!chromium) {
  console.error('No browser for the journeys: install Chromium, or set CHROMIUM to its path.');
  process.exit(1);
}

for (const [command, args] of steps) {
  const { status } = spawnSync(command, args, {
    stdio: 'inherit',
    env: { ...process.env, CHROMIUM: chromium },
  });
  if (status !== 0) process.exit(status ?? 1);
}
