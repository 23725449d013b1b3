/*
 * Lists a project's activity page by page, with a search box above and page buttons below.
 * usePagedList holds the state, from the typed text to the loaded entries, and the component wires
 * it to the widgets: typing changes search, submitting or clearing applies it, and the pager asks
 * for another page. ListState gets the loading, error, empty and filled views to show.
 */
import { projectPath } from '../../../foundation/api/paths';
import { type FormEvent, useRef } from 'react';
import { usePagedList } from '../../../foundation/lists/usePagedList';
import type { ActivityEvent } from '../../../foundation/records/activity';
import { Button } from '../../../foundation/widgets/Button';
import { EmptyState } from '../../../foundation/widgets/EmptyState';
import { History } from '../../../foundation/widgets/icons';
import { ListState } from '../../../foundation/widgets/lists/ListState';
import { Pager } from '../../../foundation/widgets/lists/Pager';
import { Panel } from '../../../foundation/widgets/Panel';
import { SearchBox } from '../../../foundation/widgets/fields/SearchBox';
import { apiErrorText } from '../../../foundation/api/apiErrorText';
import { ListSkeleton } from '../../../foundation/widgets/lists/ListSkeleton';
import { workspaceTexts } from '../../../foundation/projects/workspace.texts';
import { workspaceStateTexts } from '../../page/ProjectWorkspaceStates.texts';
import { useWorkspace } from '../../page/workspaceContext';
import { ProjectHistoryItem } from './ProjectHistoryItem';
import { projectHistoryTexts } from './ProjectHistorySection.texts';

/**
 * Given to the list and also compared with total below: 20 entries show no pager, 21 do. Both uses
 * must keep the same number.
 */
const pageSize = 20;

/** What the project's members, and the server itself, have done in it. */
export function ProjectHistorySection() {
  const { project, language } = useWorkspace();
  const texts = projectHistoryTexts[language];
  const history = usePagedList<ActivityEvent>(`${projectPath(project.id)}/history`, {
    pageSize,
  });
  // search is the text in the box, while query decides which empty view is shown: the one for a
  // search that found nothing, or the one for a history without entries.
  const { items, isLoading, error, reload, total, page, pageCount, search, query } = history;
  const searchForm = useRef<HTMLFormElement>(null);

  function submit(event: FormEvent) {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    // Typing goes only through setSearch, and the text takes effect here. Clearing the box applies
    // an empty search at once, without a submit.
    history.applySearch(search);
  }

  // Called by the pager, which gets false instead of a handler at the first or last page and while
  // a page loads. So next stays between 1 and pageCount, and a second click can't ask for a page
  // before the first has come.
  function turnTo(next: number) {
    history.goToPage(next);
    // The buttons stand below the list; what comes, or why it doesn't, is read from the top.
    searchForm.current?.scrollIntoView();
  }

  // An entry without an id takes its index as the React key, which is enough to tell it from its
  // neighbours on the same page.
  return (
    <Panel
      className="ProjectHistory"
      title={texts.historyTitle}
      subtitle={texts.historyDescription}
      tools={
        <form ref={searchForm} className="ProjectHistory-search" onSubmit={submit}>
          <SearchBox
            label={texts.historySearchPlaceholder}
            value={search}
            onChange={history.setSearch}
            clearLabel={texts.historyClearSearch}
            onClear={() => history.applySearch('')}
          />
          <Button type="submit" busy={isLoading}>
            {texts.historySearchButton}
          </Button>
        </form>
      }
    >
      <ListState
        items={items}
        isLoading={isLoading}
        error={error && apiErrorText(error, 'Could not load project history.')}
        retry={{ label: workspaceStateTexts[language].retry, onClick: () => void reload() }}
        skeleton={<ListSkeleton rows={5} />}
        empty={
          query ? (
            <EmptyState icon={History} title={texts.historyNoMatch} />
          ) : (
            <EmptyState icon={History} title={texts.historyEmptyTitle}>
              {texts.historyEmptySubtitle}
            </EmptyState>
          )
        }
      >
        {(entries) => (
          <ol className="ProjectHistory-entries">
            {entries.map((entry, index) => (
              <ProjectHistoryItem key={entry.id ?? index} entry={entry} language={language} />
            ))}
          </ol>
        )}
      </ListState>
      {total > pageSize && (
        <Pager
          position={`${texts.historyPage} ${page}/${pageCount}`}
          previousLabel={workspaceTexts[language].prevPage}
          nextLabel={workspaceTexts[language].nextPage}
          onPrevious={page > 1 && !isLoading && (() => turnTo(page - 1))}
          onNext={page < pageCount && !isLoading && (() => turnTo(page + 1))}
        />
      )}
    </Panel>
  );
}
