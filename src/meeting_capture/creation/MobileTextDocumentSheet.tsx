import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { AutoGrowTextarea } from '../../foundation/widgets/fields/AutoGrowTextarea';
import { CharCounter } from '../../foundation/widgets/fields/CharCounter';
import { kitTexts } from '../../foundation/widgets/kit.texts';
import { MobileSheet } from '../../foundation/widgets/dialogs/MobileSheet';
import { Notice } from '../../foundation/widgets/Notice';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { countChars } from '../../foundation/widgets/fields/textLength';
import { useLimitedText } from '../../foundation/widgets/fields/useLimitedText';
import { textDocumentTexts } from './MobileTextDocumentSheet.texts';

const longestName = 160;
const longestContent = 10_000;

type MobileTextDocumentSheetProps = {
  language: UiLanguage;
  name: string;
  onNameChange: (text: string) => void;
  content: string;
  onContentChange: (text: string) => void;
  error: string;
  onAdd: () => void;
  onClose: () => void;
};

/** Where a short document for a meeting is typed. */
export function MobileTextDocumentSheet({
  language,
  name,
  onNameChange,
  content,
  onContentChange,
  error,
  onAdd,
  onClose,
}: MobileTextDocumentSheetProps) {
  const texts = textDocumentTexts[language];
  const nameLimits = useLimitedText(name, onNameChange, longestName);
  return (
    <MobileSheet
      title={texts.title}
      backLabel={kitTexts(language).cancel}
      onClose={onClose}
      action={{ label: texts.add, onClick: onAdd, disabled: !name.trim() || !content.trim() }}
    >
      <div className="TextDocumentSheet">
        <p className="SetupCard-hint">{texts.hint}</p>
        <TextField
          label={texts.nameLabel}
          placeholder="Agenda"
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- The sheet was opened to write here.
          autoFocus
          counter={{ length: countChars(name), max: longestName }}
          value={name}
          {...nameLimits}
        />
        <div className="Field">
          <span className="Field-label">{texts.contentLabel}</span>
          <AutoGrowTextarea
            label={texts.contentLabel}
            placeholder={texts.contentPlaceholder}
            maxLength={longestContent}
            value={content}
            onChange={onContentChange}
          />
          <CharCounter length={countChars(content)} max={longestContent} />
        </div>
        {error && <Notice tone="error">{error}</Notice>}
      </div>
    </MobileSheet>
  );
}
