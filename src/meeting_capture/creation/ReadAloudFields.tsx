import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { MeetingSetup } from '../../foundation/records/meetingSettings';
import { TranslationTtsSettings } from '../TranslationTtsSettings';

type ReadAloud = Pick<
  MeetingSetup,
  | 'translationMode'
  | 'translationLanguage'
  | 'translationLanguageA'
  | 'translationLanguageB'
  | 'ttsEnabled'
  | 'ttsLanguage'
  | 'ttsVoice'
  | 'ttsLanguageSettings'
>;

type ReadAloudFieldsProps = {
  language: UiLanguage;
  value: ReadAloud;
  onChange: (fields: Partial<ReadAloud>) => void;
};

/** The settings of read-aloud as a part of a meeting's form, where translation is on. */
export const ReadAloudFields = ({ language, value, onChange }: ReadAloudFieldsProps) => (
  <TranslationTtsSettings
    {...value}
    language={language}
    translationEnabled
    enabled={value.ttsEnabled}
    onEnabledChange={(ttsEnabled) => onChange({ ttsEnabled })}
    readLanguage={value.ttsLanguage}
    onReadLanguageChange={(ttsLanguage) => onChange({ ttsLanguage })}
    voice={value.ttsVoice}
    onVoiceChange={(ttsVoice) => onChange({ ttsVoice })}
    languageSettings={value.ttsLanguageSettings}
    onLanguageSettingsChange={(ttsLanguageSettings) => onChange({ ttsLanguageSettings })}
  />
);
