import { useSyncExternalStore } from 'react';

function watchSight(listener: () => void): () => void {
  document.addEventListener('visibilitychange', listener);
  return () => document.removeEventListener('visibilitychange', listener);
}

/** False while the user is in another tab or app: what goes by itself would go unseen. */
export const useTabInSight = (): boolean =>
  useSyncExternalStore(watchSight, () => document.visibilityState === 'visible');
