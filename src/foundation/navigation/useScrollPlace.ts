import { useEffect, useLayoutEffect, useRef } from 'react';
import { useLocation, useNavigationType } from 'react-router';
import { holdScroll } from './holdScroll';
import { emptyHistory, followNavigation, historyKey } from './inAppHistory';
import { pageNumber } from './useRouter';

/** By then a long list has drawn its rows, and the page has its true height. */
const settlingMs = 3000;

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
  const releasePlace = useRef(() => {});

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
    history.current = followNavigation(history.current, pathname + search, pageNumber());
    const place =
      history.current.index < index ? places.current.get(historyKey(pathname + search)) : undefined;

    const isNewPage = before.pathname !== pathname || (step === 'PUSH' && before.search !== search);
    if (isNewPage || place !== undefined) releasePlace.current();
    if (place !== undefined) {
      releasePlace.current = holdScroll(() => window.scrollTo(0, place));
      setTimeout(releasePlace.current, settlingMs);
    } else if (isNewPage && step !== 'POP') window.scrollTo(0, 0);
  }, [pathname, search, step]);
}
