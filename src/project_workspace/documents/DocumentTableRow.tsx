/*
 * Draws a document as a table row whose description can be edited in place. Typing goes through
 * the actions into a draft outside the row, the row reads that draft back, and leaving the field
 * asks for it to be saved. Download and deletion sit in a menu; deletion is only asked for here,
 * and its progress comes back as a prop.
 */
import { memo, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { formatShortDateTime } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { FileBadge } from '../../foundation/widgets/FileBadge';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Download, Ellipsis, Trash2 } from '../../foundation/widgets/icons';
import { Menu } from '../../foundation/widgets/pickers/Menu';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { formatFileSize } from '../../foundation/sources/documentFiles';
import { useDescriptionDraft } from './descriptionDrafts';
import { DocumentStatus } from './DocumentStatus';
import { documentsTexts } from './ProjectDocumentsTab.texts';
import type { DocumentActions } from './useDocumentActions';

type DocumentTableRowProps = {
  document: ProjectDocument;
  language: UiLanguage;
  isDeleting: boolean;
  actions: DocumentActions;
};

/** What became of the file. It reads alike in every language. */
function readingNote({ ext, ingestion_status, ingestion_error, chunk_count }: ProjectDocument) {
  // A failure goes first and shows its own message if it has one. Any other status but "done"
  // counts as still preparing, and only then are the chunks worth naming: "pdf" with 12 gives "PDF
  // file · 12 chunks".
  if (ingestion_status === 'error') return ingestion_error || 'Ingestion failed';
  if (ingestion_status !== 'done') return 'Preparing knowledge...';
  return `${(ext ?? '').toUpperCase()} file · ${chunk_count ?? 0} chunks`;
}

/**
 * Thanks to memo, a row is skipped when its four props are the same as before. This pays off only
 * if the list hands over the same document and actions objects again; new ones at each render
 * would redraw all rows.
 */
export const DocumentTableRow = memo(function DocumentTableRow({
  document,
  language,
  isDeleting,
  actions,
}: DocumentTableRowProps) {
  const texts = documentsTexts[language];
  // Subscribed by id in the row itself, so the draft need not be passed down through the table.
  const draft = useDescriptionDraft(document.id);
  const { name, uploaded_by: uploaderId, uploaded_by_name: uploaderName } = document;
  const note = readingNote(document);
  // Without a name the uploader appears as the last six characters of the id, so "user-12ab34"
  // reads "12ab34", while the avatar gets the full id.
  return (
    <tr className="DocumentTableRow" data-busy={isDeleting || undefined}>
      <td>
        <div className="DocumentTableRow-file">
          <FileBadge ext={document.ext} />
          <div className="DocumentTableRow-lines">
            <p className="DocumentTableRow-name Truncate" title={name}>
              {name}
            </p>
            <p
              className="DocumentTableRow-note Truncate"
              title={note}
              data-failed={document.ingestion_status === 'error' || undefined}
            >
              {note}
            </p>
          </div>
        </div>
      </td>
      <td>
        <DescriptionField
          label={`${texts.documentsColumnDescription}: ${name}`}
          text={draft?.text ?? document.description ?? ''}
          onType={(text) => actions.typeDescription(document, text)}
          onLeave={() => void actions.saveDocumentDescription(document)}
        />
      </td>
      <td>
        <div className="DocumentTableRow-uploader">
          <UserAvatar
            name={uploaderName || uploaderId}
            avatarUrl={document.uploaded_by_avatar_url}
          />
          <span className="Truncate">{uploaderName || uploaderId.slice(-6)}</span>
        </div>
      </td>
      <td>{formatShortDateTime(document.updated_at, language)}</td>
      <td data-end>{formatFileSize(document.size)}</td>
      <td>
        <DocumentStatus document={document} language={language} />
      </td>
      <td data-end>
        <Menu
          label={texts.documentsColumnActions}
          items={[
            {
              label: texts.download,
              icon: Download,
              onSelect: () => void actions.downloadProjectDocument(document),
            },
            {
              label: texts.delete,
              icon: Trash2,
              danger: true,
              onSelect: () => actions.askDeletion(document.id),
            },
          ]}
          button={(props) => (
            <IconButton
              {...props}
              icon={Ellipsis}
              label={texts.documentsColumnActions}
              aria-description={name}
              busy={isDeleting}
            />
          )}
        />
      </td>
    </tr>
  );
});

type DescriptionFieldProps = {
  label: string;
  text: string;
  onType: (text: string) => void;
  onLeave: () => void;
};

/**
 * A controlled field: what it shows changes only when the text comes back from above. Leaving it
 * reports every time, even if nothing was typed, so the receiver has to decide whether there is
 * something to save.
 */
function DescriptionField({ label, text, onType, onLeave }: DescriptionFieldProps) {
  const field = useRef<HTMLTextAreaElement>(null);
  // Lets the cleanup below call the handler of the latest render although the effect runs once.
  // Capturing the handler directly would keep the one from the first render.
  const leaveWithPage = useEffectEvent(onLeave);
  // It must be a layout effect: its cleanup runs before React takes the element out of the page.
  // The cleanup of a plain effect may come later, when the focus is already gone and the check
  // would fail.
  useLayoutEffect(() => {
    const element = field.current;
    // Whoever goes back while typing takes the field away without a "blur".
    return () => {
      // This "document" is the browser's, not the record that bears the same name in the row
      // above. Without focus there is nothing to do, as the "blur" has already reported.
      if (element && element === document.activeElement) leaveWithPage();
    };
  }, []);
  return (
    <textarea
      ref={field}
      className="DocumentTableRow-description"
      rows={1}
      placeholder="—"
      aria-label={label}
      value={text}
      onChange={({ target }) => onType(target.value)}
      onBlur={onLeave}
    />
  );
}
