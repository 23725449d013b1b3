import { holdBodyClass } from '../holdBodyClass';

const lockedClass = 'is-scroll-locked';

/** Keeps the page from scrolling until the returned function is called. */
export function lockScroll(): () => void {
  const { body, documentElement } = document;
  // The page keeps the room of its scrollbar, or it would grow wider and jump.
  if (!body.classList.contains(lockedClass)) {
    const width = window.innerWidth - documentElement.clientWidth;
    body.style.setProperty('--scrollbar-width', `${width}px`);
  }
  return holdBodyClass(lockedClass);
}
