import { useEffect, useRef } from 'react';

/** Opens what a screen needs, and disposes of it when the screen goes away. */
export function useLife(held: { open: () => void; dispose: () => void }): void {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    held.open();
    return () => {
      isMounted.current = false;
      // React unmounts and mounts again in development: the screen would go on with disposed parts.
      queueMicrotask(() => {
        if (!isMounted.current) held.dispose();
      });
    };
  }, [held]);
}
