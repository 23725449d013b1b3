/*
 * Turns touches on the document into a badge that its caller draws and a refresh that its caller
 * runs. A touch at the top of its scroller opens a pull, moves deepen or drop it, and a timer arms
 * it once it has been held deep enough. Letting go of an armed pull starts a second timer, which
 * runs the refresh. The handlers share one pull object, and while it is null they ignore moves and
 * releases. The listeners are added on construction, so an instance stays active until it is
 * stopped.
 */
import { isModalDialogVisible } from '../navigation/backActions';

/** What the badge shows: px travelled, whether letting go refreshes, whether it does so now. */
type PullIndicator = { distance: number; ready: boolean; refreshing: boolean };

/**
 * One shared object, so a React state setter that gets it twice in a row sees no change.
 */
export const pullAtRest: PullIndicator = { distance: 0, ready: false, refreshing: false };

const holdMs = 350;
const refreshDelayMs = 120;
const maximumDistance = 88;
const refreshingDistance = 48;
const backwardTolerance = 4;
/** Within this distance iOS leaves open whether a touch becomes a pull, a scroll or a tap. */
const iosUndecided = 12;

/** How far the badge has come when the finger has moved so far, and whether that is deep enough. */
function pullProgress(deltaY: number, deltaX: number, isIOS: boolean) {
  // An upward move ends here too, since the absolute deltaX is never below a negative deltaY. The
  // zero distance makes #onMove drop the pull.
  if (Math.abs(deltaX) > deltaY) return { distance: 0, ready: false };
  const depth = Math.max(0, deltaY);
  // The badge lags behind the finger: 160 px on iOS and 200 px elsewhere both give 64 px and are
  // deep enough. The cap of 88 px is reached at 220 px and 275 px.
  return {
    distance: Math.min(maximumDistance, depth * (isIOS ? 0.4 : 0.32)),
    ready: depth >= (isIOS ? 160 : 200),
  };
}

type PullDepth = { maximumDeltaY: number; cancelled: boolean };

/** Moving back up from the deepest point takes the pull back. */
function trackPullDepth({ maximumDeltaY, cancelled }: PullDepth, deltaY: number): PullDepth {
  const depth = Math.max(0, deltaY);
  // The depth is compared with the maximum before this move. After 210, a move to 207 is 3 px back
  // and passes, while 206 is 4 px back and cancels. Once set, cancelled stays set.
  return {
    maximumDeltaY: Math.max(maximumDeltaY, depth),
    cancelled: cancelled || maximumDeltaY - depth >= backwardTolerance,
  };
}

type Pull = PullDepth & {
  startX: number;
  startY: number;
  /** A refresh is for the page that was pulled, never for one opened since. */
  startUrl: string;
  scroller: Element;
  distance: number;
  /** Held deep enough for long enough: letting go refreshes. */
  armed: boolean;
};

/**
 * Finds the nearest ancestor that may scroll vertically and has something to scroll. A box whose
 * content fits is passed over, and without any match the page itself counts.
 */
function scrollerAround(target: EventTarget | null): Element {
  let element = target instanceof Element ? target : null;
  for (; element; element = element.parentElement) {
    const { overflowY } = getComputedStyle(element);
    const scrolls = ['auto', 'scroll', 'overlay'].includes(overflowY);
    if (scrolls && element.scrollHeight > element.clientHeight) return element;
  }
  return document.scrollingElement ?? document.documentElement;
}

type PullGestureOptions = {
  isIOS: boolean;
  draw: (indicator: PullIndicator) => void;
  refresh: () => void;
};

/** Follows one finger that pulls the page down from its top. Owns the touches and both timers. */
export class PullGesture {
  readonly #options: PullGestureOptions;
  #pull: Pull | null = null;
  #armTimer: ReturnType<typeof setTimeout> | undefined;
  #refreshTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: PullGestureOptions) {
    this.#options = options;
    document.addEventListener('touchstart', this.#onStart, { passive: true });
    // Not passive, because #onMove calls preventDefault, which a passive listener cannot use.
    document.addEventListener('touchmove', this.#onMove, { passive: false });
    document.addEventListener('touchend', this.#onEnd, { passive: true });
    document.addEventListener('touchcancel', this.#reset, { passive: true });
  }

  /**
   * #reset clears the arming timer only, so a refresh that is waiting has to be called off
   * separately.
   */
  stop(): void {
    this.#reset();
    clearTimeout(this.#refreshTimer);
    document.removeEventListener('touchstart', this.#onStart);
    document.removeEventListener('touchmove', this.#onMove);
    document.removeEventListener('touchend', this.#onEnd);
    document.removeEventListener('touchcancel', this.#reset);
  }

  readonly #reset = () => {
    this.#disarm();
    this.#pull = null;
    this.#options.draw(pullAtRest);
  };

  readonly #onStart = (event: TouchEvent) => {
    // Between release and refresh a new touch is ignored; the #reset below would otherwise wipe
    // the refreshing badge.
    if (this.#refreshTimer !== undefined) return;
    this.#reset();
    const [finger, second] = event.touches;
    const scroller = scrollerAround(event.target);
    // The pull stays null here, so the later moves of this touch do nothing until a new touch
    // starts.
    if (!finger || second || scroller.scrollTop > 0 || isModalDialogVisible()) return;
    this.#pull = {
      startX: finger.clientX,
      startY: finger.clientY,
      startUrl: location.href,
      scroller,
      distance: 0,
      armed: false,
      maximumDeltaY: 0,
      cancelled: false,
    };
  };

  readonly #onMove = (event: TouchEvent) => {
    const pull = this.#pull;
    const [finger, second] = event.touches;
    if (!pull) return;
    if (!finger || second || pull.scroller.scrollTop > 0) return this.#reset();

    const { isIOS, draw } = this.#options;
    const deltaX = finger.clientX - pull.startX;
    const deltaY = finger.clientY - pull.startY;
    // A move that can no longer be cancelled belongs to a scroll that the web view has already
    // begun.
    if (isIOS && !event.cancelable) return this.#reset();
    // Runs only until the badge first moves. At 12 px or less the move is left to the browser;
    // beyond that, a finger that went at least as far sideways as down ends the pull.
    if (isIOS && pull.distance === 0) {
      const sideways = Math.abs(deltaX);
      if (Math.max(sideways, Math.abs(deltaY)) <= iosUndecided) return;
      if (sideways >= deltaY) return this.#reset();
    }

    Object.assign(pull, trackPullDepth(pull, deltaY));
    const { distance, ready } = pullProgress(deltaY, deltaX, isIOS);
    if (pull.cancelled || distance === 0) return this.#reset();

    pull.distance = distance;
    if (event.cancelable) event.preventDefault();
    // The assignment keeps a running timer, so the hold counts from the first move that is deep
    // enough, not from the latest. Slipping from 201 to 199 px on Android clears it, and the hold
    // starts over.
    if (!ready) this.#disarm();
    else if (!pull.armed) this.#armTimer ??= setTimeout(this.#arm, holdMs);
    draw({ distance, ready: pull.armed, refreshing: false });
  };

  readonly #arm = () => {
    const pull = this.#pull;
    this.#armTimer = undefined;
    if (!pull) return;
    // A finger that rests sends no moves, so the page may have changed unnoticed while the timer
    // ran.
    const hasLeft = location.href !== pull.startUrl || pull.scroller.scrollTop > 0;
    if (hasLeft || isModalDialogVisible()) return this.#reset();
    pull.armed = true;
    // Drawn from here because a resting finger brings no move that would show the armed badge.
    this.#options.draw({ distance: pull.distance, ready: true, refreshing: false });
  };

  #disarm() {
    clearTimeout(this.#armTimer);
    this.#armTimer = undefined;
    if (this.#pull) this.#pull.armed = false;
  }

  readonly #onEnd = (event: TouchEvent) => {
    const pull = this.#pull;
    // Has to be worked out before #reset, which disarms this same pull object.
    const fires = pull?.armed && this.#isReleasedDeep(event, pull);
    // While a refresh is on its way its badge stays.
    if (!pull) return;
    this.#reset();
    if (!fires) return;
    const { draw, refresh } = this.#options;
    draw({ distance: refreshingDistance, ready: true, refreshing: true });
    // The timer is forgotten first, so that touches count again. The badge goes to rest even when
    // the URL has changed and nothing is refreshed.
    this.#refreshTimer = setTimeout(() => {
      this.#refreshTimer = undefined;
      if (location.href === pull.startUrl) refresh();
      draw(pullAtRest);
    }, refreshDelayMs);
  };

  /**
   * Checks the lifting point anew, since it may differ from the last move: armed at 202 px but
   * lifted at 199 px on Android does not refresh. A finger still down also prevents it.
   */
  #isReleasedDeep({ touches, changedTouches: [finger] }: TouchEvent, pull: Pull): boolean {
    if (!finger || touches.length > 0) return false;
    const deltaX = finger.clientX - pull.startX;
    const deltaY = finger.clientY - pull.startY;
    const { ready } = pullProgress(deltaY, deltaX, this.#options.isIOS);
    return ready && !trackPullDepth(pull, deltaY).cancelled;
  }
}
