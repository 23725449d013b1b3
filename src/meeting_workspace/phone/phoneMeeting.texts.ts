import type { Texts } from '../../foundation/language/uiLanguage';

const en = {
  moreOptions: 'More options',
  options: 'Options',
  close: 'Close',
  actions: 'Actions',
  settings: 'Settings',
  danger: 'Danger zone',
  search: 'Search',
  displaySettings: 'Display settings',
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
};

export const phoneMeetingTexts: Texts<typeof en> = { en, ja, vi };
