import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = { copyId: 'Copy ID', done: 'Done' };
const ja: typeof en = { copyId: 'IDをコピー', done: '完了' };
const vi: typeof en = { copyId: 'Copy ID', done: 'Xong' };

export const fieldSheetTexts: Texts<typeof en> = { en, ja, vi };
