import { followPointer } from './followPointer';

type Load = {
  scroller: Element | null;
  /** Selects what it can be dropped on. Where it lies already does not count. */
  targets: string;
  onDrop: (target: HTMLElement) => void;
};

/** Less is a click with an unsteady hand. */
const slack = 5;

/** A likeness of the element that hangs at the pointer. */
function liftGhost(element: HTMLElement): HTMLElement {
  const { left, top, width, height } = element.getBoundingClientRect();
  // A copy of an HTML element is one.
  const ghost = element.cloneNode(true) as HTMLElement;
  ghost.inert = true;
  ghost.dataset.ghost = '';
  Object.assign(ghost.style, {
    left: `${left}px`,
    top: `${top}px`,
    width: `${width}px`,
    height: `${height}px`,
  });
  document.body.append(ghost);
  return ghost;
}

/** Lets the pointer carry an element to one of the targets. Fingers have arrows to press. */
export function carry(press: PointerEvent, element: HTMLElement, load: Load): void {
  const start = { x: press.clientX, y: press.clientY };
  const home = element.closest(load.targets);
  let ghost: HTMLElement | null = null;
  let target: HTMLElement | null = null;

  function aimAt(next: HTMLElement | null) {
    if (next === target) return;
    target?.removeAttribute('data-drop');
    next?.setAttribute('data-drop', '');
    target = next;
  }

  followPointer(press, element, {
    cursor: 'grabbing',
    scroller: load.scroller,
    slack,
    onMove: ({ x, y }) => {
      if (!ghost) {
        ghost = liftGhost(element);
        element.dataset.carried = '';
      }
      ghost.style.translate = `${x - start.x}px ${y - start.y}px`;
      const below = document.elementFromPoint(x, y)?.closest<HTMLElement>(load.targets);
      aimAt(!below || below === home ? null : below);
    },
    onEnd: (isDropped) => {
      const reached = target;
      aimAt(null);
      ghost?.remove();
      delete element.dataset.carried;
      if (isDropped && reached) load.onDrop(reached);
    },
  });
}
