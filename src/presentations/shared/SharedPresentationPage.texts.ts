/*
 * Holds the words for viewing a shared deck in English, Japanese and Vietnamese; SharedDeckForm
 * picks a set by its language.
 */
import type { Texts } from '../../foundation/ui_language/uiLanguage';

/**
 * The form writes slide after the count and adds the colon after updated, so neither brings its
 * own.
 */
const en = {
  slide: 'slides',
  updated: 'Updated',
  loading: 'Loading presentation...',
  passwordTitle: 'Password required',
  passwordDesc: 'Enter the share password to view this presentation.',
  password: 'Password',
  unlock: 'View presentation',
  unlocking: 'Checking...',
  unavailable: 'Could not display this presentation.',
  wrongPassword: 'Incorrect password.',
};

/**
 * Typed by the English set: a key that is missing or unknown here doesn't compile.
 */
const ja: typeof en = {
  slide: 'スライド',
  updated: '更新日',
  loading: 'Presentationを読み込んでいます...',
  passwordTitle: 'パスワードが必要です',
  passwordDesc: 'このPresentationを表示するには共有パスワードを入力してください。',
  password: 'パスワード',
  unlock: '表示する',
  unlocking: '確認中...',
  unavailable: 'Presentationを表示できません。',
  wrongPassword: 'パスワードが正しくありません。',
};

const vi: typeof en = {
  slide: 'slide',
  updated: 'Cập nhật',
  loading: 'Đang tải presentation...',
  passwordTitle: 'Cần nhập mật khẩu',
  passwordDesc: 'Nhập mật khẩu chia sẻ để xem presentation này.',
  password: 'Mật khẩu',
  unlock: 'Xem presentation',
  unlocking: 'Đang kiểm tra...',
  unavailable: 'Không thể hiển thị presentation.',
  wrongPassword: 'Mật khẩu không đúng.',
};

export const sharedPresentationTexts: Texts<typeof en> = { en, ja, vi };
