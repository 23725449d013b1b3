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
