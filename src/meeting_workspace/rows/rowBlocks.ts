import type { TranscriptSegment } from '../../foundation/records/transcript';

/** Half a page of the server's: a slow phone can draw two blocks at once without a pause. */
const blockSize = 25;

export type RowBlock = {
  id: number;
  rows: TranscriptSegment[];
  /** How many rows come before the block. */
  firstPosition: number;
};

/** Rows that are drawn together. `above` more come before them, which are not drawn yet. */
export function inBlocks(rows: readonly TranscriptSegment[], above = 0): readonly RowBlock[] {
  const blocks: RowBlock[] = [];
  const ids = new Set<number>();
  let next = above;
  rows.forEach((row, index) => {
    // A block goes by the stored number of its rows, so it stays the same whatever is loaded before
    // it. Live rows are counted on: in another block they would be drawn anew once they are stored.
    const sequence = row.sequence >= 0 ? row.sequence : next;
    next = sequence + 1;
    const id = Math.floor(sequence / blockSize);
    const last = blocks.at(-1);
    // A live row between stored ones, as after a lost line, must not begin a block a second time.
    if (last && (last.id === id || ids.has(id))) {
      last.rows.push(row);
      return;
    }
    blocks.push({ id, rows: [row], firstPosition: above + index });
    ids.add(id);
  });
  return blocks;
}
