import { isComposing } from '../../foundation/text/isComposing';

/** So near to its edges, in pixels, a held pointer scrolls what lies beneath. */
const edge = 48;
const fastestScroll = 16;

type Point = {
  x: number;
  y: number;
  /** How far it has come sideways, with all that was scrolled meanwhile. */
  shift: number;
};

type Drag = {
  /** The look of the pointer meanwhile. */
  cursor: string;
  /** What can be scrolled sideways to reach a place out of sight. */
  scroller: Element | null;
  /** How far a pointer must go until it drags; less is a press. */
  slack?: number;
  onMove: (point: Point) => void;
  /** Called once, and only after a move. Not dropped: given up by Escape or taken away by the browser. */
  onEnd: (isDropped: boolean) => void;
};

/** How fast a pointer at `x` scrolls: the nearer to an edge, the faster. */
function scrollSpeed(scroller: Element, x: number): number {
  const { left, right } = scroller.getBoundingClientRect();
  const depth = Math.max(left + edge - x, x - (right - edge), 0);
  const speed = Math.min(depth / edge, 1) * fastestScroll;
  return x < (left + right) / 2 ? -speed : speed;
}

/**
 * Follows the mouse or pen that pressed `handle` until it is let go, wherever that happens: a captured
 * pointer reports even from outside the window. A finger scrolls instead.
 */
export function followPointer(press: PointerEvent, handle: Element, drag: Drag): void {
  if (press.button !== 0 || press.pointerType === 'touch') return;
  const { pointerId, clientX: startX, clientY: startY } = press;
  const { scroller, slack = 0 } = drag;
  const startScroll = scroller?.scrollLeft ?? 0;
  const listening = new AbortController();
  const { cursor, userSelect } = document.body.style;
  let [x, y] = [startX, startY];
  let isDragging = false;
  let frame = 0;

  function move() {
    drag.onMove({ x, y, shift: x - startX + (scroller?.scrollLeft ?? 0) - startScroll });
  }

  function scrollAtEdge() {
    frame = requestAnimationFrame(scrollAtEdge);
    if (!scroller) return;
    const before = scroller.scrollLeft;
    scroller.scrollLeft += scrollSpeed(scroller, x);
    if (scroller.scrollLeft !== before) move();
  }

  function begin() {
    isDragging = true;
    document.body.style.cursor = drag.cursor;
    document.body.style.userSelect = 'none';
    frame = requestAnimationFrame(scrollAtEdge);
  }

  function end(isDropped: boolean) {
    listening.abort();
    cancelAnimationFrame(frame);
    if (!isDragging) return;
    Object.assign(document.body.style, { cursor, userSelect });
    drag.onEnd(isDropped);
  }

  /** On the document: a handle that goes away while it is held hears nothing any more. */
  function listen(
    type: 'pointermove' | 'pointerup' | 'pointercancel' | 'lostpointercapture',
    run: (event: PointerEvent) => void,
  ) {
    const hear = (event: PointerEvent) => event.pointerId === pointerId && run(event);
    document.addEventListener(type, hear, { signal: listening.signal });
  }

  function follow(event: PointerEvent) {
    [x, y] = [event.clientX, event.clientY];
    if (!isDragging && Math.hypot(x - startX, y - startY) <= slack) return;
    if (!isDragging) begin();
    move();
  }

  // The browser's own menu takes the release of the press that opened it.
  listen('pointermove', (event) => (event.buttons === 0 ? end(false) : follow(event)));
  listen('pointerup', (event) => {
    follow(event);
    end(true);
  });
  listen('pointercancel', () => end(false));
  listen('lostpointercapture', () => end(false));
  const giveUp = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !isDragging || isComposing(event)) return;
    event.preventDefault();
    end(false);
  };
  window.addEventListener('keydown', giveUp, { capture: true, signal: listening.signal });
  handle.setPointerCapture(pointerId);
}
