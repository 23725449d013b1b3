import { isComposing } from '../text/isComposing';

/** As long as a hand may be up between the halves of a double press. */
const doublePressMs = 350;

/** How far apart a finger may come down twice and still mean the same spot. */
const spotPx = 16;

/** No hand is as quick: a screen reader or another tool pressed, and chose its button by name. */
const toolPressMs = 25;

type Press = {
  /** The control; where there is none, what was pressed itself. */
  on: Element;
  promise: string | null;
  startedMs: number;
  endedMs: number;
};

const controls = 'a[href], button, summary, label, input, select, textarea, [role="button"]';

const isControl = (element: Element) => element.matches(controls);

const elementOf = (target: EventTarget | null): Element =>
  target instanceof Element ? (target.closest(controls) ?? target) : document.documentElement;

/**
 * What a button says it does, and to whom. A toggle tells its state beside that, and may be pressed back at
 * once.
 */
function promiseOf(element: Element): string | null {
  if (!element.matches('button:not([aria-pressed], [aria-expanded])')) return null;
  const name = element.getAttribute('aria-label') ?? element.textContent;
  return [name, element.getAttribute('aria-description')].join('\n');
}

const pressOn = ({ target, timeStamp }: Event): Press => {
  const on = elementOf(target);
  return { on, promise: promiseOf(on), startedMs: timeStamp, endedMs: timeStamp };
};

const isUnchanged = ({ on, promise }: Press, element: Element): boolean =>
  element === on && promiseOf(element) === promise;

/** Whether a hand that presses again now may still mean `last`. */
const isRecent = ({ startedMs, endedMs }: Press, nowMs: number): boolean =>
  nowMs - endedMs < doublePressMs && endedMs - startedMs > toolPressMs;

function drop(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}

/**
 * A press belongs to the element on which it began. What it does may bring the next row, a dialog or the
 * focus to where it was made: neither the rest of it nor the second half of a double press decides on that.
 * To be called before anybody else listens.
 */
export function guardPresses(signal?: AbortSignal): void {
  guardPointer({ capture: true, signal });
  guardKeys({ capture: true, signal });
}

type Listening = { capture: true; signal: AbortSignal | undefined };

function guardPointer(listening: Listening): void {
  type Touch = Press & { isMouse: boolean; x: number; y: number };
  let down: Touch | null = null;
  let last: Touch | null = null;

  const stillStands = ({ on, x, y }: Touch) => elementOf(document.elementFromPoint(x, y)) === on;

  /** A list can move while a finger is down. Of a mouse's presses the browser drops such itself. */
  const hasBegunElsewhere = (on: Element) =>
    down && !down.isMouse && isControl(on) && !on.contains(down.on) && !stillStands(down);

  function isSecondHalf(on: Element, { clientX, clientY, detail, timeStamp }: MouseEvent): boolean {
    if (!last || isUnchanged(last, on) || !(isControl(on) || isControl(last.on))) return false;
    // The browser counts the clicks of a mouse, and hardly ever those of a finger.
    const isCounted = detail > 1 && last.isMouse;
    const isNear = Math.hypot(clientX - last.x, clientY - last.y) < spotPx;
    if (!isCounted && !(isNear && isRecent(last, down?.startedMs ?? timeStamp))) return false;
    // While the first still stands there, this is its neighbour, and meant.
    return on === last.on || !stillStands(last);
  }

  function judge(event: MouseEvent): void {
    // Pressed by a key, by a screen reader or by the app itself.
    if (event.detail === 0) return;
    const on = elementOf(event.target);
    const isStray = hasBegunElsewhere(on) || isSecondHalf(on, event);
    if (isStray) drop(event);
    if (event.type !== 'click') return;
    if (down && !isStray) last = { ...down, endedMs: event.timeStamp };
    // The click on a label is followed by one on its box.
    down = null;
  }

  function begin(event: PointerEvent): void {
    const { isPrimary, pointerType, clientX: x, clientY: y } = event;
    if (isPrimary) down = { ...pressOn(event), isMouse: pointerType === 'mouse', x, y };
  }

  window.addEventListener('pointerdown', begin, listening);
  for (const type of ['mousedown', 'click', 'dblclick'] as const) {
    window.addEventListener(type, judge, listening);
  }
}

/** Enter and Escape always press something; the space bar writes and scrolls as well. */
const isPress = (key: string, on: Element): boolean =>
  key === 'Enter' || key === 'Escape' || (key === ' ' && on.matches('button, summary'));

/** Where Enter writes lines it may be held. */
const hasLines = (on: Element): boolean =>
  on.matches('textarea') || (on instanceof HTMLElement && on.isContentEditable);

function guardKeys(listening: Listening): void {
  type Stroke = Press & { key: string };
  let down: Stroke | null = null;
  let last: Stroke | null = null;

  /** Nobody has moved the focus by hand: what had it has gone, or has become another button. */
  const isSecondHalf = ({ on, startedMs, key }: Stroke) =>
    last?.key === key &&
    isRecent(last, startedMs) &&
    (on === last.on ? !isUnchanged(last, on) : !last.on.isConnected);

  /** Whoever writes, goes elsewhere or takes the mouse in between means what they press next. */
  function moveOn(): void {
    last = null;
  }

  function begin(event: KeyboardEvent): void {
    const press = { ...pressOn(event), key: event.key };
    if (isComposing(event) || !isPress(event.key, press.on)) {
      moveOn();
    } else if (event.repeat) {
      if (down?.on !== press.on || !hasLines(press.on)) drop(event);
    } else if (isSecondHalf(press)) {
      down = null;
      drop(event);
    } else {
      down = press;
    }
  }

  /** Some browsers press at these. By then the key's own work may have moved the focus. */
  function goOn(event: KeyboardEvent): void {
    if (event.key !== down?.key) return;
    if (elementOf(event.target) !== down.on) drop(event);
    if (event.type !== 'keyup') return;
    // Two of Escape close two layers, and are meant.
    last = event.key === 'Escape' ? null : { ...down, endedMs: event.timeStamp };
    down = null;
  }

  window.addEventListener('pointerdown', moveOn, listening);
  window.addEventListener('input', moveOn, listening);
  window.addEventListener('keydown', begin, listening);
  window.addEventListener('keypress', goOn, listening);
  window.addEventListener('keyup', goOn, listening);
}
