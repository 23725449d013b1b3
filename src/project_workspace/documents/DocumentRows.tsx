/*
 * Lays out the documents as cards on phones and as a table elsewhere, and offers a matching
 * placeholder for the time before they are there. Both the real table and its placeholder go
 * through one table component with one column list, so their headings and widths cannot drift
 * apart.
 */
import type { ReactNode } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { DataTable } from '../../foundation/widgets/lists/DataTable';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import { DocumentMobileRow } from './DocumentMobileRow';
import { DocumentTableRow } from './DocumentTableRow';
import { documentsTexts } from './ProjectDocumentsTab.texts';
import type { DocumentActions } from './useDocumentActions';

type DocumentRowsProps = {
  documents: readonly ProjectDocument[];
  language: UiLanguage;
  isPhone: boolean;
  /**
   * Compared with each document's id, so at most one document is marked as being deleted; null
   * marks none.
   */
  deletingId: string | null;
  /**
   * Used by the table rows alone. The cards offer nothing but opening.
   */
  actions: DocumentActions;
  /** Phones show the rest in a sheet. */
  onOpen: (document: ProjectDocument) => void;
};

export function DocumentRows({
  documents,
  language,
  isPhone,
  deletingId,
  actions,
  onOpen,
}: DocumentRowsProps) {
  if (isPhone) {
    return (
      <ul className="DocumentRows-cards">
        {documents.map((document) => (
          <DocumentMobileRow
            key={document.id}
            document={document}
            language={language}
            isDeleting={document.id === deletingId}
            onOpen={() => onOpen(document)}
          />
        ))}
      </ul>
    );
  }
  return (
    <DocumentsTable language={language}>
      {documents.map((document) => (
        <DocumentTableRow
          key={document.id}
          document={document}
          language={language}
          isDeleting={document.id === deletingId}
          actions={actions}
        />
      ))}
    </DocumentsTable>
  );
}

/** Grey rows, as high as those that will stand there. */
export function DocumentRowsSkeleton({
  language,
  isPhone,
}: Pick<DocumentRowsProps, 'language' | 'isPhone'>) {
  // The phone placeholder is a single skeleton of eight rows, without a list around it.
  if (isPhone) return <Skeleton className="DocumentRows-skeleton" rows={8} bars={cardBars} />;
  // Five rows, each with one cell across the whole table. The span is counted from the column
  // list, seven at present, so it follows when a column is added.
  return (
    <DocumentsTable language={language}>
      {Array.from({ length: 5 }, (_, row) => (
        <tr key={row}>
          <td colSpan={columnsIn(language).length}>
            <Skeleton bars={rowBars} />
          </td>
        </tr>
      ))}
    </DocumentsTable>
  );
}

/**
 * These stand below the components that use them. That works because they are read on rendering,
 * after the module has been evaluated.
 */
const cardBars = ['60%', '45%', '20%'];
const rowBars = ['20%', '12%'];

/** The style sheet sets some widths: they follow the room that the table has. */
const columnsIn = (language: UiLanguage) => {
  // The order must match the cells in DocumentTableRow, which are written out by hand: a column
  // added or moved here needs the same change there.
  const texts = documentsTexts[language];
  return [
    { label: texts.documentsColumnName },
    { label: texts.documentsColumnDescription, width: 'var(--documents-description)' },
    { label: texts.documentsColumnOwner, width: '8.25rem' },
    { label: texts.documentsColumnUpdated, width: 'var(--documents-updated)' },
    { label: texts.documentsColumnSize, width: '4.625rem', end: true },
    { label: texts.documentsColumnStatus, width: '8.75rem' },
    { label: texts.documentsColumnActions, width: '5.25rem', end: true },
  ];
};

const DocumentsTable = ({ language, children }: { language: UiLanguage; children: ReactNode }) => (
  <DataTable
    className="DocumentsTable"
    label={documentsTexts[language].documentsTitle}
    restWidth="var(--documents-name)"
    columns={columnsIn(language)}
  >
    {children}
  </DataTable>
);
