import type { Texts } from '../foundation/ui_language/uiLanguage';

const en = {
  notFound: 'There is no page at this address.',
  failed: 'This page could not be opened.',
  toProjects: 'Go to projects',
  reload: 'Reload',
};
const ja: typeof en = {
  notFound: 'このアドレスにページはありません。',
  failed: 'このページを開けませんでした。',
  toProjects: 'プロジェクトへ移動',
  reload: '再読み込み',
};
const vi: typeof en = {
  notFound: 'Không có trang nào ở địa chỉ này.',
  failed: 'Không thể mở trang này.',
  toProjects: 'Đến trang dự án',
  reload: 'Tải lại',
};

export const pageTexts: Texts<typeof en> = { en, ja, vi };
