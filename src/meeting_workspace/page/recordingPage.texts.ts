import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  back: 'Back',
  tabs: ['Transcript', 'Summary', 'Notes', 'Info'],
  loading: 'Loading transcript',
  syncing: 'Syncing meeting status...',
  failed: 'Could not reload the meeting status. Please try again.',
  pending: 'The meeting ended, but its status has not synced yet. Please try again.',
  retry: 'Try again',
};

const ja: typeof en = {
  back: '戻る',
  tabs: ['Transcript', '要約', 'メモ', '情報'],
  loading: '文字起こしを読み込み中',
  syncing: '会議の状態を同期しています...',
  failed: '会議の状態を再読み込みできませんでした。もう一度お試しください。',
  pending: '会議は終了しましたが、状態がまだ同期されていません。もう一度お試しください。',
  retry: '再試行',
};

const vi: typeof en = {
  back: 'Quay lại',
  tabs: ['Transcript', 'Tóm tắt', 'Ghi chú', 'Thông tin'],
  loading: 'Đang tải transcript',
  syncing: 'Đang đồng bộ trạng thái cuộc họp...',
  failed: 'Không thể tải lại trạng thái cuộc họp. Vui lòng thử lại.',
  pending: 'Cuộc họp đã kết thúc nhưng trạng thái chưa được đồng bộ. Vui lòng thử lại.',
  retry: 'Thử lại',
};

export const recordingPageTexts: Texts<typeof en> = { en, ja, vi };
