/*
 * One label in three languages, looked up by the UI language.
 */
import type { Texts } from '../foundation/ui_language/uiLanguage';

export const inMeetingLabel: Texts<string> = {
  en: 'In a meeting',
  ja: '会議中',
  vi: 'Đang họp',
};
