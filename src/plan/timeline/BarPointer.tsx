import { type RefObject, useEffect, useState } from 'react';
import { ArrowLeft, ArrowRight } from '../../foundation/widgets/icons';
import type { BarSide } from './nameSide';

/**
 * What of a bar must be in sight of each edge, or else its name can't be read: the whole title, which
 * goes along as far as the bar has room for it, and enough of a bar that begins at the far edge.
 */
const edges = [
  { side: 'before', part: '.TimelineBar-title', rootMargin: '0px 10000000px 0px 0px', share: 0.98 },
  { side: 'after', part: '.TimelineBar', rootMargin: '0px -80px 0px 10000000px', share: 0 },
] as const satisfies { side: BarSide; part: string; rootMargin: string; share: number }[];

type BarPointerProps = {
  bar: RefObject<HTMLElement | null>;
  title: string;
  /** For a bar that has no room for its name. */
  nameSide: BarSide | null;
};

/**
 * Names a task beside its bar, at the edge of the timeline if need be, while the bar itself can't: a
 * plan of some months would open as an empty sheet. For the eye and the hand only: the bar is there.
 */
export function BarPointer({ bar, title, nameSide }: BarPointerProps) {
  const [side, setSide] = useState<BarSide | null>(null);

  useEffect(() => {
    const { current: element } = bar;
    const row = element?.parentElement;
    if (!element || !row) return;
    // One for each edge: past a single one a quick scroll carries the bar from side to side unseen.
    const observers = edges.map(({ side: edge, part, rootMargin, share }) => {
      const note = (entries: IntersectionObserverEntry[]) => {
        const last = entries.at(-1);
        const isPast = !last?.isIntersecting || last.intersectionRatio < share;
        if (isPast) setSide(edge);
        else setSide((known) => (known === edge ? null : known));
      };
      const observer = new IntersectionObserver(note, {
        root: element.closest('.Timeline'),
        rootMargin,
        threshold: share,
      });
      observer.observe(row.querySelector(part) ?? element);
      return observer;
    });
    return () => observers.forEach((observer) => observer.disconnect());
  }, [bar]);

  if (!side && !nameSide) return null;
  const Arrow = side === 'after' ? ArrowRight : ArrowLeft;
  return (
    <button
      type="button"
      className="BarPointer"
      data-side={side ?? nameSide}
      data-title={title}
      tabIndex={-1}
      aria-hidden
      onClick={() => bar.current?.scrollIntoView({ inline: 'center', block: 'nearest' })}
    >
      {side && <Arrow size={14} />}
    </button>
  );
}
