import type { Texts, UiLanguage } from '../foundation/ui_language/uiLanguage';

export const loadFailureTexts: Texts<{ error: string; retry: string }> = {
  en: { error: 'Could not load the projects.', retry: 'Retry' },
  ja: { error: 'プロジェクトを読み込めませんでした。', retry: '再試行' },
  vi: { error: 'Không tải được danh sách dự án.', retry: 'Thử lại' },
};

/** What each view shows in place of a list that could not be loaded. */
export type LoadFailure = { error: string; retry: { label: string; onClick: () => void } };

export function loadFailure(language: UiLanguage, reload: () => Promise<void>): LoadFailure {
  const { error, retry } = loadFailureTexts[language];
  return { error, retry: { label: retry, onClick: () => void reload() } };
}
