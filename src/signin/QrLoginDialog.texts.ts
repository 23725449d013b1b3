/*
 * Holds the words of the QR sign-in dialog in English, Japanese and Vietnamese, keyed by language
 * so that the dialog can pick one set by the current language.
 */
import type { Texts } from '../foundation/ui_language/uiLanguage';

/**
 * The English set fixes the keys: `typeof en` makes a key that another language lacks a type
 * error. `invalid`, `rejected`, `expired` and `error` have to match the failure reasons of
 * `QrLoginState`, because the dialog uses the reason itself as the key.
 */
const en = {
  waiting: 'Waiting for approval on the other device...',
  hint: 'Open "My QR" on the signed-in device and tap Allow.',
  cancel: 'Cancel',
  close: 'Close',
  invalid: 'This QR code is invalid or has expired.',
  rejected: 'The sign-in request was rejected.',
  expired: 'The request expired. Please scan again.',
  error: 'Could not sign in with QR. Please try again.',
};

const ja: typeof en = {
  waiting: 'もう一方の端末での承認を待っています...',
  hint: 'ログイン済みの端末で「マイQR」を開き、許可を押してください。',
  cancel: 'キャンセル',
  close: '閉じる',
  invalid: 'QRコードが無効か、有効期限が切れています。',
  rejected: 'ログインリクエストは拒否されました。',
  expired: 'リクエストの有効期限が切れました。もう一度スキャンしてください。',
  error: 'QRでログインできませんでした。もう一度お試しください。',
};

const vi: typeof en = {
  waiting: 'Đang chờ xác nhận trên thiết bị kia...',
  hint: 'Mở "QR của tôi" trên thiết bị đã đăng nhập và bấm Cho phép.',
  cancel: 'Hủy',
  close: 'Đóng',
  invalid: 'Mã QR không hợp lệ hoặc đã hết hạn.',
  rejected: 'Yêu cầu đăng nhập đã bị từ chối.',
  expired: 'Yêu cầu đã hết hạn. Vui lòng quét lại.',
  error: 'Không thể đăng nhập bằng QR. Vui lòng thử lại.',
};

export const qrLoginDialogTexts: Texts<typeof en> = { en, ja, vi };
