import { holdBodyClass } from './holdBodyClass';

const lockedClass = 'is-scroll-locked';

/** The page stands still, as wide as it is, until the returned function is called. */
export function lockScroll(): () => void {
  const { body, documentElement } = document;
  // Without the scrollbar the page would grow wider and jump.
  if (!body.classList.contains(lockedClass)) {
    const width = window.innerWidth - documentElement.clientWidth;
    body.style.setProperty('--scrollbar-width', `${width}px`);
  }
  return holdBodyClass(lockedClass);
}
