import { type ReactNode, type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { usePlan } from '../state/PlanContext';
import type { PlanView } from '../state/ProjectPlan';

type PlanViewPlaceProps = {
  /** How far the page was scrolled when each view was last left. */
  places: RefObject<Partial<Record<PlanView, number>>>;
  view: PlanView;
  inert: boolean;
  children: ReactNode;
};

/**
 * Brings a view back to where it was left. The toolbar stays in sight, so one can leave a view from
 * its middle: another one begins at its top, and so does what a filter leaves. Key it by the view.
 */
export function PlanViewPlace({ places, view, inert, children }: PlanViewPlaceProps) {
  const { plan } = usePlan();
  const element = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const { current: held } = places;
    const place = held[view];
    if (place === undefined) showTop(element.current!);
    else window.scrollTo(0, place);
    return () => {
      // It is still there, as high as it was.
      held[view] = window.scrollY;
    };
  }, [places, view]);
  useEffect(() => plan.filters.subscribe(() => showTop(element.current!)), [plan]);
  return (
    <div ref={element} className="PlanView" inert={inert}>
      {children}
    </div>
  );
}

/** Unless it is in sight, below the header and the toolbar. */
function showTop(view: HTMLElement) {
  const { scrollMarginTop } = getComputedStyle(view);
  const { scrollPaddingTop } = getComputedStyle(document.documentElement);
  const start = Number.parseFloat(scrollMarginTop) + Number.parseFloat(scrollPaddingTop);
  if (view.getBoundingClientRect().top < start) view.scrollIntoView();
}
