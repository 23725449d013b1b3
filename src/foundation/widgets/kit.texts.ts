/*
 * Keeps a few interface texts in English, Japanese and Vietnamese, and hands out the whole set for
 * the language that `resolveLanguage` settles on.
 */
import { resolveLanguage } from '../ui_language/uiLanguage';
import type { Texts } from '../ui_language/uiLanguage';

const en = {
  close: 'Close',
  cancel: 'Cancel',
  discard: 'Discard unsaved changes?',
  discardAction: 'Discard changes',
  /** Said at a field when the form is sent without a sound entry in it. */
  fillIn: 'Please fill in this field.',
  enterEmail: 'Please enter an email address.',
};

/**
 * Typed by the English set, so the compiler rejects a translation that lacks a key or adds an
 * unknown one.
 */
const ja: typeof en = {
  close: '閉じる',
  cancel: 'キャンセル',
  discard: '保存していない変更を破棄しますか？',
  discardAction: '変更を破棄',
  fillIn: 'この項目を入力してください。',
  enterEmail: 'メールアドレスを入力してください。',
};

const vi: typeof en = {
  close: 'Đóng',
  cancel: 'Hủy',
  discard: 'Bỏ các thay đổi chưa lưu?',
  discardAction: 'Bỏ thay đổi',
  fillIn: 'Vui lòng điền vào mục này.',
  enterEmail: 'Vui lòng nhập địa chỉ email.',
};

const texts: Texts<typeof en> = { en, ja, vi };

export const kitTexts = (language: string): typeof en => texts[resolveLanguage(language)];
