import type { Texts } from '../../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Related issues',
  empty: 'No issues for this task yet.',
  open: 'Open',
  resolved: 'Resolved',
  more: 'Load more',
  error: 'Could not load issues.',
  retry: 'Retry',
  loading: 'Loading issues…',
};

const ja: typeof en = {
  title: '関連する課題',
  empty: 'このタスクの課題はまだありません。',
  open: '未解決',
  resolved: '解決済み',
  more: 'さらに表示',
  error: '課題を読み込めませんでした。',
  retry: '再試行',
  loading: '課題を読み込み中…',
};

const vi: typeof en = {
  title: 'Issue liên quan',
  empty: 'Chưa có issue cho công việc này.',
  open: 'Đang mở',
  resolved: 'Đã giải quyết',
  more: 'Xem thêm',
  error: 'Không tải được issue.',
  retry: 'Thử lại',
  loading: 'Đang tải issue…',
};

export const relatedIssuesTexts: Texts<typeof en> = { en, ja, vi };
