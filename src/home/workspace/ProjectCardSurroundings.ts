import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';

/** What all cards of the workspace share. */
export type ProjectCardSurroundings = {
  language: UiLanguage;
  /** Of the signed-in user. */
  userId: string;
  /** Opens an in-app route. */
  open: (route: string) => void;
};
