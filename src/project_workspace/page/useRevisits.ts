import { useEffect, useRef } from 'react';
import { reloadServerLists } from '../../foundation/lists/serverLists';
import { hasProjectMeetings } from '../../foundation/stores/projectMeetings';
import { refreshMeetingStatuses } from '../../meeting_capture/projectMeetingsList';
import type { WorkspaceTab } from './workspaceTabs';

type Look = { projectId: string; tab: WorkspaceTab; visit: number };

/** Shows an open tab as it is now to whoever is led to it again. Any other tab reads as it opens. */
export function useRevisits({ projectId, tab, visit }: Look): void {
  const last = useRef({ tab, visit });
  useEffect(() => {
    const { current: former } = last;
    last.current = { tab, visit };
    if (former.visit === visit || former.tab !== tab) return;
    // Also the projects within this one, which stand among all projects.
    reloadServerLists('/api/v1/projects');
    if (hasProjectMeetings(projectId)) void refreshMeetingStatuses(projectId);
  }, [projectId, tab, visit]);
}
