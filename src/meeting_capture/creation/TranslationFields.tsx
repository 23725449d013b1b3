import { useId } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { LanguageSelect } from '../../foundation/spoken_languages/LanguageSelect';
import type { TranslationMode } from '../../foundation/records/meetingSettings';
import { translationFieldsTexts } from './TranslationFields.texts';

type Translation = {
  translationMode: TranslationMode;
  translationLanguage: string;
  translationLanguageA: string;
  translationLanguageB: string;
};

type TranslationFieldsProps = {
  language: UiLanguage;
  /** Names the language of one-way translation. */
  targetLabel: string;
  modes?: { oneWay: string; twoWay: string };
  value: Translation;
  onChange: (fields: Partial<Translation>) => void;
};

/** Into which language a meeting is translated, or between which two. */
export function TranslationFields({
  language,
  targetLabel,
  modes: names = translationFieldsTexts[language],
  value,
  onChange,
}: TranslationFieldsProps) {
  const group = useId();
  const texts = translationFieldsTexts[language];
  const { translationMode: chosen, translationLanguageA: a, translationLanguageB: b } = value;
  const modes = [
    { mode: 'one_way', label: names.oneWay, hint: texts.oneWayHint },
    { mode: 'two_way', label: names.twoWay, hint: texts.twoWayHint },
  ] as const;
  return (
    <div className="TranslationFields">
      {modes.map(({ mode, label, hint }) => (
        <label key={mode} className="TranslationFields-mode">
          <input
            type="radio"
            name={group}
            checked={mode === chosen}
            onChange={() => onChange({ translationMode: mode })}
          />
          {label}
          <span className="Field-hint">{hint}</span>
        </label>
      ))}
      {chosen === 'one_way' ? (
        <LanguageField
          language={language}
          title={targetLabel}
          value={value.translationLanguage}
          onChange={(code) => onChange({ translationLanguage: code })}
        />
      ) : (
        <>
          <LanguageField
            language={language}
            title={texts.languageA}
            value={a}
            disabledCodes={[b]}
            onChange={(code) => onChange({ translationLanguageA: code })}
          />
          <LanguageField
            language={language}
            title={texts.languageB}
            value={b}
            disabledCodes={[a]}
            onChange={(code) => onChange({ translationLanguageB: code })}
          />
        </>
      )}
    </div>
  );
}

type LanguageFieldProps = {
  language: UiLanguage;
  title: string;
  value: string;
  disabledCodes?: readonly string[];
  onChange: (code: string) => void;
};

function LanguageField(props: LanguageFieldProps) {
  return (
    <div className="Field">
      <span className="Field-label">{props.title}</span>
      <LanguageSelect {...props} />
    </div>
  );
}
