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
  | 'ttsEnabled'
>;

/** How a meeting is translated, on one line. */
export function translationSummaryLabel(translation: Translation, language: UiLanguage): string {
  const { off, readAloud } = translationSummaryCopy[language];
  if (!translation.translationEnabled) return off;
  const { oneWay, twoWay } = translationFieldsTexts[language];
  const { translationLanguageA: a, translationLanguageB: b } = translation;
  const parts: (string | false)[] =
    translation.translationMode === 'two_way'
      ? [twoWay, `${languageLabel(a)} ⇄ ${languageLabel(b)}`]
      : [oneWay, languageLabel(translation.translationLanguage)];
  parts.push(translation.ttsEnabled && readAloud);
  return parts.filter(Boolean).join(', ');
}
