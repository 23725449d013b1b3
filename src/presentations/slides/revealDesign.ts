import type { DesignConfig } from '../../foundation/records/presentation';
import { slideDesignFor } from './themes';

/** The marks that make an element wait for its turn in the slide engine. */
const fragmentClasses = ['fragment', 'visible', 'current-fragment'];
const firstDelayMs = 90;
const delayBetweenStepsMs = 60;

/** When a step appears: 0 from the start, else at the n-th press. */
export function revealStepNumber(entry: unknown, position: number): number {
  if (!Number.isFinite(entry)) return position + 1;
  return Math.max(0, Math.floor(entry as number));
}

function waitForPress(step: HTMLElement, number: number): void {
  step.style.removeProperty('--velmio-reveal-delay');
  if (number === 0) step.classList.remove(...fragmentClasses);
  else step.classList.add('fragment');
  step.dataset.fragmentIndex = String(Math.max(0, number - 1));
}

function appearByItself(step: HTMLElement, number: number): void {
  const turn = Math.max(0, number - 1);
  step.classList.remove(...fragmentClasses);
  step.dataset.fragmentIndex = String(turn);
  const delayMs = firstDelayMs + delayBetweenStepsMs * turn;
  step.style.setProperty('--velmio-reveal-delay', `${delayMs}ms`);
}

/**
 * Marks the steps of all slides below `root` for the slide engine. React knows nothing of these
 * marks and may drop them whenever it draws, so this runs after each change of the slides.
 */
export function applyRevealDesign(root: Element, design: DesignConfig | null | undefined): void {
  for (const slide of root.querySelectorAll<HTMLElement>('[data-velmio-slide-index]')) {
    const { revealMode, itemOrder } = slideDesignFor(
      design,
      Number(slide.dataset.velmioSlideIndex),
    );
    const order: unknown[] = Array.isArray(itemOrder) ? itemOrder : [];
    const mark = revealMode === 'manual' ? waitForPress : appearByItself;
    slide.querySelectorAll<HTMLElement>('.velmio-reveal-item').forEach((step, place) => {
      const position = Number(step.dataset.velmioRevealStep ?? place);
      mark(step, revealStepNumber(order[position], position));
    });
  }
  updateRevealProgress(root);
}

const isShown = (step: Element): boolean =>
  !step.classList.contains('fragment') || step.classList.contains('visible');

const isManual = (element: Element): boolean => element.closest('.velmio-reveal-manual') !== null;

/** How far the line of a timeline has been drawn, from 0 to 1. */
function stepProgress(container: Element, stepSelector: string): string {
  const steps = [...container.querySelectorAll(stepSelector)];
  if (steps.length === 0) return '0';
  if (!isManual(container)) return '1';
  const last = steps.findLastIndex(isShown);
  if (last === -1) return (0).toFixed(4);
  const progress = steps.length === 1 ? 1 : Math.max(0.03, last / (steps.length - 1));
  return progress.toFixed(4);
}

export function updateStepProgress(
  container: HTMLElement,
  stepSelector: string,
  propertyName: string,
): void {
  container.style.setProperty(propertyName, stepProgress(container, stepSelector));
}

/** Lets timelines and frames follow the steps that are uncovered. */
export function updateRevealProgress(root: Element): void {
  for (const name of ['milestone', 'alternating']) {
    for (const line of root.querySelectorAll<HTMLElement>(`.velmio-${name}-timeline`)) {
      updateStepProgress(line, `.velmio-${name}-step`, `--velmio-${name}-progress`);
    }
  }
  for (const frame of root.querySelectorAll('.velmio-reveal-frame')) {
    const trigger = frame.querySelector('.velmio-frame-trigger');
    const isVisible = !isManual(frame) || !trigger || isShown(trigger);
    frame.classList.toggle('velmio-frame-visible', isVisible);
  }
}
