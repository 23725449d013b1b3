import { useSearchParams } from 'react-router';
import { RecordingShareView } from '../meeting_workspace/RecordingShareView';

export default function SharedMeetingPage() {
  const [query] = useSearchParams();
  return <RecordingShareView token={(query.get('token') ?? '').trim()} />;
}
