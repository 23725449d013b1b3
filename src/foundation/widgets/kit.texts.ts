import { resolveLanguage } from '../ui_language/uiLanguage';
import type { Texts } from '../ui_language/uiLanguage';

const en = {
  close: 'Close',
  cancel: 'Cancel',
  discard: 'Discard unsaved changes?',
  discardAction: 'Discard changes',
  /** Beside the name of somebody who was picked earlier and has left the project. */
  inactive: 'No longer in project',
  formerMember: 'Former member',
  /** Said at a field when the form is sent without a sound entry in it. */
  fillIn: 'Please fill in this field.',
  enterEmail: 'Please enter an email address.',
};

const ja: typeof en = {
  close: '閉じる',
  cancel: 'キャンセル',
  discard: '保存していない変更を破棄しますか？',
  discardAction: '変更を破棄',
  inactive: 'プロジェクトに所属していません',
  formerMember: '退会したメンバー',
  fillIn: 'この項目を入力してください。',
  enterEmail: 'メールアドレスを入力してください。',
};

const vi: typeof en = {
  close: 'Đóng',
  cancel: 'Hủy',
  discard: 'Bỏ các thay đổi chưa lưu?',
  discardAction: 'Bỏ thay đổi',
  inactive: 'Không còn trong dự án',
  formerMember: 'Thành viên cũ',
  fillIn: 'Vui lòng điền vào mục này.',
  enterEmail: 'Vui lòng nhập địa chỉ email.',
};

const texts: Texts<typeof en> = { en, ja, vi };

export const kitTexts = (language: string): typeof en => texts[resolveLanguage(language)];
