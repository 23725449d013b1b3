import { type RefObject, useLayoutEffect } from 'react';

/** Tells the style sheet how high the plan's toolbar is: what stays in sight below it begins there. */
export function useToolbarHeight(tab: RefObject<HTMLElement | null>) {
  useLayoutEffect(() => {
    const { current: element } = tab;
    const toolbar = element?.querySelector<HTMLElement>('.PlanToolbar');
    if (!element || !toolbar) return;
    const observer = new ResizeObserver(() =>
      element.style.setProperty('--toolbar-height', `${toolbar.offsetHeight}px`),
    );
    observer.observe(toolbar);
    return () => observer.disconnect();
  }, [tab]);
}
