import type { Texts } from '../foundation/ui_language/uiLanguage';

const en = {
  title: 'Forgot password',
  subtitle: 'Enter your account email. The request is sent to an administrator to handle.',
  emailLabel: 'Email address',
  emailPlaceholder: 'name@company.example',
  submit: 'Send request',
  submitting: 'Sending...',
  sent: 'Your request was sent and is waiting for an administrator. They will send you a new password.',
  error: 'Could not send the request. Please try again later.',
  notFound: 'This account does not exist. Please check again.',
  notActivated:
    'This account is not activated yet. Please contact an administrator to activate it.',
  footerPrefix: 'Remembered your password?',
  footerLink: 'Sign in',
};

const ja: typeof en = {
  title: 'パスワードをお忘れですか？',
  subtitle: 'アカウントのメールアドレスを入力してください。リクエストは管理者に送信されます。',
  emailLabel: 'メールアドレス',
  emailPlaceholder: 'name@company.example',
  submit: 'リクエストを送信',
  submitting: '送信中...',
  sent: 'リクエストを送信しました。管理者の対応をお待ちください。新しいパスワードは管理者からお知らせします。',
  error: 'リクエストを送信できませんでした。しばらくしてからもう一度お試しください。',
  notFound: 'アカウントが存在しません。もう一度ご確認ください。',
  notActivated: 'アカウントが有効化されていません。管理者に連絡して有効化してもらってください。',
  footerPrefix: 'パスワードを思い出しましたか？',
  footerLink: 'ログイン',
};

const vi: typeof en = {
  title: 'Quên mật khẩu',
  subtitle: 'Nhập email tài khoản của bạn. Yêu cầu sẽ được gửi tới quản trị viên để xử lý.',
  emailLabel: 'Địa chỉ email',
  emailPlaceholder: 'name@company.example',
  submit: 'Gửi yêu cầu',
  submitting: 'Đang gửi...',
  sent: 'Yêu cầu đã được gửi và đang chờ quản trị viên xử lý. Quản trị viên sẽ gửi mật khẩu mới cho bạn.',
  error: 'Không thể gửi yêu cầu. Vui lòng thử lại sau.',
  notFound: 'Tài khoản không tồn tại. Vui lòng kiểm tra lại.',
  notActivated: 'Tài khoản chưa được kích hoạt. Vui lòng liên hệ quản trị viên để kích hoạt.',
  footerPrefix: 'Đã nhớ mật khẩu?',
  footerLink: 'Đăng nhập',
};

export const forgotPasswordTexts: Texts<typeof en> = { en, ja, vi };
