import type { TranscriptSegment } from '../../foundation/records/transcript';

/** As many as the server gives at once, so that a new page leaves the blocks before it alone. */
const blockSize = 50;

export type RowBlock = {
  id: string;
  rows: readonly TranscriptSegment[];
  /** How many rows come before it. */
  firstPosition: number;
};

/** Rows that are drawn together. A row keeps its block whatever is loaded around it. */
export function inBlocks(rows: readonly TranscriptSegment[]): readonly RowBlock[] {
  const blocks: { id: string; rows: TranscriptSegment[]; firstPosition: number }[] = [];
  rows.forEach((row, position) => {
    const isStored = row.sequence >= 0;
    const id = `${isStored ? 'stored' : 'live'}-${Math.floor((isStored ? row.sequence : position) / blockSize)}`;
    const last = blocks.at(-1);
    if (last?.id === id) last.rows.push(row);
    else blocks.push({ id, rows: [row], firstPosition: position });
  });
  return blocks;
}
