import { useEffect } from 'react';
import { useStore } from '../foundation/stores/Store';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { Button } from '../foundation/widgets/Button';
import { Toast } from '../foundation/widgets/Toast';
import { isCodeGone } from './isCodeGone';
import { pageTexts } from './pageTexts';

const shownMs = 10_000;

/** Says after a press that only a reload helps, which a running meeting may have to wait for. */
export function CodeGoneToast() {
  const texts = pageTexts[useLanguage().language];
  const isGone = useStore(isCodeGone);
  useEffect(() => {
    if (!isGone) return;
    const timer = setTimeout(() => isCodeGone.set(false), shownMs);
    return () => clearTimeout(timer);
  }, [isGone]);
  if (!isGone) return null;
  return (
    <Toast tone="error" aboveDialogs>
      <div className="CodeGoneToast">
        {texts.codeGone}
        <Button size="small" onClick={() => window.location.reload()}>
          {texts.reload}
        </Button>
      </div>
    </Toast>
  );
}
