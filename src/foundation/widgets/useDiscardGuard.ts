import { useState } from 'react';

/** Keeps a form with unsaved text open: while `confirm` is true, its owner shows a `DiscardQuestion`. */
export function useDiscardGuard(dirty: boolean, discard: () => void) {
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
