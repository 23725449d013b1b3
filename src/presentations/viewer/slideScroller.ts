/**
 * In a narrow window a slide is stacked and may be taller than the stage. Gives what scrolls in the shown
 * slide while there is more to be seen that way: down for a positive `direction`.
 */
export function slideScroller(stage: HTMLElement, direction: number): HTMLElement | null {
  const shell = stage.querySelector<HTMLElement>('.present .velmio-slide-shell');
  if (!shell || getComputedStyle(shell).overflowY !== 'auto') return null;
  const above = shell.scrollTop;
  const left = direction < 0 ? above : shell.scrollHeight - shell.clientHeight - above;
  return left > 1 ? shell : null;
}
