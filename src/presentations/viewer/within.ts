import { systemClock } from '../../foundation/clock';

/** Ends with the work, or at once when nobody waits for it any more; fails when it takes too long. */
export function within(
  limitMs: number,
  work: Promise<unknown>,
  signal: AbortSignal,
): Promise<void> {
  return new Promise((resolve, reject) => {
    const end = systemClock.after(limitMs, () => reject(new Error()));
    signal.addEventListener('abort', () => resolve());
    work.then(() => resolve(), reject).finally(end);
  });
}
