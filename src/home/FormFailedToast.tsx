import { useEffect, useEffectEvent } from 'react';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { Toast } from '../foundation/widgets/Toast';
import { loadFailureTexts } from './loadFailure';

const shownMs = 6500;

/** In place of a form whose code did not come. The next press asks for it again. */
export function FormFailedToast({ onGone }: { onGone: () => void }) {
  const { language } = useLanguage();
  const go = useEffectEvent(onGone);
  useEffect(() => {
    const timer = setTimeout(() => go(), shownMs);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Toast tone="error" aboveDialogs>
      {loadFailureTexts[language].form}
    </Toast>
  );
}
