import { useState } from 'react';
import { apiClient } from '../api/apiClient';
import { amendServerList, type ListParams, reloadServerList } from '../lists/serverLists';
import type { Project } from '../records/project';
import type { NewProject } from './useProjectDraft';

/**
 * A create dialog's place on the screen that lists the projects from `path`. Each opening starts an
 * empty form of its own.
 */
export function useProjectCreation(path: string, params?: ListParams) {
  const [opening, setOpening] = useState({ count: 0, isOpen: false });
  const [isCreating, setIsCreating] = useState(false);

  async function create(project: NewProject) {
    setIsCreating(true);
    try {
      const { data } = await apiClient.post<Project | null>('/api/v1/projects', project);
      // Closed and opened again meanwhile, the dialog holds another project.
      setOpening((now) => (now.count === opening.count ? { ...now, isOpen: false } : now));
      // The list's next answer may be lost. Some servers answer a creation without the record.
      if (data?.created_at) {
        await amendServerList<Project>(path, (rows) => [data, ...rows], params);
      }
      await reloadServerList(path);
    } finally {
      setIsCreating(false);
    }
  }

  return {
    ...opening,
    isCreating,
    create,
    open: () => setOpening(({ count }) => ({ count: count + 1, isOpen: true })),
    close: () => setOpening((now) => ({ ...now, isOpen: false })),
  };
}
