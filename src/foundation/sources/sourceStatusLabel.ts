import { resolveLanguage } from '../ui_language/uiLanguage';
import type { Texts } from '../ui_language/uiLanguage';

const doneLabels: Texts<string> = { en: 'Completed', ja: '完了', vi: 'Hoàn thành' };

/** The state of a document or meeting in a list of sources; the server's own word unless it is done. */
export function sourceStatusLabel(status: string | null | undefined, language: string): string {
  const word = (status ?? '').trim();
  return word.toLowerCase() === 'done' ? doneLabels[resolveLanguage(language)] : word;
}
