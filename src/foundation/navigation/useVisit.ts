import { useState } from 'react';
import { useLocation, useNavigationType } from 'react-router';
import { useNetworkStatus } from '../network/NetworkStatusProvider';

/**
 * Counts the looks at a page that stays open: another one begins when the user is led here once more,
 * also from the same address, as by a notification, and when a phone has its line back. What others
 * may have changed is to be read anew then.
 */
export function useVisit(): number {
  const { key, search } = useLocation();
  const type = useNavigationType();
  const { isOffline } = useNetworkStatus();
  const [last, setLast] = useState({ key, search, isOffline, visit: 1 });
  if (last.key === key && last.isOffline === isOffline) return last.visit;
  // Some pages put their own address in order as they open: that is no other look.
  const isRedirect = type === 'REPLACE' && search !== last.search;
  const isLedHere = last.key !== key && !isRedirect;
  const visit = last.visit + Number(isLedHere || (last.isOffline && !isOffline));
  setLast({ key, search, isOffline, visit });
  return visit;
}
