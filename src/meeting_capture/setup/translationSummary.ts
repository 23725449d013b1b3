import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { languageLabel } from '../../foundation/spoken_languages/languageList';
import { translationFieldsTexts } from '../creation/TranslationFields.texts';
import type { MeetingSetupForm } from './meetingSetupForm';
import { translationSummaryCopy } from './translationSummary.texts';

type Translation = Pick<
  MeetingSetupForm,
  'translationEnabled' | 'translationLanguage' | 'ttsEnabled'
> &
  // Left out where the user can't choose between one-way and two-way translation.
  Partial<
    Pick<MeetingSetupForm, 'translationMode' | 'translationLanguageA' | 'translationLanguageB'>
  >;

/** How a meeting is translated, on one line. */
export function translationSummaryLabel(translation: Translation, language: UiLanguage): string {
  const { off, readAloud } = translationSummaryCopy[language];
  if (!translation.translationEnabled) return off;
  const { oneWay, twoWay } = translationFieldsTexts[language];
  const {
    translationMode: mode,
    translationLanguageA: a = '',
    translationLanguageB: b = '',
  } = translation;
  const parts: (string | false)[] =
    mode === 'two_way'
      ? [twoWay, `${languageLabel(a)} ⇄ ${languageLabel(b)}`]
      : [mode === 'one_way' && oneWay, languageLabel(translation.translationLanguage)];
  parts.push(translation.ttsEnabled && readAloud);
  return parts.filter(Boolean).join(', ');
}
