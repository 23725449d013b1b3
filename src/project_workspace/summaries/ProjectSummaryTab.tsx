/*
 * Shows one digest of the project beside the history of the others, and has new ones written. The
 * tab owns the state its parts share: which digest is displayed, whether it is open in the reader,
 * the page of the history, the running generation and one error text. The list from the server
 * decides what can be displayed, and the chosen id is matched against it on each render. A new
 * digest goes from the dialog through generateSummary to the server and is then selected by its
 * id.
 */
import { useRef, useState } from 'react';
import { useServerList } from '../../foundation/lists/useServerList';
import type { ProjectSummary } from '../../foundation/records/projectSummary';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { ScrollText } from '../../foundation/widgets/icons';
import { ListState } from '../../foundation/widgets/lists/ListState';
import { Notice } from '../../foundation/widgets/Notice';
import { Panel } from '../../foundation/widgets/Panel';
import { useIsPhone } from '../../foundation/widgets/useIsPhone';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { ListSkeleton } from '../../foundation/widgets/lists/ListSkeleton';
import { workspaceStateTexts } from '../page/ProjectWorkspaceStates.texts';
import { useWorkspace } from '../page/workspaceContext';
import { summariesCopy } from './summaries.texts';
import { SummaryCreateDialog } from './SummaryCreateDialog';
import { SummaryDigest } from './SummaryDigest';
import { SummarySourcesPanel } from './SummaryFigures';
import { SummaryHead } from './SummaryHead';
import { SummaryHistory } from './SummaryHistory';
import { SummaryReader } from './SummaryReader';
import { createSummary, summariesPath, type SummaryCreateDraft } from './summaryRequests';

/** The digests that the assistant wrote of a project: one to read, the others to choose from. */
export function ProjectSummaryTab() {
  const { project, language } = useWorkspace();
  const texts = summariesCopy(language);
  const isPhone = useIsPhone();
  const list = useServerList<ProjectSummary>(summariesPath(project.id));
  const { items } = list;
  const [selectedSummaryId, setSelectedSummaryId] = useState('');
  // The reader is open while this equals the displayed digest's id; empty means closed.
  const [expandedSummaryId, setExpandedSummaryId] = useState('');
  const [historyPage, setHistoryPage] = useState(1);
  const [isCreating, setIsCreating] = useState(false);
  // Kept apart from isCreating, because the head shows a running generation too, whether or not
  // the dialog is open.
  const [isGenerating, setIsGenerating] = useState(false);
  const columns = useRef<HTMLDivElement>(null);
  /** Shown wherever the user is: on the tab, in the dialog or in the reader. */
  const [error, setError] = useState('');

  // Falls back to the first item when the chosen id is empty or no longer in the list. The list
  // has to come newest first, since the first item is taken for the latest and versions are
  // counted from the end: of five digests, index 0 is number 5 and index 4 is number 1. The id
  // found is then stored during the render, which settles after one more pass because both ids are
  // equal by then.
  const displayed = items?.find(({ id }) => id === selectedSummaryId) ?? items?.[0];
  /** The oldest is number 1. */
  const version = items && displayed ? items.length - items.indexOf(displayed) : 0;
  // It stays while it is being read, though a colleague adds a newer one.
  if (displayed && displayed.id !== selectedSummaryId) setSelectedSummaryId(displayed.id);

  function selectSummary(summaryId: string) {
    setSelectedSummaryId(summaryId);
    // The history lies below the digest there: nobody would see it change.
    if (isPhone) columns.current?.scrollIntoView();
  }

  // A former error is cleared first, or it would greet the user inside the fresh dialog.
  function openSummaryCreateDialog() {
    setError('');
    setIsCreating(true);
  }

  async function generateSummary(draft: SummaryCreateDraft) {
    // Both kinds count together: one document and no recording is enough. With 0 + 0 it ends here
    // before any request, and the dialog stays open with its entries.
    if (draft.selectedDocumentIds.length + draft.selectedRecordingIds.length === 0) {
      setError(texts.sourceRequired);
      return;
    }
    setIsGenerating(true);
    setError('');
    try {
      const created = await createSummary(project.id, draft, language);
      // The choice lasts only if the list holds this id; otherwise the next render falls back to
      // the first item and stores that one. The history returns to page 1, where the newest begin.
      // The dialog closes only here, after success, so a failure leaves it open.
      setSelectedSummaryId(created.id);
      setHistoryPage(1);
      setIsCreating(false);
    } catch (failure) {
      setError(apiErrorText(failure, texts.unavailable));
    }
    // Reached after success and failure alike, since the catch block doesn't throw again.
    setIsGenerating(false);
  }

  // Without an error this is an empty string, which React draws as nothing. The tab shows it only
  // when neither the dialog nor the reader is open, as they get it themselves.
  const errorLine = error && <Notice tone="error">{error}</Notice>;
  // Tied to the displayed digest, so that the version number fits the reader too. If another
  // digest comes on display, the ids differ and the reader closes.
  const inReader = displayed?.id === expandedSummaryId ? displayed : undefined;
  return (
    <div className="ProjectSummaryTab">
      <SummaryHead
        displayed={displayed}
        isPhone={isPhone}
        isGenerating={isGenerating}
        onCreate={openSummaryCreateDialog}
      />
      {!isCreating && !inReader && errorLine}
      <ListState
        items={items}
        isLoading={list.isLoading}
        // What is held says more than a reload that failed.
        error={items ? null : list.error && apiErrorText(list.error, texts.loadFailed)}
        retry={{ label: workspaceStateTexts[language].retry, onClick: () => void list.reload() }}
        skeleton={<ListSkeleton rows={4} />}
        empty={
          <Panel>
            <EmptyState icon={ScrollText} title={texts.emptyTitle}>
              {texts.emptyDesc}
            </EmptyState>
          </Panel>
        }
      >
        {(summaries) =>
          displayed && (
            <div ref={columns} className="ProjectSummaryTab-columns">
              <SummaryDigest
                summary={displayed}
                version={version}
                isLatest={displayed === summaries[0]}
                isPhone={isPhone}
                onError={setError}
                onExpand={() => setExpandedSummaryId(displayed.id)}
              />
              <SummaryHistory
                summaries={summaries}
                displayed={displayed}
                page={historyPage}
                onPage={setHistoryPage}
                isPhone={isPhone}
                onSelect={selectSummary}
              />
              <SummarySourcesPanel summary={displayed} isPhone={isPhone} />
            </div>
          )
        }
      </ListState>
      {inReader && (
        <SummaryReader
          summary={inReader}
          version={version}
          errorLine={errorLine}
          onError={setError}
          onClose={() => setExpandedSummaryId('')}
        />
      )}
      {isCreating && (
        <SummaryCreateDialog
          isGenerating={isGenerating}
          errorLine={errorLine}
          onError={setError}
          onGenerate={(draft) => void generateSummary(draft)}
          onClose={() => setIsCreating(false)}
        />
      )}
    </div>
  );
}
