import type { TranscriptOrder } from '../look/transcriptOrder';

type ScrollBox = Pick<HTMLElement, 'scrollTop' | 'scrollHeight' | 'clientHeight'>;

/** The offset at which the newest row is wholly in view. */
export const newestOffset = (
  { scrollHeight, clientHeight }: Omit<ScrollBox, 'scrollTop'>,
  order: TranscriptOrder,
): number => (order === 'newest_first' ? 0 : Math.max(0, scrollHeight - clientHeight));

/** Whether a list stands at its newest row, or beyond it, as iPhones let a list swing out. */
export function isAtNewestEdge(box: ScrollBox, order: TranscriptOrder): boolean {
  const away = newestOffset(box, order) - box.scrollTop;
  return (order === 'newest_first' ? -away : away) <= 1;
}

/**
 * Whether the reader has scrolled to older rows. Not at the newest edge, even if the list moved
 * there because it became shorter.
 */
export function isReadingOlder(
  wasReadingOlder: boolean,
  { movedPx, box, order }: { movedPx: number; box: ScrollBox; order: TranscriptOrder },
): boolean {
  if (isAtNewestEdge(box, order)) return false;
  const isTowardsOlder = order === 'newest_first' ? movedPx > 0 : movedPx < 0;
  return wasReadingOlder || isTowardsOlder;
}

const scrollKeys = new Set(['ArrowUp', 'ArrowDown', 'PageUp', 'PageDown', 'Home', 'End', ' ']);

type PressedKey = Pick<
  KeyboardEvent,
  'key' | 'altKey' | 'ctrlKey' | 'metaKey' | 'defaultPrevented' | 'target'
>;

/** Whether a key can scroll the list: a field or button that has the focus wants it for itself. */
export function isScrollKey(event: PressedKey): boolean {
  if (event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey) return false;
  // Tab may lead to a control anywhere in the list.
  if (event.key === 'Tab') return true;
  const isTaken =
    event.target instanceof Element &&
    event.target.closest('input, textarea, select, button, a, [contenteditable]');
  return scrollKeys.has(event.key) && !isTaken;
}

const leastScrollbarPx = 12;

/** Thin scrollbars lie over the text and take no width, but can be dragged all the same. */
export function isOnScrollbar(clientX: number, scroller: HTMLElement): boolean {
  const width = Math.max(leastScrollbarPx, scroller.offsetWidth - scroller.clientWidth);
  return clientX >= scroller.getBoundingClientRect().right - width;
}
