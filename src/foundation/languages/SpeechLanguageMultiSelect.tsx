import '../../styles/languages.css';
import type { MouseEvent } from 'react';
import { resolveLanguage } from '../language/uiLanguage';
import { ChevronDown, X } from '../widgets/icons';
import { OptionPicker } from '../widgets/OptionPicker';
import { languageList, normalizeLanguageCode, speechLanguageLabel } from './languageList';
import { speechLanguageTexts } from './SpeechLanguageMultiSelect.texts';
import { type PickerOpenProps, usePickerOpen } from './usePickerOpen';

type SpeechLanguageMultiSelectProps = PickerOpenProps & {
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
  const [isOpen, setOpen] = usePickerOpen(openProps);
  const texts = speechLanguageTexts[resolveLanguage(language)];
  const heading = title ?? texts.title;
  const codes = [...new Set(value.map(normalizeLanguageCode).filter(Boolean))];
  const labels = codes.map(speechLanguageLabel).join(', ') || texts.placeholder;

  function handleRemove(event: MouseEvent, removed: string) {
    // The section around the field opens the picker when it is pressed anywhere.
    event.stopPropagation();
    onChange(codes.filter((code) => code !== removed));
  }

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
            <li key={code} className="LanguageField-chip">
              {speechLanguageLabel(code)}
              <span className="LanguageField-code">{code.toUpperCase()}</span>
              {!disabled && codes.length > 1 && (
                <button
                  type="button"
                  className="LanguageField-remove"
                  aria-label={`${texts.clear} ${speechLanguageLabel(code)}`}
                  onClick={(event) => handleRemove(event, code)}
                >
                  <X size={14} aria-hidden />
                </button>
              )}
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
