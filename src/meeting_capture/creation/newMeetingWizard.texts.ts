import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  modalTitle: 'New meeting',
  overviewDocuments: 'Documents',
  documents: {
    hint: 'Add files or notes for a better summary.',
    optional: 'Optional',
    upload: 'Upload',
    write: 'Write',
    none: 'No documents added',
    noneHint: 'Your meeting can start without documents.',
    removeTextDocument: 'Remove text document',
  },
};

const ja: typeof en = {
  modalTitle: '新しい会議',
  overviewDocuments: '資料',
  documents: {
    hint: 'より良い要約のために資料やメモを追加します。',
    optional: '任意',
    upload: 'アップロード',
    write: '手入力',
    none: '資料はありません',
    noneHint: '資料なしでも会議を開始できます。',
    removeTextDocument: 'テキスト資料を削除',
  },
};

const vi: typeof en = {
  modalTitle: 'Cuộc họp mới',
  overviewDocuments: 'Tài liệu',
  documents: {
    hint: 'Thêm file hoặc ghi chú để có bản tóm tắt tốt hơn.',
    optional: 'Tùy chọn',
    upload: 'Tải lên',
    write: 'Viết',
    none: 'Chưa thêm tài liệu',
    noneHint: 'Bạn vẫn có thể bắt đầu cuộc họp mà không cần tài liệu.',
    removeTextDocument: 'Xóa tài liệu nhập tay',
  },
};

/** What the phone's form says in words of its own. All else it shares with the browser's. */
export const newMeetingWizardTexts: Texts<typeof en> = { en, ja, vi };
