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
  /** Null until the first answer. */
  projects: readonly Project[] | null;
  hasFailed: boolean;
};

const noProjects: readonly Project[] = [];

const cachedFor = (userId: string | undefined) => (userId ? getCachedProjects(userId) : null);

const heldList = (userId: string | undefined): ProjectsList => ({
  userId,
  projects: cachedFor(userId)?.projects ?? null,
  hasFailed: false,
});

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
      setList({ userId, projects: data, hasFailed: false });
    } catch {
      if (!signal.aborted) setList((held) => ({ ...held, hasFailed: true }));
    }
  }, [userId]);

  useEffect(() => {
    if (!userId) return;
    const cached = cachedFor(userId);
    if (!cached || isProjectsCacheStale(cached)) void load();
    return () => latestLoad.current?.abort();
  }, [userId, load]);

  const reload = useCallback(() => {
    setList((held) => ({ ...held, hasFailed: false }));
    return load();
  }, [load]);

  const isMissing = list.projects === null;
  return {
    projects: list.projects ?? noProjects,
    isLoading: isMissing && !list.hasFailed,
    /** The list could not be loaded and none is held; a failed reload keeps what there is. */
    isUnavailable: isMissing && list.hasFailed,
    reload,
  };
}
