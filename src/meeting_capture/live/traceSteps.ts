/** The steps of a capture attempt, as the server's log keeps them: one wording for all devices. */
export const traceSteps = {
  offline: 'Không thể khởi động ghi âm: thiết bị đang offline',
  resumeBegins: 'Bắt đầu resume cuộc họp',
  startBegins: 'Bắt đầu khởi động ghi âm',
  cancelled: 'Đã hủy khởi động ghi âm',
  startDone: 'Hoàn tất khởi động luồng truyền âm thanh',
  startFailed: 'Khởi động ghi âm thất bại',
  noSound: 'Không gửi được âm thanh sau khi Soniox sẵn sàng',

  renewingToken: 'Đang xác thực phiên đăng nhập',
  hasToken: 'Đã lấy token xác thực',
  connecting: (server: string) => `Đang kết nối WebSocket tới ${server}`,
  connectFailed: 'Kết nối WebSocket/Soniox thất bại',
  socketOpen: 'WebSocket kết nối thành công, đang chờ Soniox sẵn sàng',
  providerReconnecting: (attempt: number) => `Soniox đang kết nối lại (lần ${attempt})`,
  providerReconnected: 'Soniox đã kết nối lại',
  resumed: 'Resume cuộc họp thành công',
  ready: 'Kết nối thành công Soniox, cuộc họp sẵn sàng (ready)',

  reconnectBegins: 'Bắt đầu tự động kết nối lại cuộc họp',
  reconnecting: (server: string) => `Đang kết nối lại WebSocket tới ${server}`,
  reconnectFailed: 'Kết nối lại WebSocket/Soniox thất bại',

  recovering: (problem: string) => `Tự động xin lại microphone (lý do: ${problem})`,
  changing: (from: string, to: string) => `Yêu cầu đổi microphone: ${from} → ${to}`,
  disconnected: (label: string) => `Đã ngắt microphone: ${label}`,
  connectingNew: 'Đang kết nối microphone mới',
  firstFrame: (generation: string) => `Frame đầu tiên từ microphone mới (generation=${generation})`,
  connectedNew: (label: string) => `Kết nối thành công microphone mới: ${label}`,
  changed: (generation: string) => `Hoàn tất chuyển microphone (generation=${generation})`,
  changeFailed: 'Đổi microphone thất bại; microphone cũ vẫn được ngắt',

  phoneChanging: (label: string) => `Yêu cầu đổi microphone: ${label}`,
  phoneRejoins: 'Gắn lại phiên ghi âm native đang chạy',
  phoneRejoined: 'Hoàn tất gắn lại phiên ghi âm native',
  phoneRecords: 'Ghi âm do dịch vụ native đảm nhiệm',
  phoneUnavailable: 'Ghi âm native không khả dụng, dùng ghi âm trong WebView',
  phoneDropped: (how: { kind: string; code: number; reason: string; seconds: number }) =>
    `Native mất kết nối WebSocket (${how.kind}, mã ${how.code}${how.reason && `: ${how.reason}`}) sau ${how.seconds} giây, đang tự nối lại`,
  phoneReconnectFailed: (how: { failures: number; code: string; message: string }) =>
    `Native nối lại lần ${how.failures} thất bại (${how.code}): ${how.message}`,
  phoneReconnected: 'Native đã nối lại cuộc họp',
  phoneExpired: 'Hết thời gian chờ nối lại cuộc họp',
  phoneFailed: (code: string) => `Native không nối lại được cuộc họp (${code})`,
  phoneMicrophoneError: (message: string) => `Lỗi microphone native: ${message}`,
  phoneMicrophoneLost: (message: string) =>
    `Lỗi microphone native (không thể tiếp tục): ${message}`,
  phonePaused: 'Cuộc họp được tạm dừng từ thông báo',
  phoneResumed: 'Cuộc họp được tiếp tục từ thông báo',
  phoneSilenced: 'Microphone bị hệ thống tắt tiếng (có thể đang có cuộc gọi)',
  phoneHeardAgain: 'Microphone đã hoạt động lại',
  phoneForgot: 'Native đã bỏ bớt tin chưa đọc',
} as const;
