import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  shareTitle: 'Share presentation',
  shareDesc: 'Anyone with the link can view it. Add a password when needed.',
  password: 'Password (optional)',
  passwordHint: 'Leave empty to allow viewing without a password.',
  enableShare: 'Enable share link',
  updateShare: 'Save share settings',
  disableShare: 'Disable sharing',
  linkUnavailable: 'Share link is not available yet.',
  shareFailed: 'Could not change sharing. The previous settings still apply. Please try again.',
  shareUnsure:
    'No answer came. The change may have been made all the same. Please press the same button again.',
  qrCode: 'Share QR',
};

const ja: typeof en = {
  shareTitle: 'Presentation 共有',
  shareDesc: '公開リンクで閲覧できます。必要に応じてパスワードを設定してください。',
  password: 'パスワード（任意）',
  passwordHint: '空のまま保存するとパスワードなしで閲覧できます。',
  enableShare: '共有リンクを有効化',
  updateShare: '共有設定を保存',
  disableShare: '共有を停止',
  linkUnavailable: '共有リンクはまだありません。',
  shareFailed: '共有設定を変更できませんでした。以前の設定のままです。もう一度お試しください。',
  shareUnsure:
    '応答がありませんでした。変更が反映された可能性もあります。同じボタンをもう一度押してください。',
  qrCode: '共有用QRコード',
};

const vi: typeof en = {
  shareTitle: 'Chia sẻ presentation',
  shareDesc: 'Người có link có thể xem. Có thể đặt mật khẩu nếu cần.',
  password: 'Mật khẩu (tuỳ chọn)',
  passwordHint: 'Để trống nếu muốn xem không cần mật khẩu.',
  enableShare: 'Bật share link',
  updateShare: 'Lưu cấu hình share',
  disableShare: 'Tắt chia sẻ',
  linkUnavailable: 'Chưa có share link.',
  shareFailed: 'Không đổi được cấu hình chia sẻ. Cấu hình trước đó vẫn được giữ. Vui lòng thử lại.',
  shareUnsure:
    'Không nhận được phản hồi. Thay đổi có thể đã được lưu. Hãy bấm lại đúng nút vừa rồi.',
  qrCode: 'Mã QR chia sẻ',
};

export const presentationShareTexts: Texts<typeof en> = { en, ja, vi };
