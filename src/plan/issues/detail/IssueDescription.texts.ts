import type { Texts } from '../../../foundation/ui_language/uiLanguage';

const en = { noDescription: 'No description' };

const ja: typeof en = { noDescription: '説明はありません' };

const vi: typeof en = { noDescription: 'Chưa có mô tả' };

export const issueDescriptionTexts: Texts<typeof en> = { en, ja, vi };
