import { useEffect, useMemo, useState } from 'react';
import { useServerList } from '../../foundation/lists/useServerList';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { Button } from '../../foundation/widgets/Button';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { FileDrop } from '../../foundation/widgets/fields/FileDrop';
import { IconButton } from '../../foundation/widgets/IconButton';
import { FileText, SlidersHorizontal, Upload } from '../../foundation/widgets/icons';
import { ListState } from '../../foundation/widgets/lists/ListState';
import { Notice } from '../../foundation/widgets/Notice';
import { Pager } from '../../foundation/widgets/lists/Pager';
import { pageOf } from '../../foundation/widgets/lists/pageOf';
import { Panel } from '../../foundation/widgets/Panel';
import { Spinner } from '../../foundation/widgets/Spinner';
import { useIsPhone } from '../../foundation/widgets/useIsPhone';
import { documentAcceptList } from '../../foundation/sources/documentFiles';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { workspaceStateTexts } from '../page/ProjectWorkspaceStates.texts';
import { useWorkspace } from '../page/workspaceContext';
import { DeleteDocumentConfirm } from './DeleteDocumentConfirm';
import { isIdle, useDescriptionDraft } from './descriptionDrafts';
import { DocumentDetailSheet } from './DocumentDetailSheet';
import { type DocumentFilters, filterDocuments, filterOptions, noFilters } from './documentFilters';
import { DocumentFilterBar } from './DocumentFilterBar';
import { DocumentRows, DocumentRowsSkeleton } from './DocumentRows';
import { documentsPath } from './documentsList';
import { DocumentsSide } from './DocumentsSide';
import { documentsTexts } from './ProjectDocumentsTab.texts';
import { useDocumentActions } from './useDocumentActions';

const pageSize = 10;
const none: readonly ProjectDocument[] = [];

/** The project's knowledge library. */
export function ProjectDocumentsTab() {
  const { project, language } = useWorkspace();
  const texts = documentsTexts[language];
  const shared = workspaceTexts[language];
  const isPhone = useIsPhone();
  const list = useServerList<ProjectDocument>(documentsPath(project.id));
  const documents = list.items ?? none;
  const { actions, error, isUploading, deletion } = useDocumentActions();

  const [filters, setFilters] = useState(noFilters);
  const [filtersOpen, setFiltersOpen] = useState(false);
  const [page, setPage] = useState(1);
  const [openedDocument, setOpenedDocument] = useState<ProjectDocument | null>(null);
  // Whoever comes back to this tab begins at the top of the list.
  useEffect(() => () => setPage(1), []);

  // Typing a description must not search through hundreds of documents.
  const options = useMemo(() => filterOptions(documents), [documents]);
  const found = useMemo(
    () => filterDocuments(documents, filters, options),
    [documents, filters, options],
  );
  const shown = pageOf(found, page, pageSize);
  // A colleague may delete a document while somebody describes it: only the words keep it open.
  const openedDraft = useDescriptionDraft(openedDocument?.id);
  const detailDocument =
    documents.find(({ id }) => id === openedDocument?.id) ??
    (openedDocument && openedDraft && !isIdle(openedDraft, openedDocument) ? openedDocument : null);
  const isFiltered = found.length < documents.length;

  function changeFilters(change: Partial<DocumentFilters>) {
    setFilters({ ...filters, ...change });
    setPage(1);
  }

  const files = {
    accept: documentAcceptList,
    multiple: true,
    onFiles: (picked: File[]) => void actions.uploadProjectDocuments(picked, documents),
  };

  return (
    <div
      className="ProjectDocumentsTab"
      data-loading={(!list.items && list.isLoading) || undefined}
    >
      <div className="ProjectDocumentsTab-main">
        <Panel
          title={texts.documentsTitle}
          subtitle={!isPhone && texts.documentsDescription}
          action={
            <>
              <FileDrop {...files}>
                {(pick) => (
                  <Button
                    variant="primary"
                    className="ProjectDocumentsTab-upload"
                    icon={Upload}
                    busy={isUploading}
                    onClick={pick}
                  >
                    <span>{texts.documentsUploadButton}</span>
                  </Button>
                )}
              </FileDrop>
              {isPhone && (
                <IconButton
                  icon={SlidersHorizontal}
                  label={shared.filter}
                  aria-pressed={filtersOpen}
                  onClick={() => setFiltersOpen(!filtersOpen)}
                />
              )}
            </>
          }
          tools={
            <DocumentFilterBar
              options={options}
              filters={filters}
              language={language}
              hasChoices={!isPhone || filtersOpen}
              onChange={changeFilters}
            />
          }
        >
          {error && (
            <Notice tone="error" className="ProjectDocumentsTab-error">
              {error.text}
            </Notice>
          )}
          <ListState
            items={list.items && shown.items}
            isLoading={list.isLoading}
            error={!list.items && list.error ? texts.documentsLoadError : null}
            retry={{
              label: workspaceStateTexts[language].retry,
              onClick: () => void list.reload(),
            }}
            skeleton={<DocumentRowsSkeleton language={language} isPhone={isPhone} />}
            empty={
              <EmptyState
                icon={FileText}
                title={isFiltered ? texts.documentsNotFoundTitle : texts.documentsEmptyTitle}
              >
                {isFiltered ? texts.documentsNotFoundSubtitle : texts.documentsEmptySubtitle}
              </EmptyState>
            }
          >
            {(rows) => (
              <DocumentRows
                documents={rows}
                language={language}
                isPhone={isPhone}
                deletingId={deletion?.status === 'running' ? deletion.documentId : null}
                actions={actions}
                onOpen={setOpenedDocument}
              />
            )}
          </ListState>
          {found.length > pageSize && (
            <Pager
              summary={`${shared.paginationSummary} ${shown.first}-${shown.last} / ${found.length}`}
              position={`${shown.page}/${shown.pageCount}`}
              previousLabel={shared.prevPage}
              nextLabel={shared.nextPage}
              onPrevious={shown.page > 1 && (() => setPage(shown.page - 1))}
              onNext={shown.page < shown.pageCount && (() => setPage(shown.page + 1))}
            />
          )}
        </Panel>

        <FileDrop {...files} area className="ProjectDocumentsTab-drop">
          {(pick) => (
            <>
              <span className="IconTile" data-size="large" data-hue="slate">
                {isUploading ? <Spinner size={18} /> : <Upload size={20} aria-hidden />}
              </span>
              <div className="ProjectDocumentsTab-dropLines">
                <p className="ProjectDocumentsTab-dropTitle">{texts.documentsUploadHint}</p>
                <p className="ProjectDocumentsTab-dropText">{texts.documentsUploadCaption}</p>
              </div>
              {!isPhone && <Button onClick={pick}>{texts.documentsChooseFile}</Button>}
            </>
          )}
        </FileDrop>
      </div>
      <DocumentsSide documents={list.items} language={language} />

      {detailDocument && (
        <DocumentDetailSheet
          document={detailDocument}
          error={error?.documentId === detailDocument.id ? error.text : ''}
          actions={actions}
          onClose={() => setOpenedDocument(null)}
        />
      )}
      {deletion && (
        <DeleteDocumentConfirm
          name={documents.find(({ id }) => id === deletion.documentId)?.name}
          language={language}
          isDeleting={deletion.status === 'running'}
          error={deletion.status === 'failed' && error ? error.text : ''}
          onCancel={actions.dropDeletion}
          onConfirm={() => void actions.deleteProjectDocument(deletion.documentId)}
        />
      )}
    </div>
  );
}
