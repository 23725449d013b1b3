import type { Clock } from '../foundation/clock';
import type { Recording } from '../foundation/records/recording';
import { MeetingHold } from './MeetingHold';

/**
 * Who runs a meeting: this page may ("mine"), somebody else does ("theirs"), or nobody does any more
 * ("over"). "wait": the next moments will tell.
 */
export type Runner = 'mine' | 'wait' | 'theirs' | 'over';

/** What the server tells of a meeting. */
export type Standing = {
  record: Pick<
    Recording,
    'status' | 'live_owner_connected' | 'auto_finalized_reason' | 'error_code' | 'duration_seconds'
  >;
  /** Its name for the session that runs the meeting; some servers don't tell a meeting's owner. */
  sessionId?: string | null;
  /** Somebody else than the user has become the meeting's host. */
  isOthers?: boolean;
};

type FormerLine = {
  /** So long the server may still take a line of this page that is gone for the host's. */
  countedForMs: number;
  /** The device slept meanwhile, and the meeting may have gone on without it. */
  hasSlept?: boolean;
};

/** Words wait so long for certainty; where that takes longer, the meeting is recorded on. */
const worthWaitingMs = 5000;

/**
 * Decides for a page that had the meeting (`former`), or for one that only looks at it. In doubt it is
 * recorded on, since people may be speaking; but never when the server says that it is over.
 */
export function whoRuns(standing: Standing | null, former: FormerLine | null = null): Runner {
  if (!standing) return former?.hasSlept ? 'wait' : 'mine';
  const { status, auto_finalized_reason: reason, live_owner_connected: hasHost } = standing.record;
  const isOpen = status === 'pending' || status === 'uploading';
  // A server that starts anew closes what it finds open, and whoever held it goes on.
  const isRecovered = former !== null && reason === 'server_startup_recovery';
  if (!isOpen && !isRecovered) return 'over';
  if (standing.isOthers) return 'theirs';
  if (hasHost !== true) return 'mine';
  if (!former || former.countedForMs <= 0) return 'theirs';
  return former.countedForMs <= worthWaitingMs ? 'wait' : 'mine';
}

/** What the watch has to know of the meeting that this page holds. */
type HeldMeeting = {
  readonly recordingId: string | null;
  /** The server's name for this page's line. */
  readonly liveSessionId: string | null;
  readonly isOver: boolean;
};

/** A screen's own copy of the record. */
type ReadableRecord = {
  getSnapshot: () => Standing['record'] | null;
  load: (how: { background: boolean }) => Promise<void>;
};

type Question = {
  /** Where the server has not named the meeting yet. */
  recordingId?: string | null | undefined;
  /** Learns of lines that were opened meanwhile, where somebody else opens them. */
  catchUp?: () => Promise<unknown>;
  /** Whether this page has not waited for the answer. */
  isReopened?: () => boolean;
};

type HostWatchOptions = {
  clock: Clock;
  /** Fails when nobody answers. */
  readStanding: (recordingId: string) => Promise<Standing>;
  /** Whether the phone records the meeting by itself. */
  isPhoneRecording: (recordingId: string) => Promise<boolean>;
  stopPhone: () => Promise<unknown>;
  /** Another tab, another device or another person runs the meeting. */
  onTheirs: () => void;
  /** `isReopened`: this page could not wait for the answer, and has opened the meeting again. */
  onOver: (standing: Standing, how: { isReopened: boolean }) => void;
  /** By the device's own clock, which goes on while the device sleeps. */
  nowMs?: () => number;
};

/** So long a server may take to notice that a connection is dead. */
const deadLineCountsMs = 60_000;
/** So long a record may still count a line that the server knows to be closed. */
const closedLineCountsMs = 3000;
/** So long after a reload a record may still count the former page. */
const formerPageCountsMs = 5000;
const askAgainMs = 500;
/** What is said while a page waits for the answer is lost. */
const answerAwaitedMs = 2000;
const lookAtTimeEveryMs = 15_000;
const sleepsAfterMs = 60_000;

/** With these a server, or a browser, closes a line in which nothing was wrong. */
const closedForNoFault: readonly number[] = [1000, 1005];

/**
 * Knows who runs the meeting of a live session, and whether it runs at all. Everybody who loses a
 * line, hears of another host or wants to begin asks here, and nobody decides it for themselves.
 */
export class HostWatch {
  readonly #options: HostWatchOptions;
  readonly #hold: MeetingHold;
  #meeting: HeldMeeting = { recordingId: null, liveSessionId: null, isOver: true };
  #lineCountsUntilMs = Infinity;
  /** Of a line that was given up before the server had answered: nobody knows its name. */
  #ghostCountsUntilMs = -Infinity;
  #hasSlept = false;
  #seenAtMs = 0;
  #stopLooking = () => {};

  constructor(options: HostWatchOptions) {
    this.#options = options;
    this.#hold = new MeetingHold(options.onTheirs);
  }

  /** A session begins; `meeting` tells at any time how it stands. */
  begin(meeting: HeldMeeting): void {
    this.#meeting = meeting;
    this.#stopLooking();
    this.#stopLooking = this.#options.clock.every(lookAtTimeEveryMs, () => this.#lookAtTime());
    this.#trustLine(this.#monotonicMs() + formerPageCountsMs);
  }

  #trustLine(countsUntilMs: number) {
    this.#lineCountsUntilMs = countsUntilMs;
    this.#hasSlept = false;
    this.#seenAtMs = this.#nowMs();
  }

  /** The meeting is recorded here, in whichever tab it was. */
  hold(recordingId: string): void {
    this.#hold.take(recordingId);
  }

  /** The session is over, or never began. */
  end(): void {
    this.#stopLooking();
    this.#hold.release();
  }

  /** The server has taken this page's line for the host's. */
  hearReady(): void {
    this.#trustLine(Infinity);
    this.#forgetGhostSoon();
  }

  /** A closed line tells of another host only where nothing else explains it. */
  hearClose({ code, wasClean }: { code: number; wasClean: boolean }): void {
    const isDismissed = wasClean && closedForNoFault.includes(code);
    this.#lineCountsUntilMs = isDismissed ? this.#monotonicMs() + closedLineCountsMs : Infinity;
  }

  /** A line has opened and was given up before "ready"; `closed` when the server knows of that. */
  hearUnanswered(closed: Promise<void>): void {
    const untilMs = this.#monotonicMs() + deadLineCountsMs;
    this.#ghostCountsUntilMs = untilMs;
    void closed.then(() => {
      if (this.#ghostCountsUntilMs === untilMs) this.#forgetGhostSoon();
    });
  }

  #forgetGhostSoon() {
    const soonMs = this.#monotonicMs() + closedLineCountsMs;
    this.#ghostCountsUntilMs = Math.min(this.#ghostCountsUntilMs, soonMs);
  }

  /** The server says, on this page's own line, that another session runs the meeting. */
  hearOtherHost(): void {
    const doubtMs = this.#ghostCountsUntilMs - this.#monotonicMs();
    if (doubtMs <= 0) this.#options.onTheirs();
    else this.#options.clock.after(doubtMs, () => void this.ask());
  }

  /**
   * Whether this page may open its line again. What is said meanwhile is lost, so that is soon
   * answered; what is learnt later still counts.
   */
  async mayReopen(): Promise<boolean> {
    let isGivenUp = false;
    const answer = this.ask({ isReopened: () => isGivenUp });
    // Nobody has spoken to a device that slept.
    if (this.#hasSlept) return (await answer) === 'mine';
    const patience = new Promise<Runner>((resolve) => {
      this.#options.clock.after(answerAwaitedMs, () => {
        isGivenUp = true;
        resolve('mine');
      });
    });
    return (await Promise.race([answer, patience])) === 'mine';
  }

  /** Finds out who runs the meeting, and ends it here if that is somebody else, or nobody any more. */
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
    this.#lookAtTime();
    const hasSlept = this.#hasSlept;
    const standing = await readStanding(recordingId).catch(() => null);
    await catchUp?.();
    if (meeting.isOver) return 'over';
    const countedForMs = this.#countedForMs(standing?.sessionId ?? null);
    const runner = whoRuns(standing, { countedForMs, hasSlept });
    const hasNewLine = isReopened() || meeting.liveSessionId !== liveSessionId;
    if (standing && runner === 'over') onOver(standing, { isReopened: hasNewLine });
    // Whoever held it then has given way to this page's new line.
    if (runner === 'theirs' && !hasNewLine) onTheirs();
    return runner;
  }

  #countedForMs(sessionId: string | null): number {
    const { liveSessionId } = this.#meeting;
    if (sessionId !== null && sessionId === liveSessionId) return Infinity;
    const isOther = sessionId !== null && liveSessionId !== null;
    const lineCountsUntilMs = isOther ? -Infinity : this.#lineCountsUntilMs;
    return Math.max(lineCountsUntilMs, this.#ghostCountsUntilMs) - this.#monotonicMs();
  }

  /**
   * Before a start that nobody has pressed for. From "mine" on, the other tabs know that the meeting is
   * held here.
   */
  async askFirst(recordingId: string, record: ReadableRecord): Promise<Runner> {
    if (!(await this.#hold.claim(recordingId))) return 'theirs';
    if (await this.#options.isPhoneRecording(recordingId).catch(() => false)) return 'mine';
    const untilMs = this.#monotonicMs() + formerPageCountsMs;
    for (;;) {
      const held = record.getSnapshot();
      const countedForMs = untilMs - this.#monotonicMs();
      const runner = whoRuns(held && { record: held }, { countedForMs });
      if (runner !== 'wait') return runner;
      await new Promise<void>((resolve) => void this.#options.clock.after(askAgainMs, resolve));
      await record.load({ background: true }).catch(() => undefined);
    }
  }

  /** A phone records on by itself, and without a line it hears of no end. */
  async endOnPhone(recordingId: string): Promise<void> {
    const { isPhoneRecording, readStanding, stopPhone } = this.#options;
    try {
      if (!(await isPhoneRecording(recordingId))) return;
      const runner = whoRuns(await readStanding(recordingId), { countedForMs: 0 });
      if (runner === 'over') await stopPhone();
    } catch {
      // Nobody tells for certain that it is over.
    }
  }

  #lookAtTime() {
    const nowMs = this.#nowMs();
    if (nowMs - this.#seenAtMs > sleepsAfterMs) this.#hasSlept = true;
    this.#seenAtMs = nowMs;
  }

  #nowMs(): number {
    return (this.#options.nowMs ?? Date.now)();
  }

  #monotonicMs(): number {
    return this.#options.clock.monotonicMs();
  }
}
