import type { Texts } from '../../ui_language/uiLanguage';

const en = { cancel: 'Cancel', save: 'Save' };

export const textEditorRowTexts: Texts<typeof en> = {
  en,
  ja: { cancel: 'キャンセル', save: '保存' },
  vi: { cancel: 'Hủy', save: 'Lưu' },
};
