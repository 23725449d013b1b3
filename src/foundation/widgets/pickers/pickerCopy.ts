import type { Texts, UiLanguage } from '../../ui_language/uiLanguage';

export type PickerCopy = {
  /** On the button that leaves a picker for one option; `cancel` by default. */
  back?: string;
  cancel: string;
  save: string;
  /** Placeholder of the search field. */
  search: string;
  /** Said when no option matches the search. */
  empty: string;
  /** Names the button that takes a chosen option out. */
  remove: string;
};

const copies: Texts<Required<PickerCopy>> = {
  en: {
    back: 'Back',
    cancel: 'Cancel',
    save: 'Save',
    search: 'Search...',
    empty: 'No matches.',
    remove: 'Remove',
  },
  ja: {
    back: '戻る',
    cancel: 'キャンセル',
    save: '保存',
    search: '検索...',
    empty: '一致する項目がありません。',
    remove: '選択解除',
  },
  vi: {
    back: 'Trở về',
    cancel: 'Hủy',
    save: 'Lưu',
    search: 'Tìm kiếm...',
    empty: 'Không tìm thấy mục phù hợp.',
    remove: 'Bỏ chọn',
  },
};

/** The texts of pickers that bring none of their own. */
export const pickerCopy = (language: UiLanguage): Required<PickerCopy> => copies[language];
