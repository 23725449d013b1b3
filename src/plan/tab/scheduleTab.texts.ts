import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  retry: 'Try again',
  views: 'Views',
  filters: 'Filters',
  noMatchingTasks: 'No matching tasks',
};

const ja: typeof en = {
  retry: '再試行',
  views: '表示',
  filters: 'フィルター',
  noMatchingTasks: '条件に合うタスクはありません',
};

const vi: typeof en = {
  retry: 'Thử lại',
  views: 'Chế độ xem',
  filters: 'Bộ lọc',
  noMatchingTasks: 'Không có công việc phù hợp',
};

/** The little that the plan's own tables don't say. */
export const scheduleTabTexts: Texts<typeof en> = { en, ja, vi };
