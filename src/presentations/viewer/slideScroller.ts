import { scrollBehavior } from '../../foundation/widgets/scrollBehavior';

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

/** What the arrows and the page number cover at the end of the scroller, in its own pixels. */
const coveredPx = 140;

/** Scrolls a step that was uncovered below the fold to where it can be seen. */
export function showNewestStep(stage: HTMLElement): void {
  const step = stage.querySelector('.present .current-fragment');
  const scroller = step && slideScroller(stage, 1);
  if (!scroller) return;
  const room = scroller.getBoundingClientRect();
  const scale = room.height / scroller.clientHeight;
  const below = (step.getBoundingClientRect().bottom - room.bottom) / scale + coveredPx;
  if (below > 0) scroller.scrollBy({ top: below, behavior: scrollBehavior() });
}
