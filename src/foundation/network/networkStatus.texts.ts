import type { Texts } from '../ui_language/uiLanguage';

const en = {
  banner: 'No internet connection.',
  close: 'Close notification',
  warnings: {
    offline_action: 'You are offline. Reconnect before changing data.',
    offline_cache_miss: 'No saved offline data for this screen yet.',
    offline_upload: 'You are offline. Upload will be available after reconnecting.',
    network_error: 'Network is unavailable. Showing saved data when possible.',
  },
};

const ja: typeof en = {
  banner: 'インターネットに接続されていません。',
  close: '通知を閉じる',
  warnings: {
    offline_action: 'オフラインです。データを変更するには再接続してください。',
    offline_cache_miss: 'この画面のオフライン保存データはまだありません。',
    offline_upload: 'オフラインです。再接続後にアップロードできます。',
    network_error: 'ネットワークに接続できません。可能な場合は保存済みデータを表示します。',
  },
};

const vi: typeof en = {
  banner: 'Không có kết nối Internet.',
  close: 'Đóng thông báo',
  warnings: {
    offline_action: 'Đang offline. Hãy kết nối mạng trước khi thay đổi dữ liệu.',
    offline_cache_miss: 'Chưa có dữ liệu offline cho màn này.',
    offline_upload: 'Đang offline. Có mạng lại rồi hãy upload.',
    network_error: 'Không có kết nối mạng. Ứng dụng sẽ dùng dữ liệu đã lưu nếu có.',
  },
};

export const networkStatusTexts: Texts<typeof en> = { en, ja, vi };
