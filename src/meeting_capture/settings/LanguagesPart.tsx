/*
 * Edits the languages of a meeting: live translation behind a row that opens a sheet, then the
 * spoken languages and the summary language in cards of their own. No part of the form is copied
 * into local state. The controls report just the fields that changed, and the subtitle and the
 * count are worked out from the form that comes back, so the parent has to merge those fields into
 * it.
 */
import { useId } from 'react';
import { SpeechLanguageMultiSelect } from '../../foundation/spoken_languages/SpeechLanguageMultiSelect';
import { SettingsSheetRow } from '../../foundation/widgets/fields/SettingsSheetRow';
import { Switch } from '../../foundation/widgets/fields/Switch';
import { TapToOpenSection } from '../../foundation/widgets/TapToOpenSection';
import { createMeetingTexts } from '../creation/createMeeting.texts';
import { ReadAloudFields } from '../creation/ReadAloudFields';
import { SummaryLanguageSelect } from '../setup/SummaryLanguageSelect';
import { TranslationFields } from '../creation/TranslationFields';
import { translationSummaryLabel } from '../setup/translationSummary';
import { translationSummaryCopy } from '../setup/translationSummary.texts';
import type { SettingsPartProps } from './settingsPart';

/**
 * Each tappable section hands its state to the function inside it, which spreads that into the
 * picker; without the spread the card and its picker would not share it. The spread stands first,
 * so the props written after it win if a name occurs twice.
 */
export function LanguagesPart(props: SettingsPartProps) {
  const { language, copy, form, onChange } = props;
  // This is the heading's text, not the chosen language, which is `form.summaryLanguage`.
  const { summaryLanguage } = createMeetingTexts[language];
  return (
    <>
      <div className="FormRows">
        <SettingsSheetRow
          title={copy.liveTranslation}
          subtitle={translationSummaryLabel(form, language)}
          backLabel={translationSummaryCopy[language].back}
        >
          <TranslationCard {...props} />
        </SettingsSheetRow>
      </div>
      <TapToOpenSection className="SetupCard">
        {(state) => (
          <>
            <h4 className="SetupCard-title">
              {copy.spokenLanguages}
              <span className="SetupCard-count">
                {copy.spokenLanguagesCount(form.speechLanguages.length)}
              </span>
            </h4>
            <p className="SetupCard-hint">{copy.spokenLanguagesHint}</p>
            <SpeechLanguageMultiSelect
              {...state}
              language={language}
              title={copy.spokenLanguages}
              value={form.speechLanguages}
              onChange={(codes) => onChange({ speechLanguages: codes })}
            />
          </>
        )}
      </TapToOpenSection>
      <TapToOpenSection className="SetupCard">
        {(state) => (
          <>
            <h4 className="SetupCard-title">{summaryLanguage}</h4>
            <p className="SetupCard-hint">{copy.summaryLanguageHint}</p>
            <SummaryLanguageSelect
              {...state}
              language={language}
              title={summaryLanguage}
              value={form.summaryLanguage}
              onChange={(code) => onChange({ summaryLanguage: code })}
            />
          </>
        )}
      </TapToOpenSection>
    </>
  );
}

/**
 * Switching translation off changes only `translationEnabled`. The fields below disappear, but
 * this card does not clear their values in the form. Both groups of fields get `onChange` itself,
 * so one call may carry several fields.
 */
function TranslationCard({ language, copy, form, onChange }: SettingsPartProps) {
  // Ties the label to the switch, and stays unique if the card is on the page more than once.
  const switchId = useId();
  // React would write a false `data-on` as the text "false", and a style that asks only whether
  // the attribute exists would still match. Undefined leaves the attribute out.
  return (
    <section className="SetupCard" data-on={form.translationEnabled || undefined}>
      <div className="SetupCard-title">
        <label className="SetupCard-label" htmlFor={switchId}>
          {copy.liveTranslation}
        </label>
        <Switch
          id={switchId}
          checked={form.translationEnabled}
          onChange={(enabled) => onChange({ translationEnabled: enabled })}
        />
      </div>
      <p className="SetupCard-hint">{copy.liveTranslationHint}</p>
      {form.translationEnabled && (
        <>
          <TranslationFields
            language={language}
            targetLabel={copy.translationLanguage}
            value={form}
            onChange={onChange}
          />
          <ReadAloudFields language={language} value={form} onChange={onChange} />
        </>
      )}
    </section>
  );
}
