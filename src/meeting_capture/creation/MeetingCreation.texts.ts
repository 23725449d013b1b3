import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  sameLanguages: 'Two-way translation languages must be different.',
  failed: 'Could not create meeting.',
};

const ja: typeof en = {
  sameLanguages: '双方向翻訳の2つの言語は異なる必要があります。',
  failed: '会議を作成できませんでした。',
};

const vi: typeof en = {
  sameLanguages: 'Hai ngôn ngữ dịch song song phải khác nhau.',
  failed: 'Không tạo được cuộc họp.',
};

export const creationTexts: Texts<typeof en> = { en, ja, vi };
