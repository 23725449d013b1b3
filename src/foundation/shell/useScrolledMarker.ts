import { type RefObject, useEffect } from 'react';

const scrolledFromPx = 4;

/**
 * Marks the element with `data-scrolled` while the window is scrolled down. Written to the element
 * itself, so that scrolling renders nothing.
 */
export function useScrolledMarker(element: RefObject<HTMLElement | null>, path: string): void {
  useEffect(() => {
    const mark = () =>
      element.current?.toggleAttribute('data-scrolled', window.scrollY > scrolledFromPx);
    // With the next frame: asking for the place at once would lay out the page one time more.
    const frame = requestAnimationFrame(mark);
    window.addEventListener('scroll', mark, { passive: true });
    return () => {
      cancelAnimationFrame(frame);
      window.removeEventListener('scroll', mark);
    };
  }, [element, path]);
}
