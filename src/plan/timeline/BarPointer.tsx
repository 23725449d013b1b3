import { type RefObject, useEffect, useState } from 'react';
import { ArrowLeft, ArrowRight } from '../../foundation/widgets/icons';

type Side = 'before' | 'after';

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
    if (!bar.current) return;
    const observer = new IntersectionObserver(
      (entries) => {
        const entry = entries.at(-1);
        if (!entry?.rootBounds) return;
        const { boundingClientRect: place, rootBounds: sight } = entry;
        if (place.right <= sight.left) setSide('before');
        else setSide(place.left >= sight.right ? 'after' : null);
      },
      { root: bar.current.closest('.Timeline') },
    );
    observer.observe(bar.current);
    return () => observer.disconnect();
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
