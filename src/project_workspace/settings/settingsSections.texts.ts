import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  general: 'Overview',
  context: 'Context',
  partners: 'Partners',
  integrations: 'Integrations',
  notifications: 'Notifications',
  history: 'Activity history',
};

const ja: typeof en = {
  general: '概要',
  context: 'コンテキスト',
  partners: 'パートナー',
  integrations: '連携',
  notifications: '通知',
  history: '活動履歴',
};

const vi: typeof en = {
  general: 'Tổng quan',
  context: 'Ngữ cảnh',
  partners: 'Đối tác',
  integrations: 'Tích hợp',
  notifications: 'Thông báo',
  history: 'Lịch sử hoạt động',
};

export const sectionLabels: Texts<typeof en> = { en, ja, vi };

/** Of the list of sections. */
export const sectionsLabel: Texts<string> = {
  en: 'Project settings',
  ja: 'プロジェクト設定',
  vi: 'Cài đặt dự án',
};
