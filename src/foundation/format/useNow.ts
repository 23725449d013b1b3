import { useEffect, useState } from 'react';

/** The present moment, at most a minute old: what was "5 minutes ago" does not stay so. */
export function useNow(): Date {
  const [now, setNow] = useState(() => new Date());
  useEffect(() => {
    const timer = setInterval(() => setNow(new Date()), 60_000);
    return () => clearInterval(timer);
  }, []);
  return now;
}
