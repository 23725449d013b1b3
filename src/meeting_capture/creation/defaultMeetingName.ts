import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';

/** What a meeting is called until its maker says otherwise: after the day on this device. */
export function defaultMeetingName(language: UiLanguage, today = new Date()): string {
  const [day, month, year] = [today.getDate(), today.getMonth() + 1, today.getFullYear()];
  if (language === 'vi') return `Cuộc họp ngày ${day}/${month}/${year}`;
  if (language === 'ja') return `${year}年${month}月${day}日の会議`;
  return `Meeting on ${month}/${day}/${year}`;
}
