/*
 * Gets a context running or fails with a `NotReadableError`, whichever way the browser lets it
 * down. The resume races a timer, and the state is read once more afterwards.
 */
import { type Clock, systemClock } from '../../foundation/clock';

const notReadable = (message: string) => new DOMException(message, 'NotReadableError');

const isRunning = (context: AudioContext) => context.state === 'running';

/** Fails instead of waiting for ever: a browser may keep a suspended context without a word. */
export async function resumeAudioContext(
  context: AudioContext,
  { timeoutMs = 5000, clock = systemClock }: { timeoutMs?: number; clock?: Clock } = {},
): Promise<void> {
  if (isRunning(context)) return;
  let stopTimer = () => {};
  const timeout = new Promise<never>((_resolve, reject) => {
    stopTimer = clock.after(timeoutMs, () => reject(notReadable('Audio input did not start.')));
  });
  const resumed = context.resume().catch((error: unknown) => {
    const isNotReadable = error instanceof Error && error.name === 'NotReadableError';
    throw isNotReadable ? error : notReadable('Audio input could not be started.');
  });
  // The timer is cleared on success and failure alike. A resume that fails after the limit stays
  // handled, as the race has already subscribed to it.
  await Promise.race([resumed, timeout]).finally(stopTimer);
  if (!isRunning(context)) throw notReadable('Audio input remained suspended.');
}
