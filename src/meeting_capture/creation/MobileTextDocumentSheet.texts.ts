import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Write meeting document',
  add: 'Add',
  hint: 'Add a short text document for summary context.',
  nameLabel: 'Document name',
  contentLabel: 'Content',
  contentPlaceholder: 'Paste document content...',
};

const ja: typeof en = {
  title: '会議資料を手入力',
  add: '追加',
  hint: '要約の文脈として使う短い資料を入力します。',
  nameLabel: '資料名',
  contentLabel: '内容',
  contentPlaceholder: '資料内容を入力...',
};

const vi: typeof en = {
  title: 'Viết tài liệu cuộc họp',
  add: 'Thêm',
  hint: 'Nhập nội dung ngắn để AI dùng làm ngữ cảnh tóm tắt.',
  nameLabel: 'Tên tài liệu',
  contentLabel: 'Nội dung',
  contentPlaceholder: 'Nhập nội dung tài liệu...',
};

export const textDocumentTexts: Texts<typeof en> = { en, ja, vi };
