/** As long as a double press may take. */
const doublePressMs = 600;

type Press = { button: Element; word: string | null; atMs: number };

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
      if (!(event.target instanceof Element)) return;
      const button = event.target.closest('button') ?? event.target;
      const isSecondHalf =
        last !== null &&
        event.timeStamp - last.atMs < doublePressMs &&
        isSpent(last) &&
        button.closest('[data-steady]') !== null;
      last = isSecondHalf ? null : { button, word: button.textContent, atMs: event.timeStamp };
      if (!isSecondHalf) return;
      event.preventDefault();
      event.stopPropagation();
    },
    { capture: true, signal },
  );
}
