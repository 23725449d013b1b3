import type { Texts } from '../ui_language/uiLanguage';

const en = {
  loggedIn: 'You are signed in. Sign out, then scan this code on the login page.',
  invalid: 'This QR code is not a meeting share link.',
  failed: 'Could not open the QR scanner. Please try again.',
};

const ja: typeof en = {
  loggedIn: 'ログイン中です。ログアウトしてから、ログイン画面でこのコードをスキャンしてください。',
  invalid: 'このQRコードは会議の共有リンクではありません。',
  failed: 'QRスキャナーを開けませんでした。もう一度お試しください。',
};

const vi: typeof en = {
  loggedIn: 'Bạn đang đăng nhập. Hãy đăng xuất rồi quét mã này ở trang đăng nhập.',
  invalid: 'Mã QR này không phải link chia sẻ cuộc họp.',
  failed: 'Không thể mở trình quét QR. Vui lòng thử lại.',
};

export const qrScannerTexts: Texts<typeof en> = { en, ja, vi };
