import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { masterTexts } from './masterTexts';

/** The console's texts in the language on screen. */
export function useMasterTexts() {
  const { language } = useLanguage();
  return { language, texts: masterTexts[language] };
}
