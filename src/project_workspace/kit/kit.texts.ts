/*
 * Gives the kit's shared words in English, Japanese or Vietnamese. The optional language goes
 * through `resolveLanguage` before the lookup, and `typeof en` makes a key missing from a
 * translation a type error.
 */
import { resolveLanguage } from '../../foundation/language/uiLanguage';
import type { Texts } from '../../foundation/language/uiLanguage';

const en = {
  close: 'Close',
  cancel: 'Cancel',
  /** Of somebody picked earlier. */
  inactive: 'No longer in project',
  formerMember: 'Former member',
};

const ja: typeof en = {
  close: '閉じる',
  cancel: 'キャンセル',
  inactive: 'プロジェクトに所属していません',
  formerMember: '退会したメンバー',
};

const vi: typeof en = {
  close: 'Đóng',
  cancel: 'Hủy',
  inactive: 'Không còn trong dự án',
  formerMember: 'Thành viên cũ',
};

const texts: Texts<typeof en> = { en, ja, vi };

export const kitTexts = (language?: string): typeof en => texts[resolveLanguage(language)];
