import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = { retry: 'Try again', views: 'Views' };

const ja: typeof en = { retry: '再試行', views: '表示' };

const vi: typeof en = { retry: 'Thử lại', views: 'Chế độ xem' };

/** The little that the plan's own tables don't say. */
export const scheduleTabTexts: Texts<typeof en> = { en, ja, vi };
