import { useCallback, useState } from 'react';
import type { ProjectCategory } from '../foundation/projects/projectCategories';
import type { ProjectSidebarFilter, ProjectViewMode } from '../foundation/projects/projectFilters';
import type { ProjectSortMode } from '../foundation/projects/projectSorts';
import type { ProjectStatus } from '../foundation/projects/projectStatuses';

export type ProjectsHomeMode = 'dashboard' | 'categories' | 'projects';

/** How the user wants to see the projects in one mode of the home. */
export type ProjectsHomeViewState = {
  search: string;
  categoryFilter: 'all' | ProjectCategory;
  statusFilter: 'all' | ProjectStatus;
  sortMode: ProjectSortMode;
  viewMode: ProjectViewMode;
  filtersOpen: boolean;
  sidebarFilter: ProjectSidebarFilter;
};

const noFilters = {
  search: '',
  categoryFilter: 'all',
  statusFilter: 'all',
  sortMode: 'last_meeting_desc',
} as const satisfies Partial<ProjectsHomeViewState>;

const defaultViewState: ProjectsHomeViewState = {
  ...noFilters,
  viewMode: 'grid',
  filtersOpen: false,
  sidebarFilter: 'all',
};

/** The choices of this run of the app. They outlive the screen, and the user who made them. */
export const projectsHomeMemory = new Map<ProjectsHomeMode, ProjectsHomeViewState>();

export type ChangeView = (change: Partial<ProjectsHomeViewState>) => void;

export function useViewState(mode: ProjectsHomeMode): [ProjectsHomeViewState, ChangeView] {
  const [view, setView] = useState(() => projectsHomeMemory.get(mode) ?? defaultViewState);
  const changeView = useCallback<ChangeView>(
    (change) => {
      const next = { ...(projectsHomeMemory.get(mode) ?? defaultViewState), ...change };
      projectsHomeMemory.set(mode, next);
      setView(next);
    },
    [mode],
  );
  return [view, changeView];
}

/** Takes search, category, status and order back to their defaults; the other choices stay. */
export const clearedFilters: Partial<ProjectsHomeViewState> = noFilters;

export const hasActiveFilters = (view: ProjectsHomeViewState): boolean =>
  view.search.trim() !== '' ||
  view.categoryFilter !== 'all' ||
  view.statusFilter !== 'all' ||
  view.sortMode !== 'last_meeting_desc';
