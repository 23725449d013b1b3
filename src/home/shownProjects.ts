/*
 * Decides which projects the home shows and in which order. filterBySidebar, searchProjects and
 * sortProjects each take a list and return a new one without changing the input, so they can be
 * chained. Two small readers for meeting state and meeting count are shared with the phone's card.
 * Times go through parseServerTime, and a missing or unreadable one is handled as null.
 */
import { parseServerTime } from '../foundation/format/dates';
import { type UiLanguage, uiLocale } from '../foundation/ui_language/uiLanguage';
import { normalizeProjectCategory } from '../foundation/projects/projectCategories';
import type { ProjectSidebarFilter } from '../foundation/projects/projectFilters';
import type { ProjectSortMode } from '../foundation/projects/projectSorts';
import { normalizeProjectStatus } from '../foundation/projects/projectStatuses';
import type { Project } from '../foundation/records/project';
import { unreachable } from '../foundation/unreachable';
import type { ProjectsHomeViewState } from './viewState';

/**
 * Compared with true, so a missing field gives false and not undefined.
 */
export const isProjectInMeeting = (project: Project): boolean =>
  project.has_active_meeting === true;

export const projectMeetingCount = (project: Project): number => project.meeting_count ?? 0;

/**
 * 604,800,000 milliseconds.
 */
const nearDeadlineMs = 7 * 24 * 60 * 60 * 1000;

/** Due within a week, or overdue, and still to be done. */
function isNearDeadline({ status, deadline_at }: Project, now = Date.now()): boolean {
  // Checked before the deadline, so closed work never counts as overdue.
  if (status === 'completed' || status === 'cancelled') return false;
  const deadline = parseServerTime(deadline_at);
  // An overdue project gives a negative difference and passes as well; exactly seven days still
  // counts.
  return deadline !== null && deadline.getTime() - now <= nearDeadlineMs;
}

type Reader = {
  /** Of the signed-in user. */
  userId: string | undefined;
  /**
   * In milliseconds since 1970. Left out, isNearDeadline takes the current time.
   */
  now?: number;
};

function isKeptBySidebar(
  project: Project,
  filter: ProjectSidebarFilter,
  { userId, now }: Reader,
): boolean {
  const isMine = project.owner_id === userId;
  switch (filter) {
    case 'all':
      return true;
    case 'mine':
      return isMine;
    case 'company':
      // The owner counts even when missing from the member list.
      return isMine || (project.members ?? []).some((member) => member.user_id === userId);
    case 'meeting':
      return isProjectInMeeting(project);
    case 'completed':
    case 'in_progress':
      // The status is compared as sent, whereas searchProjects normalizes it first.
      return project.status === filter;
    case 'near_deadline':
      return isNearDeadline(project, now);
    default:
      return unreachable(filter);
  }
}

export const filterBySidebar = (
  projects: readonly Project[],
  filter: ProjectSidebarFilter,
  reader: Reader,
): Project[] => projects.filter((project) => isKeptBySidebar(project, filter, reader));

/**
 * Because satisfies keeps the exact keys, a new sort mode without an entry here fails strict type
 * checks at the lookup in sortProjects.
 */
const sortTimes = {
  last_meeting_desc: (project) => project.last_meeting_time,
  // A project that was never updated is placed by its creation time.
  updated_desc: (project) => project.updated_at ?? project.created_at,
  created_desc: (project) => project.created_at,
} satisfies Partial<Record<ProjectSortMode, (project: Project) => string | null | undefined>>;

/** Projects without a readable time come last, in the order in which they were sent. */
export function sortProjects(
  projects: readonly Project[],
  mode: ProjectSortMode,
  language: UiLanguage,
): Project[] {
  if (mode === 'name_asc') {
    const { compare } = new Intl.Collator(uiLocale(language));
    // Copied first, since sort would otherwise reorder the caller's list.
    return [...projects].sort((first, second) => compare(first.name, second.name));
  }
  // Each time is parsed once, before the sort, and not at every comparison. Unreadable ones become
  // 0, the start of 1970, and fall behind later dates; as the sort is stable, equal times keep
  // their order.
  return projects
    .map((project) => ({
      project,
      time: parseServerTime(sortTimes[mode](project))?.getTime() ?? 0,
    }))
    .sort((first, second) => second.time - first.time)
    .map(({ project }) => project);
}

/** Unlike elsewhere, accents count here. */
const searchText = (text: string) => text.normalize().toLowerCase();

/** What the search box and the two choices of the filter panel leave over. */
export function searchProjects(
  projects: readonly Project[],
  {
    search,
    categoryFilter,
    statusFilter,
  }: Pick<ProjectsHomeViewState, 'search' | 'categoryFilter' | 'statusFilter'>,
): Project[] {
  // Normalizing makes a letter with a separate accent mark equal to the same letter stored as one
  // character.
  const wanted = searchText(search).trim();
  // A project must pass all three tests. Category and status are normalized before they are
  // compared, so "ERP" is found under "crm_erp" and "on_ice" under "planning". The search must
  // occur as one unbroken piece of name, blank and description: "rollout new" fits "Harbour
  // rollout" with "New board", but "board harbour" does not.
  return projects.filter(
    ({ name, description, workspace_category, status }) =>
      (categoryFilter === 'all' ||
        categoryFilter === normalizeProjectCategory(workspace_category)) &&
      (statusFilter === 'all' || statusFilter === normalizeProjectStatus(status)) &&
      (wanted === '' || searchText(`${name} ${description ?? ''}`).includes(wanted)),
  );
}
