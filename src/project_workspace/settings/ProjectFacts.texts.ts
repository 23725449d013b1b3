import type { Texts } from '../../foundation/ui_language/uiLanguage';

export const creatorLabel: Texts<string> = { en: 'Creator', ja: '作成者', vi: 'Người tạo' };

/** Reads alike in every language. */
export const accessCaption = 'ACCESS';
