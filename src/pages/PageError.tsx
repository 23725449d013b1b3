import { useEffect } from 'react';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { Button } from '../foundation/widgets/Button';
import { isCodeGone } from './isCodeGone';
import { pageTexts } from './pageTexts';

/** Stands in place of a page that failed. */
export function PageError({ reload = () => window.location.reload() }) {
  const texts = pageTexts[useLanguage().language];
  // It offers the reload itself: the toast would say the same beside it.
  useEffect(() => isCodeGone.set(false), []);
  return (
    <div className="PageMessage" role="alert">
      <h1 className="PageMessage-title">{texts.failed}</h1>
      <Button onClick={reload}>{texts.reload}</Button>
    </div>
  );
}
