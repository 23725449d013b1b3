import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  segment: (number: number) => `Segment ${number}`,
  speaking: 'Speaking',
  transcribing: 'Transcribing…',
  markImportant: 'Mark important',
  translating: 'Translating...',
  noTranslation: '(No translation)',
};

export const transcriptRowTexts: Texts<typeof en> = {
  en,
  ja: {
    segment: (number) => `セグメント ${number}`,
    speaking: '発話中',
    transcribing: '文字起こし中…',
    markImportant: '重要としてマーク',
    translating: '翻訳中...',
    noTranslation: '(翻訳なし)',
  },
  vi: {
    segment: (number) => `Đoạn ${number}`,
    speaking: 'Đang nói',
    transcribing: 'Đang nói…',
    markImportant: 'Đánh dấu quan trọng',
    translating: 'Đang dịch...',
    noTranslation: '(Không có bản dịch)',
  },
};
