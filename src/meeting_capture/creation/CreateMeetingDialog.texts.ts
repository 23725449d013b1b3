import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  clearName: 'Clear meeting name',
  summaryLanguage: 'Summary language',
  summaryLanguageHint: 'By default, summaries follow the viewer interface language.',
  back: 'Back',
  next: 'Continue',
  modes: { oneWay: 'One-way', twoWay: 'Two-way' },
};

const ja: typeof en = {
  clearName: '会議名をクリア',
  summaryLanguage: '要約言語',
  summaryLanguageHint: 'デフォルトでは閲覧者のUI言語を使用します。',
  back: '戻る',
  next: '次へ',
  modes: { oneWay: '一方向翻訳', twoWay: '双方向翻訳' },
};

const vi: typeof en = {
  clearName: 'Xóa tên cuộc họp',
  summaryLanguage: 'Ngôn ngữ tóm tắt',
  summaryLanguageHint: 'Mặc định dùng ngôn ngữ giao diện của người xem.',
  back: 'Quay lại',
  next: 'Tiếp tục',
  modes: { oneWay: 'Dịch đơn', twoWay: 'Dịch song song' },
};

export const createMeetingDialogTexts: Texts<typeof en> = { en, ja, vi };
