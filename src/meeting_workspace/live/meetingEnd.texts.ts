import type { Texts } from '../../foundation/ui_language/uiLanguage';

export const meetingEndNotConfirmedMessage: Texts<string> = {
  en: 'The server has not confirmed that the meeting ended. Please try again.',
  ja: 'サーバーが会議の終了を確認できませんでした。もう一度お試しください。',
  vi: 'Máy chủ chưa xác nhận kết thúc cuộc họp. Vui lòng thử lại.',
};
