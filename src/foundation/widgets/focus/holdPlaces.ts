import { tabbableElements } from './tabbableElements';

/** The focused element or one of its ancestors, with the elements beside it. */
type Step = { element: Element; next: Element | null; previous: Element | null };

export type Place = {
  /** From the focused element outwards. */
  steps: readonly Step[];
  /** The page or dialog that holds the element. When that goes as a whole, nothing in it is looked for. */
  within: Element;
  address: string;
};

const bounds = '#page, .Overlay-panel, body';

/** Notes where an element stands. Call it while the element is still there. */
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

/** The first link or button. Fields are left out, since they would open a phone's keyboard. */
function firstButton(element: Element | null | undefined): HTMLElement | undefined {
  if (!(element instanceof HTMLElement) || !element.isConnected) return undefined;
  // What floats over the page, as the chat's button does, lies beside nothing.
  const isButton = (control: HTMLElement) =>
    control.matches('a[href], button:not(:disabled), summary') &&
    getComputedStyle(control).position !== 'fixed';
  return isButton(element) ? element : tabbableElements(element).find(isButton);
}

const isShown = (element: Element) => element.getClientRects().length > 0;

/** Lets an element without any button take the focus, so that a screen reader goes on there. */
function readable(element: Element | null): HTMLElement | undefined {
  if (!(element instanceof HTMLElement) || !isShown(element)) return undefined;
  element.tabIndex = -1;
  return element;
}

const headings = 'h1, h2, h3';

const headingIn = (element: Element): HTMLElement | undefined =>
  readable([...element.querySelectorAll(headings)].find(isShown) ?? null);

const isRow = (element: Element) => element.matches('li, tr');

const isField = (element: Element) => element.matches('input, textarea, [contenteditable]');

/** The element that was drawn in place of one that is gone, such as a name in place of its field. */
function successorOf({ next, previous }: Step, around: Element): Element | null {
  if (previous?.isConnected) return previous.nextElementSibling;
  if (next?.isConnected) return next.previousElementSibling;
  return around.firstElementChild;
}

/** The element to which `goOnBeside` gave the focus, only because nobody else took it. */
let standIn: Element | null = null;

/** Whether the focus is free for whoever knows better than `holdPlaces` where it belongs. */
export const isFocusFree = (): boolean =>
  document.activeElement === document.body || document.activeElement === standIn;

/** Gives the focus to the nearest neighbour of an element that is gone or can't take the focus. */
export function goOnBeside({ steps, within, address }: Place): void {
  if (!within.isConnected || address !== window.location.href) return;
  const gone = steps.findLastIndex(({ element }) => !element.isConnected);
  // A page that is drawn anew goes on being read where it begins.
  const isHeading = steps[0]?.element.matches(headings);
  // Whoever is typing would press a button with the next blank.
  const isTyping = steps[0] && isField(steps[0].element);
  const buttonIn = (element: Element | null) => (isTyping ? undefined : firstButton(element));
  /** What can take the focus in an element: its first button, or the element itself if it is a row. */
  const wayInto = (element: Element | null) =>
    buttonIn(element) ?? (element?.isConnected && isRow(element) ? readable(element) : undefined);
  for (const [index, step] of steps.entries()) {
    if (index < gone) continue;
    const { next, previous } = step;
    const around = steps[index + 1]?.element ?? within;
    const target =
      (isHeading ? headingIn(around) : undefined) ??
      wayInto(index === gone ? successorOf(step, around) : null) ??
      wayInto(next) ??
      wayInto(previous) ??
      // Inside a row the focus stays in that row: the next one is about somebody else.
      (isRow(around) ? wayInto(around) : undefined) ??
      headingIn(around) ??
      buttonIn(around);
    if (!target) continue;
    target.focus({ preventScroll: true });
    standIn = target;
    return;
  }
}

/** A field that gets the focus back would open a phone's keyboard over the text that is to be read. */
const mayTakeBack = (element: Element): element is HTMLElement =>
  element instanceof HTMLElement && (matchMedia('(hover: hover)').matches || !isField(element));

/**
 * Keeps the keyboard's place on every page. When the focused element is removed, as with a deleted row, or
 * disabled while its work runs, the browser drops the focus, and the next Tab would begin at the top of the
 * page. So the focus goes to the nearest neighbour of a removed element, and back to a disabled one as soon
 * as that is enabled again.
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
      // Some browsers also send `focusout` for a removed element, whose place the observer still needs.
      setTimeout(() => {
        if (place === left) leave();
      });
    },
    { signal },
  );
}
