import type { TranscriptSegment } from '../../foundation/records/transcript';

/** Half of what the server gives at once: two of them are drawn without holding up a slow phone. */
const blockSize = 25;

export type RowBlock = {
  id: number;
  rows: TranscriptSegment[];
  /** How many rows come before it. */
  firstPosition: number;
};

/** A stored row has its block whatever is loaded before it; live ones only ever follow each other. */
const blockOf = ({ sequence }: TranscriptSegment, position: number): number =>
  sequence >= 0 ? Math.floor(sequence / blockSize) : -1 - Math.floor(position / blockSize);

/** Rows that are drawn together. `above` more come before them, which are not drawn yet. */
export function inBlocks(rows: readonly TranscriptSegment[], above = 0): readonly RowBlock[] {
  const blocks: RowBlock[] = [];
  const ids = new Set<number>();
  rows.forEach((row, index) => {
    const position = above + index;
    const id = blockOf(row, position);
    const last = blocks.at(-1);
    // A live row between stored ones, as after a lost line, must not begin a block a second time.
    if (last && (last.id === id || ids.has(id))) {
      last.rows.push(row);
      return;
    }
    blocks.push({ id, rows: [row], firstPosition: position });
    ids.add(id);
  });
  return blocks;
}
