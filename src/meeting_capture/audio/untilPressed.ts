const presses = ['pointerdown', 'pointerup', 'keydown'];

/** Waits until `isPressed` holds, and looks again after every press anywhere on the page. */
export function untilPressed(
  isPressed: () => boolean,
  signal: AbortSignal | undefined,
): Promise<void> {
  return new Promise((resolve, reject) => {
    const listening = new AbortController();
    const settle = (outcome: () => void) => {
      listening.abort();
      outcome();
    };
    const hear = () => isPressed() && settle(resolve);
    for (const press of presses) {
      window.addEventListener(press, hear, { capture: true, signal: listening.signal });
    }
    const giveUp = () => settle(() => reject(signal?.reason as Error));
    signal?.addEventListener('abort', giveUp, { signal: listening.signal });
    hear();
    if (signal?.aborted) giveUp();
  });
}
