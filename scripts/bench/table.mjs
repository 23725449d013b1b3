/*
 * Prints one row for each measurement and one column for each slowdown, with the median and the
 * slowest time.
 */
import { cpus, loadavg } from 'node:os';

/**
 * Sorts a copy. Of an even number it takes the upper middle: the sixth of ten.
 */
const median = (times) => [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)];
const cell = (times) =>
  `${median(times).toFixed(0).padStart(8)}${`(${Math.max(...times).toFixed(0)})`.padStart(8)}`;

/** `runs` has, for each slowdown of the processor, the times of everything measured: `{ name: times }`. */
export function printTable(runs) {
  // The first run names the rows, so every run needs the same names.
  const names = Object.keys(Object.values(runs)[0]);
  const width = Math.max(...names.map((name) => name.length));
  const heads = Object.keys(runs).map((slowdown) => `slowed ${slowdown}x`.padStart(16));
  const load = `${loadavg()[0].toFixed(0)} busy on ${cpus().length} cores`;
  console.log(`\nMedian and (slowest) in ms; ${load}\n`);
  console.log(' '.repeat(width) + heads.join(''));
  for (const name of names) {
    const cells = Object.values(runs).map((run) => cell(run[name]));
    console.log(name.padEnd(width) + cells.join(''));
  }
}
