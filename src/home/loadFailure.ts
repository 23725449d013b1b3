/*
 * Holds the wording for failed loads in each language and turns a reload function into the error
 * text and retry button that a list view can show.
 */
import type { Texts, UiLanguage } from '../foundation/ui_language/uiLanguage';

export const loadFailureTexts: Texts<{ error: string; retry: string; form: string }> = {
  en: {
    error: 'Could not load the projects.',
    retry: 'Retry',
    form: 'Could not open the form. Please try again.',
  },
  ja: {
    error: 'プロジェクトを読み込めませんでした。',
    retry: '再試行',
    form: 'フォームを開けませんでした。もう一度お試しください。',
  },
  vi: {
    error: 'Không tải được danh sách dự án.',
    retry: 'Thử lại',
    form: 'Không mở được biểu mẫu. Vui lòng thử lại.',
  },
};

/** What each view shows in place of a list that could not be loaded. */
export type LoadFailure = { error: string; retry: { label: string; onClick: () => void } };

export function loadFailure(language: UiLanguage, reload: () => Promise<void>): LoadFailure {
  const { error, retry } = loadFailureTexts[language];
  // The promise of the reload is dropped with void, so the click handler returns nothing and does
  // not wait for it.
  return { error, retry: { label: retry, onClick: () => void reload() } };
}
