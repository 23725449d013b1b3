import type { Texts } from './uiLanguage';

const en = {
  common: {
    languageLabel: 'Language',
    privacyPolicy: 'Privacy policy',
    languageOptions: { en: 'English', ja: 'Japanese', vi: 'Vietnamese' } satisfies Texts<string>,
  },
  auth: {
    login: {
      title: 'Welcome back',
      subtitle:
        'Elevate project management efficiency with AI-powered meeting summaries and insights.',
      emailLabel: 'Email address',
      emailPlaceholder: 'name@company.example',
      passwordLabel: 'Password',
      passwordPlaceholder: '••••••••',
      forgotPassword: 'Forgot password?',
      rememberMe: 'Remember me for 30 days',
      submitIdle: 'Sign in',
      submitLoading: 'Signing in...',
      footerPrefix: "Don't have an account?",
      footerLink: 'Request Access',
      errorFallback: 'Login failed. Please check your credentials.',
      storageFull:
        "This browser can't keep you signed in. Delete stored data of some sites, or allow cookies and site data for this page, and try again.",
      accountDisabledError: 'Your account is not enabled yet. Please contact an administrator.',
      deletePendingLinkText: 'Delete this account instead',
      accountDeletedSuccess: (email: string) => `Account ${email} has been deleted.`,
      showPasswordAria: 'Show password',
      hidePasswordAria: 'Hide password',
    },
    register: {
      title: 'Create your account',
      subtitle:
        'Elevate project management efficiency with AI-powered meeting summaries and insights.',
      fullNameLabel: 'Full name',
      fullNamePlaceholder: 'e.g. Emma Clark',
      emailLabel: 'Email address',
      emailPlaceholder: 'name@company.example',
      passwordLabel: 'Password',
      passwordPlaceholder: 'At least 8 characters',
      retypePasswordLabel: 'Confirm password',
      retypePasswordPlaceholder: 'Repeat your password',
      passwordHint: 'Use at least 8 characters for better account security.',
      submitIdle: 'Create account',
      submitLoading: 'Creating account...',
      footerPrefix: 'Already have an account?',
      footerLink: 'Sign in',
      errorFallback: 'Registration failed. Please try again.',
      passwordMinLengthError: 'Password must be at least 8 characters.',
      passwordMismatchError: 'Passwords do not match.',
      pendingApprovalSuccess:
        'Account created successfully. Please wait for an administrator to enable your account before signing in.',
      deletePendingLinkText: 'Delete this account',
      showPasswordAria: 'Show password',
      hidePasswordAria: 'Hide password',
    },
    deleteAccount: {
      title: 'Delete a pending account',
      subtitle:
        'For accounts that have not been enabled yet. Enter the email and password you registered with to permanently delete it.',
      emailLabel: 'Email address',
      emailPlaceholder: 'name@company.example',
      passwordLabel: 'Password',
      passwordPlaceholder: '••••••••',
      submitIdle: 'Delete account',
      submitLoading: 'Deleting account...',
      errorFallback: 'Could not delete this account. Please check your email and password.',
      backToLogin: 'Back to sign in',
      showPasswordAria: 'Show password',
      hidePasswordAria: 'Hide password',
    },
    unavailable: "The server can't be reached right now. Please try again later.",
    errors: {
      invalid_credentials: 'Invalid email or password.',
      email_already_registered: 'This email is already registered. Please use a different email.',
      account_previously_deleted:
        'This account was previously deleted. Please contact an administrator to restore it.',
      account_already_active:
        'This account is already active. Please sign in and delete it from your profile instead.',
      invalid_password: 'Incorrect password.',
      admin_cannot_self_delete: 'Admin accounts cannot delete themselves.',
      unsupported_image_type: 'Unsupported image format. Please use jpeg, png, gif, or webp.',
      avatar_too_large: 'Image file is too large (max 5 MB).',
    },
  },
};

export type UiMessages = typeof en;

const ja: UiMessages = {
  common: {
    languageLabel: '言語',
    privacyPolicy: 'プライバシーポリシー',
    languageOptions: { en: '英語', ja: '日本語', vi: 'ベトナム語' },
  },
  auth: {
    login: {
      title: 'おかえりなさい',
      subtitle: 'AIによる会議の要約と分析で、プロジェクト管理の効率を次のステージへ。',
      emailLabel: 'メールアドレス',
      emailPlaceholder: 'name@company.example',
      passwordLabel: 'パスワード',
      passwordPlaceholder: '••••••••',
      forgotPassword: 'パスワードをお忘れですか？',
      rememberMe: '30日間ログイン状態を保持',
      submitIdle: 'ログイン',
      submitLoading: 'ログイン中...',
      footerPrefix: 'アカウントをお持ちでないですか？',
      footerLink: 'アクセス権をリクエスト',
      errorFallback: 'ログインに失敗しました。アカウント情報をご確認ください。',
      storageFull:
        'このブラウザではログインを維持できません。ほかのサイトのデータを削除するか、このページのCookieとサイトデータを許可してから、もう一度お試しください。',
      accountDisabledError: 'アカウントはまだ有効化されていません。管理者にお問い合わせください。',
      deletePendingLinkText: 'このアカウントを削除する',
      accountDeletedSuccess: (email: string) => `アカウント ${email} を削除しました。`,
      showPasswordAria: 'パスワードを表示',
      hidePasswordAria: 'パスワードを非表示',
    },
    register: {
      title: 'アカウント作成',
      subtitle: 'AIによる会議の要約と分析で、プロジェクト管理の効率を次のステージへ。',
      fullNameLabel: '氏名',
      fullNamePlaceholder: '例：佐藤 葵',
      emailLabel: 'メールアドレス',
      emailPlaceholder: 'name@company.example',
      passwordLabel: 'パスワード',
      passwordPlaceholder: '8文字以上',
      retypePasswordLabel: 'パスワード再入力',
      retypePasswordPlaceholder: 'もう一度入力してください',
      passwordHint: 'アカウントの安全性を高めるため、8文字以上のパスワードを設定してください。',
      submitIdle: 'アカウント作成',
      submitLoading: 'アカウントを作成中...',
      footerPrefix: 'すでにアカウントをお持ちですか？',
      footerLink: 'ログイン',
      errorFallback: '登録に失敗しました。もう一度お試しください。',
      passwordMinLengthError: 'パスワードは8文字以上で入力してください。',
      passwordMismatchError: 'パスワードが一致しません。',
      pendingApprovalSuccess:
        'アカウントを作成しました。管理者が有効化するまでログインできません。',
      deletePendingLinkText: 'このアカウントを削除する',
      showPasswordAria: 'パスワードを表示',
      hidePasswordAria: 'パスワードを非表示',
    },
    deleteAccount: {
      title: '未有効化アカウントの削除',
      subtitle:
        'まだ有効化されていないアカウント専用です。登録時のメールアドレスとパスワードを入力すると、アカウントを完全に削除します。',
      emailLabel: 'メールアドレス',
      emailPlaceholder: 'name@company.example',
      passwordLabel: 'パスワード',
      passwordPlaceholder: '••••••••',
      submitIdle: 'アカウントを削除',
      submitLoading: 'アカウントを削除中...',
      errorFallback:
        'アカウントを削除できませんでした。メールアドレスとパスワードをご確認ください。',
      backToLogin: 'ログイン画面に戻る',
      showPasswordAria: 'パスワードを表示',
      hidePasswordAria: 'パスワードを非表示',
    },
    unavailable: '現在サーバーに接続できません。しばらくしてからもう一度お試しください。',
    errors: {
      invalid_credentials: 'メールアドレスまたはパスワードが正しくありません。',
      email_already_registered:
        'このメールアドレスはすでに登録されています。別のメールアドレスをご利用ください。',
      account_previously_deleted:
        'このアカウントはすでに削除されています。復元をご希望の場合は管理者にお問い合わせください。',
      account_already_active:
        'このアカウントはすでに有効化されています。ログインしてプロフィール画面から削除してください。',
      invalid_password: 'パスワードが正しくありません。',
      admin_cannot_self_delete: '管理者アカウントは自分自身を削除できません。',
      unsupported_image_type:
        '対応していない画像形式です。jpeg、png、gif、webpのいずれかをご利用ください。',
      avatar_too_large: '画像ファイルが大きすぎます（最大5MB）。',
    },
  },
};

const vi: UiMessages = {
  common: {
    languageLabel: 'Ngôn ngữ',
    privacyPolicy: 'Chính sách quyền riêng tư',
    languageOptions: { en: 'Tiếng Anh', ja: 'Tiếng Nhật', vi: 'Tiếng Việt' },
  },
  auth: {
    login: {
      title: 'Chào mừng quay trở lại',
      subtitle:
        'Nâng tầm hiệu suất quản lý dự án với giải pháp tóm tắt và phân tích cuộc họp bằng AI.',
      emailLabel: 'Địa chỉ Email',
      emailPlaceholder: 'name@company.example',
      passwordLabel: 'Mật khẩu',
      passwordPlaceholder: '••••••••',
      forgotPassword: 'Quên mật khẩu?',
      rememberMe: 'Ghi nhớ đăng nhập trong 30 ngày',
      submitIdle: 'Đăng nhập',
      submitLoading: 'Đang đăng nhập...',
      footerPrefix: 'Chưa có tài khoản?',
      footerLink: 'Yêu cầu quyền truy cập',
      errorFallback: 'Đăng nhập thất bại. Vui lòng kiểm tra lại tài khoản hoặc mật khẩu.',
      storageFull:
        'Trình duyệt không lưu được phiên đăng nhập. Hãy xóa bớt dữ liệu của các trang web khác, hoặc cho phép cookie và dữ liệu trang web cho trang này, rồi thử lại.',
      accountDisabledError: 'Tài khoản chưa được kích hoạt. Vui lòng liên hệ admin.',
      deletePendingLinkText: 'Xóa tài khoản này',
      accountDeletedSuccess: (email: string) => `Xóa thành công tài khoản ${email}`,
      showPasswordAria: 'Hiển thị mật khẩu',
      hidePasswordAria: 'Ẩn mật khẩu',
    },
    register: {
      title: 'Tạo tài khoản mới',
      subtitle:
        'Nâng tầm hiệu suất quản lý dự án với giải pháp tóm tắt và phân tích cuộc họp bằng AI.',
      fullNameLabel: 'Họ và tên',
      fullNamePlaceholder: 'Ví dụ: Nguyễn Minh Anh',
      emailLabel: 'Địa chỉ Email',
      emailPlaceholder: 'name@company.example',
      passwordLabel: 'Mật khẩu',
      passwordPlaceholder: 'Mật khẩu tối thiểu 8 ký tự',
      retypePasswordLabel: 'Xác nhận lại mật khẩu',
      retypePasswordPlaceholder: 'Nhập lại mật khẩu của bạn',
      passwordHint: 'Sử dụng mật khẩu từ 8 ký tự trở lên để đảm bảo an toàn cho tài khoản.',
      submitIdle: 'Tạo tài khoản',
      submitLoading: 'Đang khởi tạo tài khoản...',
      footerPrefix: 'Bạn đã có tài khoản?',
      footerLink: 'Đăng nhập',
      errorFallback: 'Đăng ký không thành công. Vui lòng thử lại sau.',
      passwordMinLengthError: 'Mật khẩu phải chứa ít nhất 8 ký tự.',
      passwordMismatchError: 'Mật khẩu xác nhận không trùng khớp.',
      pendingApprovalSuccess:
        'Tạo tài khoản thành công. Vui lòng chờ admin kích hoạt tài khoản trước khi đăng nhập.',
      deletePendingLinkText: 'Xóa tài khoản này',
      showPasswordAria: 'Hiển thị mật khẩu',
      hidePasswordAria: 'Ẩn mật khẩu',
    },
    deleteAccount: {
      title: 'Xóa tài khoản chưa kích hoạt',
      subtitle:
        'Chỉ dùng cho tài khoản chưa được kích hoạt. Nhập đúng email và mật khẩu đã đăng ký để xóa vĩnh viễn tài khoản đó.',
      emailLabel: 'Địa chỉ Email',
      emailPlaceholder: 'name@company.example',
      passwordLabel: 'Mật khẩu',
      passwordPlaceholder: '••••••••',
      submitIdle: 'Xóa tài khoản',
      submitLoading: 'Đang xóa tài khoản...',
      errorFallback: 'Không thể xóa tài khoản. Vui lòng kiểm tra lại email và mật khẩu.',
      backToLogin: 'Quay lại đăng nhập',
      showPasswordAria: 'Hiển thị mật khẩu',
      hidePasswordAria: 'Ẩn mật khẩu',
    },
    unavailable: 'Hiện không thể kết nối tới máy chủ. Vui lòng thử lại sau.',
    errors: {
      invalid_credentials: 'Email hoặc mật khẩu không đúng.',
      email_already_registered: 'Email đã được đăng ký, vui lòng nhập email khác.',
      account_previously_deleted:
        'Tài khoản đã bị xóa trước đó, vui lòng liên hệ quản lý để khôi phục lại.',
      account_already_active:
        'Tài khoản đã được kích hoạt, vui lòng đăng nhập và xóa trong phần hồ sơ.',
      invalid_password: 'Mật khẩu không đúng.',
      admin_cannot_self_delete: 'Tài khoản admin không thể tự xóa.',
      unsupported_image_type:
        'Định dạng ảnh không được hỗ trợ. Vui lòng dùng jpeg, png, gif hoặc webp.',
      avatar_too_large: 'File ảnh quá lớn (tối đa 5 MB).',
    },
  },
};

/** Labels that many screens share, and the texts of the signed-out screens. */
export const uiMessages: Texts<UiMessages> = { en, ja, vi };
