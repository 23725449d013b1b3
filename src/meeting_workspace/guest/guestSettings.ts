/** What guests choose for themselves, whatever the meeting's host has set. */
export type GuestSettings = {
  translationEnabled: boolean;
  targetLanguage: string;
  ttsEnabled: boolean;
  ttsLanguage: string;
  ttsVoice: string;
  /** A language code, or "ui" for that of the interface. */
  summaryLanguage: string;
};

/** The base code of a language: "pt" for "pt_BR" and "pt-PT", empty when there is none. */
export const baseLanguageCode = (tag: string | null | undefined): string =>
  (tag ?? '').trim().toLowerCase().replaceAll('_', '-').split('-', 1)[0] ?? '';

/** The language that translations are wanted in; empty while they are off. */
export const activeTarget = ({ translationEnabled, targetLanguage }: GuestSettings): string =>
  translationEnabled ? baseLanguageCode(targetLanguage) : '';
