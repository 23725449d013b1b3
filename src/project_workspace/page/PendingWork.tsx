import { useEffect } from 'react';
import { useServerList } from '../../foundation/lists/useServerList';
import type { Design } from '../../foundation/records/presentation';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { useProjectMeetings } from '../../foundation/stores/projectMeetings';
import {
  hasMeetingInWork,
  refreshMeetingStatuses,
} from '../../meeting_capture/projectMeetingsList';
import { designsPath } from '../../presentations/designsPath';
import { hasUnfinished } from '../../presentations/hasUnfinished';
import { documentsPath, isDocumentPending } from '../documents/documentsList';

const pollMs = 3000;

const hasPendingDocument = (documents: readonly ProjectDocument[]) =>
  documents.some(isDocumentPending);

/** Follows what the server still works on, whatever tab is open, until nothing is left. */
export function PendingWork({ projectId }: { projectId: string }) {
  const meetings = useProjectMeetings(projectId);
  const isMeetingInWork = hasMeetingInWork(meetings);
  useEffect(() => {
    if (!isMeetingInWork) return;
    const timer = setInterval(() => void refreshMeetingStatuses(projectId), pollMs);
    return () => clearInterval(timer);
  }, [isMeetingInWork, projectId]);

  useFollowedList(documentsPath(projectId), hasPendingDocument);
  useFollowedList<Design>(designsPath(projectId), hasUnfinished);
  return null;
}

function useFollowedList<Row>(path: string, pollWhile: (rows: readonly Row[]) => boolean) {
  const { items } = useServerList<Row>(path, { enabled: false });
  useServerList<Row>(path, {
    // It only follows; the first answer is the tab's to ask for.
    enabled: items !== null,
    freshForMs: Infinity,
    pollWhile,
  });
}
