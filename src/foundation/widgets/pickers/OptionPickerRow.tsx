import { useState } from 'react';
import type { UiLanguage } from '../../ui_language/uiLanguage';
import { OptionPicker } from './OptionPicker';
import { pickerCopy } from './pickerCopy';
import { SettingValueRow } from '../fields/SettingValueRow';

type OptionPickerRowProps<Value extends string> = {
  language: UiLanguage;
  label: string;
  value: Value;
  options: readonly { value: Value; label: string }[];
  onChange: (value: Value) => void;
  disabled?: boolean;
};

/** A setting with one of several values, chosen in a picker. */
export function OptionPickerRow<Value extends string>({
  language,
  label,
  value,
  options,
  onChange,
  disabled = false,
}: OptionPickerRowProps<Value>) {
  const [isOpen, setIsOpen] = useState(false);

  function choose(code: string | undefined) {
    const chosen = options.find((option) => option.value === code);
    if (chosen) onChange(chosen.value);
  }

  return (
    <>
      <SettingValueRow
        label={label}
        value={options.find((option) => option.value === value)?.label ?? ''}
        disabled={disabled}
        onClick={() => setIsOpen(true)}
      />
      {isOpen && (
        <OptionPicker
          title={label}
          items={options.map((option) => ({ code: option.value, label: option.label }))}
          selected={[value]}
          onSelect={([code]) => choose(code)}
          onClose={() => setIsOpen(false)}
          copy={pickerCopy(language)}
        />
      )}
    </>
  );
}
