import { type RefObject, useEffect } from 'react';

/**
 * Keeps the field in which one writes where it is on the screen while comments and files arrive above it.
 * Browsers hold on to what stands at the top of the screen, which may be above them all.
 */
export function useSteadyField(composer: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const { current: element } = composer;
    const page = element?.closest('.IssuePage-main');
    if (!element || !page) return;
    const readTop = () => element.querySelector('textarea')?.getBoundingClientRect().top ?? 0;
    let top = readTop();
    const remember = () => {
      top = readTop();
    };
    const observer = new ResizeObserver(() => {
      // Who has scrolled up to read must not be moved.
      const isInSight = top > 0 && top < window.innerHeight;
      if (isInSight && element.querySelector('textarea:focus')) window.scrollBy(0, readTop() - top);
      remember();
    });
    observer.observe(page);
    window.addEventListener('scroll', remember, { passive: true });
    return () => {
      observer.disconnect();
      window.removeEventListener('scroll', remember);
    };
  }, [composer]);
}
