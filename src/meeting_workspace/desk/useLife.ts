import { useEffect, useRef } from 'react';

/** Opens what a screen stands on, and gives it up with the screen. */
export function useLife(held: { open: () => void; dispose: () => void }): void {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    held.open();
    return () => {
      isMounted.current = false;
      // React mounts twice in development: only a screen that stays away is given up.
      queueMicrotask(() => {
        if (!isMounted.current) held.dispose();
      });
    };
  }, [held]);
}
