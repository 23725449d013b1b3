/**
 * Calls `scroll` now and whenever the page changes its size, as it does when fonts arrive or a long list
 * draws its rows, until the reader does something. Meanwhile the browser must not hold on to a line of
 * its own: the two would end a pixel apart. Returns the end, which may be called twice.
 */
export function holdScroll(scroll: () => void): () => void {
  const observer = new ResizeObserver(scroll);
  const controller = new AbortController();
  const { style } = document.documentElement;
  style.setProperty('overflow-anchor', 'none');
  function release() {
    if (controller.signal.aborted) return;
    style.removeProperty('overflow-anchor');
    observer.disconnect();
    controller.abort();
  }
  for (const deed of ['wheel', 'touchstart', 'pointerdown', 'keydown'])
    window.addEventListener(deed, release, { passive: true, signal: controller.signal });
  scroll();
  observer.observe(document.body);
  return release;
}
