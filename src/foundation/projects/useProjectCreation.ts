import { useState } from 'react';
import { apiClient } from '../api/apiClient';
import type { NewProject } from './useProjectDraft';

/** A create dialog's place on its screen. Each opening starts an empty form of its own. */
export function useProjectCreation(reloadProjects: () => Promise<void>) {
  const [opening, setOpening] = useState({ count: 0, isOpen: false });
  const [isCreating, setIsCreating] = useState(false);

  async function create(project: NewProject) {
    setIsCreating(true);
    try {
      await apiClient.post('/api/v1/projects', project);
      // Closed and opened again meanwhile, the dialog holds another project.
      setOpening((now) => (now.count === opening.count ? { ...now, isOpen: false } : now));
      await reloadProjects();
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
