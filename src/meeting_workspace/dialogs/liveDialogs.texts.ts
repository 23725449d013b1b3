/*
 * Holds the wording of the dialogs for ending, pausing and reconnecting a meeting in English,
 * Japanese and Vietnamese, as one record with an entry for each language.
 */
import type { Texts } from '../../foundation/language/uiLanguage';

/**
 * Sets the shape for the other languages: they are typed as `typeof en`, so a key missing there,
 * or one unknown here, does not compile.
 */
const en = {
  close: 'Close',
  cancel: 'Cancel',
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
};

/**
 * The 15 minutes in `pausedText` are plain text in each language and follow no constant, so
 * another duration has to be written three times.
 */
const ja: typeof en = {
  close: '閉じる',
  cancel: 'キャンセル',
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
};

const vi: typeof en = {
  close: 'Đóng',
  cancel: 'Hủy',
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
};

/**
 * The property names are the language codes by which a text is looked up, so they must match those
 * of `Texts`.
 */
export const liveDialogsTexts: Texts<typeof en> = { en, ja, vi };
