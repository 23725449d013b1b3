import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react';
import type { PlanView } from '../state/ProjectPlan';

type PlanViewPlaceProps = {
  /** How far the page was scrolled when each view was last left. */
  places: RefObject<Partial<Record<PlanView, number>>>;
  view: PlanView;
  inert: boolean;
  children: ReactNode;
};

/**
 * Brings a view back to where it was left. On phones, where one can leave a view from its middle,
 * another one begins at its top. Key it by the view.
 */
export function PlanViewPlace({ places, view, inert, children }: PlanViewPlaceProps) {
  const element = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const { current: held } = places;
    const place = held[view];
    if (place !== undefined) window.scrollTo(0, place);
    else if (element.current!.getBoundingClientRect().top < 0) element.current!.scrollIntoView();
    return () => {
      // It is still there, as high as it was.
      held[view] = window.scrollY;
    };
  }, [places, view]);
  return (
    <div ref={element} className="PlanView" inert={inert}>
      {children}
    </div>
  );
}
