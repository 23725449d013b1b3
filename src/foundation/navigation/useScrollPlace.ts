import { useEffect, useLayoutEffect, useRef } from 'react';
import { useLocation, useNavigationType } from 'react-router';
import { emptyHistory, followNavigation, historyKey } from './inAppHistory';

/**
 * Shows each new page from its top, and a page that the user goes back to where they left it. Links
 * and the phone's back button go back by a new step of the history, for which the browser keeps no
 * place. A query that is only replaced leaves the reader where they are.
 */
export function useScrollPlace(): void {
  const { pathname, search } = useLocation();
  const step = useNavigationType();
  const shown = useRef({ pathname, search });
  const history = useRef(emptyHistory);
  const places = useRef(new Map<string, number>());

  useEffect(() => {
    const remember = () => {
      const { pathname: path, search: query } = shown.current;
      places.current.set(historyKey(path + query), window.scrollY);
    };
    window.addEventListener('scroll', remember, { passive: true });
    return () => window.removeEventListener('scroll', remember);
  }, []);

  useLayoutEffect(() => {
    const before = shown.current;
    shown.current = { pathname, search };
    const { index } = history.current;
    history.current = followNavigation(history.current, pathname + search, step);
    const place =
      history.current.index < index ? places.current.get(historyKey(pathname + search)) : undefined;

    const isNewPage = before.pathname !== pathname || (step === 'PUSH' && before.search !== search);
    if (place !== undefined) window.scrollTo(0, place);
    else if (isNewPage && step !== 'POP') window.scrollTo(0, 0);
  }, [pathname, search, step]);
}
