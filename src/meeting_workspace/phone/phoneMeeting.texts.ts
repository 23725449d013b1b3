import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  moreOptions: 'More options',
  options: 'Options',
  close: 'Close',
  actions: 'Actions',
  settings: 'Settings',
  danger: 'Danger zone',
  search: 'Search',
  displaySettings: 'Display settings',
  resumeMeeting: 'Resume meeting',
  recording: 'LIVE RECORDING',
  paused: 'PAUSED',
  controls: 'Meeting controls',
  expandControls: 'Expand meeting controls',
  collapseControls: 'Collapse meeting controls',
  note: 'Note',
  stop: 'Stop',
};

const ja: typeof en = {
  moreOptions: 'その他のオプション',
  options: 'オプション',
  close: '閉じる',
  actions: '操作',
  settings: '設定',
  danger: '危険な操作',
  search: '検索',
  displaySettings: '表示設定',
  resumeMeeting: '会議を再開',
  recording: '録音中',
  paused: '一時停止中',
  controls: '会議コントロール',
  expandControls: '会議コントロールを展開',
  collapseControls: '会議コントロールを折りたたむ',
  note: 'メモ',
  stop: '終了',
};

const vi: typeof en = {
  moreOptions: 'Mở thêm tùy chọn',
  options: 'Tùy chọn',
  close: 'Đóng',
  actions: 'Thao tác',
  settings: 'Cài đặt',
  danger: 'Vùng nguy hiểm',
  search: 'Tìm kiếm',
  displaySettings: 'Cài đặt hiển thị',
  resumeMeeting: 'Tiếp tục cuộc họp',
  recording: 'ĐANG GHI',
  paused: 'ĐANG TẠM DỪNG',
  controls: 'Điều khiển cuộc họp',
  expandControls: 'Mở rộng điều khiển cuộc họp',
  collapseControls: 'Thu gọn điều khiển cuộc họp',
  note: 'Ghi chú',
  stop: 'Kết thúc',
};

export const phoneMeetingTexts: Texts<typeof en> = { en, ja, vi };
