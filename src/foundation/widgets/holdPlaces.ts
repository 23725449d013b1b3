import { tabbableElements } from './tabbableElements';

/** An ancestor of what has the focus, or that itself, with what stands beside it. */
type Step = { element: Element; next: Element | null; previous: Element | null };

export type Place = {
  /** From the focused element outwards. */
  steps: readonly Step[];
  /** The page or the dialog: its own end is no removal. */
  within: Element;
  address: string;
};

const bounds = '#page, .Overlay-panel, body';

/** Where an element stands. To be asked while it is there. */
export function placeOf(focused: Element): Place {
  const within = focused.parentElement?.closest(bounds) ?? document.body;
  const steps: Step[] = [];
  for (
    let element: Element | null = focused;
    element && element !== within;
    element = element.parentElement
  ) {
    const { nextElementSibling: next, previousElementSibling: previous } = element;
    steps.push({ element, next, previous });
  }
  return { steps, within, address: window.location.href };
}

/** The first that can be pressed. A field would open a phone's keyboard. */
function firstButton(element: Element | null | undefined): HTMLElement | undefined {
  if (!(element instanceof HTMLElement) || !element.isConnected) return undefined;
  // What floats over the page, as the chat's button does, lies beside nothing.
  const isButton = (control: HTMLElement) =>
    control.matches('a[href], button:not(:disabled), summary') &&
    getComputedStyle(control).position !== 'fixed';
  return isButton(element) ? element : tabbableElements(element).find(isButton);
}

const isShown = (element: Element) => element.getClientRects().length > 0;

/** Where nothing can be pressed, reading goes on. */
function readable(element: Element | null): HTMLElement | undefined {
  if (!(element instanceof HTMLElement) || !isShown(element)) return undefined;
  element.tabIndex = -1;
  return element;
}

const headings = 'h1, h2, h3';

const headingIn = (element: Element): HTMLElement | undefined =>
  readable([...element.querySelectorAll(headings)].find(isShown) ?? null);

const isRow = (element: Element) => element.matches('li, tr');

/** A row may have no buttons: it is about somebody all the same. */
const wayInto = (element: Element | null): HTMLElement | undefined =>
  firstButton(element) ?? (element?.isConnected && isRow(element) ? readable(element) : undefined);

/** What was drawn where an element has gone: a name in place of its field. */
function successorOf({ next, previous }: Step, around: Element): Element | null {
  if (previous?.isConnected) return previous.nextElementSibling;
  if (next?.isConnected) return next.previousElementSibling;
  return around.firstElementChild;
}

/** What got the focus only because nobody else took it. */
let standIn: Element | null = null;

/** Whether the focus is free for whoever knows better than `holdPlaces` where it belongs. */
export const isFocusFree = (): boolean =>
  document.activeElement === document.body || document.activeElement === standIn;

/** Gives the focus to what stands next to a place whose own element has gone, or takes no focus. */
export function goOnBeside({ steps, within, address }: Place): void {
  if (!within.isConnected || address !== window.location.href) return;
  const gone = steps.findLastIndex(({ element }) => !element.isConnected);
  // A page that is drawn anew goes on being read where it begins.
  const isHeading = steps[0]?.element.matches(headings);
  for (const [index, step] of steps.entries()) {
    if (index < gone) continue;
    const { next, previous } = step;
    const around = steps[index + 1]?.element ?? within;
    const target =
      (isHeading ? headingIn(around) : undefined) ??
      wayInto(index === gone ? successorOf(step, around) : null) ??
      wayInto(next) ??
      wayInto(previous) ??
      // The next row would be about somebody else.
      (isRow(around) ? wayInto(around) : undefined) ??
      headingIn(around) ??
      firstButton(around);
    if (!target) continue;
    target.focus({ preventScroll: true });
    standIn = target;
    return;
  }
}

/** On a phone a field that gets the focus back would bring the keyboard over what there is to read. */
const mayTakeBack = (element: Element): element is HTMLElement =>
  element instanceof HTMLElement &&
  (matchMedia('(hover: hover)').matches || !element.matches('input, textarea'));

/**
 * When what has the focus goes away, as a row does that was deleted, or is off while its work is done, the
 * browser forgets where the user was, and Tab begins at the top of the page. With this they go on beside it,
 * or there as soon as it is on again.
 */
export function holdPlaces(signal?: AbortSignal): void {
  let place: Place | null = null;
  let isOff = false;
  const changes = new MutationObserver(() => {
    const element = place?.steps[0]?.element;
    if (!place || !element) return;
    const isBack = isOff && !element.matches(':disabled');
    if (element.isConnected && !isBack) return;
    const left = place;
    leave();
    if (document.activeElement !== document.body) return;
    if (!element.isConnected) goOnBeside(left);
    else if (mayTakeBack(element)) element.focus({ preventScroll: true });
  });
  function leave() {
    place = null;
    isOff = false;
    changes.disconnect();
  }
  document.addEventListener(
    'focusin',
    ({ target }) => {
      if (!(target instanceof Element)) return;
      place = placeOf(target);
      isOff = false;
      changes.observe(document.body, {
        childList: true,
        subtree: true,
        attributeFilter: ['disabled'],
      });
    },
    { signal },
  );
  document.addEventListener(
    'focusout',
    ({ target }) => {
      isOff = target instanceof Element && target.matches(':disabled');
      if (isOff) return;
      const left = place;
      // Some browsers say this of a removal, too: of that the observer hears first.
      setTimeout(() => {
        if (place === left) leave();
      });
    },
    { signal },
  );
}
