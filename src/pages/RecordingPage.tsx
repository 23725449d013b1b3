import { useEffect } from 'react';
import { useSearchParams } from 'react-router';
import { whenIdle } from '../foundation/whenIdle';
import { RecordingPage } from '../meeting_workspace/RecordingPage';

export default function RecordingDetailPage() {
  const [query] = useSearchParams();
  const recordingId = query.get('id');
  useEffect(() => {
    // Where the way back leads.
    return whenIdle(() => void import('./ProjectPage').catch(() => undefined));
  }, []);
  return recordingId ? <RecordingPage recordingId={recordingId} /> : null;
}
