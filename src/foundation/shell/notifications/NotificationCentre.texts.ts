/*
 * Holds the texts of the bell, the sheet and its rows in three languages; `today` and `yesterday`
 * become the headings of the day groups.
 */
import type { Texts } from '../../ui_language/uiLanguage';

/**
 * `unreadItem` serves twice: before the number at the bell, as in "Unread: 3", and alone on a row.
 */
const en = {
  notifications: 'Notifications',
  back: 'Back',
  markRead: 'Mark read',
  emptyNotifications: 'No notifications yet',
  today: 'Today',
  yesterday: 'Yesterday',
  read: 'Read',
  unreadItem: 'Unread',
};

const ja: typeof en = {
  notifications: '通知',
  back: '戻る',
  markRead: '既読にする',
  emptyNotifications: '通知はまだありません',
  today: '今日',
  yesterday: '昨日',
  read: '既読',
  unreadItem: '未読',
};

const vi: typeof en = {
  notifications: 'Thông báo',
  back: 'Trở về',
  markRead: 'Đã đọc',
  emptyNotifications: 'Chưa có thông báo',
  today: 'Hôm nay',
  yesterday: 'Hôm qua',
  read: 'Đã đọc',
  unreadItem: 'Chưa đọc',
};

export const notificationTexts: Texts<typeof en> = { en, ja, vi };
