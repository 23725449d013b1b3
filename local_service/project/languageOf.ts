export type Language = 'en' | 'ja' | 'vi';

/** By its letters. */
export function languageOf(text: string): Language {
  if (/[\u3040-\u30ff\u4e00-\u9fff]/.test(text)) return 'ja';
  return /[ăâđêôơưạảấầẩẫậắằẳẵặẹẻẽếềểễệỉịọỏốồổỗộớờởỡợụủứừửữựỳỵỷỹ]/i.test(text) ? 'vi' : 'en';
}
