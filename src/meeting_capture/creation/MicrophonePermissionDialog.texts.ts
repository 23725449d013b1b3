import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Allow microphone access',
  explain:
    'Velmio uses the microphone to record and transcribe the meeting. Select “Allow microphone”, then allow access in the device prompt.',
  blocked:
    'Microphone permission is disabled or the device could not open the mic. Enable it in Settings → Apps → Velmio → Permissions → Microphone, then try again.',
  deniedError:
    'Velmio could not access the microphone. Enable Microphone permission in device settings, close other apps using the mic, then try again.',
  allow: 'Allow microphone',
  retry: 'Try again',
};

const ja: typeof en = {
  title: 'マイクへのアクセスを許可',
  explain:
    'Velmio は会議の録音と文字起こしにマイクを使用します。「マイクを許可」を押し、端末の確認画面で許可してください。',
  blocked:
    'マイク権限が無効か、端末でマイクを開けません。設定 → アプリ → Velmio → 権限 → マイクで権限を有効にしてから再試行してください。',
  deniedError:
    'Velmio がマイクにアクセスできません。端末の設定でマイク権限を有効にし、マイクを使用している他のアプリを閉じてから再試行してください。',
  allow: 'マイクを許可',
  retry: '再試行',
};

const vi: typeof en = {
  title: 'Cho phép truy cập micro',
  explain:
    'Velmio cần dùng micro để ghi âm và tạo transcript cho cuộc họp. Nhấn “Cho phép micro”, sau đó chọn Cho phép trong thông báo của điện thoại.',
  blocked:
    'Quyền micro đang bị tắt hoặc thiết bị không thể mở micro. Vào Cài đặt → Ứng dụng → Velmio → Quyền → Microphone, bật quyền rồi quay lại thử lại.',
  deniedError:
    'Velmio không thể truy cập microphone. Hãy bật quyền Microphone trong Cài đặt của điện thoại, đóng các ứng dụng khác đang dùng mic rồi thử lại.',
  allow: 'Cho phép micro',
  retry: 'Thử lại',
};

export const microphonePermissionTexts: Texts<typeof en> = { en, ja, vi };
