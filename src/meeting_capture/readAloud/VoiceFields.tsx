/*
 * Draws the voice settings for reading translations aloud. Both components keep no state: they
 * show what `choices` and `voice` hold, and an edit goes up through a callback, so a field changes
 * only once the parent passes the new value back. One-way translation has a single language, shown
 * but not editable, and one voice. Two-way translation has a row per language, and an edit in a
 * row is merged into the settings of all languages before it is handed up.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { LanguageSelect } from '../../foundation/spoken_languages/LanguageSelect';
import type { TtsLanguageSettings } from '../../foundation/records/meetingSettings';
import { Checkbox } from '../../foundation/widgets/fields/Checkbox';
import { Select } from '../../foundation/widgets/fields/Select';
import { SelectField } from '../../foundation/widgets/fields/SelectField';
import { translationTtsSettingsTexts } from '../TranslationTtsSettings.texts';
import type { TtsCatalogLanguage } from './LanguageCatalog';
import type { ReadAloudChoices } from './readAloudChoices';

type VoiceFieldsProps = {
  language: UiLanguage;
  choices: ReadAloudChoices;
  /** The voice of one-way translation. */
  voice: string;
  onReadLanguageChange: (code: string) => void;
  onVoiceChange: (id: string) => void;
  /**
   * Used by the two-way fields only. Where it is left out, their edits go nowhere.
   */
  onSettingsChange?: (settings: TtsLanguageSettings) => void;
};

/**
 * Without a selected language, or with one that has no voices, the select is left with no options.
 */
const voiceOptions = (language: TtsCatalogLanguage | undefined) =>
  language?.voices.map(({ id, label }) => (
    <option key={id} value={id}>
      {label}
    </option>
  ));

/**
 * Takes its voice from the `voice` prop, not from `choices.settings`, which only the two-way
 * fields read. The callbacks stay together in `changes`.
 */
export function OneWayVoice({ language, choices, voice, ...changes }: VoiceFieldsProps) {
  const texts = translationTtsSettingsTexts[language];
  return (
    <div className="OneWayVoice">
      <div className="Field">
        <span className="Field-label">{texts.readLanguage}</span>
        <LanguageSelect
          language={language}
          title={texts.readLanguage}
          value={choices.selected?.code ?? ''}
          options={choices.languages.map((entry) => ({
            value: entry.code,
            label: entry.label,
            codeLabel: entry.code.toUpperCase(),
            searchAliases: entry.english_name,
          }))}
          // The language is shown only: it follows that of the translation.
          disabled
          onChange={changes.onReadLanguageChange}
        />
      </div>
      <SelectField
        label={texts.voice}
        value={voice}
        onChange={({ target }) => changes.onVoiceChange(target.value)}
      >
        {voiceOptions(choices.selected)}
      </SelectField>
    </div>
  );
}

export function TwoWayVoices({ language, choices, onSettingsChange }: VoiceFieldsProps) {
  const texts = translationTtsSettingsTexts[language];
  const { languages, settings } = choices;
  // Hands up the whole record, not just the change, so the parent can store it as it is. Unticking
  // `ja` passes `{ enabled: false }`: the voice of `ja` is kept, and the entry of `vi` is carried
  // over untouched.
  const change = (code: string, fields: Partial<TtsLanguageSettings[string]>) =>
    onSettingsChange?.({ ...settings, [code]: { ...settings[code]!, ...fields } });
  return (
    <div className="TwoWayVoices">
      <span className="Field-label">{texts.readLanguage}</span>
      <span className="Field-label TwoWayVoices-heading">{texts.voice}</span>
      {languages.map((entry) => {
        const { code, label } = entry;
        // Relies on `choices.settings` having an entry for each of `choices.languages`; a language
        // without one would throw here and take the rendering down. A language that is off still
        // shows its voice, but the select is disabled until it is ticked again.
        const { enabled, voice } = settings[code]!;
        return (
          <div key={code} className="TwoWayVoices-row">
            <Checkbox
              label={
                <>
                  {label} <span className="TwoWayVoices-code">{code.toUpperCase()}</span>
                </>
              }
              checked={enabled}
              onChange={(checked) => change(code, { enabled: checked })}
            />
            <span className="Field-label TwoWayVoices-label" aria-hidden>
              {texts.voice}
            </span>
            <Select
              aria-label={`${texts.voice}: ${label}`}
              value={voice}
              disabled={!enabled}
              onChange={({ target }) => change(code, { voice: target.value })}
            >
              {voiceOptions(entry)}
            </Select>
          </div>
        );
      })}
    </div>
  );
}
