import { useState } from 'react';
import { useUnsavedWork } from '../../stores/useUnsavedWork';

/**
 * Keeps a form with unsaved text open: while `confirm` is true, its owner shows a `DiscardQuestion`. Before a
 * reload the browser asks.
 */
export function useDiscardGuard(dirty: boolean, discard: () => void) {
  useUnsavedWork(dirty);
  const [confirm, setConfirm] = useState(false);
  return {
    confirm,
    cancel: () => setConfirm(false),
    close: () => (dirty ? setConfirm(true) : discard()),
    discard: () => {
      setConfirm(false);
      discard();
    },
  };
}
