import { type RefObject, useEffect } from 'react';

/**
 * Keeps the field in which one writes where it is on the screen while comments and files arrive above it.
 * Browsers don't: they hold on to what they show first, which may stand above them all.
 */
export function useSteadyField(composer: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const { current: element } = composer;
    const page = element?.closest('.IssuePage-main');
    if (!element || !page) return;
    const topInPage = () => element.getBoundingClientRect().top - page.getBoundingClientRect().top;
    let top = topInPage();
    const observer = new ResizeObserver(() => {
      const movedPx = topInPage() - top;
      top += movedPx;
      if (element.querySelector('textarea:focus')) window.scrollBy(0, movedPx);
    });
    observer.observe(page);
    return () => observer.disconnect();
  }, [composer]);
}
