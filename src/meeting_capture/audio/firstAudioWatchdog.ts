import { type Clock, systemClock } from '../../foundation/clock';

type WatchdogOptions = { onTimeout: () => void; timeoutMs?: number; clock?: Clock };

/** Tells once when no sound has left in time. */
export function createFirstAudioWatchdog({
  onTimeout,
  timeoutMs = 5000,
  clock = systemClock,
}: WatchdogOptions) {
  const disarm = clock.after(timeoutMs, onTimeout);
  return { markAudioSent: disarm, cancel: disarm };
}
