import { type CSSProperties, type ReactNode, useCallback, useState } from 'react';
import { flushSync } from 'react-dom';

/** How many rows are drawn at first, and added each time: about as many as one screen shows. */
const step = 12;

/** How many names stand in one paragraph. */
const blockSize = 50;

/** Rows are drawn for all names above the window's lower edge, and for those up to 300 px below it. */
const nearScreen = '10000000px 0px 300px';

type GrowingListProps<Row> = {
  rows: readonly Row[];
  /** One line of text that stands for a row until the row is drawn, such as its name. */
  nameOf: (row: Row, position: number) => string;
  /** The user's filters and order. When they change, the list begins again with its first rows. */
  view: unknown;
  /** How many rows stand in the lists above this one. */
  above?: number;
  /** How many rows are drawn at first, where the first screen shows fewer or more of them. */
  atFirst?: number;
  /** Draws the first rows. */
  children: (rows: readonly Row[]) => ReactNode;
};

/**
 * A list that is drawn as far as the user has scrolled. The names of all other rows stand below it as
 * invisible text, which gives the page its length and lets the browser's own search find them. The
 * list's style sheet sets `--row-share`, the height that one row adds to the list.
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
        (entries) => {
          // On a busy page, how it was before a jump and after it come together.
          const entry = entries.at(-1);
          if (!entry?.isIntersecting) return;
          // After a jump, all rows down to the window's lower edge come at once, or the list would flicker.
          const { top, height } = entry.boundingClientRect;
          const missing = Math.ceil(((window.innerHeight - top) / height) * nextBlock);
          setReached({ view, count: drawn + Math.max(missing, 0) + step });
        },
        { rootMargin: nearScreen },
      );
      observer.observe(names);
      // Nobody can scroll on paper.
      const drawAll = () => flushSync(() => setReached({ view, count: Infinity }));
      window.addEventListener('beforeprint', drawAll);
      return () => {
        observer.disconnect();
        window.removeEventListener('beforeprint', drawAll);
      };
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

/** The browser skips paragraphs that are far away, so the names stand in several of them, not in one. */
function inBlocks(names: readonly string[]): string[] {
  const count = Math.ceil(names.length / blockSize);
  return Array.from({ length: count }, (_, block) =>
    names.slice(block * blockSize, (block + 1) * blockSize).join('\n'),
  );
}
