/** As long as a double press may take. */
const doublePressMs = 600;

/** How far apart a finger may come down twice and still mean the same spot. */
const spotPx = 16;

type Press = { button: Element; word: string | null; atMs: number; x: number; y: number };

/** Whether what was pressed has gone since then, or has become another button. */
const isSpent = ({ button, word }: Press) => !button.isConnected || button.textContent !== word;

/**
 * Where a row goes as soon as it was decided on, the next one moves under the finger, and the second
 * half of a double press would decide on that, too. In a part marked with `data-steady` it does nothing.
 */
export function steadyLists(signal?: AbortSignal): void {
  let last: Press | null = null;
  document.addEventListener(
    'click',
    (event) => {
      const { target, timeStamp: atMs, clientX: x, clientY: y } = event;
      if (!(target instanceof Element)) return;
      const button = target.closest('button') ?? target;
      const isSecondHalf =
        last !== null &&
        atMs - last.atMs < doublePressMs &&
        Math.hypot(x - last.x, y - last.y) < spotPx &&
        isSpent(last) &&
        button.closest('[data-steady]') !== null;
      last = isSecondHalf ? null : { button, word: button.textContent, atMs, x, y };
      if (!isSecondHalf) return;
      event.preventDefault();
      event.stopPropagation();
    },
    { capture: true, signal },
  );
}
