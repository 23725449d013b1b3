import type { Clock } from '../../foundation/clock';

/** How long the meeting has run, in seconds; the server sets it right from time to time. */
export class MeetingClock {
  readonly #clock: Clock;
  readonly #onSecond: (elapsedSeconds: number) => void;
  #baseSeconds = 0;
  #runningSinceMs: number | null = null;
  #stopTicking = () => {};

  constructor(clock: Clock, onSecond: (elapsedSeconds: number) => void) {
    this.#clock = clock;
    this.#onSecond = onSecond;
  }

  get isRunning(): boolean {
    return this.#runningSinceMs !== null;
  }

  #elapsed(): number {
    if (this.#runningSinceMs === null) return this.#baseSeconds;
    const ranMs = this.#clock.monotonicMs() - this.#runningSinceMs;
    return this.#baseSeconds + Math.max(0, ranMs) / 1000;
  }

  /** Browsers slow a hidden page's timers down; call this when it is seen again. */
  readonly publish = (): void => this.#onSecond(Math.floor(this.#elapsed()));

  run(): void {
    this.pause();
    this.#runningSinceMs = this.#clock.monotonicMs();
    this.#stopTicking = this.#clock.every(1000, this.publish);
  }

  pause(): void {
    this.#baseSeconds = this.#elapsed();
    this.#runningSinceMs = null;
    this.#stopTicking();
    this.publish();
  }

  /** Goes on from `seconds`. */
  set(seconds: number, { isRunning }: { isRunning: boolean }): void {
    this.pause();
    this.#baseSeconds = Number.isFinite(seconds) ? Math.max(0, seconds) : 0;
    if (isRunning) this.run();
    this.publish();
  }
}
