import { useMemo } from 'react';
import { useNavigate } from 'react-router';
import { isRecord } from '../isRecord';
import { useLatest } from '../widgets/useLatest';

export type Router = {
  /** Opens an in-app route as a new step of the history. */
  push: (route: string) => void;
  /** Opens an in-app route in place of the current one. */
  replace: (route: string) => void;
  /** One step back inside the app; from the page it was opened on, to this route in its place. */
  back: (route: string) => void;
};

/**
 * The number of the page on screen: the router counts those of the app, from 0 on the one that was
 * opened. The browser's own count holds other sites too.
 */
export function pageNumber(): number {
  const state: unknown = window.history.state;
  return isRecord(state) ? Number(state.idx) : NaN;
}

/** Navigation whose functions never change, so that effects may depend on them. */
export function useRouter(): Router {
  const latest = useLatest(useNavigate());
  return useMemo(
    () => ({
      push: (route) => void latest.current(route),
      replace: (route) => void latest.current(route, { replace: true }),
      back: (route) =>
        void (pageNumber() > 0 ? latest.current(-1) : latest.current(route, { replace: true })),
    }),
    [latest],
  );
}
