import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  oneWay: 'One-way',
  oneWayHint: 'Translate everyone into one target language.',
  twoWay: 'Two-way',
  twoWayHint: 'Translate both directions between two languages.',
  languageA: 'Language A',
  languageB: 'Language B',
};

const ja: typeof en = {
  oneWay: '一方向',
  oneWayHint: '全員を1つの言語へ翻訳します。',
  twoWay: '双方向',
  twoWayHint: '2つの言語間で相互翻訳します。',
  languageA: '言語 A',
  languageB: '言語 B',
};

const vi: typeof en = {
  oneWay: 'Dịch đơn',
  oneWayHint: 'Dịch mọi người sang một ngôn ngữ.',
  twoWay: 'Dịch song song',
  twoWayHint: 'Dịch qua lại giữa hai ngôn ngữ.',
  languageA: 'Ngôn ngữ A',
  languageB: 'Ngôn ngữ B',
};

export const translationFieldsTexts: Texts<typeof en> = { en, ja, vi };
