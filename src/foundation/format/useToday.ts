import { useMemo, useSyncExternalStore } from 'react';

function watchClock(listener: () => void): () => void {
  const timer = setInterval(listener, 60_000);
  return () => clearInterval(timer);
}

/** The present day; a page that stays open over midnight is drawn anew. */
export function useToday(): Date {
  const day = useSyncExternalStore(watchClock, () => new Date().toDateString());
  return useMemo(() => new Date(day), [day]);
}
