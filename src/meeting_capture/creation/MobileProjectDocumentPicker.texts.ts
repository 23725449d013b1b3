import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Choose project documents',
  hint: 'Select processed documents to use as meeting documents.',
  search: 'Search documents...',
  selectedCount: (count: number) => `${count} selected`,
  loading: 'Loading documents...',
  empty: 'No matching documents',
  ready: 'Ready',
  failed: 'Processing error',
  processing: 'Processing',
  back: 'Back',
};

const ja: typeof en = {
  title: 'プロジェクト資料を選択',
  hint: '処理済みの資料を会議資料として選択します。',
  search: '資料を検索...',
  selectedCount: (count) => `${count}件を選択中`,
  loading: '資料を読み込み中...',
  empty: '該当する資料がありません',
  ready: '処理済み',
  failed: '処理エラー',
  processing: '処理中',
  back: '戻る',
};

const vi: typeof en = {
  title: 'Chọn tài liệu dự án',
  hint: 'Chọn tài liệu đã xử lý xong để dùng làm tài liệu cuộc họp.',
  search: 'Tìm tài liệu...',
  selectedCount: (count) => `Đã chọn ${count} tài liệu`,
  loading: 'Đang tải tài liệu...',
  empty: 'Chưa có tài liệu phù hợp',
  ready: 'Đã xử lý',
  failed: 'Lỗi xử lý',
  processing: 'Đang xử lý',
  back: 'Trở về',
};

export const documentPickerTexts: Texts<typeof en> = { en, ja, vi };
