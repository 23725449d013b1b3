const aborted = (signal: AbortSignal) =>
  new Promise<void>((resolve) => {
    if (signal.aborted) resolve();
    else signal.addEventListener('abort', () => resolve(), { once: true });
  });

/**
 * Lets the tabs of one browser know which of them records a meeting, by means of a browser lock. A
 * tab that is closed or reloaded loses the lock by itself. Where the browser has no locks, each tab
 * believes that it is the only one.
 */
export class MeetingHold {
  /** Called when another tab has taken the meeting from this one. */
  readonly #onTaken: () => void;
  #claim: AbortController | null = null;

  constructor(onTaken: () => void) {
    this.#onTaken = onTaken;
  }

  /** Takes the meeting if it is free; false when another tab has it. */
  readonly claim = (recordingId: string): Promise<boolean> =>
    this.#ask(recordingId, { ifAvailable: true });

  /** Takes the meeting in any case, even from another tab that sleeps. */
  readonly take = (recordingId: string): void => {
    if (!this.#claim) void this.#ask(recordingId, { steal: true });
  };

  readonly release = (): void => {
    this.#claim?.abort();
    this.#claim = null;
  };

  #ask(recordingId: string, how: LockOptions): Promise<boolean> {
    // Browsers give locks only to pages opened over https.
    const { locks } = globalThis.navigator ?? {};
    if (!locks) return Promise.resolve(true);
    this.release();
    const claim = new AbortController();
    this.#claim = claim;
    return new Promise((resolve) => {
      let isHeld = false;
      const hold = async (lock: Lock | null) => {
        isHeld = lock !== null;
        if (!isHeld && this.#claim === claim) this.#claim = null;
        resolve(isHeld);
        if (isHeld) await aborted(claim.signal);
      };
      locks.request(`velmio-meeting.${recordingId}`, how, hold).catch(() => {
        // Another tab took the lock; or the browser refuses locks, as some do in private windows.
        const isTaken = isHeld && this.#claim === claim;
        resolve(true);
        if (isTaken) {
          this.#claim = null;
          this.#onTaken();
        }
      });
    });
  }
}
