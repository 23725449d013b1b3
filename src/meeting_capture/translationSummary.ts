import type { UiLanguage } from '../foundation/language/uiLanguage';
import { languageLabel } from '../foundation/languages/languageList';
import { translationFieldsTexts } from './creation/TranslationFields.texts';
import type { MeetingSetupForm } from './meetingSetupForm';
import { translationSummaryCopy } from './translationSummary.texts';

type Translation = Pick<
  MeetingSetupForm,
  | 'translationEnabled'
  | 'translationMode'
  | 'translationLanguage'
  | 'translationLanguageA'
  | 'translationLanguageB'
>;

/** How a meeting is translated, on one line. */
export function translationSummaryLabel(translation: Translation, language: UiLanguage): string {
  if (!translation.translationEnabled) return translationSummaryCopy[language].off;
  const { oneWay, twoWay } = translationFieldsTexts[language];
  const { translationLanguageA: a, translationLanguageB: b } = translation;
  const parts =
    translation.translationMode === 'two_way'
      ? [twoWay, `${languageLabel(a)} ⇄ ${languageLabel(b)}`]
      : [oneWay, languageLabel(translation.translationLanguage)];
  return parts.filter(Boolean).join(', ');
}
