import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  settingsMobileInfoGroup: 'Project information',
  settingsMobileConfigGroup: 'Configuration',
  settingsMobileAccessGroup: 'Access & integrations',
  settingsMobileInsightsGroup: 'Project insights',
  /** Of a project without a description. */
  placeholderDescription:
    'The workspace section is in place and will be connected to the next API slice without redesigning this page.',
};

const ja: typeof en = {
  settingsMobileInfoGroup: 'プロジェクト情報',
  settingsMobileConfigGroup: '基本設定',
  settingsMobileAccessGroup: 'アクセス権と連携',
  settingsMobileInsightsGroup: 'プロジェクトの状況',
  placeholderDescription:
    'このワークスペース枠はできています。次のAPI実装時もこの画面の見た目は崩しません。',
};

const vi: typeof en = {
  settingsMobileInfoGroup: 'Thông tin dự án',
  settingsMobileConfigGroup: 'Cấu hình',
  settingsMobileAccessGroup: 'Quyền truy cập và tích hợp',
  settingsMobileInsightsGroup: 'Tình hình dự án',
  placeholderDescription:
    'Khung của module này đã được đặt đúng vị trí trong workspace và sẽ được nối API ở bước tiếp theo mà không đổi giao diện.',
};

export const settingsOverviewTexts: Texts<typeof en> = { en, ja, vi };
