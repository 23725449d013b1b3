/*
 * Holds the wording of the field for several languages and of its list. `clear` serves twice, on
 * the chips and as the picker's `remove` text.
 */
import type { Texts } from '../ui_language/uiLanguage';

const en = {
  placeholder: 'Choose languages...',
  search: 'Search languages...',
  empty: 'No matching languages.',
  clear: 'Remove',
  title: 'Spoken languages',
  cancel: 'Cancel',
  save: 'Save',
};

/**
 * Typed after `en`, so a text added there is also needed here before this compiles.
 */
const ja: typeof en = {
  placeholder: '言語を選択...',
  search: '言語を検索...',
  empty: '一致する言語がありません。',
  clear: '選択解除',
  title: '話す言語',
  cancel: 'キャンセル',
  save: '保存',
};

const vi: typeof en = {
  placeholder: 'Chọn ngôn ngữ...',
  search: 'Tìm ngôn ngữ...',
  empty: 'Không tìm thấy ngôn ngữ phù hợp.',
  clear: 'Bỏ chọn',
  title: 'Ngôn ngữ nói',
  cancel: 'Hủy',
  save: 'Lưu',
};

export const speechLanguageTexts: Texts<typeof en> = { en, ja, vi };
