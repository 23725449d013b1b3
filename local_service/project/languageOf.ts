/** Those that the backend writes in. */
export const languages = ['en', 'ja', 'vi'] as const;

export type Language = (typeof languages)[number];

/** By its letters. */
export function languageOf(text: string): Language {
  if (/[\u3040-\u30ff\u4e00-\u9fff]/.test(text)) return 'ja';
  return /[ăâđêôơưạảấầẩẫậắằẳẵặẹẻẽếềểễệỉịọỏốồổỗộớờởỡợụủứừửữựỳỵỷỹ]/i.test(text) ? 'vi' : 'en';
}
