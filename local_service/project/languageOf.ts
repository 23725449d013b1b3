/*
 * Tells a text's language by its characters: kana or kanji decide first, then Vietnamese letters,
 * else English.
 */
import type { UiLanguage } from '../../src/foundation/ui_language/uiLanguage.ts';

/** By its letters. */
export function languageOf(text: string): UiLanguage {
  if (/[\u3040-\u30ff\u4e00-\u9fff]/.test(text)) return 'ja';
  return /[ăâđêôơưạảấầẩẫậắằẳẵặẹẻẽếềểễệỉịọỏốồổỗộớờởỡợụủứừửữựỳỵỷỹ]/i.test(text) ? 'vi' : 'en';
}
