/*
 * Shows the chosen language on a button and, while open, an `OptionPicker` with the languages on
 * offer. The value and the disabled codes are normalised first, so that they match the codes from
 * `languageItems`. A pick travels from the picker through `onChange` to the caller, who must pass
 * the new `value` back for the field to change.
 */
import './languages.css';
import { resolveLanguage } from '../ui_language/uiLanguage';
import { ChevronDown } from '../widgets/icons';
import { OptionPicker } from '../widgets/pickers/OptionPicker';
import { pickerCopy } from '../widgets/pickers/pickerCopy';
import { type OpenProps, useOpen } from '../widgets/useOpen';
import { type LanguageChoice, languageItems } from './languageItems';
import { languageLabel, normalizeLanguageCode } from './languageList';
import { languageSelectTexts } from './LanguageSelect.texts';

type LanguageSelectProps = OpenProps & {
  /**
   * May differ in case or have spaces around it; a blank one counts as nothing chosen.
   */
  value: string;
  onChange: (code: string) => void;
  disabled?: boolean;
  /** Codes that can't be chosen, such as the other language of a pair. */
  disabledCodes?: readonly string[];
  /** The language of the interface. */
  language: string;
  title?: string;
  /** Choices before the languages, such as "as the interface". */
  specialOptions?: readonly LanguageChoice[];
  /** The whole list, in place of the known languages and the special choices. */
  options?: readonly LanguageChoice[];
};

/** A field for one language, chosen on a full-screen list. */
export function LanguageSelect({
  value,
  onChange,
  disabled = false,
  disabledCodes = [],
  language,
  title,
  specialOptions = [],
  options,
  ...openProps
}: LanguageSelectProps) {
  const [isOpen, setOpen] = useOpen(openProps);
  const uiLanguage = resolveLanguage(language);
  const texts = languageSelectTexts[uiLanguage];
  const heading = title ?? texts.title;

  const code = normalizeLanguageCode(value);
  const taken = disabledCodes.map(normalizeLanguageCode);
  // The current choice stays enabled even when its code is among the disabled ones: with 'ja'
  // chosen and ['EN', 'ja'] disabled, only English is locked.
  const items = languageItems(specialOptions, options).map((item) => ({
    ...item,
    disabled: item.code !== code && taken.includes(item.code),
    hint: texts.disabled,
  }));
  const current = items.find((item) => item.code === code);
  // An own label of the item comes first, then the known English name or the code in capitals:
  // 'yue' without an item reads "YUE". An empty code gives an empty name and so ends at the
  // placeholder.
  const label = current?.label || languageLabel(code) || texts.placeholder;

  // The picker reports an array; an empty one leaves `chosen` undefined and never reaches
  // `onChange`, so a choice can be replaced here but not cleared. In `copy` the field's own texts
  // come last and override general ones of the same key.
  return (
    <>
      <button
        type="button"
        className="LanguageField"
        disabled={disabled}
        aria-label={`${heading}: ${label}`}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        <span className="LanguageField-label" data-empty={!code || undefined}>
          {label}
        </span>
        {code && (
          <span className="LanguageField-code">{(current?.codeLabel || code).toUpperCase()}</span>
        )}
        <ChevronDown className="LanguageField-chevron" size={16} aria-hidden />
      </button>
      {isOpen && (
        <OptionPicker
          title={heading}
          items={items}
          selected={code ? [code] : []}
          onSelect={([chosen]) => chosen && onChange(chosen)}
          onClose={() => setOpen(false)}
          copy={{ ...pickerCopy(uiLanguage), ...texts }}
        />
      )}
    </>
  );
}
