import { useLayoutEffect, useRef } from 'react';
import { useLocation, useNavigationType } from 'react-router';

/**
 * Shows each new page from its top. Going back or forward, the browser finds the former place by
 * itself; a query that is only replaced leaves the reader where they are.
 */
export function useScrollToTop(): void {
  const { pathname, search } = useLocation();
  const step = useNavigationType();
  const shown = useRef({ pathname, search });

  useLayoutEffect(() => {
    const before = shown.current;
    shown.current = { pathname, search };
    const isNewPage = before.pathname !== pathname || (step === 'PUSH' && before.search !== search);
    if (isNewPage && step !== 'POP') window.scrollTo(0, 0);
  }, [pathname, search, step]);
}
