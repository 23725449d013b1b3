import { useState } from 'react';
import type { UiLanguage } from '../language/uiLanguage';
import { OptionPicker } from './OptionPicker';
import { pickerCopy } from './pickerCopy';
import { SettingValueRow } from './SettingValueRow';

type OptionPickerRowProps = {
  language: UiLanguage;
  label: string;
  value: string;
  options: readonly { value: string; label: string }[];
  onChange: (value: string) => void;
  disabled?: boolean;
};

/** A setting with one of several values, chosen in a picker. */
export function OptionPickerRow({
  language,
  label,
  value,
  options,
  onChange,
  disabled = false,
}: OptionPickerRowProps) {
  const [isOpen, setIsOpen] = useState(false);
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
          onSelect={([code]) => code !== undefined && onChange(code)}
          onClose={() => setIsOpen(false)}
          copy={pickerCopy(language)}
        />
      )}
    </>
  );
}
