import { useEffect } from 'react';
import { dashboardPath } from '../foundation/api/paths';
import { getCachedProjects, setCachedProjects } from '../foundation/api/projectsListCache';
import { readStoredUser } from '../foundation/api/storedSession';
import { readListAhead } from '../foundation/lists/serverLists';
import { useServerList } from '../foundation/lists/useServerList';
import type { Project } from '../foundation/records/project';

const noProjects: readonly Project[] = [];
const freshForMs = 30_000;

/** Reads the list before the home is there, so that its first paint can show it. */
export async function readProjectsAhead(): Promise<void> {
  const user = readStoredUser();
  if (!user) return;
  setCachedProjects(user.id, [...(await readListAhead<Project>(dashboardPath))]);
}

/** Every project that the user may open, at once from the last visit and then from the server. */
export function useDashboardProjects(userId: string | undefined) {
  const cached = userId ? getCachedProjects(userId) : null;
  const { items, fetchedAt, error, reload } = useServerList<Project>(dashboardPath, {
    enabled: Boolean(userId),
    // The cache is emptied when the list has changed, though its former rows may still be held.
    freshForMs: cached ? freshForMs : 0,
    held: { rows: cached?.projects, fetchedAt: cached?.fetchedAt ?? 0 },
  });

  useEffect(() => {
    if (userId && items) setCachedProjects(userId, [...items], fetchedAt);
  }, [userId, items, fetchedAt]);

  return {
    projects: items ?? noProjects,
    isLoading: !items && !error,
    /** The list could not be loaded and none is held; a failed reload keeps what there is. */
    isUnavailable: !items && error !== null,
    reload,
  };
}
