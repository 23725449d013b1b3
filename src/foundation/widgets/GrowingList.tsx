import { type CSSProperties, type ReactNode, useCallback, useState } from 'react';

/** About as many as the first screen shows. */
const step = 12;

/** Rows whose names are laid out together. */
const blockSize = 50;

/** Whatever lies above the window's lower edge counts as near, and a little more below it. */
const nearScreen = '10000000px 0px 300px';

type GrowingListProps<Row> = {
  rows: readonly Row[];
  /** What stands for a row until it is drawn, such as its name. A line is as high as a row. */
  nameOf: (row: Row, position: number) => string;
  /** Changes with what the user chose to see; the list then starts anew. */
  view: unknown;
  /** How many rows stand in the lists above this one. */
  above?: number;
  /** How many the first screen shows, where rows are high. */
  atFirst?: number;
  /** Draws the first rows. */
  children: (rows: readonly Row[]) => ReactNode;
};

/**
 * A list that is drawn as far as the user has come. The others stand below it as invisible text: it
 * gives the page its length, and the browser's own search finds them. The sheet of the list sets
 * `--row-share`, the height that a row adds to it.
 */
export function GrowingList<Row>({
  rows,
  nameOf,
  view,
  above = 0,
  atFirst = step,
  children,
}: GrowingListProps<Row>) {
  const first = Math.max(0, atFirst - above);
  const [reached, setReached] = useState({ view, count: first });
  const drawn = Math.max(first, reached.view === view ? reached.count : 0);
  const nextBlock = Math.min(rows.length - drawn, blockSize);

  const growWhenNear = useCallback(
    (names: HTMLElement | null) => {
      if (!names) return;
      const observer = new IntersectionObserver(
        ([entry]) => {
          if (!entry?.isIntersecting) return;
          // After a jump there is much to catch up with, and all of it at once: nothing flickers.
          const { top, height } = entry.boundingClientRect;
          const missing = Math.ceil(((window.innerHeight - top) / height) * nextBlock);
          setReached({ view, count: drawn + Math.max(missing, 0) + step });
        },
        { rootMargin: nearScreen },
      );
      observer.observe(names);
      return () => observer.disconnect();
    },
    [view, drawn, nextBlock],
  );

  const names = rows.slice(drawn).map((row, index) => nameOf(row, drawn + index));
  return (
    <>
      {children(rows.slice(0, drawn))}
      {inBlocks(names).map((lines, position) => (
        <p
          key={position}
          className="GrowingList-ahead"
          ref={position === 0 ? growWhenNear : undefined}
          style={{ '--lines': lines.split('\n').length } as CSSProperties} // React's type knows no variables
        >
          {lines}
        </p>
      ))}
    </>
  );
}

/** The browser lays out only the blocks that are near, but each of them whole. */
function inBlocks(names: readonly string[]): string[] {
  const count = Math.ceil(names.length / blockSize);
  return Array.from({ length: count }, (_, block) =>
    names.slice(block * blockSize, (block + 1) * blockSize).join('\n'),
  );
}
