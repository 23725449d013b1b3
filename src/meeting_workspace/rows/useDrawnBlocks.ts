import { useEffect, useEffectEvent, useState } from 'react';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { inBlocks, type RowBlock } from './rowBlocks';

/** A block and its neighbour fill any screen; more at once would hold up a slow phone. */
const blocksAtOnce = 2;
const stepMs = 16;

/** So many more rows are added to a drawn block at once, as they cost little. */
const fewRows = 20;

/** How many rows each block had when it was last drawn, by its id. */
type Drawn = ReadonlyMap<number, number>;

const isWaiting = ({ id, rows }: RowBlock, drawn: Drawn) =>
  rows.length > (drawn.get(id) ?? -Infinity) + fewRows;

/** How far a block is from a second of the meeting, in seconds. */
function distance({ rows }: RowBlock, second: number): number {
  const start = rows[0]?.start ?? 0;
  if (second === Infinity) return -start;
  return Math.max(start - second, second - (rows.at(-1)?.end ?? start), 0);
}

/** Adds the next blocks to those that are drawn, beginning with what the reader sees. */
function drawMore(blocks: readonly RowBlock[], drawn: Drawn, second: number): Drawn {
  const next = blocks
    .filter((block) => isWaiting(block, drawn))
    .toSorted((one, other) => distance(one, second) - distance(other, second))
    .slice(0, blocksAtOnce);
  const nextIds = new Set(next.map(({ id }) => id));
  return new Map(
    blocks
      .filter((block) => nextIds.has(block.id) || !isWaiting(block, drawn))
      .map(({ id, rows }) => [id, rows.length]),
  );
}

/** Most of a block is gone, as with a search: its rows are drawn in steps when they return. */
const hasShrunk = ({ id, rows }: RowBlock, drawn: Drawn) =>
  rows.length < (drawn.get(id) ?? 0) - fewRows;

/**
 * Which blocks have their rows drawn. Hours of talk are drawn in steps, whether they came with the
 * list, with a page or when a search was taken off. Not by a React transition: when new words have
 * interrupted it for five seconds, it draws all that is left at once.
 */
export function useDrawnBlocks(
  rows: readonly TranscriptSegment[],
  { above, secondInView }: { above?: number | undefined; secondInView: () => number },
): readonly (RowBlock & { isDrawn: boolean })[] {
  const blocks = inBlocks(rows, above);
  const [drawn, setDrawn] = useState<Drawn>(() => drawMore(blocks, new Map(), secondInView()));
  const [seen, setSeen] = useState(rows);
  const waitingCount = blocks.filter((block) => isWaiting(block, drawn)).length;
  if (seen !== rows) {
    setSeen(rows);
    // Drawn with the news itself: waiting for the next step would show it later.
    if (waitingCount > 0 || blocks.some((block) => hasShrunk(block, drawn))) {
      setDrawn(drawMore(blocks, drawn, secondInView()));
    }
  }
  const step = useEffectEvent(() => setDrawn(drawMore(blocks, drawn, secondInView())));
  useEffect(() => {
    if (waitingCount === 0) return;
    const timer = setTimeout(step, stepMs);
    return () => clearTimeout(timer);
  }, [waitingCount]);
  return blocks.map((block) => ({ ...block, isDrawn: !isWaiting(block, drawn) }));
}
