import { expect, it } from 'vitest';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { inBlocks } from './rowBlocks';

it('keeps each block once when a live row stands between stored ones', () => {
  const rows = [0, 1, -1, 2, 60, -1, 61].map((sequence, index) => ({
    id: String(index),
    sequence,
  })) as TranscriptSegment[];
  const blocks = inBlocks(rows);
  expect(new Set(blocks.map(({ id }) => id)).size).toBe(blocks.length);
  expect(blocks.flatMap((block) => block.rows)).toEqual(rows);
});

it('gives live rows their block and number though those before them are not drawn yet', () => {
  const rows = Array.from({ length: 40 }, () => ({ sequence: -1 })) as TranscriptSegment[];
  const [last] = inBlocks(rows).slice(-1);
  expect(inBlocks(rows.slice(28), 28)).toEqual([
    { id: last?.id, rows: last?.rows.slice(3), firstPosition: 28 },
  ]);
});
