import {
  supportedLanguages,
  type UiLanguage,
} from '../../src/foundation/ui_language/uiLanguage.ts';

/** The backend writes in those of the app. */
export const languages = supportedLanguages;

export type Language = UiLanguage;

/** By its letters. */
export function languageOf(text: string): Language {
  if (/[\u3040-\u30ff\u4e00-\u9fff]/.test(text)) return 'ja';
  return /[ăâđêôơưạảấầẩẫậắằẳẵặẹẻẽếềểễệỉịọỏốồổỗộớờởỡợụủứừửữựỳỵỷỹ]/i.test(text) ? 'vi' : 'en';
}
