/** The extension speaks Vietnamese, whatever the language of the app. */
export const extensionTexts = {
  brand: 'Velmio Extension',
  wantsAccess: 'Yêu cầu quyền truy cập tài khoản',
  title: 'Cho phép extension kết nối Velmio?',
  description:
    'Extension có thể đọc project của bạn, dịch cue phụ đề và tạo recording khi bạn chủ động bật chế độ cuộc họp.',
  email: 'Email address',
  password: 'Password',
  otherAccountNote:
    'Tài khoản website hiện tại vẫn được giữ nguyên. Thông tin này chỉ dùng để cấp code cho extension.',
  allow: 'Cho phép',
  allowing: 'Đang cấp quyền…',
  refuse: 'Hủy',
  useOtherAccount: 'Dùng tài khoản khác',
  useCurrentAccount: 'Dùng tài khoản hiện tại',
  register: 'Tạo tài khoản',
  failed: 'Không thể cấp quyền. Kiểm tra tài khoản và thử lại.',
  loading: 'Đang tải tài khoản',
  invalidTitle: 'Yêu cầu OAuth không hợp lệ',
  invalidText:
    'Redirect URI, PKCE challenge hoặc state bị thiếu. Hãy bắt đầu lại từ Velmio Extension.',
};
