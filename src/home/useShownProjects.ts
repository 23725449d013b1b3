import { useMemo } from 'react';
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import type { UserAccount } from '../foundation/records/account';
import type { Project } from '../foundation/records/project';
import { filterBySidebar, searchProjects, sortProjects } from './shownProjects';
import type { ProjectsHomeViewState } from './viewState';

/** The projects that the view's choices leave over, in its order, and the sidebar filter that holds. */
export function useShownProjects(
  projects: readonly Project[],
  view: ProjectsHomeViewState,
  { user, language }: { user: UserAccount | null; language: UiLanguage },
) {
  const { search, categoryFilter, statusFilter, sortMode } = view;
  // The choice may stem from a former user, who had a company.
  const isForeignChoice = view.sidebarFilter === 'company' && !user?.company_id;
  const sidebarFilter = isForeignChoice ? 'all' : view.sidebarFilter;
  const userId = user?.id;

  // Sorted before it is searched, so that a key in the search box only has to filter.
  const sorted = useMemo(
    () => sortProjects(filterBySidebar(projects, sidebarFilter, { userId }), sortMode, language),
    [projects, sidebarFilter, userId, sortMode, language],
  );
  const shown = useMemo(
    () => searchProjects(sorted, { search, categoryFilter, statusFilter }),
    [sorted, search, categoryFilter, statusFilter],
  );
  return { shown, sidebarFilter };
}
