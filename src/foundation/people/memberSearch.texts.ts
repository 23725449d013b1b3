import type { Texts } from '../ui_language/uiLanguage';

const en = {
  searching: 'Searching users...',
  failed: 'Could not load users. Please try again.',
  nobody: 'No matching users.',
  add: (name: string) => `Add ${name}`,
};

const ja: typeof en = {
  searching: 'ユーザーを検索中...',
  failed: 'ユーザーを読み込めませんでした。もう一度お試しください。',
  nobody: '一致するユーザーがいません。',
  add: (name) => `追加 ${name}`,
};

const vi: typeof en = {
  searching: 'Đang tìm user...',
  failed: 'Không tải được danh sách user. Vui lòng thử lại.',
  nobody: 'Không có user phù hợp.',
  add: (name) => `Thêm ${name}`,
};

export const memberSearchTexts: Texts<typeof en> = { en, ja, vi };
