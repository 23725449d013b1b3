import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  message: 'Your meeting is waiting to reconnect',
  continue: 'Continue',
  dismiss: 'Dismiss meeting notice',
};

const ja: typeof en = {
  message: '会議は再接続を待っています',
  continue: '再開',
  dismiss: '会議の通知を閉じる',
};

const vi: typeof en = {
  message: 'Cuộc họp đang chờ kết nối lại',
  continue: 'Tiếp tục',
  dismiss: 'Đóng thông báo cuộc họp',
};

export const reconnectNoticeTexts: Texts<typeof en> = { en, ja, vi };
