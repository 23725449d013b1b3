import '../../../meeting_capture/setup/setupCards.css';
import { useId } from 'react';
import type { UiLanguage } from '../../../foundation/ui_language/uiLanguage';
import { LanguageSelect } from '../../../foundation/spoken_languages/LanguageSelect';
import { SettingsSheetRow } from '../../../foundation/widgets/fields/SettingsSheetRow';
import { Switch } from '../../../foundation/widgets/fields/Switch';
import { translationSummaryLabel } from '../../../meeting_capture/setup/translationSummary';
import { translationSummaryCopy } from '../../../meeting_capture/setup/translationSummary.texts';
import { TranslationTtsSettings } from '../../../meeting_capture/TranslationTtsSettings';
import { shareTranslationSettingsTexts } from './ShareTranslationSettings.texts';

type ShareTranslationSettingsProps = {
  /** The language of the interface. */
  language: UiLanguage;
  enabled: boolean;
  onEnabledChange: (enabled: boolean) => void;
  targetLanguage: string;
  onTargetLanguageChange: (code: string) => void;
  ttsEnabled: boolean;
  onTtsEnabledChange: (enabled: boolean) => void;
  ttsLanguage: string;
  onTtsLanguageChange: (code: string) => void;
  ttsVoice: string;
  onTtsVoiceChange: (id: string) => void;
};

/** In which language a guest reads and hears the meeting: one row that opens a sheet. */
export function ShareTranslationSettings(props: ShareTranslationSettingsProps) {
  const { language, enabled, targetLanguage, ttsEnabled } = props;
  const subtitle = translationSummaryLabel(
    { translationEnabled: enabled, translationLanguage: targetLanguage, ttsEnabled },
    language,
  );
  return (
    <SettingsSheetRow
      title={shareTranslationSettingsTexts[language].title}
      subtitle={subtitle}
      backLabel={translationSummaryCopy[language].back}
    >
      <TranslationCard {...props} />
    </SettingsSheetRow>
  );
}

function TranslationCard(props: ShareTranslationSettingsProps) {
  const { language, enabled, targetLanguage } = props;
  const texts = shareTranslationSettingsTexts[language];
  const id = useId();
  return (
    <section className="SetupCard" data-on={enabled || undefined}>
      <div className="SetupCard-title">
        <label className="SetupCard-label" htmlFor={id}>
          {texts.enable}
        </label>
        <Switch
          id={id}
          aria-describedby={`${id}-hint`}
          checked={enabled}
          onChange={props.onEnabledChange}
        />
      </div>
      <p className="SetupCard-hint" id={`${id}-hint`}>
        {texts.enableHint}
      </p>
      {enabled && (
        <>
          <div className="Field">
            <span className="Field-label">{texts.target}</span>
            <LanguageSelect
              language={language}
              title={texts.target}
              value={targetLanguage}
              onChange={props.onTargetLanguageChange}
            />
          </div>
          <TranslationTtsSettings
            language={language}
            translationEnabled
            enabled={props.ttsEnabled}
            onEnabledChange={props.onTtsEnabledChange}
            readLanguage={props.ttsLanguage}
            onReadLanguageChange={props.onTtsLanguageChange}
            voice={props.ttsVoice}
            onVoiceChange={props.onTtsVoiceChange}
            translationMode="one_way"
            translationLanguage={targetLanguage}
            translationLanguageA=""
            translationLanguageB=""
          />
        </>
      )}
    </section>
  );
}
