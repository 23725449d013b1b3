import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  saveSuccess: 'Saved successfully.',
  projectContextSaved: 'Default meeting context saved.',
  integrationSaved: 'Integration settings saved.',
  notifySaved: 'Notification settings saved.',
  idCopied: 'Project ID copied.',
};

const ja: typeof en = {
  saveSuccess: '保存しました。',
  projectContextSaved: '会議コンテキストの既定値を保存しました。',
  integrationSaved: '連携設定を保存しました。',
  notifySaved: '通知設定を保存しました。',
  idCopied: 'プロジェクトIDをコピーしました。',
};

const vi: typeof en = {
  saveSuccess: 'Đã lưu thành công.',
  projectContextSaved: 'Đã lưu ngữ cảnh mặc định cho cuộc họp.',
  integrationSaved: 'Đã lưu cấu hình tích hợp.',
  notifySaved: 'Đã lưu cấu hình thông báo.',
  idCopied: 'Đã copy ID dự án.',
};

export const settingsStatusTexts: Texts<typeof en> = { en, ja, vi };

export type SettingsSuccess = keyof typeof en;
