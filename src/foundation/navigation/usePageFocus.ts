import { useEffect, useRef } from 'react';
import { useLocation, useNavigationType } from 'react-router';
import { isFocusFree } from '../widgets/focus/holdPlaces';

const findHeading = () =>
  [...document.querySelectorAll('h1')].find((heading) => heading.getClientRects().length > 0);

/** Not from somebody who is at work in the page or in a dialog. A link of the frame has only led here. */
const mayTakeFocus = (): boolean =>
  isFocusFree() || document.activeElement?.closest('nav, .AppHeader') !== null;

/** Calls `act` with the page's heading, at once or when it is drawn. */
function whenHeadingIsThere(act: (heading: HTMLElement) => void): () => void {
  const heading = findHeading();
  if (heading) {
    act(heading);
    return () => {};
  }
  const observer = new MutationObserver(() => {
    const drawn = findHeading();
    if (!drawn) return;
    observer.disconnect();
    act(drawn);
  });
  observer.observe(document.body, { childList: true, subtree: true });
  return () => observer.disconnect();
}

/** Gives the focus to the page's heading, as soon as there is one, unless it is at work elsewhere. */
export const goOnAtHeading = (): (() => void) =>
  whenHeadingIsThere((heading) => {
    if (!mayTakeFocus()) return;
    heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  });

/** After a change of page reading goes on at its heading, and Tab at what follows it. */
export function usePageFocus(): void {
  const { pathname, search } = useLocation();
  const step = useNavigationType();
  const shown = useRef({ pathname, search });
  const stopWaiting = useRef(() => {});

  useEffect(() => {
    const before = shown.current;
    shown.current = { pathname, search };
    const isOtherView = step === 'PUSH' && before.search !== search;
    if (before.pathname === pathname && !isOtherView) return;
    stopWaiting.current();
    stopWaiting.current = goOnAtHeading();
  }, [pathname, search, step]);

  useEffect(() => () => stopWaiting.current(), []);
}
