import { startTransition, useState } from 'react';
import { uiLocale } from '../../foundation/ui_language/uiLanguage';
import type { ServerList } from '../../foundation/lists/useServerList';
import type { Contribution } from '../../foundation/records/contribution';
import { Button } from '../../foundation/widgets/Button';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { Lightbulb, Plus } from '../../foundation/widgets/icons';
import { ListState } from '../../foundation/widgets/lists/ListState';
import { Pager } from '../../foundation/widgets/lists/Pager';
import { Panel } from '../../foundation/widgets/Panel';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { Select } from '../../foundation/widgets/fields/Select';
import { Tabs } from '../../foundation/widgets/Tabs';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { ListSkeleton } from '../../foundation/widgets/lists/ListSkeleton';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { workspaceStateTexts } from '../page/ProjectWorkspaceStates.texts';
import { useWorkspace } from '../page/workspaceContext';
import { ContributionRow } from './ContributionRow';
import {
  contributionCreatorOptions,
  type ContributionSort,
  contributionStatusCounts,
} from './contributionRules';
import { contributionsCopy } from './contributions.texts';
import type { ShownContributions } from './useContributionsView';

type ContributionsListProps = {
  list: ServerList<Contribution>;
  view: ShownContributions;
  /** The one whose details are on screen. */
  currentId: string | undefined;
  onOpen: (id: string) => void;
  onCreate: () => void;
};

export function ContributionsList({
  list,
  view,
  currentId,
  onOpen,
  onCreate,
}: ContributionsListProps) {
  const { language } = useWorkspace();
  const texts = contributionsCopy(language);
  const { items, isLoading, error, reload } = list;
  const { shown, visibleCount, filters, filter, turnTo } = view;
  const counts = items && contributionStatusCounts(items);
  const columns = [
    texts.idLabel,
    texts.titleColumn,
    texts.creatorColumn,
    texts.statusColumn,
    texts.updatedColumn,
  ];
  return (
    <Panel
      className="ContributionsList"
      title={texts.contributionsTitle}
      action={
        <Button variant="primary" icon={Plus} onClick={onCreate}>
          {texts.newContribution}
        </Button>
      }
      tools={<ContributionFilters contributions={items ?? []} view={view} />}
    >
      <Tabs
        label={texts.statusColumn}
        value={filters.statusTab}
        tabs={(['open', 'handled', 'closed'] as const).map((tab) => ({
          value: tab,
          label: texts[tab],
          count: counts?.[tab],
        }))}
        onChange={(statusTab) => filter({ statusTab })}
      />
      <div className="ContributionsList-head" aria-hidden>
        {columns.map((column) => (
          <span key={column}>{column}</span>
        ))}
      </div>
      <ListState
        items={items && shown.items}
        isLoading={isLoading}
        // Rows that are held say more than a reload that failed.
        error={items ? null : error && apiErrorText(error, texts.errorLoad)}
        retry={{ label: workspaceStateTexts[language].retry, onClick: () => void reload() }}
        skeleton={<ListSkeleton rows={5} />}
        empty={
          <EmptyState icon={Lightbulb} title={texts.emptyTitle}>
            {texts.emptyDesc}
          </EmptyState>
        }
      >
        {(rows) => (
          <ul className="ContributionsList-rows">
            {rows.map((contribution) => (
              <li key={contribution.id}>
                <ContributionRow
                  contribution={contribution}
                  isCurrent={contribution.id === currentId}
                  language={language}
                  onOpen={onOpen}
                />
              </li>
            ))}
          </ul>
        )}
      </ListState>
      {shown.pageCount > 1 && (
        <Pager
          summary={`${workspaceTexts[language].paginationSummary} ${shown.first}-${shown.last} / ${visibleCount}`}
          position={`${shown.page}/${shown.pageCount}`}
          previousLabel={workspaceTexts[language].prevPage}
          nextLabel={workspaceTexts[language].nextPage}
          onPrevious={shown.page > 1 && (() => turnTo(shown.page - 1))}
          onNext={shown.page < shown.pageCount && (() => turnTo(shown.page + 1))}
        />
      )}
    </Panel>
  );
}

type ContributionFiltersProps = {
  contributions: readonly Contribution[];
  view: ShownContributions;
};

function ContributionFilters({ contributions, view }: ContributionFiltersProps) {
  const { language } = useWorkspace();
  const texts = contributionsCopy(language);
  const { creatorFilter, sort } = view.filters;
  const [search, setSearch] = useState(view.filters.search);
  const sorts = {
    updated_desc: texts.sortUpdated,
    created_desc: texts.sortCreated,
    comments_desc: texts.sortComments,
  } satisfies Record<ContributionSort, string>;
  return (
    <>
      <SearchBox
        label={texts.searchPlaceholder}
        shortcut="/"
        value={search}
        onChange={(text) => {
          setSearch(text);
          // A phone draws hundreds of rows: the next key must not wait for them.
          startTransition(() => view.filter({ search: text }));
        }}
      />
      <Select
        aria-label={texts.assigneeFilter}
        value={creatorFilter}
        onChange={({ target }) => view.filter({ creatorFilter: target.value })}
      >
        <option value="all">{texts.assigneeFilter}</option>
        {contributionCreatorOptions(contributions, uiLocale(language)).map(({ value, label }) => (
          <option key={value} value={value}>
            {label}
          </option>
        ))}
      </Select>
      <Select
        aria-label={texts.sort}
        value={sort}
        onChange={({ target }) => view.filter({ sort: target.value as ContributionSort })}
      >
        {Object.entries(sorts).map(([value, label]) => (
          <option key={value} value={value}>
            {label}
          </option>
        ))}
      </Select>
    </>
  );
}
