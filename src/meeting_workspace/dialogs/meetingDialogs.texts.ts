import type { Texts } from '../../foundation/language/uiLanguage';

const en = {
  cancel: 'Cancel',
  close: 'Close',
  summaryNote: 'Summary note',
  editNote: 'Edit note',
  notePlaceholder: 'Add a note…',
  saveNote: 'Save note',
  deleteNoteQuestion: 'Delete this note?',
  deleteNote: 'Delete note',
  deleteMeeting: 'Delete meeting',
};

const ja: typeof en = {
  cancel: 'キャンセル',
  close: '閉じる',
  summaryNote: '総括メモ',
  editNote: 'メモを編集',
  notePlaceholder: 'メモを入力…',
  saveNote: '保存',
  deleteNoteQuestion: 'このメモを削除しますか？',
  deleteNote: '削除する',
  deleteMeeting: '削除する',
};

const vi: typeof en = {
  cancel: 'Hủy',
  close: 'Đóng',
  summaryNote: 'Ghi chú tổng kết',
  editNote: 'Sửa ghi chú',
  notePlaceholder: 'Nhập ghi chú…',
  saveNote: 'Lưu ghi chú',
  deleteNoteQuestion: 'Xóa ghi chú này?',
  deleteNote: 'Xóa ghi chú',
  deleteMeeting: 'Xóa cuộc họp',
};

export const meetingDialogsTexts: Texts<typeof en> = { en, ja, vi };
