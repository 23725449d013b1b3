/*
 * Shows one document in a sheet from the bottom, with its download, its deletion and an editable
 * description. What is typed goes through the actions into a draft kept outside the sheet, and the
 * field reads that draft back. Language and notices come from the workspace context, while the
 * error is handed in by the caller, who also decides when the sheet closes.
 */
import { useRef } from 'react';
import { useStore } from '../../foundation/stores/Store';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { FileBadge } from '../../foundation/widgets/FileBadge';
import { Download, Trash2 } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { TextAreaField } from '../../foundation/widgets/fields/TextAreaField';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { useDescriptionDraft } from './descriptionDrafts';
import { sizeAndDate } from './DocumentMobileRow';
import { documentsTexts } from './ProjectDocumentsTab.texts';
import type { DocumentActions } from './useDocumentActions';

type DocumentDetailSheetProps = {
  /**
   * Its id picks the draft, and the whole record goes to the actions that download, type and save.
   */
  document: ProjectDocument;
  /** Why the latest action failed, if it was on this document. */
  error: string;
  actions: DocumentActions;
  onClose: () => void;
};

/** On phones: what the table's row offers on wide screens. */
export function DocumentDetailSheet({
  document,
  error,
  actions,
  onClose,
}: DocumentDetailSheetProps) {
  const { language, notices } = useWorkspace();
  const texts = documentsTexts[language];
  // As long as a draft exists, its text goes before the stored description. The "??" below lets an
  // emptied draft stay empty; with "||" the old description would jump back as soon as the last
  // letter was deleted.
  const draft = useDescriptionDraft(document.id);
  // Handed to the card as its initial focus, so the description field is where the user starts.
  const field = useRef<HTMLTextAreaElement>(null);
  // The toast lies under the sheet.
  const { success } = useStore(notices);
  // Success is therefore repeated inside the card. Saving here takes a press of the button, as the
  // field has no "blur" handler.
  return (
    <DialogCard
      shape="bottom"
      className="DocumentDetailSheet"
      title={document.name}
      subtitle={sizeAndDate(document, language)}
      badge={<FileBadge ext={document.ext} pictured />}
      closeLabel={workspaceTexts[language].close}
      closeOn={{ backdrop: true }}
      initialFocus={field}
      onClose={onClose}
      footer={
        <>
          <Button icon={Download} onClick={() => void actions.downloadProjectDocument(document)}>
            {texts.download}
          </Button>
          <Button
            variant="danger"
            icon={Trash2}
            onClick={() => {
              // Closing is requested before the deletion is asked about, so the question does not
              // have to share the screen with this sheet.
              onClose();
              actions.askDeletion(document.id);
            }}
          >
            {texts.deleteDocument}
          </Button>
        </>
      }
    >
      <TextAreaField
        ref={field}
        label={texts.documentsColumnDescription}
        rows={3}
        placeholder="—"
        value={draft?.text ?? document.description ?? ''}
        onChange={({ target }) => actions.typeDescription(document, target.value)}
      />
      <Button variant="primary" onClick={() => void actions.saveDocumentDescription(document)}>
        {texts.saveDescription}
      </Button>
      {error && <Notice tone="error">{error}</Notice>}
      {success && <Notice tone="success">{success}</Notice>}
    </DialogCard>
  );
}
