/*
 * Puts the sidebar, toolbar, filter panel and list of projects together, after a spinner for as
 * long as the list loads or there is no user. The projects arrive already filtered and sorted;
 * here they are only grouped, or replaced by a failure or an empty state. Every choice goes up
 * through `onViewChange` and comes back as `view`, so the parts agree without state of their own.
 */
import { useId, useMemo } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { useRouter } from '../../foundation/navigation/useRouter';
import type { ProjectSidebarFilter } from '../../foundation/projects/projectFilters';
import type { UserAccount } from '../../foundation/records/account';
import type { Project } from '../../foundation/records/project';
import { Button } from '../../foundation/widgets/Button';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { BriefcaseBusiness, Plus, Search } from '../../foundation/widgets/icons';
import { ListState } from '../../foundation/widgets/lists/ListState';
import { PageSpinner } from '../../foundation/widgets/PageSpinner';
import { AddProjectButton } from '../AddProjectButton';
import type { LoadFailure } from '../loadFailure';
import { mobileProjectsTexts } from '../phone/mobileProjects.texts';
import { countAbove, groupByOwner } from '../projectGroups';
import { type ChangeView, clearedFilters, type ProjectsHomeViewState } from '../viewState';
import { OwnerProjectGroup, ProjectCollection } from './ProjectCollection';
import { ProjectFilterPanel } from './ProjectFilterPanel';
import { ProjectsSidebar } from './ProjectsSidebar';
import { projectsHomeTexts } from './projectsHome.texts';
import { ProjectsToolbar } from './ProjectsToolbar';

type ProjectsWorkspaceProps = {
  language: UiLanguage;
  user: UserAccount | null;
  loading: boolean;
  failure: LoadFailure | null;
  /** Whether there is any project, shown or not. */
  hasProjects: boolean;
  /** Those that all filters leave over, in order. */
  projects: readonly Project[];
  /**
   * The filter that really holds. It can differ from view.sidebarFilter, as useShownProjects turns
   * 'company' into 'all' for a user without a company, so the parts below go by this one.
   */
  sidebarFilter: ProjectSidebarFilter;
  view: ProjectsHomeViewState;
  onViewChange: ChangeView;
  onCreateProject: () => void;
};

/** The wide list of all projects with its filters. */
export function ProjectsWorkspace({ user, loading, ...props }: ProjectsWorkspaceProps) {
  return loading || !user ? (
    <PageSpinner label={mobileProjectsTexts[props.language].loading} />
  ) : (
    <Workspace user={user} {...props} />
  );
}

/**
 * The user can't be null here, since ProjectsWorkspace shows the spinner until there is one.
 */
type WorkspaceProps = Omit<ProjectsWorkspaceProps, 'user' | 'loading'> & { user: UserAccount };

function Workspace(props: WorkspaceProps) {
  const { language, user, failure, sidebarFilter, view, onViewChange, onCreateProject } = props;
  // A failure hides the projects even if some were passed in. Null then takes the count from the
  // toolbar and both counts from the filter panel, so no number stands beside an error.
  const projects = failure ? null : props.projects;
  // One id for the panel and the button that controls it, distinct even if the workspace is
  // rendered twice.
  const filterPanelId = useId();
  // Loading is over by the time this is drawn, hence the fixed `isLoading` and the missing
  // skeleton. Spreading a null failure adds no props.
  return (
    <div className="ProjectsWorkspace">
      <ProjectsSidebar
        language={language}
        selected={sidebarFilter}
        hasCompany={Boolean(user.company_id)}
        onSelect={(filter) => onViewChange({ sidebarFilter: filter })}
      />
      <div className="ProjectsWorkspace-main">
        <ProjectsToolbar
          language={language}
          sidebarFilter={sidebarFilter}
          shownCount={projects?.length}
          view={view}
          onViewChange={onViewChange}
          filterPanelId={filterPanelId}
          onCreateProject={onCreateProject}
        />
        {view.filtersOpen && (
          <ProjectFilterPanel
            id={filterPanelId}
            language={language}
            view={view}
            onViewChange={onViewChange}
            projects={projects}
          />
        )}
        <ListState
          {...failure}
          items={projects}
          isLoading={false}
          skeleton={null}
          empty={<NoProjects {...props} />}
        >
          {() => <Projects {...props} />}
        </ListState>
      </div>
      <AddProjectButton
        place="bottom"
        label={projectsHomeTexts[language].newProject}
        onClick={onCreateProject}
      />
    </div>
  );
}

function Projects({ language, user, projects, sidebarFilter, view }: WorkspaceProps) {
  const { push } = useRouter();
  const isGrouped = sidebarFilter === 'company';
  // The hook has to run before the early return below, as React needs the same hooks at each
  // render; without grouping it yields an empty list and skips the work. Groups of 3, 2 and 4
  // projects have 0, 3 and 5 cards above them.
  const groups = useMemo(
    () => (isGrouped ? countAbove(groupByOwner(projects, language)) : []),
    [isGrouped, projects, language],
  );
  const surroundings = { language, userId: user.id, open: push, view };
  if (!isGrouped) return <ProjectCollection projects={projects} {...surroundings} />;
  return groups.map((group) => (
    <OwnerProjectGroup key={group.ownerId} group={group} above={group.above} {...surroundings} />
  ));
}

/**
 * Tells two kinds of emptiness apart. If there are projects but the filters leave none, it offers
 * to clear search, category, status and order, while the sidebar filter stays as it is. If there
 * are none at all, it offers to create the first.
 */
function NoProjects({ language, hasProjects, onViewChange, onCreateProject }: WorkspaceProps) {
  const texts = projectsHomeTexts[language];
  return hasProjects ? (
    <EmptyState
      className="Panel"
      icon={Search}
      title={texts.filterEmptyTitle}
      action={<Button onClick={() => onViewChange(clearedFilters)}>{texts.clearFilters}</Button>}
    >
      {texts.filterEmptySubtitle}
    </EmptyState>
  ) : (
    <EmptyState
      className="Panel"
      icon={BriefcaseBusiness}
      title={texts.emptyTitle}
      action={
        <Button icon={Plus} onClick={onCreateProject}>
          {texts.newProject}
        </Button>
      }
    >
      {texts.emptySubtitle}
    </EmptyState>
  );
}
