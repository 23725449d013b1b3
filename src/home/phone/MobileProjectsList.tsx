/*
 * Draws the phone's main project screen: header, search box, status tabs and the list of cards.
 * The parent owns the search and hands in projects that already match it; the chosen tab lives
 * here and is applied last, just before the list. Both the tabs and the list read the same
 * received value, so they agree on whether there is anything to count or show.
 */
import { useState } from 'react';
import { Link } from 'react-router';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { matchesStatusTab, type StatusTab } from '../../foundation/projects/projectStatuses';
import type { Project } from '../../foundation/records/project';
import { Button } from '../../foundation/widgets/Button';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { Briefcase, ChevronRight, Plus } from '../../foundation/widgets/icons';
import { ListState } from '../../foundation/widgets/lists/ListState';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { AddProjectButton } from '../AddProjectButton';
import type { LoadFailure } from '../loadFailure';
import type { StatusLabels } from './MobileProjectCard';
import { MobileProjectCards } from './MobileProjectCards';
import { MobileProjectsSkeleton } from './MobileProjectsSkeleton';
import { mobileProjectsTexts } from './mobileProjects.texts';
import { StatusTabs } from './StatusTabs';

type MobileProjectsListProps = {
  language: UiLanguage;
  /** Those that match the search. */
  projects: readonly Project[];
  loading: boolean;
  failure: LoadFailure | null;
  statusLabels: StatusLabels;
  search: string;
  /**
   * Called with the full new text of the box; the parent must pass it back as search for the box
   * to change.
   */
  onSearchChange: (search: string) => void;
  onCreateProject: () => void;
};

export function MobileProjectsList({
  language,
  projects,
  loading,
  failure,
  statusLabels,
  search,
  onSearchChange,
  onCreateProject,
}: MobileProjectsListProps) {
  const texts = mobileProjectsTexts[language];
  // Local state, so it is "all" again after the screen has been unmounted.
  const [tab, setTab] = useState<StatusTab>('all');
  // Null stands for "not known", unlike an empty array, which means that the load finished and
  // nothing matched.
  const received = loading || failure ? null : projects;
  // A search of blanks alone does not count as a filter, just as searchProjects trims it away.
  // With "  " and the tab "all", an empty list is therefore a user without projects, not a search
  // without results.
  const isFiltered = search.trim() !== '' || tab !== 'all';

  // The tabs get the projects before the tab filter, so their counts follow the search but stay
  // the same when another tab is chosen. With 5 matches of which 2 are completed, "all" says 5 and
  // "completed" says 2 whichever is pressed, while the list shows 5 or 2 cards. The create button
  // inside the empty state appears only when nothing is filtered.
  return (
    <div className="MobileProjects velmio-mobile-projects">
      <AddProjectButton place="top" label={texts.createProject} onClick={onCreateProject} />
      <header className="MobileProjects-header">
        <title>{texts.projects}</title>
        <h1 className="ScreenTitle MobileProjects-title">{texts.projects}</h1>
        <Link className="MobileProjects-subtitle" to="/categories">
          {texts.subtitle}
          <ChevronRight size={16} aria-hidden />
        </Link>
      </header>
      <SearchBox
        label={texts.searchLabel}
        placeholder={texts.searchPlaceholder}
        value={search}
        onChange={onSearchChange}
      />
      <StatusTabs
        label={texts.projects}
        labels={{ all: texts.allStatuses, ...statusLabels }}
        projects={received}
        selected={tab}
        onSelect={setTab}
      />
      <ListState
        {...failure}
        items={received && received.filter((project) => matchesStatusTab(project, tab))}
        isLoading={loading}
        skeleton={<MobileProjectsSkeleton label={texts.loading} />}
        empty={
          <EmptyState
            icon={Briefcase}
            title={isFiltered ? texts.emptyFiltered : texts.emptyTitle}
            action={
              !isFiltered && (
                <Button variant="primary" icon={Plus} onClick={onCreateProject}>
                  {texts.createProject}
                </Button>
              )
            }
          >
            {texts.emptyHint}
          </EmptyState>
        }
      >
        {(shown) => (
          <MobileProjectCards
            projects={shown}
            language={language}
            statusLabels={statusLabels}
            view={`${tab} ${search}`}
          />
        )}
      </ListState>
    </div>
  );
}
