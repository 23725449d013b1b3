/** Of all that comes within one frame, only the newest is run. */
export function oncePerFrame(): (run: () => void) => void {
  let newest: (() => void) | null = null;
  return (run) => {
    if (!newest) {
      requestAnimationFrame(() => {
        newest?.();
        newest = null;
      });
    }
    newest = run;
  };
}
