import { Store } from '../stores/Store';

let captures = 0;

/** Whether the app records a talk, so that nothing may start the page anew. */
export const isDeviceRecording = new Store(false);

/**
 * Tells the app that sound is being recorded, until the returned function is called: the phone's
 * service then keeps it going. One recording's end does not end the service for another.
 */
export function announceRecording(): () => void {
  captures += 1;
  if (captures === 1) window.dispatchEvent(new Event('velmio:recording:start'));
  isDeviceRecording.set(true);
  let isRunning = true;
  return () => {
    if (!isRunning) return;
    isRunning = false;
    captures -= 1;
    isDeviceRecording.set(captures > 0);
    if (captures === 0) window.dispatchEvent(new Event('velmio:recording:stop'));
  };
}
