import type { Texts } from '../../foundation/language/uiLanguage';

const en = { cancel: 'Cancel', copyId: 'Copy ID', done: 'Done' };
const ja: typeof en = { cancel: 'キャンセル', copyId: 'IDをコピー', done: '完了' };
const vi: typeof en = { cancel: 'Hủy', copyId: 'Copy ID', done: 'Xong' };

export const fieldSheetTexts: Texts<typeof en> = { en, ja, vi };
