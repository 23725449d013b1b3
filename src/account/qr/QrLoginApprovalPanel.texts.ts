import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  hint: 'Scan this code on the login page of another device to sign in to your account. The code expires in 2 minutes and works once.',
  expiresIn: (seconds: number) => `Expires in ${seconds}s`,
  regenerate: 'Regenerate code',
  requestTitle: 'A device wants to sign in to your account',
  device: 'Device',
  ip: 'IP address',
  warning: 'Only allow this if you just scanned the code yourself.',
  allow: 'Allow',
  reject: 'Reject',
  error: 'Could not create the QR code. Please try again.',
  decisionError: 'Could not send your answer. Please try again.',
};

const ja: typeof en = {
  hint: '別の端末のログイン画面でこのコードをスキャンすると、あなたのアカウントにログインできます。コードは2分で失効し、1回のみ使用できます。',
  expiresIn: (seconds) => `残り${seconds}秒`,
  regenerate: 'コードを再生成',
  requestTitle: '端末があなたのアカウントにログインしようとしています',
  device: '端末',
  ip: 'IPアドレス',
  warning: 'ご自身でスキャンした場合のみ許可してください。',
  allow: '許可',
  reject: '拒否',
  error: 'QRコードを作成できませんでした。もう一度お試しください。',
  decisionError: '回答を送信できませんでした。もう一度お試しください。',
};

const vi: typeof en = {
  hint: 'Quét mã này ở trang đăng nhập của thiết bị khác để đăng nhập tài khoản của bạn. Mã hết hạn sau 2 phút và chỉ dùng được một lần.',
  expiresIn: (seconds) => `Hết hạn sau ${seconds}s`,
  regenerate: 'Tạo lại mã',
  requestTitle: 'Một thiết bị muốn đăng nhập tài khoản của bạn',
  device: 'Thiết bị',
  ip: 'Địa chỉ IP',
  warning: 'Chỉ cho phép nếu chính bạn vừa quét mã.',
  allow: 'Cho phép',
  reject: 'Từ chối',
  error: 'Không thể tạo mã QR. Vui lòng thử lại.',
  decisionError: 'Không thể gửi câu trả lời. Vui lòng thử lại.',
};

export const qrApprovalTexts: Texts<typeof en> = { en, ja, vi };
