import type { Texts } from '../foundation/ui_language/uiLanguage';

const en = {
  searchLabel: 'Search meetings',
  searchPlaceholder: 'Search meetings…',
  noMeetings: 'No meetings yet',
  noMeetingsHint: 'Start a meeting to capture this project’s discussion.',
  noResults: 'No matching meetings',
  noResultsHint: 'Try a different search term.',
  members: 'members',
  loading: 'Loading meetings',
  createFromFile: 'Create from file',
  startMeeting: 'Start meeting',
  recordOffline: 'Record offline',
};

const ja: typeof en = {
  searchLabel: '会議を検索',
  searchPlaceholder: '会議を検索…',
  noMeetings: '会議はまだありません',
  noMeetingsHint: '会議を開始して、このプロジェクトの会話を記録しましょう。',
  noResults: '一致する会議がありません',
  noResultsHint: '別のキーワードで検索してください。',
  members: 'メンバー',
  loading: '会議を読み込んでいます',
  createFromFile: 'ファイルから作成',
  startMeeting: '会議を開始',
  recordOffline: 'オフライン録音',
};

const vi: typeof en = {
  searchLabel: 'Tìm kiếm cuộc họp',
  searchPlaceholder: 'Tìm kiếm cuộc họp…',
  noMeetings: 'Chưa có cuộc họp',
  noMeetingsHint: 'Bắt đầu họp để ghi lại trao đổi của dự án.',
  noResults: 'Không có cuộc họp phù hợp',
  noResultsHint: 'Hãy thử một từ khóa khác.',
  members: 'thành viên',
  loading: 'Đang tải cuộc họp',
  createFromFile: 'Tạo từ file',
  startMeeting: 'Bắt đầu cuộc họp',
  recordOffline: 'Ghi offline',
};

export const meetingsTabTexts: Texts<typeof en> = { en, ja, vi };
