import { type RefObject, useEffect, useState } from 'react';
import { ArrowLeft, ArrowRight } from '../../foundation/widgets/icons';

type Side = 'before' | 'after';

/** What still counts as in sight of each edge: all that lies on the other side of it. */
const edges = [
  ['before', '0px 10000000px 0px 0px'],
  ['after', '0px 0px 0px 10000000px'],
] as const satisfies [Side, string][];

type BarPointerProps = {
  bar: RefObject<HTMLElement | null>;
  title: string;
};

/**
 * Names a task at the edge of the timeline while its bar lies out of sight, else a plan of some
 * months would open as an empty sheet. For the eye and the hand only: the bar itself is there.
 */
export function BarPointer({ bar, title }: BarPointerProps) {
  const [side, setSide] = useState<Side | null>(null);

  useEffect(() => {
    const { current: element } = bar;
    if (!element) return;
    // One for each edge: past a single one a quick scroll carries the bar from side to side unseen.
    const observers = edges.map(([side, rootMargin]) => {
      const note = (entries: IntersectionObserverEntry[]) => {
        const isPast = entries.at(-1)?.isIntersecting === false;
        if (isPast) setSide(side);
        else setSide((known) => (known === side ? null : known));
      };
      const observer = new IntersectionObserver(note, {
        root: element.closest('.Timeline'),
        rootMargin,
      });
      observer.observe(element);
      return observer;
    });
    return () => observers.forEach((observer) => observer.disconnect());
  }, [bar]);

  if (!side) return null;
  const Arrow = side === 'before' ? ArrowLeft : ArrowRight;
  return (
    <button
      type="button"
      className="BarPointer"
      data-side={side}
      data-title={title}
      tabIndex={-1}
      aria-hidden
      onClick={() => bar.current?.scrollIntoView({ inline: 'center', block: 'nearest' })}
    >
      <Arrow size={14} />
    </button>
  );
}
