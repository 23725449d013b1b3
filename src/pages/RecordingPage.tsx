import { useSearchParams } from 'react-router';
import { RecordingPage } from '../meeting_workspace/RecordingPage';

export default function RecordingDetailPage() {
  const [query] = useSearchParams();
  const recordingId = query.get('id');
  return recordingId ? <RecordingPage recordingId={recordingId} /> : null;
}
