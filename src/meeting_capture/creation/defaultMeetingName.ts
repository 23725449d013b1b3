import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';

type DayParts = { day: number; month: number; year: number };

const names: Texts<(today: DayParts) => string> = {
  en: ({ day, month, year }) => `Meeting on ${month}/${day}/${year}`,
  ja: ({ day, month, year }) => `${year}年${month}月${day}日の会議`,
  vi: ({ day, month, year }) => `Cuộc họp ngày ${day}/${month}/${year}`,
};

/** What a meeting is called until its maker says otherwise: after the day on this device. */
export const defaultMeetingName = (language: UiLanguage, today = new Date()): string =>
  names[language]({
    day: today.getDate(),
    month: today.getMonth() + 1,
    year: today.getFullYear(),
  });
