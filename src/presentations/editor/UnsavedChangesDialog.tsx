import { useRef } from 'react';
import { detailText } from '../../foundation/api/failures';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { Notice } from '../../foundation/widgets/Notice';
import type { DeckEditor } from './DeckEditor';
import { previewEditorTexts } from './previewEditor.texts';

type UnsavedChangesDialogProps = { editor: DeckEditor; language: UiLanguage };

export function UnsavedChangesDialog({ editor, language }: UnsavedChangesDialogProps) {
  const texts = previewEditorTexts[language];
  const saving = useStore(editor.saving);
  const saveButton = useRef<HTMLButtonElement>(null);
  const isBusy = saving.status === 'saving';
  return (
    <DialogCard
      className="ConfirmCard"
      title={texts.unsavedTitle}
      level="nested"
      busy={isBusy}
      initialFocus={saveButton}
      // A text that the server refuses can only be mended in the editor.
      closeLabel={texts.keepEditing}
      closeOn={{ escape: false }}
      onClose={editor.closeDialog}
      onBack={editor.closeDialog}
      footer={
        <>
          <Button disabled={isBusy} onClick={editor.closePresentationPreview}>
            {texts.closeWithoutSaving}
          </Button>
          <Button
            ref={saveButton}
            variant="primary"
            busy={isBusy}
            onClick={() => void editor.saveAndClosePreview()}
          >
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
