import { useRef, useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import { detailText } from '../../foundation/api/failures';
import type { MasterRecording } from '../../foundation/records/master';
import { masterPath } from '../lists/useMasterList';
import { masterErrorKeys } from '../texts/masterErrors';

export type ProjectMeetings = {
  /** Null until they were loaded once; deleted ones are among them. */
  items: readonly MasterRecording[] | null;
  isLoading: boolean;
  error: string;
};

/** As they are on the server now. */
export async function readProjectMeetings(projectId: string): Promise<readonly MasterRecording[]> {
  const path = `${masterPath}/projects/${encodeURIComponent(projectId)}/recordings`;
  return (await apiClient.get<{ items: MasterRecording[] }>(path)).data.items;
}

const notLoaded: ProjectMeetings = { items: null, isLoading: false, error: '' };

/** The meetings of those projects that were opened, each loaded once until somebody wants them anew. */
export function useProjectMeetings() {
  const [byProject, setByProject] = useState<Readonly<Record<string, ProjectMeetings>>>({});
  const latestLoads = useRef(new Map<string, object>());
  const of = (projectId: string) => byProject[projectId] ?? notLoaded;

  const change = (projectId: string, part: Partial<ProjectMeetings>) =>
    setByProject((now) => ({ ...now, [projectId]: { ...notLoaded, ...now[projectId], ...part } }));

  async function loadProjectMeetings(projectId: string) {
    const load = {};
    latestLoads.current.set(projectId, load);
    change(projectId, { isLoading: true, error: '' });
    const outcome = await readProjectMeetings(projectId)
      .then((items) => ({ items }))
      .catch((failure: unknown) => ({
        error: detailText(failure, masterErrorKeys.projectsMeetings),
      }));
    // A later load knows more.
    if (latestLoads.current.get(projectId) === load)
      change(projectId, { ...outcome, isLoading: false });
  }

  return {
    of,
    loadProjectMeetings,
    /** Loads them unless they are held or on their way. */
    want: (projectId: string) => {
      const { items, isLoading } = of(projectId);
      if (!items && !isLoading) void loadProjectMeetings(projectId);
    },
    setError: (projectId: string, error: string) => change(projectId, { error }),
  };
}
