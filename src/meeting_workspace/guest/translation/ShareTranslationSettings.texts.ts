import type { Texts } from '../../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Live translation',
  enable: 'Enable live translation',
  enableHint: 'Show translated text in your selected target language.',
  target: 'Target language',
};

const ja: typeof en = {
  title: 'ライブ翻訳',
  enable: 'ライブ翻訳を有効化',
  enableHint: '選択した翻訳先言語で翻訳を表示します。',
  target: '翻訳先言語',
};

const vi: typeof en = {
  title: 'Dịch trực tiếp',
  enable: 'Bật dịch trực tiếp',
  enableHint: 'Hiển thị bản dịch theo ngôn ngữ đích bạn chọn.',
  target: 'Ngôn ngữ đích',
};

export const shareTranslationSettingsTexts: Texts<typeof en> = { en, ja, vi };
