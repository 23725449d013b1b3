import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Meeting documents',
  hint: 'Upload files or add text for summary context.',
  choose: 'Documents',
  upload: 'Upload',
  write: 'Write',
  projectDocument: 'Project document',
  removeProjectDocument: 'Remove project document',
  removeFile: 'Remove file',
  removeTextDocument: 'Remove text document',
};

export type MeetingDocumentsTexts = typeof en & {
  /** The word "optional" beside the title. */
  optional?: string;
  none?: string;
  noneHint?: string;
};

const ja: typeof en = {
  title: '会議資料',
  hint: '要約生成の文脈として使うファイルまたはテキストを追加します。',
  choose: '資料',
  upload: 'ファイル追加',
  write: '手入力',
  projectDocument: 'プロジェクト資料',
  removeProjectDocument: 'プロジェクト資料を外す',
  removeFile: 'ファイル削除',
  removeTextDocument: 'テキスト資料を削除',
};

const vi: typeof en = {
  title: 'Tài liệu cuộc họp',
  hint: 'Upload file hoặc nhập text để AI dùng làm ngữ cảnh khi tạo tóm tắt.',
  choose: 'Tài liệu',
  upload: 'Upload file',
  write: 'Viết tay',
  projectDocument: 'Tài liệu dự án',
  removeProjectDocument: 'Bỏ tài liệu dự án',
  removeFile: 'Xóa file',
  removeTextDocument: 'Xóa tài liệu text',
};

export const meetingDocumentsTexts: Texts<typeof en> = { en, ja, vi };
