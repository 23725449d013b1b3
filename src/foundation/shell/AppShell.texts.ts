import type { Texts } from '../ui_language/uiLanguage';

const en = {
  appName: 'Velmio',
  master: 'Master',
  account: 'Account',
  more: 'More',
  myQr: 'My QR',
  scanQr: 'Scan meeting QR',
  signOut: 'Sign out',
  close: 'Close',
  tagline: 'Turn meetings into value',
  skip: 'Skip to content',
};

const ja: typeof en = {
  appName: 'Velmio',
  master: 'Master',
  account: 'アカウント',
  more: 'その他',
  myQr: 'マイQR',
  scanQr: '会議のQRをスキャン',
  signOut: 'ログアウト',
  close: '閉じる',
  tagline: '会議を価値に変える',
  skip: '本文へ移動',
};

const vi: typeof en = {
  appName: 'Velmio',
  master: 'Master',
  account: 'Tài khoản',
  more: 'Khác',
  myQr: 'QR của tôi',
  scanQr: 'Quét QR cuộc họp',
  signOut: 'Đăng xuất',
  close: 'Đóng',
  tagline: 'Biến cuộc họp thành giá trị',
  skip: 'Chuyển đến nội dung',
};

export const shellCopy: Texts<typeof en> = { en, ja, vi };
