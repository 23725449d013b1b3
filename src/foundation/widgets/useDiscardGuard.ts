import { useState } from 'react';
import { useUnsavedWork } from '../stores/useUnsavedWork';

/**
 * Asks before typed text is thrown away: while `confirm` is set, the owner shows the question. Before a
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
