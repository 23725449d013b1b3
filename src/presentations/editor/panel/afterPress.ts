/**
 * Waits until a press under way has had its click. What a field changes when it is left could otherwise
 * slip from under the pointer that leaves it.
 */
export function afterPress(run: () => void): void {
  if (!document.querySelector(':active')) return run();
  window.addEventListener('mouseup', () => setTimeout(run), { once: true, capture: true });
}
