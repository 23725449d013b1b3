import { useCallback, useEffect, useRef, useState } from 'react';
import { apiClient } from '../api/apiClient';
import {
  getCachedProjects,
  isProjectsCacheStale,
  setCachedProjects,
} from '../api/projectsListCache';
import type { Project } from '../records/project';

type ProjectsList = {
  userId: string | undefined;
  projects: readonly Project[];
  isLoading: boolean;
};

const cachedFor = (userId: string | undefined) => (userId ? getCachedProjects(userId) : null);

function heldList(userId: string | undefined): ProjectsList {
  const cached = cachedFor(userId);
  return { userId, projects: cached?.projects ?? [], isLoading: cached === null };
}

/** Every project that the user may open, at once from the last visit and then from the server. */
export function useDashboardProjects(userId: string | undefined) {
  const [list, setList] = useState(() => heldList(userId));
  if (list.userId !== userId) setList(heldList(userId));
  const latestLoad = useRef<AbortController>(null);

  const load = useCallback(async () => {
    // Only the newest answer counts; an older one could bring back what has changed since.
    latestLoad.current?.abort();
    const { signal } = (latestLoad.current = new AbortController());
    try {
      const { data } = await apiClient.get<Project[]>('/api/v1/projects/dashboard', { signal });
      if (signal.aborted) return;
      if (userId) setCachedProjects(userId, data);
      setList({ userId, projects: data, isLoading: false });
    } catch {
      if (!signal.aborted) setList((held) => ({ ...held, isLoading: false }));
    }
  }, [userId]);

  useEffect(() => {
    if (!userId) return;
    const cached = cachedFor(userId);
    if (!cached || isProjectsCacheStale(cached)) void load();
    return () => latestLoad.current?.abort();
  }, [userId, load]);

  return { projects: list.projects, isLoading: list.isLoading, reload: load };
}
