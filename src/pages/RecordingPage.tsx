import { useEffect } from 'react';
import { useSearchParams } from 'react-router';
import { whenIdle } from '../foundation/whenIdle';
import { loadRecordingWorkspace } from '../meeting_workspace/loadRecordingWorkspace';
import { RecordingPage } from '../meeting_workspace/RecordingPage';

export const prepare = loadRecordingWorkspace;

export default function RecordingDetailPage() {
  const [query] = useSearchParams();
  const recordingId = query.get('id');
  useEffect(() => {
    // Where the way back leads.
    return whenIdle(() => void import('./ProjectPage').catch(() => undefined));
  }, []);
  return recordingId ? <RecordingPage recordingId={recordingId} /> : null;
}
