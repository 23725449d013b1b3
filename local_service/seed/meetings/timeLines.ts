import { languageOf } from '../../project/languageOf.ts';
import type { Line } from './rehearsalTalk.ts';

export type TimedLine = { line: Line; start: number; end: number };

const toTenths = (seconds: number) => Math.round(seconds * 10) / 10;

/** When each line is said, if people speak at their usual pace and now and then think for a moment. */
export function timeLines(lines: readonly Line[]): TimedLine[] {
  let time = 2;
  return lines.map((line, index) => {
    const [, text] = line;
    const lettersPerSecond = languageOf(text) === 'ja' ? 6 : 14;
    const start = toTenths(time);
    const end = toTenths(start + Math.max(0.8, text.length / lettersPerSecond));
    time = end + (index % 7 === 6 ? 2.4 : 0.6);
    return { line, start, end };
  });
}
