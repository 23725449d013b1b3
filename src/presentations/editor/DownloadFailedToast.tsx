import { useEffect, useEffectEvent } from 'react';
import { Toast } from '../../foundation/widgets/Toast';

const shownMs = 8000;

type DownloadFailedToastProps = { text: string; onGone: () => void };

/** The deck stays open behind it, with everything that is unsaved. */
export function DownloadFailedToast({ text, onGone }: DownloadFailedToastProps) {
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
