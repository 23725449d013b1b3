/*
 * Holds the meetings tab's words in three languages: `today` and `yesterday` replace the dates of
 * those days as group labels, `loadError` reports a failed load.
 */
import type { Texts } from '../../foundation/ui_language/uiLanguage';

type MeetingsTexts = {
  today: string;
  yesterday: string;
  loadError: string;
};

export const meetingsTexts: Texts<MeetingsTexts> = {
  en: {
    today: 'Today',
    yesterday: 'Yesterday',
    loadError: 'Could not load the meetings.',
  },
  ja: {
    today: '今日',
    yesterday: '昨日',
    loadError: '会議を読み込めませんでした。',
  },
  vi: {
    today: 'Hôm nay',
    yesterday: 'Hôm qua',
    loadError: 'Không tải được danh sách cuộc họp.',
  },
};
