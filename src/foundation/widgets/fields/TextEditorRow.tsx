import { useState } from 'react';
import type { UiLanguage } from '../../ui_language/uiLanguage';
import { AutoGrowTextarea } from './AutoGrowTextarea';
import { CharCounter } from './CharCounter';
import { MobileSheet } from '../dialogs/MobileSheet';
import { SettingValueRow } from './SettingValueRow';
import { textEditorRowTexts } from './TextEditorRow.texts';
import { countChars } from './textLength';
import { useDiscardGuard } from '../dialogs/useDiscardGuard';

type TextEditorRowProps = {
  language: UiLanguage;
  label: string;
  /** Title of the sheet in which the text is written. */
  title: string;
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  /** In code points. */
  maxLength: number;
  disabled?: boolean;
};

/** A longer text on one line; a tap opens it for editing. */
export function TextEditorRow({
  language,
  label,
  title,
  value,
  onChange,
  placeholder,
  maxLength,
  disabled = false,
}: TextEditorRowProps) {
  /** The text being written; null while the sheet is closed. */
  const [draft, setDraft] = useState<string | null>(null);
  const texts = textEditorRowTexts[language];
  const isWritten = draft !== null && draft !== value;
  const guard = useDiscardGuard(isWritten, () => setDraft(null));

  function save() {
    if (draft !== null) onChange(draft);
    setDraft(null);
  }

  return (
    <>
      <SettingValueRow
        label={label}
        value={value.replace(/\s+/g, ' ').trim()}
        disabled={disabled}
        onClick={() => setDraft(value)}
      />
      {draft !== null && (
        <MobileSheet
          title={title}
          backLabel={texts.cancel}
          onClose={guard.close}
          action={{ label: texts.save, onClick: save, disabled: !isWritten }}
        >
          <AutoGrowTextarea
            // oxlint-disable-next-line jsx-a11y/no-autofocus -- The sheet was opened to write here.
            autoFocus
            label={title}
            value={draft}
            placeholder={placeholder}
            maxLength={maxLength}
            onChange={setDraft}
          />
          <CharCounter length={countChars(draft)} max={maxLength} />
          {guard.question}
        </MobileSheet>
      )}
    </>
  );
}
