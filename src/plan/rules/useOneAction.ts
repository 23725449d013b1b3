import { useRef, useState } from 'react';

type OneAction = {
  busy: boolean;
  /** Why the latest action failed, as `errorText` words it; else "". */
  error: string;
  /** Tells whether the action was done. While another one runs it does nothing. */
  run: (action: () => Promise<unknown>) => Promise<boolean>;
  setError: (error: string) => void;
};

/** Actions of which only one may run at a time, as the buttons of a dialog. */
export function useOneAction(errorText: (error: unknown) => string): OneAction {
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState('');
  // Two presses can come before React has drawn the first one.
  const isRunning = useRef(false);

  const run: OneAction['run'] = async (action) => {
    if (isRunning.current) return false;
    isRunning.current = true;
    setBusy(true);
    setError('');
    try {
      await action();
      return true;
    } catch (failure) {
      setError(errorText(failure));
      return false;
    } finally {
      isRunning.current = false;
      setBusy(false);
    }
  };

  return { busy, error, run, setError };
}
