import { type CSSProperties, type ReactNode, useCallback, useState } from 'react';
import type { Project } from '../records/project';

/** About as many as the first screen shows. */
const step = 12;

/** Names that are laid out together. */
const blockSize = 50;

/** Whatever lies above the window's lower edge counts as near, and a little more below it. */
const nearScreen = '10000000px 0px 300px';

type ProjectCardsProps = {
  className: string;
  projects: readonly Project[];
  /** Changes with what the user chose to see; the list then starts anew. */
  view: unknown;
  /** How many cards stand in the lists above this one. */
  above?: number;
  /** Draws one card. Key it by its position: while the user types, cards then only change their text. */
  children: (project: Project, position: number) => ReactNode;
};

/**
 * A list of cards that is drawn as far as the user has come. The others stand below it as
 * invisible text, a name a line: it gives the page its length, and the browser's own search finds them.
 */
export function ProjectCards({
  className,
  projects,
  view,
  above = 0,
  children,
}: ProjectCardsProps) {
  const first = Math.max(0, step - above);
  const [reached, setReached] = useState({ view, count: first });
  const drawn = reached.view === view ? reached.count : first;
  const nextBlock = Math.min(projects.length - drawn, blockSize);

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

  return (
    <div className={className}>
      <ul className="ProjectCards">{projects.slice(0, drawn).map(children)}</ul>
      {inBlocks(projects.slice(drawn)).map((block, position) => (
        <p
          key={position}
          className="ProjectCards-ahead"
          ref={position === 0 ? growWhenNear : undefined}
          style={{ '--ahead': block.length } as CSSProperties} // React's type knows no variables
        >
          {block.map(({ name }) => name).join('\n')}
        </p>
      ))}
    </div>
  );
}

/** The browser lays out only the blocks that are near, but each of them whole. */
function inBlocks(projects: readonly Project[]): Project[][] {
  const count = Math.ceil(projects.length / blockSize);
  return Array.from({ length: count }, (_, block) =>
    projects.slice(block * blockSize, (block + 1) * blockSize),
  );
}
