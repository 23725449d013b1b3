import { useLayoutEffect, useState } from 'react';

/**
 * Closes a dialog once the server has taken its order. By an effect, since the answer may come after
 * the dialog was left: it must not close the one that has been opened since.
 */
export function useCloseWhenMade(onClose: () => void): () => void {
  const [isMade, setMade] = useState(false);
  useLayoutEffect(() => {
    if (isMade) onClose();
  }, [isMade, onClose]);
  return () => setMade(true);
}
