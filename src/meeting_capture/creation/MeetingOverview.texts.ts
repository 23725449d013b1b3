import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Meeting overview',
  name: 'Name',
  languages: 'Spoken languages',
  translation: 'Live translation',
  summary: 'Summary',
  off: 'Off',
  none: 'None',
};

const ja: typeof en = {
  title: '会議の概要',
  name: '会議名',
  languages: '発話言語',
  translation: 'ライブ翻訳',
  summary: '要約',
  off: 'オフ',
  none: 'なし',
};

const vi: typeof en = {
  title: 'Tổng quan cuộc họp',
  name: 'Tên',
  languages: 'Ngôn ngữ nói',
  translation: 'Dịch trực tiếp',
  summary: 'Tóm tắt',
  off: 'Tắt',
  none: 'Không có',
};

export const meetingOverviewTexts: Texts<typeof en> = { en, ja, vi };
