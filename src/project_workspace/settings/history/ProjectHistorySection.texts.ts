import type { Texts } from '../../../foundation/ui_language/uiLanguage';

/**
 * The two empty cases have separate texts: historyNoMatch is for a search without hits,
 * historyEmptyTitle and its subtitle are for a list that is empty without a search.
 */
const en = {
  historyTitle: 'Project history',
  historyDescription: 'What has changed in this project, newest first.',
  historyEmptyTitle: 'No activity yet',
  historyEmptySubtitle:
    'Project activity will appear here after members, documents, meetings, AI outputs, settings, or contributions change.',
  historyNoMatch: 'No matching activity',
  historyActorFallback: 'Unknown user',
  historySystemActor: 'System',
  historyPage: 'Page',
  historySearchPlaceholder: 'Search by action, actor, or type',
  historySearchButton: 'Search',
  historyClearSearch: 'Clear search',
};

const ja: typeof en = {
  historyTitle: 'プロジェクトの履歴',
  historyDescription: 'このプロジェクトの変更を新しい順に表示します。',
  historyEmptyTitle: '履歴はまだありません',
  historyEmptySubtitle:
    'メンバー、資料、会議、AI生成、設定、提案に変更があるとここに表示されます。',
  historyNoMatch: '一致する履歴はありません',
  historyActorFallback: '不明なユーザー',
  historySystemActor: 'システム',
  historyPage: 'ページ',
  historySearchPlaceholder: '操作、担当者、種類で検索',
  historySearchButton: '検索',
  historyClearSearch: '検索をクリア',
};

const vi: typeof en = {
  historyTitle: 'Lịch sử dự án',
  historyDescription: 'Những thay đổi trong dự án này, mới nhất ở trên.',
  historyEmptyTitle: 'Chưa có lịch sử',
  historyEmptySubtitle:
    'Hoạt động về thành viên, tài liệu, cuộc họp, AI, cài đặt hoặc đóng góp sẽ hiển thị ở đây.',
  historyNoMatch: 'Không tìm thấy hoạt động',
  historyActorFallback: 'Người dùng không xác định',
  historySystemActor: 'Hệ thống',
  historyPage: 'Trang',
  historySearchPlaceholder: 'Hoạt động, người, loại',
  historySearchButton: 'Tìm kiếm',
  historyClearSearch: 'Xóa tìm kiếm',
};

/**
 * Indexed with a UiLanguage value. A further language needs a full object of its own and an entry
 * here.
 */
export const projectHistoryTexts: Texts<typeof en> = { en, ja, vi };
