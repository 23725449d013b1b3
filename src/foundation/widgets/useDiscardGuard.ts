import { useState } from 'react';

/** Asks before typed text is thrown away: while `confirm` is set, the owner shows the question. */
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
