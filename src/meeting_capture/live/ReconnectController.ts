import { type Clock, systemClock } from '../../foundation/clock';

const retryWaitsMs = [500, 1000, 2000, 4000, 8000, 15_000];
/** Not for a phone that records by itself: its plugin has a limit of its own. */
const graceMs = 10 * 60_000;

type ReconnectOptions = {
  /** One attempt: completes when the meeting runs again, and fails otherwise. */
  connect: () => Promise<void>;
  onReconnected?: () => void;
  /** The time for trying is over. */
  onExpired: () => void;
  clock?: Clock;
  waitsMs?: readonly number[];
  graceMs?: number;
};

export type ReconnectController = {
  start: () => void;
  cancel: () => void;
  readonly isActive: boolean;
};

/** Tries again and again, with growing waits, until a deadline. Attempts never overlap. */
export function createReconnectController(options: ReconnectOptions): ReconnectController {
  const { connect, onReconnected, onExpired, clock = systemClock } = options;
  const waitsMs = options.waitsMs ?? retryWaitsMs;
  let isActive = false;
  let deadline = 0;
  let attempts = 0;
  let stopWaiting = () => {};

  function cancel() {
    isActive = false;
    stopWaiting();
  }

  function schedule() {
    if (!isActive) return;
    const leftMs = deadline - clock.monotonicMs();
    if (leftMs <= 0) {
      cancel();
      onExpired();
      return;
    }
    const waitMs = waitsMs[Math.min(attempts, waitsMs.length - 1)] ?? leftMs;
    stopWaiting = clock.after(Math.min(waitMs, leftMs), () => void attempt());
  }

  async function attempt() {
    if (clock.monotonicMs() >= deadline) return schedule();
    attempts += 1;
    try {
      await connect();
    } catch {
      return schedule();
    }
    if (!isActive) return;
    cancel();
    onReconnected?.();
  }

  return {
    cancel,
    get isActive() {
      return isActive;
    },
    start() {
      if (isActive) return;
      isActive = true;
      deadline = clock.monotonicMs() + (options.graceMs ?? graceMs);
      attempts = 0;
      schedule();
    },
  };
}
