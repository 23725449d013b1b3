import type { Texts } from '../ui_language/uiLanguage';
import type { MeetingBadgeKey } from './meetingBadge';

export const meetingStatusLabels: Texts<Record<MeetingBadgeKey, string>> = {
  en: {
    completed: 'Completed',
    inMeeting: 'In meeting',
    waiting: 'Waiting',
    processing: 'Processing',
    error: 'Needs attention',
  },
  ja: {
    completed: '完了',
    inMeeting: '会議中',
    waiting: '待機中',
    processing: '処理中',
    error: '要確認',
  },
  vi: {
    completed: 'Đã hoàn thành',
    inMeeting: 'Đang họp',
    waiting: 'Đang chờ',
    processing: 'Đang xử lý',
    error: 'Lỗi',
  },
};
