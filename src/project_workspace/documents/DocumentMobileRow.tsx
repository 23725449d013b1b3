/*
 * Draws a document as a list item for narrow screens, with its size, date and knowledge status.
 * The name and the button with the dots both call the same handler, and both are held back while
 * the document is being deleted.
 */
import { formatShortDateTime } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { FileBadge } from '../../foundation/widgets/FileBadge';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Ellipsis } from '../../foundation/widgets/icons';
import { formatFileSize } from '../../foundation/sources/documentFiles';
import { DocumentStatus } from './DocumentStatus';
import { documentsTexts } from './ProjectDocumentsTab.texts';

/**
 * Exported because the detail sheet uses the same line as its subtitle, so both places change
 * together.
 */
export const sizeAndDate = ({ size, updated_at }: ProjectDocument, language: UiLanguage): string =>
  `${formatFileSize(size)} · ${formatShortDateTime(updated_at, language)}`;

type DocumentMobileRowProps = {
  document: ProjectDocument;
  language: UiLanguage;
  isDeleting: boolean;
  onOpen: () => void;
};

export function DocumentMobileRow({
  document,
  language,
  isDeleting,
  onOpen,
}: DocumentMobileRowProps) {
  // The "|| undefined" removes the attribute when nothing is being deleted. A plain false would be
  // written out as data-busy="false", which a style selector for [data-busy] still matches.
  return (
    <li className="DocumentMobileRow" data-busy={isDeleting || undefined}>
      <FileBadge ext={document.ext} pictured />
      <div className="DocumentMobileRow-lines">
        {/* Its press area is the whole row. */}
        <button
          type="button"
          className="DocumentMobileRow-name Truncate Stretched"
          title={document.name}
          disabled={isDeleting}
          onClick={onOpen}
        >
          {document.name}
        </button>
        <p className="DocumentMobileRow-facts">{sizeAndDate(document, language)}</p>
        <DocumentStatus document={document} language={language} />
      </div>
      <IconButton
        icon={Ellipsis}
        label={documentsTexts[language].documentsColumnActions}
        aria-description={document.name}
        busy={isDeleting}
        onClick={onOpen}
      />
    </li>
  );
}
