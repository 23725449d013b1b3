import type { Texts } from '../../foundation/ui_language/uiLanguage';
import type { MeetingBadgeKey } from '../../foundation/meeting/meetingBadge';

type MeetingsTexts = {
  today: string;
  yesterday: string;
  statusLabels: Record<MeetingBadgeKey, string>;
  loadError: string;
};

export const meetingsTexts: Texts<MeetingsTexts> = {
  en: {
    today: 'Today',
    yesterday: 'Yesterday',
    statusLabels: {
      completed: 'Completed',
      inMeeting: 'In meeting',
      waiting: 'Waiting',
      processing: 'Processing',
      error: 'Needs attention',
    },
    loadError: 'Could not load the meetings.',
  },
  ja: {
    today: '今日',
    yesterday: '昨日',
    statusLabels: {
      completed: '完了',
      inMeeting: '会議中',
      waiting: '待機中',
      processing: '処理中',
      error: '要確認',
    },
    loadError: '会議を読み込めませんでした。',
  },
  vi: {
    today: 'Hôm nay',
    yesterday: 'Hôm qua',
    statusLabels: {
      completed: 'Đã hoàn thành',
      inMeeting: 'Đang họp',
      waiting: 'Đang chờ',
      processing: 'Đang xử lý',
      error: 'Lỗi',
    },
    loadError: 'Không tải được danh sách cuộc họp.',
  },
};
