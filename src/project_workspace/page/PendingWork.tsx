import { useEffect } from 'react';
import { useServerList } from '../../foundation/lists/useServerList';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { useProjectMeetings } from '../../foundation/stores/projectMeetings';
import {
  hasMeetingInWork,
  refreshMeetingStatuses,
} from '../../meeting_capture/projectMeetingsList';
import { documentsPath, isDocumentPending } from '../documents/documentsList';

const pollMs = 3000;

const hasPending = (documents: readonly ProjectDocument[]) => documents.some(isDocumentPending);

/** Follows what the server still works on, whatever tab is open, until nothing is left. */
export function PendingWork({ projectId }: { projectId: string }) {
  const meetings = useProjectMeetings(projectId);
  const isMeetingInWork = hasMeetingInWork(meetings);
  useEffect(() => {
    if (!isMeetingInWork) return;
    const timer = setInterval(() => void refreshMeetingStatuses(projectId), pollMs);
    return () => clearInterval(timer);
  }, [isMeetingInWork, projectId]);

  const path = documentsPath(projectId);
  const { items } = useServerList<ProjectDocument>(path, { enabled: false });
  useServerList<ProjectDocument>(path, {
    // It only follows; the first answer is the documents tab's to ask for.
    enabled: items !== null,
    freshForMs: Infinity,
    pollWhile: hasPending,
  });
  return null;
}
