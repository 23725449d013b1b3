import type { Texts } from '../../foundation/ui_language/uiLanguage';

/** From Sunday on. The browser has them, too, but its first look at them holds up the plan by 40 ms. */
export const weekdays: Texts<readonly string[]> = {
  en: ['SUN', 'MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT'],
  ja: ['日', '月', '火', '水', '木', '金', '土'],
  vi: ['CN', 'THỨ 2', 'THỨ 3', 'THỨ 4', 'THỨ 5', 'THỨ 6', 'THỨ 7'],
};
