import { useEffect, useEffectEvent } from 'react';
import { Toast } from './Toast';

const shownMs = 8000;

type FailureToastProps = { text: string; onGone: () => void };

/** Tells for a moment what has failed. All that is on screen stays. */
export function FailureToast({ text, onGone }: FailureToastProps) {
  const go = useEffectEvent(onGone);
  useEffect(() => {
    const timer = setTimeout(() => go(), shownMs);
    return () => clearTimeout(timer);
  }, [text]);
  return (
    <Toast tone="error" aboveDialogs>
      {text}
    </Toast>
  );
}
