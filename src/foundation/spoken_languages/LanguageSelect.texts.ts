/*
 * Holds the wording of the field for one language and of its list, looked up by the interface
 * language.
 */
import type { Texts } from '../ui_language/uiLanguage';

const en = {
  placeholder: 'Choose language...',
  search: 'Search language or code...',
  empty: 'No matching languages.',
  disabled: 'Already selected as the other language',
  title: 'Select language',
  back: 'Back',
};

/**
 * `typeof en` makes the compiler refuse a translation that lacks one of the English keys or adds
 * its own.
 */
const ja: typeof en = {
  placeholder: '言語を選択...',
  search: '言語またはコードを検索...',
  empty: '一致する言語がありません。',
  disabled: 'もう一方の言語で選択済み',
  title: '言語を選択',
  back: '戻る',
};

const vi: typeof en = {
  placeholder: 'Chọn ngôn ngữ...',
  search: 'Tìm ngôn ngữ hoặc mã...',
  empty: 'Không tìm thấy ngôn ngữ phù hợp.',
  disabled: 'Đã chọn ở ngôn ngữ còn lại',
  title: 'Chọn ngôn ngữ',
  back: 'Trở về',
};

export const languageSelectTexts: Texts<typeof en> = { en, ja, vi };
