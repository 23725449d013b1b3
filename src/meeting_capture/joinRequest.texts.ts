import type { Texts } from '../foundation/ui_language/uiLanguage';

/** Tells the host, in the meeting and on its small card, that a guest asks to join. */
export const joinRequestTexts: Texts<string> = {
  en: 'New join request',
  ja: '新しい参加リクエスト',
  vi: 'Có yêu cầu tham gia mới',
};
