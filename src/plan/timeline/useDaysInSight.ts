import { useEffect, useEffectEvent, useRef } from 'react';
import { scrollBehavior } from '../../foundation/widgets/scrollBehavior';
import { dayWidth } from './barDates';

/**
 * Brings today to the middle whenever the timeline comes on screen or shows another version, but not
 * at midnight, and keeps the heads of the days, which stay while the page scrolls down, above their
 * columns.
 */
export function useDaysInSight(scheduleId: string, todayPosition: number) {
  const scroller = useRef<HTMLElement>(null);
  const head = useRef<HTMLDivElement>(null);

  const showToday = useEffectEvent(() => {
    const { current: timeline } = scroller;
    if (!timeline || todayPosition < 0) return;
    const middle = todayPosition * dayWidth + dayWidth / 2;
    const left = Math.max(0, middle - timeline.clientWidth / 2);
    timeline.scrollTo({ left, behavior: scrollBehavior() });
  });
  useEffect(() => {
    const frame = requestAnimationFrame(() => showToday());
    return () => cancelAnimationFrame(frame);
  }, [scheduleId]);

  function followScroll() {
    if (!head.current || !scroller.current) return;
    head.current.style.translate = `${-scroller.current.scrollLeft}px`;
  }

  return { scroller, head, followScroll };
}
