import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { Button } from '../foundation/widgets/Button';
import { pageTexts } from './pageTexts';

/** Stands in place of a page that failed. */
export function PageError() {
  const texts = pageTexts[useLanguage().language];
  return (
    <div className="PageMessage" role="alert">
      <h1 className="PageMessage-title">{texts.failed}</h1>
      <Button onClick={() => window.location.reload()}>{texts.reload}</Button>
    </div>
  );
}
