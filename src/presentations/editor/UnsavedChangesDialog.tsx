import { useRef } from 'react';
import { detailText } from '../../foundation/api/failures';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { Notice } from '../../foundation/widgets/Notice';
import type { SaveState } from './DeckEditor';
import { previewEditorTexts } from './previewEditor.texts';

type UnsavedChangesDialogProps = {
  saving: SaveState;
  language: UiLanguage;
  onSaveAndClose: () => void;
  onCloseWithoutSaving: () => void;
  /** A text that the server refuses can only be mended in the editor. */
  onKeepEditing: () => void;
};

export function UnsavedChangesDialog({
  saving,
  language,
  onSaveAndClose,
  onCloseWithoutSaving,
  onKeepEditing,
}: UnsavedChangesDialogProps) {
  const texts = previewEditorTexts[language];
  const saveButton = useRef<HTMLButtonElement>(null);
  const isBusy = saving.status === 'saving';
  return (
    <DialogCard
      className="ConfirmCard"
      title={texts.unsavedTitle}
      level="nested"
      busy={isBusy}
      initialFocus={saveButton}
      closeLabel={texts.keepEditing}
      closeOn={{ escape: false }}
      onClose={onKeepEditing}
      onBack={onKeepEditing}
      footer={
        <>
          <Button disabled={isBusy} onClick={onCloseWithoutSaving}>
            {texts.closeWithoutSaving}
          </Button>
          <Button ref={saveButton} variant="primary" busy={isBusy} onClick={onSaveAndClose}>
            {isBusy ? texts.savingDesign : texts.saveAndClose}
          </Button>
        </>
      }
    >
      <p className="ConfirmCard-text">{texts.unsavedDescription}</p>
      {saving.status === 'failed' && (
        <Notice tone="error">{detailText(saving.failure, texts.saveError)}</Notice>
      )}
    </DialogCard>
  );
}
