/*
 * Holds the wording for confirming a member's removal in three languages; typing the translations
 * as typeof en makes a missing key a compile error.
 */
import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  /** Stand around the member's name. */
  question: ['Remove ', ' from the project?'],
  cancel: 'Cancel',
  confirm: 'Remove member',
};

const ja: typeof en = {
  question: ['', 'さんをプロジェクトから削除しますか？'],
  cancel: 'キャンセル',
  confirm: '削除する',
};

const vi: typeof en = {
  question: ['Bạn có chắc chắn muốn xóa ', ' khỏi dự án?'],
  cancel: 'Hủy',
  confirm: 'Xác nhận xóa',
};

export const removeMemberTexts: Texts<typeof en> = { en, ja, vi };
