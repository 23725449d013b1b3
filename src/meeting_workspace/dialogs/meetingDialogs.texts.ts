/*
 * Holds the wording of the meeting's dialogs and notices in English, Japanese and Vietnamese. The
 * English object defines the keys, the other two are checked against its type, and the export
 * joins them under their language codes. A component picks one language once and then reads plain
 * strings, as `NoteEditorDialog` does with `meetingDialogsTexts[language]`.
 */
import type { Texts } from '../../foundation/ui_language/uiLanguage';

/**
 * Some entries are parts of a message, not whole ones. `noteChanged` ends in a colon because the
 * note's other text is printed right below it. `isWaiting` needs a name in front and
 * `requestsPending` a number; the latter brings its own leading space, so trimming it would give
 * "3requests pending".
 */
const en = {
  cancel: 'Cancel',
  close: 'Close',
  notePlaceholder: 'Add a note…',
  saveNote: 'Save note',
  noteChanged: 'This note has been changed elsewhere. If you save yours, it replaces this text:',
  deleteNoteQuestion: 'Delete this note?',
  deleteNote: 'Delete note',
  deleteMeeting: 'Delete meeting',

  endNotePlaceholder: 'Add an optional note…',
  endMeeting: 'End meeting',
  saving: 'Saving…',

  paused: 'Meeting paused',
  pausedText:
    'The meeting stopped automatically because there was no new transcript for 15 minutes.',
  continue: 'Continue',

  chooseDevice: 'Choose audio driver',
  chooseDeviceText:
    'The saved audio driver is not available on this device/browser. Choose a device to reconnect the meeting.',
  noDevice: 'Choose audio driver...',
  refreshDevices: 'Refresh devices',
  back: 'Back',
  reconnect: 'Reconnect',

  heldElsewhere: 'This meeting is being recorded in another tab or on another device.',
  takeOver: 'Continue here',
  reconnecting: 'Sorry, the system is reconnecting to the recording server. Please wait a moment.',
  pressAnywhere: 'Press anywhere on the page. Your browser blocks the microphone until you do.',

  isWaiting: 'is waiting for approval.',
  requestsPending: ' requests pending',
  view: 'View',
  dismiss: 'Dismiss',
  dismissNotification: 'Dismiss notification',
};

/**
 * Several keys share one wording here, such as `deleteNote` and `deleteMeeting`, or `close` and
 * `dismiss`. They must stay separate keys, since English words them differently. `requestsPending`
 * has no leading space, as Japanese joins the counter to the number.
 */
const ja: typeof en = {
  cancel: 'キャンセル',
  close: '閉じる',
  notePlaceholder: 'メモを入力…',
  saveNote: '保存',
  noteChanged: 'このメモは別の場所で変更されました。保存すると、次の内容が置き換えられます。',
  deleteNoteQuestion: 'このメモを削除しますか？',
  deleteNote: '削除する',
  deleteMeeting: '削除する',

  endNotePlaceholder: 'メモを入力（任意）…',
  endMeeting: '終了する',
  saving: '保存中…',

  paused: '会議を一時停止しました',
  pausedText: '新しい文字起こしが15分間なかったため、会議を自動的に停止しました。',
  continue: '続ける',

  chooseDevice: '音声入力を選択',
  chooseDeviceText:
    '保存された音声入力が現在の端末/ブラウザで見つかりません。会議へ再接続するデバイスを選択してください。',
  noDevice: '音声入力を選択...',
  refreshDevices: '再読み込み',
  back: '戻る',
  reconnect: '再接続',

  heldElsewhere: 'この会議は、別のタブまたは別の端末で録音中です。',
  takeOver: 'ここで続ける',
  reconnecting: '申し訳ありません。録音サーバーに再接続しています。しばらくお待ちください。',
  pressAnywhere:
    '画面のどこかを押してください。ブラウザがマイクの音声を会議に渡せるようになります。',

  isWaiting: 'が承認待ちです。',
  requestsPending: '件のリクエストが承認待ち',
  view: '確認',
  dismiss: '閉じる',
  dismissNotification: '通知を閉じる',
};

/**
 * `requestsPending` keeps its leading space as in English, because a number stands before it. A
 * new key in `en` has to be added here and in `ja` before the file compiles again.
 */
const vi: typeof en = {
  cancel: 'Hủy',
  close: 'Đóng',
  notePlaceholder: 'Nhập ghi chú…',
  saveNote: 'Lưu ghi chú',
  noteChanged: 'Ghi chú này đã được thay đổi ở nơi khác. Nếu bạn lưu, nội dung sau sẽ bị thay thế:',
  deleteNoteQuestion: 'Xóa ghi chú này?',
  deleteNote: 'Xóa ghi chú',
  deleteMeeting: 'Xóa cuộc họp',

  endNotePlaceholder: 'Nhập ghi chú (không bắt buộc)…',
  endMeeting: 'Kết thúc',
  saving: 'Đang lưu…',

  paused: 'Cuộc họp đã tạm dừng',
  pausedText: 'Cuộc họp đã tự động dừng vì không có transcript mới trong 15 phút.',
  continue: 'Tiếp tục',

  chooseDevice: 'Chọn driver audio',
  chooseDeviceText:
    'Driver audio đã lưu không có trên máy/trình duyệt hiện tại. Hãy chọn thiết bị để kết nối lại cuộc họp.',
  noDevice: 'Chọn driver audio...',
  refreshDevices: 'Tải lại driver',
  back: 'Quay lại',
  reconnect: 'Kết nối lại',

  heldElsewhere: 'Cuộc họp này đang được ghi âm ở một tab hoặc thiết bị khác.',
  takeOver: 'Tiếp tục tại đây',
  reconnecting:
    'Xin lỗi bạn, hệ thống đang kết nối lại máy chủ ghi âm, vui lòng đợi trong giây lát',
  pressAnywhere: 'Hãy bấm vào bất kỳ đâu trên trang. Trình duyệt chặn micro cho đến khi bạn bấm.',

  isWaiting: 'đang chờ duyệt.',
  requestsPending: ' yêu cầu đang chờ',
  view: 'Xem',
  dismiss: 'Đóng',
  dismissNotification: 'Đóng thông báo',
};

/**
 * `Texts` ties the record to the interface languages, so that a lookup by `language` yields an
 * object with the full set of keys.
 */
export const meetingDialogsTexts: Texts<typeof en> = { en, ja, vi };
