import { type Clock, systemClock } from '../../foundation/clock';

type WatchdogOptions = { onTimeout: () => void; timeoutMs?: number; clock?: Clock };

/** Calls `onTimeout` when no sound was sent in time. */
export function createFirstAudioWatchdog({
  onTimeout,
  timeoutMs = 5000,
  clock = systemClock,
}: WatchdogOptions) {
  const disarm = clock.after(timeoutMs, onTimeout);
  return { markAudioSent: disarm, cancel: disarm };
}
