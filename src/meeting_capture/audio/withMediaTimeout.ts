import { type Clock, systemClock } from '../../foundation/clock';

type Limits = { timeoutMs?: number; signal?: AbortSignal; clock?: Clock };

/**
 * Waits for a microphone or a shared screen, but not for ever. A request can't be taken back from
 * the browser: a stream that still comes after a time-out or a cancellation is released at once.
 */
export function withMediaTimeout(
  request: Promise<MediaStream>,
  release: (stream: MediaStream) => void,
  { timeoutMs = 15_000, signal, clock = systemClock }: Limits = {},
): Promise<MediaStream> {
  return new Promise((resolve, reject) => {
    let isLate = false;
    const giveUp = (message: string, name: string) => {
      isLate = true;
      settle();
      reject(new DOMException(message, name));
    };
    const cancel = () => giveUp('Audio capture was cancelled.', 'AbortError');
    const stopTimer = clock.after(timeoutMs, () =>
      giveUp(
        `Audio permission request timed out after ${timeoutMs / 1000} seconds.`,
        'NotAllowedError',
      ),
    );
    const settle = () => {
      stopTimer();
      signal?.removeEventListener('abort', cancel);
    };

    request.then(
      (stream) => {
        if (isLate) return release(stream);
        settle();
        resolve(stream);
      },
      (error: unknown) => {
        settle();
        reject(error);
      },
    );
    if (signal?.aborted) cancel();
    else signal?.addEventListener('abort', cancel);
  });
}
