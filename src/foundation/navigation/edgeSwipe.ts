type EdgeSwipe = 'back' | 'forward';

const edgeWidthPx = 24;
const minDistancePx = 72;
const maxSlope = 0.6;
const maxDurationMs = 600;

const startsLeft = (x: number) => x <= edgeWidthPx;
const startsRight = (x: number, viewportWidth: number) => x >= viewportWidth - edgeWidthPx;

/** The gesture of one finger that started at `startX` and moved by `dx`, `dy`. */
export function classifyEdgeSwipe(finger: {
  startX: number;
  dx: number;
  dy: number;
  durationMs: number;
  viewportWidth: number;
}): EdgeSwipe | null {
  const { startX, dx, dy, durationMs, viewportWidth } = finger;
  if (durationMs > maxDurationMs) return null;
  if (Math.abs(dx) < minDistancePx || Math.abs(dy) > maxSlope * Math.abs(dx)) return null;
  if (dx > 0 && startsLeft(startX)) return 'back';
  if (dx < 0 && startsRight(startX, viewportWidth)) return 'forward';
  return null;
}

/** A strip of tabs or chips keeps its own sideways gesture. */
function scrollsSideways(target: EventTarget): boolean {
  let element = target instanceof Element ? target : null;
  for (; element && element !== document.body; element = element.parentElement) {
    if (element.scrollWidth <= element.clientWidth) continue;
    if (['auto', 'scroll'].includes(getComputedStyle(element).overflowX)) return true;
  }
  return false;
}

/** Reports swipes from the screen's edges, without ever delaying a scroll. Returns the stop. */
export function watchEdgeSwipes(onSwipe: (swipe: EdgeSwipe) => void): () => void {
  let start: { x: number; y: number; time: number } | null = null;

  const handleStart = ({ touches, timeStamp }: TouchEvent) => {
    start = null;
    const finger = touches[0];
    if (!finger || touches.length > 1) return;
    const { clientX: x, clientY: y, target } = finger;
    if (!startsLeft(x) && !startsRight(x, window.innerWidth)) return;
    if (!scrollsSideways(target)) start = { x, y, time: timeStamp };
  };
  const handleCancel = () => {
    start = null;
  };
  const handleEnd = ({ changedTouches, timeStamp }: TouchEvent) => {
    const from = start;
    const finger = changedTouches[0];
    start = null;
    if (!from || !finger) return;
    const swipe = classifyEdgeSwipe({
      startX: from.x,
      dx: finger.clientX - from.x,
      dy: finger.clientY - from.y,
      durationMs: timeStamp - from.time,
      viewportWidth: window.innerWidth,
    });
    if (swipe) onSwipe(swipe);
  };

  const listening = new AbortController();
  const options = { passive: true, signal: listening.signal };
  document.addEventListener('touchstart', handleStart, options);
  document.addEventListener('touchcancel', handleCancel, options);
  document.addEventListener('touchend', handleEnd, options);
  return () => listening.abort();
}
