import type { Clock } from '../foundation/clock';
import type { Recording } from '../foundation/records/recording';
import { MeetingHold } from './MeetingHold';

// A page runs a meeting over its line, a websocket to the speech server. The server tells whether a
// meeting has a host, but often not who that is. So a page whose line was lost can't be sure: the host
// may be somebody else, or that very line, which lingers until the server notices the loss.

/**
 * Who runs a meeting. "mine": this page may; "theirs": another tab, device or person does; "over":
 * nobody does, since it has ended; "wait": that will be certain in some seconds.
 */
export type Runner = 'mine' | 'wait' | 'theirs' | 'over';

/** What the server tells of a meeting. `live_owner_connected`: whether it has a host. */
export type Standing = {
  record: Pick<
    Recording,
    'status' | 'live_owner_connected' | 'auto_finalized_reason' | 'error_code' | 'duration_seconds'
  >;
  /** The id of the host's line; some servers don't tell it to the meeting's owner. */
  sessionId?: string | null;
  /** Whether somebody else than the user was the meeting's last host. */
  isOthers?: boolean;
};

/** The line over which this page has run the meeting until now. */
type LostLine = {
  /** How much longer it may linger: until then, a host may be this line. */
  lingersForMs: number;
  /** Whether the device has slept since: the meeting may have gone on without it. */
  hasSlept?: boolean;
};

/** How long a page waits for certainty. If a line lingers longer, the meeting is recorded on. */
const worthWaitingMs = 5000;

/**
 * Decides who runs a meeting, for a page that has run it (`lost`) or one that only looks at it. In
 * doubt the page records on, since people may be speaking; but never a meeting that has ended.
 */
export function whoRuns(standing: Standing | null, lost: LostLine | null = null): Runner {
  if (!standing) return lost?.hasSlept ? 'wait' : 'mine';
  const { status, auto_finalized_reason: reason, live_owner_connected: hasHost } = standing.record;
  const isOpen = status === 'pending' || status === 'uploading';
  // A server that restarts ends all open meetings, and the page that has run one goes on with it.
  const isRecovered = lost !== null && reason === 'server_startup_recovery';
  if (!isOpen && !isRecovered) return 'over';
  if (standing.isOthers) return 'theirs';
  if (hasHost !== true) return 'mine';
  if (!lost || lost.lingersForMs <= 0) return 'theirs';
  return lost.lingersForMs <= worthWaitingMs ? 'wait' : 'mine';
}

/** The meeting that this page runs. Its session changes the fields, and the watch reads them. */
type HeldMeeting = {
  readonly recordingId: string | null;
  /** The id of this page's line; each new line has another. */
  readonly liveSessionId: string | null;
  readonly isOver: boolean;
};

/** The record of a meeting as its screen holds it. */
type ReadableRecord = {
  getSnapshot: () => Standing['record'] | null;
  load: (how: { background: boolean }) => Promise<void>;
};

type Question = {
  /** To be given while the session has no id of the meeting yet. */
  recordingId?: string | null | undefined;
  /** Brings `liveSessionId` up to date on a phone, which opens new lines by itself. */
  catchUp?: () => Promise<unknown>;
  /** Whether this page has opened a new line without waiting for the answer. */
  isReopened?: () => boolean;
};

type HostWatchOptions = {
  clock: Clock;
  /** Asks the server; fails when it doesn't answer. */
  readStanding: (recordingId: string) => Promise<Standing>;
  /** Whether the phone itself records the meeting, which goes on when the page is reloaded. */
  isPhoneRecording: (recordingId: string) => Promise<boolean>;
  stopPhone: () => Promise<unknown>;
  /** Called when another tab, device or person runs the meeting. */
  onTheirs: () => void;
  /**
   * Called when the meeting has ended. `isReopened`: this page has opened a new line to it since.
   */
  onOver: (standing: Standing, how: { isReopened: boolean }) => void;
  /** The time of day, which unlike `clock` goes on while the device sleeps. */
  nowMs?: () => number;
};

/** A broken line lingers until the server notices that nothing comes any more. */
const brokenLineLingersMs = 60_000;
/** The server knows that a closed line is gone, but its records may take a moment. */
const closedLineLingersMs = 3000;
/** After a reload, the line of the page before it lingers. */
const reloadedLineLingersMs = 5000;

const askAgainMs = 500;
/**
 * How long a lost line waits for an answer before it is opened again: all that is said until then
 * is lost.
 */
const answerAwaitedMs = 2000;
const lookForSleepEveryMs = 15_000;
/** A longer gap between two looks means that the device has slept. */
const sleepsAfterMs = 60_000;

/** With these codes a server, or a browser, closes a line that had no fault. */
const closedForNoFault: readonly number[] = [1000, 1005];

/**
 * Knows who runs the meeting of a live session, and whether it runs at all. Whoever loses a line,
 * hears of another host or wants to start by itself asks here: two opinions would make two hosts.
 */
export class HostWatch {
  readonly #options: HostWatchOptions;
  readonly #hold: MeetingHold;
  #meeting: HeldMeeting = { recordingId: null, liveSessionId: null, isOver: true };
  /** Until when this page's last line may linger. */
  #lineLingersUntilMs = Infinity;
  /**
   * The same for a line that was given up before "ready". Its id is unknown, so it looks like
   * another host.
   */
  #unansweredLingersUntilMs = -Infinity;
  #hasSlept = false;
  #lastAwakeAtMs = 0;
  #stopLooking = () => {};

  constructor(options: HostWatchOptions) {
    this.#options = options;
    this.#hold = new MeetingHold(options.onTheirs);
  }

  /** To be called when a session begins. */
  begin(meeting: HeldMeeting): void {
    this.#meeting = meeting;
    this.#stopLooking();
    this.#stopLooking = this.#options.clock.every(lookForSleepEveryMs, () => this.#lookForSleep());
    this.#expectLingering(this.#monotonicMs() + reloadedLineLingersMs);
  }

  #expectLingering(untilMs: number) {
    this.#lineLingersUntilMs = untilMs;
    this.#hasSlept = false;
    this.#lastAwakeAtMs = this.#nowMs();
  }

  /** To be called when this page records the meeting: another tab that did so stops. */
  hold(recordingId: string): void {
    this.#hold.take(recordingId);
  }

  /** To be called when the session is over, or has not begun after all. */
  end(): void {
    this.#stopLooking();
    this.#hold.release();
  }

  /** To be called when the server has accepted this page as the host. */
  hearReady(): void {
    this.#expectLingering(Infinity);
    this.#forgetUnansweredSoon();
  }

  /**
   * To be called when the line is lost. If it was closed without a fault, another host may be the
   * reason, and is believed in a moment. After a fault, a host without an id is taken for this
   * page's line.
   */
  hearClose({ code, wasClean }: { code: number; wasClean: boolean }): void {
    const isDismissed = wasClean && closedForNoFault.includes(code);
    this.#lineLingersUntilMs = isDismissed ? this.#monotonicMs() + closedLineLingersMs : Infinity;
  }

  /**
   * To be called for a line that was given up before "ready"; `closed` when the server knows of it.
   */
  hearUnanswered(closed: Promise<void>): void {
    const untilMs = this.#monotonicMs() + brokenLineLingersMs;
    this.#unansweredLingersUntilMs = untilMs;
    void closed.then(() => {
      if (this.#unansweredLingersUntilMs === untilMs) this.#forgetUnansweredSoon();
    });
  }

  #forgetUnansweredSoon() {
    const soonMs = this.#monotonicMs() + closedLineLingersMs;
    this.#unansweredLingersUntilMs = Math.min(this.#unansweredLingersUntilMs, soonMs);
  }

  /**
   * To be called when the server names another line as the host's. That may be an unanswered line
   * of this page: then the server is asked when that can't linger any more.
   */
  hearOtherHost(): void {
    const doubtMs = this.#unansweredLingersUntilMs - this.#monotonicMs();
    if (doubtMs <= 0) this.#options.onTheirs();
    else this.#options.clock.after(doubtMs, () => void this.ask());
  }

  /**
   * Whether this page may open a lost line again. All that is said meanwhile is lost, so an answer
   * that is late counts as yes; a meeting that turns out to be over is still ended.
   */
  async mayReopen(): Promise<boolean> {
    let isGivenUp = false;
    const answer = this.ask({ isReopened: () => isGivenUp });
    // A device that has slept was recording nothing: no word is lost while it waits.
    if (this.#hasSlept) return (await answer) === 'mine';
    const patience = new Promise<Runner>((resolve) => {
      this.#options.clock.after(answerAwaitedMs, () => {
        isGivenUp = true;
        resolve('mine');
      });
    });
    return (await Promise.race([answer, patience])) === 'mine';
  }

  /** Asks the server who runs the meeting. Ends it here if somebody else does, or if it is over. */
  async ask({
    recordingId = this.#meeting.recordingId,
    catchUp,
    isReopened = () => false,
  }: Question = {}): Promise<Runner> {
    const meeting = this.#meeting;
    const { readStanding, onOver, onTheirs } = this.#options;
    const { liveSessionId } = meeting;
    if (meeting.isOver) return 'over';
    if (!recordingId) return 'mine';
    this.#lookForSleep();
    const hasSlept = this.#hasSlept;
    const standing = await readStanding(recordingId).catch(() => null);
    await catchUp?.();
    if (meeting.isOver) return 'over';
    const lingersForMs = this.#lingersForMs(standing?.sessionId ?? null);
    const runner = whoRuns(standing, { lingersForMs, hasSlept });
    const hasNewLine = isReopened() || meeting.liveSessionId !== liveSessionId;
    if (standing && runner === 'over') onOver(standing, { isReopened: hasNewLine });
    // The answer is from before this page's new line, to which any other host has given way.
    if (runner === 'theirs' && !hasNewLine) onTheirs();
    return runner;
  }

  /**
   * For how long the host may still be this page itself. `hostId` is the host's line, if the server
   * tells it.
   */
  #lingersForMs(hostId: string | null): number {
    const { liveSessionId } = this.#meeting;
    if (hostId !== null && hostId === liveSessionId) return Infinity;
    const isOtherLine = hostId !== null && liveSessionId !== null;
    const lineLingersUntilMs = isOtherLine ? -Infinity : this.#lineLingersUntilMs;
    return Math.max(lineLingersUntilMs, this.#unansweredLingersUntilMs) - this.#monotonicMs();
  }

  /**
   * To be asked before a start without a press, as after a reload. Unless another tab has the
   * meeting, this one holds it from now on.
   */
  async askFirst(recordingId: string, record: ReadableRecord): Promise<Runner> {
    if (!(await this.#hold.claim(recordingId))) return 'theirs';
    if (await this.#options.isPhoneRecording(recordingId).catch(() => false)) return 'mine';
    const untilMs = this.#monotonicMs() + reloadedLineLingersMs;
    for (;;) {
      const held = record.getSnapshot();
      const lingersForMs = untilMs - this.#monotonicMs();
      const runner = whoRuns(held && { record: held }, { lingersForMs });
      if (runner !== 'wait') return runner;
      await new Promise<void>((resolve) => void this.#options.clock.after(askAgainMs, resolve));
      await record.load({ background: true }).catch(() => undefined);
    }
  }

  /**
   * Stops a phone that records on by itself though the meeting is over: without a line it can't
   * know.
   */
  async endOnPhone(recordingId: string): Promise<void> {
    const { isPhoneRecording, readStanding, stopPhone } = this.#options;
    try {
      if (!(await isPhoneRecording(recordingId))) return;
      const runner = whoRuns(await readStanding(recordingId), { lingersForMs: 0 });
      if (runner === 'over') await stopPhone();
    } catch {
      // Without an answer it is not certain that the meeting is over, and the phone records on.
    }
  }

  #lookForSleep() {
    const nowMs = this.#nowMs();
    if (nowMs - this.#lastAwakeAtMs > sleepsAfterMs) this.#hasSlept = true;
    this.#lastAwakeAtMs = nowMs;
  }

  #nowMs(): number {
    return (this.#options.nowMs ?? Date.now)();
  }

  #monotonicMs(): number {
    return this.#options.clock.monotonicMs();
  }
}
