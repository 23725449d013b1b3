import { isUnderLayer } from '../../foundation/widgets/dialogs/openLayers';
import { scrollBehavior } from '../../foundation/widgets/scrollBehavior';
import { slideScroller } from './slideScroller';

/** All stages on screen, the newest last. */
const stages: HTMLElement[] = [];

/** Counts the stage among those that may take keys, until `signal` ends it. */
export function listStage(stage: HTMLElement, signal: AbortSignal): void {
  stages.push(stage);
  signal.addEventListener('abort', () => stages.splice(stages.indexOf(stage), 1));
}

/**
 * Whether a key is meant for this deck. A key pressed in a field or on a button is theirs; pressed nowhere
 * in particular, it goes to the deck on top.
 */
function isMeantFor(stage: HTMLElement, { target, key }: KeyboardEvent): boolean {
  if (!(target instanceof Element)) return false;
  if (stage.contains(target)) return key !== ' ' || !target.closest('button');
  return target.contains(stage) && stages.at(-1) === stage && !isUnderLayer(stage);
}

const scrollDirections: Readonly<Record<string, number>> = { ArrowDown: 1, ArrowUp: -1 };

/** Whether a key turns the slides. One that can still scroll the shown slide does that first. */
export function turnsSlides(stage: HTMLElement, event: KeyboardEvent): boolean {
  // The engine would use Escape up, and with it the dialog's chance to close.
  if (event.defaultPrevented || event.key === 'Escape' || !isMeantFor(stage, event)) return false;
  const direction = scrollDirections[event.key];
  const scroller = direction && slideScroller(stage, direction);
  if (!scroller) return true;
  event.preventDefault();
  scroller.scrollBy({ top: (direction * scroller.clientHeight) / 2, behavior: scrollBehavior() });
  return false;
}
