import type { Texts } from '../foundation/language/uiLanguage';

const en = { off: 'Off', back: 'Back' };

export const translationSummaryCopy: Texts<typeof en> = {
  en,
  ja: { off: 'オフ', back: '戻る' },
  vi: { off: 'Tắt', back: 'Trở về' },
};
