/*
 * Shows the chosen languages as chips on a field that opens an `OptionPicker` for several choices.
 * Chips and picker both report a complete new list through `onChange`, which the caller stores and
 * passes back as `value`. That value is cleaned up on every render, and what is shown, ticked or
 * reported by a chip starts from the cleaned codes.
 */
import './languages.css';
import { resolveLanguage } from '../ui_language/uiLanguage';
import { ChevronDown } from '../widgets/icons';
import { OptionPicker } from '../widgets/pickers/OptionPicker';
import { RemovableChip } from '../widgets/RemovableChip';
import { type OpenProps, useOpen } from '../widgets/useOpen';
import { languageLabel, languageList, normalizeLanguageCode } from './languageList';
import { speechLanguageTexts } from './SpeechLanguageMultiSelect.texts';

type SpeechLanguageMultiSelectProps = OpenProps & {
  value: readonly string[];
  onChange: (codes: string[]) => void;
  disabled?: boolean;
  /** The language of the interface. */
  language: string;
  title?: string;
};

/** A field for the languages spoken in a meeting; at least one stays chosen. */
export function SpeechLanguageMultiSelect({
  value,
  onChange,
  disabled = false,
  language,
  title,
  ...openProps
}: SpeechLanguageMultiSelectProps) {
  const [isOpen, setOpen] = useOpen(openProps);
  const texts = speechLanguageTexts[resolveLanguage(language)];
  const heading = title ?? texts.title;
  // Normalises before dropping blanks and repeats, so ' EN' and 'en' become one code. A Set keeps
  // the first place of each, hence the order of `value`. The codes are React keys below and have
  // to be unique.
  const codes = [...new Set(value.map(normalizeLanguageCode).filter(Boolean))];
  const labels = codes.map(languageLabel).join(', ') || texts.placeholder;

  // The chip of a last remaining language gets `false` in place of a handler, as does every chip
  // while the field is disabled. With two or more, a chip reports the others: removing 'en' from
  // 'en' and 'ja' gives ['ja'].
  return (
    <>
      <div className="LanguageField" data-disabled={disabled || undefined}>
        {/* Lies under the chips, because a button can't hold their own buttons. */}
        <button
          type="button"
          className="LanguageField-opener"
          disabled={disabled}
          aria-label={`${heading}: ${labels}`}
          aria-haspopup="dialog"
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        />
        {codes.length === 0 && (
          <span className="LanguageField-label" data-empty>
            {texts.placeholder}
          </span>
        )}
        <ul className="LanguageField-chips">
          {codes.map((code) => (
            <li key={code}>
              <RemovableChip
                label={languageLabel(code)}
                code={code.toUpperCase()}
                removeLabel={texts.clear}
                onRemove={
                  !disabled &&
                  codes.length > 1 &&
                  (() => onChange(codes.filter((other) => other !== code)))
                }
              />
            </li>
          ))}
        </ul>
        <ChevronDown className="LanguageField-chevron" size={16} aria-hidden />
      </div>
      {isOpen && (
        <OptionPicker
          title={heading}
          items={languageList}
          selected={codes}
          multiple
          onSelect={onChange}
          onClose={() => setOpen(false)}
          copy={{ ...texts, remove: texts.clear }}
        />
      )}
    </>
  );
}
