import type { Texts } from '../../foundation/ui_language/uiLanguage';

/** Texts of the panels that only one layout has, or that differ between the two. */
const en = {
  phone: {
    autoSummary: 'Auto',
    searchPlaceholder: 'Search transcript...',
    searchTranscript: 'Search transcript...',
    noTranscript: 'Transcript appears when the meeting starts.',
    noMatch: 'No transcript matches this filter.',
    notePlaceholder: 'Add a note…',
    noNotes: 'No notes yet.',
  },
  desktop: {
    autoSummary: 'Auto-generate',
    searchPlaceholder: 'Search transcript...',
    searchTranscript: 'Search transcript',
    noTranscript: 'No transcript yet. Once the meeting starts, transcript will appear here.',
    noMatch: 'No transcript matches your search/filter.',
    notePlaceholder: 'Add a note...',
    noNotes: 'No notes yet. Capture decisions, name corrections, or details missed by transcript.',
  },
  switchAutoSummary: 'Toggle automatic summaries',
  onlyCreatorSwitches: 'Only the meeting creator can change this',
  refreshSummary: 'Refresh summary',
  clearSearch: 'Clear search',
  connecting: 'Connecting to live transcript...',
  headings: {
    notes: 'Meeting notes',
    summary: 'Meeting summary',
    speakers: 'Speakers',
    documents: 'Documents',
  },
  allNotes: (count: number | '-') => `All (${count})`,
  ownNotes: (count: number | '-') => `Mine (${count})`,
  filterNotes: 'Filter notes...',
  clearNoteFilter: 'Clear note filter',
  noMatchingNotes: 'No matching notes found.',
};

const ja: typeof en = {
  phone: {
    autoSummary: '自動',
    searchPlaceholder: '文字起こしを検索...',
    searchTranscript: '文字起こしを検索...',
    noTranscript: '会議が始まると文字起こしが表示されます。',
    noMatch: '一致する文字起こしがありません。',
    notePlaceholder: 'メモを入力…',
    noNotes: 'メモはまだありません。',
  },
  desktop: {
    autoSummary: '自動生成',
    searchPlaceholder: '文字起こしを検索...',
    searchTranscript: '文字起こしを検索',
    noTranscript: '文字起こしはまだありません。会議が始まるとここに表示されます。',
    noMatch: '検索条件に一致する結果がありません。',
    notePlaceholder: 'メモを入力...',
    noNotes: 'メモはまだありません。決定事項、固有名詞の修正、文字起こしで漏れた情報を残せます。',
  },
  switchAutoSummary: '要約の自動生成を切り替える',
  onlyCreatorSwitches: '主催者のみ変更できます',
  refreshSummary: '要約を更新',
  clearSearch: '検索をクリア',
  connecting: 'ライブ文字起こしに接続中...',
  headings: {
    notes: '会議メモ',
    summary: '会議要約',
    speakers: '話者',
    documents: '資料',
  },
  allNotes: (count) => `全て (${count})`,
  ownNotes: (count) => `自分 (${count})`,
  filterNotes: 'メモを検索...',
  clearNoteFilter: 'メモ検索をクリア',
  noMatchingNotes: '一致するメモが見つかりません。',
};

const vi: typeof en = {
  phone: {
    autoSummary: 'Tự động',
    searchPlaceholder: 'Tìm transcript...',
    searchTranscript: 'Tìm transcript...',
    noTranscript: 'Transcript sẽ xuất hiện khi cuộc họp bắt đầu.',
    noMatch: 'Không có transcript phù hợp.',
    notePlaceholder: 'Nhập ghi chú…',
    noNotes: 'Chưa có ghi chú.',
  },
  desktop: {
    autoSummary: 'Tự động tạo',
    searchPlaceholder: 'Tìm trong transcript...',
    searchTranscript: 'Tìm trong transcript',
    noTranscript: 'Chưa có transcript. Khi cuộc họp bắt đầu, nội dung sẽ hiển thị ở đây.',
    noMatch: 'Không có kết quả phù hợp với bộ lọc tìm kiếm.',
    notePlaceholder: 'Nhập ghi chú...',
    noNotes:
      'Chưa có ghi chú. Ghi lại quyết định, chỉnh sửa tên riêng hoặc thông tin bị transcript bỏ sót.',
  },
  switchAutoSummary: 'Bật hoặc tắt tự động tạo tóm tắt',
  onlyCreatorSwitches: 'Chỉ chủ cuộc họp được thay đổi',
  refreshSummary: 'Làm mới tóm tắt',
  clearSearch: 'Xóa tìm kiếm',
  connecting: 'Đang kết nối transcript realtime...',
  headings: {
    notes: 'Ghi chú cuộc họp',
    summary: 'Tóm tắt cuộc họp',
    speakers: 'Speaker',
    documents: 'Tài liệu',
  },
  allNotes: (count) => `Tất cả (${count})`,
  ownNotes: (count) => `Của tôi (${count})`,
  filterNotes: 'Lọc ghi chú...',
  clearNoteFilter: 'Xóa bộ lọc ghi chú',
  noMatchingNotes: 'Không tìm thấy ghi chú phù hợp.',
};

export const panelTexts: Texts<typeof en> = { en, ja, vi };
