import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = { off: 'Off', readAloud: 'Read aloud', back: 'Back' };

export const translationSummaryCopy: Texts<typeof en> = {
  en,
  ja: { off: 'オフ', readAloud: '読み上げ', back: '戻る' },
  vi: { off: 'Tắt', readAloud: 'Đọc bản dịch', back: 'Trở về' },
};
