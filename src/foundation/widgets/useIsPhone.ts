import { useSyncExternalStore } from 'react';

const phone = '(max-width: 768px)';

function subscribe(listener: () => void): () => void {
  const query = matchMedia(phone);
  query.addEventListener('change', listener);
  return () => query.removeEventListener('change', listener);
}

export const isPhoneWide = (): boolean => matchMedia(phone).matches;

/**
 * Whether the window is as narrow as a phone's, for what a style sheet can't decide: a sheet in place
 * of a panel, a list without pages.
 */
export const useIsPhone = (): boolean => useSyncExternalStore(subscribe, isPhoneWide);
