import { useEffect, useMemo, useRef } from 'react';
import { useNavigate } from 'react-router';
import { isRecord } from '../isRecord';

export type Router = {
  /** Opens an in-app route as a new step of the history. */
  push: (route: string) => void;
  /** Opens an in-app route in place of the current one. */
  replace: (route: string) => void;
  /** One step back inside the app; from the page it was opened on, to this route in its place. */
  back: (route: string) => void;
};

/**
 * Whether the app itself led to the page on screen. The browser's count of entries can't tell: it
 * holds other sites too. The router numbers its own, from 0 on the page that was opened.
 */
function hasStepBefore(): boolean {
  const state: unknown = window.history.state;
  return isRecord(state) && Number(state.idx) > 0;
}

/** Navigation whose functions never change, so that effects may depend on them. */
export function useRouter(): Router {
  const navigate = useNavigate();
  const latest = useRef(navigate);
  useEffect(() => {
    latest.current = navigate;
  });
  return useMemo(
    () => ({
      push: (route) => void latest.current(route),
      replace: (route) => void latest.current(route, { replace: true }),
      back: (route) =>
        void (hasStepBefore() ? latest.current(-1) : latest.current(route, { replace: true })),
    }),
    [],
  );
}
