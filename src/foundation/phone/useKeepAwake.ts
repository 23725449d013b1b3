import { useEffect } from 'react';
import { phonePlatform } from './platform';
import { ignoreFailure, loadPlugin } from './plugins';

/** The phone has one switch for the whole app, so its calls must arrive in the order they were made. */
let lastSwitch: Promise<unknown> = Promise.resolve();

function switchPhone(call: 'keepAwake' | 'allowSleep'): void {
  lastSwitch = lastSwitch
    .then(async () => {
      const { KeepAwake } = await loadPlugin('KeepAwake');
      await KeepAwake[call]();
    })
    .catch(ignoreFailure);
}

function keepPhoneAwake(): () => void {
  switchPhone('keepAwake');
  return () => switchPhone('allowSleep');
}

function keepBrowserAwake(): () => void {
  if (!('wakeLock' in navigator)) return ignoreFailure;
  const locks: Promise<WakeLockSentinel>[] = [];
  const acquire = () => {
    if (document.visibilityState !== 'visible') return;
    const lock = navigator.wakeLock.request('screen');
    lock.catch(ignoreFailure);
    locks.push(lock);
  };
  acquire();
  // The browser lets go of the screen whenever the page is hidden.
  document.addEventListener('visibilitychange', acquire);
  return () => {
    document.removeEventListener('visibilitychange', acquire);
    for (const lock of locks) lock.then((held) => held.release()).catch(ignoreFailure);
  };
}

/** While `active`, the screen neither dims nor locks. */
export function useKeepAwake(active: boolean): void {
  useEffect(() => {
    if (!active) return;
    return phonePlatform() ? keepPhoneAwake() : keepBrowserAwake();
  }, [active]);
}
