import { I18nLabel } from 'flexlayout-react';
import type { Texts } from '../../foundation/ui_language/uiLanguage';
import type { DockPanelId } from './dockPanels';

export const recordingDockTitles: Texts<Record<DockPanelId, string>> = {
  en: {
    summary: 'Summary',
    important: 'Important',
    documents: 'Documents',
    chat: 'AI chat',
    transcript: 'Transcript',
    notes: 'Notes',
    info: 'Meeting info',
    participants: 'Participants',
    speakers: 'Speakers',
  },
  ja: {
    summary: '要約',
    important: '重要',
    documents: '資料',
    chat: 'AIチャット',
    transcript: '文字起こし',
    notes: 'メモ',
    info: '会議情報',
    participants: '参加者',
    speakers: '話者',
  },
  vi: {
    summary: 'Tóm tắt',
    important: 'Quan trọng',
    documents: 'Tài liệu',
    chat: 'Chat AI',
    transcript: 'Transcript',
    notes: 'Ghi chú',
    info: 'Thông tin',
    participants: 'Người tham gia',
    speakers: 'Speakers',
  },
};

const en = {
  focus: 'Focus transcript',
  exitFocus: 'Exit transcript focus',
  reset: 'Reset layout',
  resetConfirmTitle: 'Are you sure you want to reset the layout?',
  resetConfirmDescription: 'Panel positions and sizes will return to their defaults.',
};

export const recordingDockTexts: Texts<typeof en> = {
  en,
  ja: {
    focus: '文字起こしに集中',
    exitFocus: '文字起こし集中モードを終了',
    reset: 'レイアウトをリセット',
    resetConfirmTitle: 'レイアウトをリセットしますか？',
    resetConfirmDescription: 'パネルの位置とサイズが初期状態に戻ります。',
  },
  vi: {
    focus: 'Tập trung transcript',
    exitFocus: 'Thoát tập trung transcript',
    reset: 'Đặt lại bố cục',
    resetConfirmTitle: 'Bạn có chắc muốn đặt lại bố cục?',
    resetConfirmDescription: 'Vị trí và kích thước các panel sẽ trở về mặc định.',
  },
};

/** The labels of the kit's own controls, by the keys with which it asks for them. */
export const dockControlTexts: Texts<Record<string, string>> = {
  en: {
    [I18nLabel.Close_Tab]: 'Close',
    [I18nLabel.Maximize]: 'Maximize',
    [I18nLabel.Restore]: 'Restore',
    [I18nLabel.Overflow_Menu_Tooltip]: 'More tabs',
    [I18nLabel.Splitter]: 'Resize',
  },
  ja: {
    [I18nLabel.Close_Tab]: '閉じる',
    [I18nLabel.Maximize]: '最大化',
    [I18nLabel.Restore]: '元に戻す',
    [I18nLabel.Overflow_Menu_Tooltip]: 'その他のタブ',
    [I18nLabel.Splitter]: 'サイズを変更',
  },
  vi: {
    [I18nLabel.Close_Tab]: 'Đóng',
    [I18nLabel.Maximize]: 'Phóng to',
    [I18nLabel.Restore]: 'Khôi phục',
    [I18nLabel.Overflow_Menu_Tooltip]: 'Thẻ khác',
    [I18nLabel.Splitter]: 'Đổi kích thước',
  },
};
