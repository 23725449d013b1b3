import { useState } from 'react';
import { postOnce } from '../lists/postOnce';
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
      // Some servers answer a creation without the record.
      const created: Project | null = await postOnce<Project>('/api/v1/projects', project, {
        list: { path, params },
        isSame: ({ name }) => name === project.name,
      });
      // Closed and opened again meanwhile, the dialog holds another project.
      setOpening((now) => (now.count === opening.count ? { ...now, isOpen: false } : now));
      // The list's next answer may be lost.
      if (created?.created_at) {
        const withoutIt = (rows: readonly Project[]) => rows.filter(({ id }) => id !== created.id);
        await amendServerList<Project>(path, (rows) => [created, ...withoutIt(rows)], params);
      }
      void reloadServerList(path);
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
