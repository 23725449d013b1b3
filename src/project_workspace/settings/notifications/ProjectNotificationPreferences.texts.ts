/*
 * Holds the wording for a user's own notification choices within one project, in three languages
 * with English as the type for the others. It includes the messages for a save that worked and for
 * a load or save that failed.
 */
import type { Texts } from '../../../foundation/ui_language/uiLanguage';

/**
 * meetings and schedule are worded as mutes, the reverse of the project's own options, which name
 * what members are told about. A translation has to keep that sense, or a ticked choice would read
 * as its opposite.
 */
const en = {
  title: 'Personal notifications',
  description: 'These choices apply only to your account in this project.',
  meetings: 'Mute meeting notifications',
  schedule: 'Mute task notifications (Schedule)',
  save: 'Save personal settings',
  saved: 'Personal notification settings saved.',
  error: 'Could not save personal notification settings.',
  loadError: 'Could not load personal notification settings.',
};

const ja: typeof en = {
  title: '個人通知',
  description: 'このプロジェクトにおける自分のアカウントにのみ適用されます。',
  meetings: '会議の通知をオフ',
  schedule: '進行計画の通知をオフ',
  save: '個人設定を保存',
  saved: '個人の通知設定を保存しました。',
  error: '個人の通知設定を保存できませんでした。',
  loadError: '個人の通知設定を読み込めませんでした。',
};

const vi: typeof en = {
  title: 'Thông báo cá nhân',
  description: 'Các lựa chọn này chỉ áp dụng cho tài khoản của bạn trong dự án này.',
  meetings: 'Tắt thông báo cuộc họp',
  schedule: 'Tắt thông báo công việc (Tiến độ)',
  save: 'Lưu cài đặt cá nhân',
  saved: 'Đã lưu cài đặt thông báo cá nhân.',
  error: 'Không thể lưu cài đặt thông báo cá nhân.',
  loadError: 'Không thể tải cài đặt thông báo cá nhân.',
};

export const personalNotificationTexts: Texts<typeof en> = { en, ja, vi };
